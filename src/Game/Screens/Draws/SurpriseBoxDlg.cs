using Engine;
using Tables;
using static Game.SurpriseBoxDataMgr;

namespace Game;

// A free box each day, rewards for faithful days, and four bargain boxes, each with two more beside it.
public sealed class SurpriseBoxDlg : ScreenCycle
{
    const int Ready = 1,
        Taken = 2,
        Missed = 3; // the day's box
    const int OnSale = 1,
        Bought = 2; // a bargain or what comes with it
    const int DailyBox = 701,
        FirstTier = 702,
        LastTier = 705,
        Companions = 4;
    const int MakeUpText = 7010006,
        OpenText = 7010003,
        DoneText = 7010004,
        NotYetText = 9010000;
    const string Reason = "SurpriseEveryDayBox";

    static readonly float[] fillAmountList = [0, .1f, .2f, .45f, .58f, .7f, .85f, 1];
    static readonly string[] everyDayBtnSprite = ["button leaf", "button stone", "button amber"];
    static readonly string[] discountIconList =
    [
        "chest(leaf,gold,ice)",
        "chest(sky,gold,rose)",
        "chest(grape,gold,ice)",
        "chest(berry,gold,sky)",
    ];

    public Label timeText,
        buKai,
        buKaiTip,
        buKaiTip2;
    public Button everyDayBtn,
        discountBtn,
        surpriseItemBtn0,
        surpriseItemBtn1;
    public Element adIcon,
        remedyTip,
        boxTip,
        awardTip,
        THBoxTip,
        surpriseItem0,
        surpriseItem1;
    public Label everyDayBtnText,
        discountBtnText,
        surpriseItemBtn0Text,
        surpriseItemBtn1Text;
    public Picture scheduleSliderImg,
        DiscountIcon;
    public List<SliderRewardItem> sliderRewardItemList;
    public BoxTipItem boxTipItem;
    public UIAwardItem awardItem;
    public List<THBoxTipItem> tierList;

    [NonSerialized]
    readonly List<BoxTipItem> surprisedBoxRandomList = [];

    [NonSerialized]
    readonly List<UIAwardItem> awardItemList = [];

    [NonSerialized]
    readonly Claim claim = new();

    [NonSerialized]
    PreviewBoxData tx_PreviewBoxData = new(),
        previewBoxData0 = new(),
        previewBoxData1 = new();

    static BoxInfoData boxInfoData => Surprise.boxInfoData;
    static SurprisedBoxConfig Boxes => Config._surprisedBoxConfig;

    protected override void Created()
    {
        for (var tier = 0; tier < tierList.Count; tier++)
            tierList[tier].Init(FirstTier + tier, discountIconList[tier], this);
    }

    protected override void Enabled()
    {
        foreach (var panel in (ReadOnlySpan<Element>)[remedyTip, boxTip, awardTip, THBoxTip])
            panel.Hide();
        buKaiTip.Text = buKaiTip2.Text = Texts.Lookup(MakeUpText) + "+1";
        Hear(Surprise.ActionBack2, Init);
        Init();
        Ask();
    }

    void Ask() => Send.GetSurpriseBoxData(this, Surprise.GetSurpriseBoxDataBack);

    public void Init()
    {
        timeText.Text = ShopSteps.DaysLeft(Surprise.boxActivityEnd);
        for (var i = 0; i < sliderRewardItemList.Count; i++)
            sliderRewardItemList[i].Init(i, this, boxInfoData.collectionData.ElementAtOrDefault(i));
        scheduleSliderImg.Fill = FillOf(boxInfoData.collectionDays);
        buKai.Text = $"{Texts.Lookup(MakeUpText)}: {boxInfoData.chances}";
        buKai.Shown = boxInfoData.chances > 0;
        RefreshEveryDayBtn();
        SurpriseInit();
    }

    // The rewards do not stand evenly on the bar.
    public static float FillOf(int days) => days < fillAmountList.Length ? fillAmountList[days] : 1;

    void RefreshEveryDayBtn()
    {
        var status = boxInfoData.pickupStatus;
        if (status is < Ready or > Missed)
            return;
        everyDayBtn.Skin = Ui.Current.Skin(everyDayBtnSprite[status - 1]);
        everyDayBtnText.TextId = OpenText + status - 1;
        adIcon.Shown = status == Ready;
        if (status == Ready)
            Analytics.DoStatistics_ADShow("SurpriseBox", "SurpriseBox");
    }

    void SurpriseInit()
    {
        // The bargain on sale, else the last one bought. What comes with it stands before it in the list, or is still to come.
        var boxes = Surprise.previewBoxData;
        var sale = boxes.Find(box => box is { boxType: 2, pickupState: OnSale });
        var seen = sale == null ? boxes : boxes[..boxes.IndexOf(sale)];
        var isSoldOut = boxes.Count(box => box is { boxType: 2, pickupState: Bought }) > LastTier - FirstTier;
        tx_PreviewBoxData = sale ?? boxes.FindLast(box => box is { boxType: 2, pickupState: Bought }) ?? new();
        previewBoxData0 = seen.FindLast(box => box.boxType == 3) ?? Coming(tx_PreviewBoxData.boxId + Companions);
        previewBoxData1 = seen.FindLast(box => box.boxType == 4) ?? Coming(tx_PreviewBoxData.boxId + 2 * Companions);

        DiscountIcon.Sprite = discountIconList[
            isSoldOut ? ^1 : Math.Clamp(tx_PreviewBoxData.boxId - FirstTier, 0, discountIconList.Length - 1)
        ];
        discountBtn.Skin = Ui.Current.Skin(everyDayBtnSprite[sale != null ? 2 : 1]);
        discountBtnText.Text =
            sale != null ? Offers.Price(sale.boxId) : Texts.Lookup(isSoldOut ? DoneText : Words.Claimed);
        Companion(surpriseItem0, surpriseItemBtn0, surpriseItemBtn0Text, previewBoxData0, LastTier + Companions);
        Companion(surpriseItem1, surpriseItemBtn1, surpriseItemBtn1Text, previewBoxData1, LastTier + 2 * Companions);
    }

