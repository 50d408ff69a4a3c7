using Engine;
using Tables;

namespace Game;

/// <summary>The gear page: the hero with his six slots and his figures, the blueprints and the bag.</summary>
public sealed class UIEquipmentPanel : Component
{
    // The names of the three orders.
    static readonly int[] sortTexts = [1908010, 1908011, 1908012];

    public UIRoleGroup roleGroup;
    public UIEquipmentGroup equipmentGroup;
    public UIDrawingGroup drawingGroup;
    public Element composeRedPointGo,
        petRedPointGo,
        heroRedPoint,
        heroBtnGo,
        petBtnGo;
    public UIHeroPanel heroPanelGo;
    public Label sortText;

    [NonSerialized]
    public int curSortId = 1;

    static bool IsHeroOpen => Account.CurChapterId >= OpenFrom.Heroes;

    protected override void Enabled()
    {
        Hear(Bag.OnRefreshEquipmentAction, InitData);
        Hear(Account.OnSkinInfoRefreshAction, HeroRedPointRefresh);
        heroPanelGo.Object.Hide();
        heroBtnGo.Grey = !IsHeroOpen;
        petBtnGo.Grey = MenuBar.Refusal(UIMenuBar.MenuType.Pet) != null;
        petRedPointGo.Shown = Pets.IsAddNewPet;
        HeroRedPointRefresh();
        InitData();
        Host.EquiipmentData(Bag.OnRefreshEquipmentAction.Raise);
    }

    public void HeroRedPointRefresh() => heroRedPoint.Shown = IsHeroOpen && Account.IsLevelUpOrUnlockedRedPoint();

    public void InitData()
    {
        curSortId = Bag.GetSortId();
        ShowSortName();
        roleGroup.RefreshRoleInfo();
        if (heroPanelGo.IsActive)
            roleGroup.HideMode();
        equipmentGroup.RefreshEquipmentInfo();
        drawingGroup.RefreshDrawingInfo();
        composeRedPointGo.Shown = Bag.IsCheckCompose();
        ShowMergeGuide();
    }

    // The guide waits while the finger points at something else.
    void ShowMergeGuide()
    {
        if (
            !Bag.IsCheckFastCompose()
            || Account.CurChapterId < OpenFrom.MergeGuide
            || Screens.IsShowByTip(UITipId.ForceGuide)
        )
            return;
        const Enums.GuideStepEnum step = Enums.GuideStepEnum.Compose_BtnClick;
        if (Guides.IsFullGuideStep(step))
            Guides.ForceGuideEnqueue(step);
        if (Guides.m_ForceGuideQueue.Contains(step))
            Finger.Next();
    }

    /// <summary>Shows the hero, his pet and his figures anew. The hero page calls it when it closes.</summary>
    public void RefreshModeShow() => roleGroup.RefreshRoleInfo();

    void ShowSortName() => sortText.TextId = sortTexts[Math.Clamp(curSortId, 1, sortTexts.Length) - 1];

    public void Btn_OnSortClick()
    {
        curSortId = curSortId % sortTexts.Length + 1;
        Bag.SetSortId(curSortId);
        ShowSortName();
        equipmentGroup.Sort();
    }

    public void Btn_OnComposeClick()
    {
        Screens.ShowDlg(UIDlgId.Compose);
        if (Guides.CurGuideStep == Enums.GuideStepEnum.Compose_BtnClick)
            Finger.Point(Enums.GuideStepEnum.Compose_FastBtn);
    }

    // The album is the second page of the talents. While these are locked the menu bar says so, and this page stays.
    public void Btn_OnCollectionClick()
    {
        MenuBar.Choose(UIMenuBar.MenuType.Talent);
        if (!IsActive)
            MenuBar.TalentPageSelect();
    }

    public void Btn_OnHeroPanelClick()
    {
        if (!IsHeroOpen)
        {
            Overlay.ShowCommonTipsEffect(ScreenWords.PassFirst(OpenFrom.Heroes));
            return;
        }
        roleGroup.HideMode();
        heroPanelGo.SetPaneInfo(this);
        heroPanelGo.Object.Show();
    }

    // The pets have a page of their own. While it is locked the menu bar says why.
    public void Btn_OnPetPanelClick()
    {
        if (MenuBar.Refusal(UIMenuBar.MenuType.Pet) is { } reason)
        {
            Overlay.ShowCommonTipsEffect(reason);
            return;
        }
        Pets.IsAddNewPet = false;
        petRedPointGo.Hide();
        MenuBar.Choose(UIMenuBar.MenuType.Pet);
    }

    public void Btn_OnFastWearUpClick()
    {
        if (Bag.FastWearUp())
        {
            InitData();
            Send.Equipment_Wear(Host, cb: null, Bag.GetOnWearIdList());
        }
        Finger.Done(Enums.GuideStepEnum.Equipment_WearUp, Host.OnDequeueActionInvoke);
    }
}
