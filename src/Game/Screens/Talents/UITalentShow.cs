using Engine;
using Tables;

namespace Game;

/// <summary>The tip beside a talent: what it does, what it costs, and the button that learns it.</summary>
public sealed class UITalentShow : Component
{
    const int NoPointsText = 9010027,
        LevelText = 9010025,
        BeforeText = 9010026;
    const string levelUpClip = "talent";

    public Label nameText,
        desText,
        priceText;
    public Picture priceIconImage;

    /// <summary>
    /// The button that learns the talent, its price, the mark for a learned one, and the tip's arrow.
    /// </summary>
    public Element btnGo,
        priceGo,
        learnedGo,
        arrow;

    [NonSerialized]
    int cur_TalentId;

    [NonSerialized]
    Action callBack;

    [field: NonSerialized]
    Claim claim => field ??= new(this);

    /// <summary>Fills the tip. The callback runs once this talent is learned.</summary>
    public void Show(int talentId, Action callback)
    {
        cur_TalentId = talentId;
        callBack = callback;
        if (Config._talentConfig.GetInfo(talentId) is not { } talent)
            return;
        nameText.TextId = talent.nameLanguageId;
        desText.Text = Texts.Format(talent.desLanguageId, talent.addValue);
        priceText.Text = $"  x{Common.ConvertIntToString(talent.price)}";
        priceIconImage.Sprite = Config._itemConfig.IconOf(talent.itemId);
        learnedGo.Shown = Account.IsLockTalent(talentId);
        btnGo.Shown = !learnedGo.Shown;
        btnGo.Grey = Refusal(talent) != null; // and a press says why
        priceGo.Shown = !learnedGo.Shown;
    }

    // Says why a talent cannot be learned, or returns null when it can.
    static string? Refusal(TalentInfo talent)
    {
        if (!TalentPrice.CanPay(talent))
            return Texts.Lookup(talent.itemId == Item.TalentPoints ? NoPointsText : Words.TooLittleGold);
        if (Account.CurRoleLevel < talent.levelLimit)
            return Texts.Format(LevelText, talent.levelLimit);
        return Account.IsLockTalent(talent.beforeId) ? null : Texts.Lookup(BeforeText);
    }

    public void Btn_OnLockedClick()
    {
        if (
            claim.IsRunning
            || Account.IsLockTalent(cur_TalentId)
            || Config._talentConfig.GetInfo(cur_TalentId) is not { } talent
        )
            return;
        if (Refusal(talent) is { } reason)
        {
            Overlay.ShowCommonTipsEffect(reason);
            return;
        }
        Sounds.PlayerSoundEffect(levelUpClip, 1);
        var refresh = callBack;
        claim.Send(
            (host, cb) => Send.UnlockedRoleTalent(host, cb, talent.index),
            _ => CallBack_OpenTalent(talent, refresh)
        );
    }

    void CallBack_OpenTalent(TalentInfo talent, Action refresh)
    {
        if (TalentPrice.Of(talent) is { } money)
            Currencies.SpendCurrency(money, talent.price, "UnlockedTalentPay");
        Account.AddTalent(talent.index);
        Shop.OnRefreshRedPointAction.Raise();
        Analytics.DoStatistics_TalentLevelUp(talent.index.ToString());
        if (!Parent!.IsActive)
            return;
        refresh();
        GoOnWithGuide();
        if (cur_TalentId == talent.index)
            Object.Hide();
    }

    static void GoOnWithGuide()
    {
        switch (Guides.CurGuideStep)
        {
            case Enums.GuideStepEnum.Talent_UnlockButton_01:
                Guides.ChangeGuide(
                    Enums.GuideStepEnum.Talent_UnlockButton_01,
                    _ => Finger.Point(Enums.GuideStepEnum.Talent_FirstTalent_02)
                );
                break;
            case Enums.GuideStepEnum.Talent_UnlockButton_02:
                Finger.Point(Enums.GuideStepEnum.Talent_FirstTalent_03);
                break;
            default:
                Guides.ChangeGuide(
                    Enums.GuideStepEnum.Talent_UnlockButton_03,
                    isMore =>
                    {
                        if (isMore && Guides.m_ForceGuideQueue.Contains(Enums.GuideStepEnum.Shop_ButtonClick))
                            Finger.Point(Guides.ForceGuideDequeue());
                        else
                        {
                            Screens.HideTip(UITipId.ForceGuide);
                            Host.OnDequeueActionInvoke();
                        }
                    }
                );
                break;
        }
    }
}
