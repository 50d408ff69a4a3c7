using Engine;
using Tables;

namespace Game;

// The upgrade just taken, one level further, for a video or diamonds. The battle goes on when it closes.
public sealed class RougeGradeUpTip : ScreenCycle
{
    const int WaitSeconds = 5;

    public RougeOptionsItem leftItem,
        rightItem;
    public Label diamondText,
        totalDiamondText;
    public List<Button> buttonList;

    List<RougeOptionsMgr.RougeOptionStr> rosList = [];
    int diamond;

    protected override void Enabled()
    {
        Halts.Instance.Begin(this, time: false);
        Lock(false);
        Hear(Currencies.OnRefreshCurrencyAction, RefreshText);
    }

    protected override void Disabled()
    {
        Halts.Instance.End(this);
    }

    protected override void OnSetParams(Params param)
    {
        rosList = (List<RougeOptionsMgr.RougeOptionStr>)param.Getobject()!;
        leftItem.InitData(rosList[0], null, false);
        rightItem.InitData(rosList[1], null, true);
        diamond = Config.GetCommonParam().ExtraSkillCost;
        diamondText.Text = diamond.ToString(NumberText.Plain);
        RefreshText();
        Analytics.DoStatistics_ADShow(nameof(AdLocation.RougeGradeUp), nameof(AdLocation.RougeGradeUp));
    }

    public void RefreshText() => totalDiamondText.ShowNumber(Currencies.GetCurrencyByType(Enums.CurrencyType.Diamond));

    // Left while the purchase runs, it would take the diamonds for nothing.
    void Lock(bool isLocked)
    {
        foreach (var button in buttonList)
            button.Enabled = !isLocked;
    }

    public void Btn_OnVideoClick() => Host.ShowAd(AdLocation.RougeGradeUp, GradeUp);

    public void Btn_OnBuyClick()
    {
        if (!Wallet.HasDiamonds(diamond, "RougeGradeUp"))
            return;
        Lock(true);
        // A server that never answers must not hold the battle for ever.
        After(WaitSeconds, () => Lock(false), TimeKind.Real);
        Screens.ShowTip(UITipId.Waiting, Params.Factory.Create(WaitSeconds));
        Send.InsideGradeUp(
            Host,
            reply =>
            {
                var paid = reply["item"];
                Items.ItemObtain(new() { itemId = paid["id"].Int, number = -paid["num"].Int }, "RougeGradeUpTip");
                GradeUp();
            },
            ResultCb,
            diamond
        );
    }

    void ResultCb(ServerResult result)
    {
        Screens.HideTip(UITipId.Waiting);
        Lock(false);
    }

    public void GradeUp()
    {
        Options.ChooseRogeOption(rosList[0].type);
        RougeOptionsDlg.RecordPick(rosList[0].type);
        HideTip();
        Hero.CreateRougeEffect();
    }

    public override void Btn_OnCloseClick() => HideTip();

    public void HideTip() => Object.Hide();
}
