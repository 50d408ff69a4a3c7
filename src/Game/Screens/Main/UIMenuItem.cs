using System.Numerics;
using Engine;
using Tables;
using static Game.UIMenuBar;
using static Tables.Enums;

namespace Game;

/// <summary>One tab of the menu bar. While its page is locked, a press says how to open it.</summary>
public sealed class UIMenuItem : Component
{
    const float Share = Ui.Width / 5.5f,
        Rise = 14;

    /// <summary>The page that this tab opens.</summary>
    public MenuType m_Type;
    public Element selectGo,
        iconTrans,
        iconGo,
        lockGo,
        wordsGo,
        quietWordsGo,
        pointGo;

    [NonSerialized]
    Tween m_Sequence;

    [NonSerialized]
    Vector2 home;

    protected override void Created() => home = iconTrans.AnchoredPosition;

    protected override void Enabled()
    {
        Hear(MenuBar.OnMenuChange, Select);
        Hear(Guides.OnRefreshGuideStepChangeAction, RefreshLocked);
        RefreshLocked();
    }

    public void RefreshLocked()
    {
        iconGo.Shown = m_Type switch
        {
            MenuType.Shop => Chapter >= OpenFrom.Shop,
            MenuType.Equipment => Guides.IsCheckGuidePassState(GuideStep.UnlockedEquipment),
            MenuType.Talent => Guides.IsCheckGuidePassState(GuideStep.UnlockedTalent),
            MenuType.Pet => Guides.IsCheckGuidePassState(GuideStep.UnlockedPet),
            _ => true,
        };
        lockGo.Shown = !iconGo.Shown;
        pointGo.Shown = iconGo.Shown;
    }

    public void Select(MenuType type)
    {
        m_Sequence.Kill();
        var isSelected = type == m_Type;
        selectGo.Shown = isSelected;
        wordsGo.Shown = isSelected;
        quietWordsGo.Shown = !isSelected;
        var s = isSelected ? 1.5f : 1;
        ((Element)Object).Width = s * Share;
        // The chosen icon rises as it grows, so that it does not cover its name.
        m_Sequence = Tween
            .Sequence()
            .Append(Tween.Scale(iconTrans, s, .3f))
            .Join(Tween.Anchored(iconTrans, home + new Vector2(0, isSelected ? Rise : 0), .3f));
    }

    /// <summary>The toast that says why the page is still locked; null when it is open.</summary>
    public string? Refusal() =>
        m_Type switch
        {
            MenuType.Talent when !Guides.IsCheckGuidePassState(GuideStep.UnlockedTalent) => Texts.Lookup(Words.Locked),
            MenuType.Pet when !Guides.IsCheckGuidePassState(GuideStep.UnlockedPet) => ScreenWords.PassFirst(
                OpenFrom.Pets
            ),
            MenuType.Shop when Chapter < OpenFrom.Shop => ScreenWords.PassFirst(OpenFrom.Shop),
            MenuType.Equipment when Chapter < OpenFrom.Gear => ScreenWords.PassFirst(OpenFrom.Gear),

            _ => null,
        };

    /// <summary>Opens the page or says why it is locked, and moves a guide on that points here.</summary>
    public void Btn_OnSelectPanelClick()
    {
        if (Refusal() is { } reason)
        {
            Overlay.ShowCommonTipsEffect((Element)Object, reason);
            return;
        }
        MenuBar.OnChangePanel(m_Type);
        var isLedToStart = Guides.CurGuideStep == GuideStepEnum.PlayGame_GameBtn;
        GoOnWithGuide();
        Analytics.DoStatistics_WindowOrButtonClick($"Panel_{m_Type}");
        if (m_Type != MenuType.Level)
            return;
        if (!isLedToStart)
            Host.OnDequeueActionInvoke();
        EventManager.Instance.OnLevelPanelClickEvent.Raise(LevelPanelType.Normal);
    }

    // If a guide pointed at this tab, it now points at the next control on the opened page.
    void GoOnWithGuide()
    {
        switch (m_Type, Guides.CurGuideStep)
        {
            case (MenuType.Talent, GuideStepEnum.Talent)
                when !Guides.IsFullGuideStep(GuideStepEnum.Other_SkillRewardGet):
                Finger.Point(GuideStepEnum.Talent_FirstTalent_01);
                break;
            case (MenuType.Talent, GuideStepEnum.Talent):
                MenuBar.TalentPageSelect();
                if (Account.GetAllNewSkillList().Count == 0)
                    Finger.Point(GuideStepEnum.Other_SkillRewardGet);
                else
                    Screens.HideTip(UITipId.ForceGuide);
                break;
            case (MenuType.Shop, GuideStepEnum.Shop_ButtonClick):
                Finger.Point(GuideStepEnum.Shop_OpenSilverBox);
                break;
            case (MenuType.Shop, GuideStepEnum.OpenPetBox_GoShop):
                Finger.Point(GuideStepEnum.OpenPetBox_Button);
                break;
            case (MenuType.Equipment, GuideStepEnum.Equipment_ButtonClick):
                Finger.Point(GuideStepEnum.Equipment_WearUp);
                break;
            case (MenuType.Pet, GuideStepEnum.PetInfo_PetPanle):
                Finger.Point(GuideStepEnum.PetInfo_PetItemSelect);
                break;
            case (MenuType.Level, GuideStepEnum.PlayGame_GameBtn):
                Finger.Point(GuideStepEnum.PlayGame_StartBtn);
                break;
        }
    }
}
