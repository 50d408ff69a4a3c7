using Engine;
using Protocol;
using Tables;
using static Game.SurpriseBoxDataMgr;

namespace Game;

/// <summary>
/// The surprise box event: a box each day for a video, rewards for the days collected, and four bargain boxes.
/// This file has the days and the buttons; the other has the bargains and the bubble that shows a box's contents.
/// </summary>
public sealed partial class SurpriseBoxDlg : ScreenCycle
{
    const int MakeUpText = 7010006,
        OpenText = 7010003,
        DoneText = 7010004,
        MakeUpNowText = 7010005,
        MayRestartText = 1903089,
        RestartedText = 1903100;
    const string Reason = "SurpriseEveryDayBox";

    static readonly float[] fillAmountList = [0, .1f, .2f, .45f, .58f, .7f, .85f, 1];

    // The look and the words of the day's button in each SurpriseDayState.
    static readonly string[] everyDayBtnSprite = ["button grape", "button stone", "button sky"];
    static readonly int[] everyDayBtnDes = [OpenText, DoneText, MakeUpNowText];

    public Label timeText,
        everyDayBtnText,
        remedyText;

    /// <summary>The make-up days that are left, and two labels that say a bargain brings one more.</summary>
    public Label buKai,
        buKaiTip,
        buKaiTip2;
    public Button everyDayBtn;
    public Element adIcon,
        remedyTip,
        restartBtnGo;
    public THBoxTip THBoxTip;
    public Picture scheduleSliderImg;

    /// <summary>The places of the rewards on the bar of days, and the days that each takes.</summary>
    public List<Element> sliderItemList;
    public List<Label> sliderItemTextList;
    public SliderRewardItem sliderRewardItem;

    [NonSerialized]
    List<SliderRewardItem> sliderRewardItemList = [];

    [field: NonSerialized]
    Claim claim => field ??= new(this);

    static BoxInfoData boxInfoData => Surprise.boxInfoData;

    protected override void Created() =>
        sliderRewardItemList = sliderItemList.ConvertAll(place => CellList.Copies(sliderRewardItem, place, 1)[0]);

    protected override void Enabled()
    {
        remedyTip.Hide();
        boxTip.Hide();
        awardTip.Hide();
        THBoxTip.Object.Hide();
        buKaiTip.Text = Texts.Lookup(MakeUpText) + "+1";
        buKaiTip2.Text = buKaiTip.Text;
        Hear(Surprise.ActionBack2, Init);
        Init();
        Ask();
    }

    void Ask() => Send.GetSurpriseBoxData(this, Surprise.GetSurpriseBoxDataBack);

    /// <summary>Fills the whole dialog from the model.</summary>
    public void Init()
    {
        timeText.Text = ShopSteps.TimeRemaining(Surprise.boxActivityEnd);
        foreach (var (i, cell) in sliderRewardItemList.Index())
        {
            var reward = boxInfoData.collectionData.ElementAtOrDefault(i);
            sliderItemList[i].Parent!.Shown = reward != null;
            if (reward == null)
                continue;
            cell.Init(i, reward);
            sliderItemTextList[i].Text = $"{reward.f_value}";
        }
        scheduleSliderImg.Fill = FillOf(boxInfoData.collectionDays);
        buKai.Text = $"{Texts.Lookup(MakeUpText).TrimEnd()}: {boxInfoData.chances}";
        buKai.Shown = boxInfoData.chances > 0;
        restartBtnGo.Shown = !boxInfoData.hasRestarted;
        remedyText.TextId = boxInfoData.hasRestarted ? RestartedText : MayRestartText;
        RefreshEveryDayBtn();
        SurpriseInit();
    }

    /// <summary>Fills the dialog anew, whichever box is meant.</summary>
    public void OnSurpriseItemBtn(int id) => Init();

    /// <summary>How full the bar is after so many days. The rewards do not stand evenly on it.</summary>
    public static float FillOf(int days) => days < fillAmountList.Length ? fillAmountList[days] : 1;

