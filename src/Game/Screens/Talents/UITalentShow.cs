using Engine;
using Tables;

namespace Game;

// What a talent does and costs, beside it.
public sealed class UITalentShow : Component
{
    const int NoPointsText = 9010027,
        LevelText = 9010025,
        BeforeText = 9010026;

    public Label nameText,
        desText,
        priceText;
    public Picture priceIconImage;
    public Element btnGo;

    [NonSerialized]
    int cur_TalentId;

    [NonSerialized]
    Action callBack;

    [NonSerialized]
    WebRequest request = WebRequest.None;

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
        btnGo.Shown = !Account.IsLockTalent(talentId);
    }

    static int Refusal(TalentInfo talent) =>
        !TalentPrice.IsThere(talent)
            ? TalentPrice.Of(talent) == Enums.CurrencyType.Talent
                ? NoPointsText
                : Words.TooLittleGold
            : Account.CurRoleLevel < talent.levelLimit
                ? LevelText
                : !Account.IsLockTalent(talent.beforeId)
                    ? BeforeText
                    : 0;

    public void Btn_OnLockedClick()
    {
        if (
            request.IsRunning
            || Account.IsLockTalent(cur_TalentId)
            || Config._talentConfig.GetInfo(cur_TalentId) is not { } talent
        )
            return;
        if (Refusal(talent) is > 0 and var reason)
        {
            Overlay.ShowCommonTipsEffect(reason);
            return;
        }
        Sounds.PlayerSoundEffect("talent", 1);
        var refresh = callBack;
        request = Send.UnlockedRoleTalent(Host, _ => Book(talent, refresh), talent.index);
    }

    void Book(TalentInfo talent, Action refresh)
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