    static PreviewBoxData Coming(int boxId) =>
        Boxes.GetInfo(boxId) is { } row
            ? new()
            {
                boxId = row.f_box_id,
                boxType = row.f_type,
                itemsProbability = row.surprisedBoxHaveToList,
                itemsRewardList = row.surprisedBoxRandomList,
            }
            : new();

    static void Companion(Element place, Button button, Label text, PreviewBoxData box, int last)
    {
        place.Shown = box.boxId != 0;
        button.Skin = Ui.Current.Skin(everyDayBtnSprite[box.pickupState == OnSale ? 0 : 1]);
        text.TextId = box.pickupState switch
        {
            0 => NotYetText,
            OnSale => OpenText,
            _ => box.boxId == last ? DoneText : Words.Claimed,
        };
    }

    public void OnBtnClick(string button)
    {
        switch (button)
        {
            case "EveryDayBtn":
                OpenDaily();
                break;
            case "RestartTipBuyBtn":
                Days((host, cb) => Send.GetAdditionsBox(host, cb, false));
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
                CreateBoxTipItem(Boxes.GetInfo(DailyBox)?.surprisedBoxRandomList ?? []);
                break;
            case "DiscountIcon":
                CreateBoxTipItem(tx_PreviewBoxData.itemsProbability, isBargain: true);
                break;
            case "SurpriseItem0Icon":
                CreateBoxTipItem(previewBoxData0.itemsRewardList);
                break;
            case "SurpriseItem1Icon":
                CreateBoxTipItem(previewBoxData1.itemsRewardList);
                break;
            case "BoxTipClostBtn":
                boxTip.Hide();
                break;
            case "AwardTipCloseBtn":
                awardTip.Hide();
                break;
            case "THBoxTipBtn":
                THBoxTip.Show();
                break;
            case "CloseBtn":
                THBoxTip.Hide();
                break;
            case "TipBtn0":
                Screens.ShowTip(UITipId.SurpriseBoxTip, Params.Factory.Create("Surprise_01"));
                break;
            case "TipBtn2":
                Screens.ShowTip(UITipId.SurpriseBoxTip, Params.Factory.Create("Surprise_02"));
                break;
            case "Btn_Close":
                Host.RefreshState(RedPointGroup.FirstGift);
                Object.Hide();
                break;
        }
    }

    void OpenDaily()
    {
        var server = Send;
        if (boxInfoData.pickupStatus == Ready)
            Host.ShowAd(
                AdLocation.SurpriseBox,
                () =>
                {
                    Analytics.DoStatistics_OpenBoxActivity("1", $"{boxInfoData.collectionDays}");
                    Days((host, cb) => server.GetEveryDayBoxData(host, cb, 0, 2));
                }
            );
        else if (boxInfoData.pickupStatus == Missed && boxInfoData.chances <= 0)
            remedyTip.Show();
        else if (boxInfoData.pickupStatus == Missed)
            Days(
                (host, cb) => server.GetAdditionsBox(host, cb, true),
                () => Analytics.DoStatistics_OpenBoxActivity("2", $"{boxInfoData.collectionDays}")
            );
    }

    // The day's box, a missed one, or a reward for the days: the reply brings the new state of them all.
    internal void Days(Func<Component, Action<Json>, WebRequest> ask, Action? done = null) =>
        claim.Send(
            ask,
            reply =>
            {
                Surprise.LoadingStageData(reply);
                done?.Invoke();
                Reward(boxInfoData.rewardItemList);
            }
        );

    void Reward(List<PropItem> items)
    {
        foreach (var item in items)
            Items.ItemObtain(item, Reason);
        if (!IsActive)
            return;
        if (items.Count > 0)
            Offers.ShowAward(items);
        Init();
    }

    void TakeCompanion(PreviewBoxData box)
    {
        if (box.pickupState == OnSale)
            claim.Send(
                (host, cb) => Send.BuyBox(host, cb, $"{box.boxId}"),
                reply =>
                {
                    Surprise.BuyBoxBack(reply);
                    Reward(boxInfoData.rewardItemList);
                    if (IsActive)
                        Ask();
                }
            );
    }

    void BuyBargain()
    {
        var boxId = tx_PreviewBoxData.boxId;
        if (tx_PreviewBoxData.pickupState == OnSale)
            Host.CreateOrder(
                boxId,
                _ =>
                    Send.BuyBox(
                        Host,
                        reply =>
                        {
                            Surprise.BuyBoxBack(reply);
                            Analytics.DoStatistics_OpenPayBoxActivity($"{boxId}");
                            THReward(boxInfoData.rewardItemList);
                        },
                        $"{boxId}"
                    )
            );
    }

    // A bargain shows what it held in a panel of its own.
    void THReward(List<PropItem> items)
    {
        foreach (var item in items)
            Items.ItemObtain(item, Reason);
        if (!IsActive)
            return;
        awardItemList.Fill(awardItem, items, (cell, item) => cell.InitData(item));
        awardTip.Show();
        Ask();
    }

    // What is inside; a bargain also brings a day to make up.
    public void CreateBoxTipItem(List<SurprisedBoxHave> contents, bool isBargain = false)
    {
        surprisedBoxRandomList.Fill(boxTipItem, contents, (cell, item) => cell.Init(item));
        buKaiTip2.Shown = isBargain;
        boxTip.Show();
    }
}