    void RefreshEveryDayBtn()
    {
        var status = boxInfoData.pickupStatus;
        if (status is not (SurpriseDayState.Ready or SurpriseDayState.Taken or SurpriseDayState.Missed))
            return;
        everyDayBtn.Skin = Ui.Current.Skin(everyDayBtnSprite[status - 1]);
        everyDayBtnText.TextId = everyDayBtnDes[status - 1];
        adIcon.Shown = status == SurpriseDayState.Ready;
        if (status == SurpriseDayState.Ready)
            Analytics.DoStatistics_ADShow("SurpriseBox", "SurpriseBox");
    }

    public void OnBtnClick(string button)
    {
        switch (button)
        {
            case "EveryDayBtn":
                OpenDaily();
                break;
            case "RestartTipBuyBtn":
                AskAboutDays(
                    (host, cb) => Send.GetAdditionsBox(host, cb, additions: false),
                    Surprise.GetAdditionsBoxBack
                );
                remedyTip.Hide();
                break;
            case "RemedyTipBuyBtn" or "RemedyTipCloseBtn":
                remedyTip.Hide();
                break;
            case "SurpriseItemBtn0":
                TakeCompanion(previewBoxData0);
                break;
            case "SurpriseItemBtn1":
                TakeCompanion(previewBoxData1);
                break;
            case "DiscountBtn":
                BuyBargain();
                break;
            case "EveryDayIcon":
                ShowContents(0, BoxRows.GetInfo(SurpriseBoxId.Daily)?.surprisedBoxRandomList ?? []);
                break;
            case "DiscountIcon":
                ShowContents(BargainIcon, tx_PreviewBoxData.itemsProbability);
                break;
            case "SurpriseItem0Icon":
                ShowContents(2, previewBoxData0.itemsRewardList);
                break;
            case "SurpriseItem1Icon":
                ShowContents(3, previewBoxData1.itemsRewardList);
                break;
            case "BoxTipClostBtn":
                boxTip.Hide();
                break;
            case "AwardTipCloseBtn":
                awardTip.Hide();
                break;
            case "THBoxTipBtn":
                THBoxTip.Object.Show();
                break;
            case "TipBtn0":
                Screens.ShowTip(UITipId.SurpriseBoxTip, Params.Factory.Create(SurpriseBoxTip.OfDailyBox));
                break;
            case "TipBtn2":
                Screens.ShowTip(UITipId.SurpriseBoxTip, Params.Factory.Create(SurpriseBoxTip.OfBargains));
                break;
            case "Btn_Close":
                Host.RefreshState(RedPointGroup.FirstGift);
                Object.Hide();
                break;
        }
    }

    void OpenDaily()
    {
        switch (boxInfoData.pickupStatus)
        {
            case SurpriseDayState.Ready:
                Host.ShowAd(AdLocation.SurpriseBox, TakeDaily);
                break;
            case SurpriseDayState.Missed when boxInfoData.chances <= 0:
                remedyTip.Show();
                break;
            case SurpriseDayState.Missed:
                AskAboutDays(
                    (host, cb) => Send.GetAdditionsBox(host, cb, additions: true),
                    Surprise.GetAdditionsBoxBack,
                    () => Analytics.DoStatistics_OpenBoxActivity("2", $"{boxInfoData.collectionDays}")
                );
                break;
        }
    }

    void TakeDaily()
    {
        Analytics.DoStatistics_OpenBoxActivity("1", $"{boxInfoData.collectionDays}");
        AskAboutDays(
            (host, cb) => Send.GetEveryDayBoxData(host, cb, SurprisePickup.DailyBox, f_value: 2),
            Surprise.GetBoxStageListBack
        );
    }

    /// <summary>
    /// Asks for the day's box, a missed one or a reward for days. The reply has the new state of them all.
    /// </summary>
    internal void AskAboutDays(Func<Component, Action<Json>, WebRequest> ask, Action<Json> load, Action? done = null) =>
        claim.Send(
            ask,
            reply =>
            {
                load(reply);
                done?.Invoke();
                Reward();
            }
        );

    // Books what the last reply handed out.
    static List<PropItem> Grant() =>
        Items.Grant(boxInfoData.rewardItemList.ConvertAll(reward => reward.ToProp()), Reason);

    void Reward()
    {
        var items = Grant();
        if (!IsActive)
            return;
        if (items.Count > 0)
            Offers.ShowAward(items);
        Init();
    }
}
