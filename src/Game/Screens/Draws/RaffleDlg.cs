using Engine;
using Tables;

namespace Game;

// One board on which every prize can be won once: one draw a day for a video, the others for diamonds.
public sealed class RaffleDlg : ScreenCycle
{
    const int ByVideo = 0,
        ForDiamonds = 1,
        GrandPrize = 1;
    const int LongestClock = 100 * 86400;

    public UIAwardItem maxItem,
        showItem;
    public Label maxNameText,
        timeText,
        probalityText,
        videoTimesText,
        diamondText;
    public Element videoBtnGo,
        maskGo,
        showPanelGo,
        timeGo;
    public List<UIRaffleItem> itemList;

    [NonSerialized]
    double curRemainTime; // game time at which it ends

    [NonSerialized]
    int currentPicked = GrandPrize;

    [NonSerialized]
    List<PropItem> newList = [];

    [NonSerialized]
    readonly Claim claim = new();

    static RaffleDataMgr.RaffleRecord record => Raffle.GetRaffleRecord();
    static RaffleConfig config => Config._RaffleConfig;
    static bool IsAllWon => record.getList.Count >= config.Rows.Count;

    protected override void Created()
    {
        var grand = config.GetInfo(GrandPrize)!;
        maxItem.InitDataShow(grand.itemId);
        maxNameText.TextId = ShopSteps.Item(grand.itemId)?.nameId ?? 0;
        for (var i = 0; i < itemList.Count; i++)
            itemList[i].InitData(i + 1);
    }

    protected override void Enabled()
    {
        RefreshItem();
        if (!record.isVideoGet)
            Analytics.DoStatistics_ADShow("RaffleBtn", "RaffleBtn");
        maskGo.Hide();
        showPanelGo.Hide();
    }

    public void RefreshItem()
    {
        probalityText.Text = Chance(config.Rows, record.getList);
        videoTimesText.Text = Texts.Lookup(Words.TimesLeft) + (record.isVideoGet ? 0 : 1);
        videoBtnGo.Grey = record.isVideoGet;
        diamondText.Text = Common.ConvertIntToString(record.diamondNum);
        curRemainTime = Clock.GameTime + record.cdTime - (int)(Clock.Now - record.dateTime).TotalSeconds;
        // One that lasts for years needs no clock.
        timeGo.Shown = record.cdTime < LongestClock;
        foreach (var cell in itemList)
            cell.InitRefresh();
    }

    // How likely the next draw wins the grand prize.
    public static string Chance(IEnumerable<RaffleInfo> prizes, List<int> won)
    {
        var left = prizes.Where(prize => !won.Contains(prize.index)).Sum(prize => prize.weight);
        return left > 0 ? ((float)prizes.First().weight / left * 100).ToString("0.00", NumberText.Plain) + "%" : "100%";
    }

    protected override void Frame()
    {
        if (curRemainTime - Clock.GameTime >= 0)
            timeText.Text = CountdownText.LongForm(curRemainTime - Clock.GameTime);
    }

    public void Btn_OnVedioClick()
    {
        if (!record.isVideoGet && !IsAllWon)
            Host.ShowAd(AdLocation.RaffleBtn, () => RaffleServer(ByVideo));
    }

    public void Btn_OnDiamondClick()
    {
        if (!IsAllWon && Wallet.HasDiamonds(record.diamondNum, "Raffle"))
            RaffleServer(ForDiamonds);
    }

    public void RaffleServer(int type)
    {
        maskGo.Show();
        claim.Send(
            (host, cb) => Send.Raffle_Run(host, cb, CloseMask, type),
            reply =>
            {
                currentPicked = reply["currentPicked"].Int;
                if (type == ForDiamonds)
                {
                    Items.Spend(Item.Diamonds, record.diamondNum, $"RaffleDlg_{type}");
                    Raffle.ClickRaffle_Diamond(currentPicked, reply["nextPickupCost"].Int);
                }
                else
                    Raffle.ClickRaffle_Video(currentPicked);
                newList = Items.Gain(reply["items"], $"RaffleDlg_{type}");
                Analytics.DoStatistics_Raffle(
                    $"{type + 1}",
                    $"{(type == ForDiamonds ? record.diamondNum : 0)}",
                    $"{currentPicked}",
                    $"{record.getList.Count + 1}"
                );
                if (IsActive)
                    Start(Draw());
            }
        );
    }

    void CloseMask(ServerResult result)
    {
        if (result.Code != ServerResult.Data)
            maskGo.Hide();
    }

    IEnumerator<Wait> Draw()
    {
        yield return Wait.End(Start(RunningLight.Run(itemList, currentPicked)));
        itemList[currentPicked - 1].ResultSelect();
        yield return Wait.Real(1);
        ShowItemP();
    }

    void ShowItemP()
    {
        if (currentPicked == GrandPrize)
        {
            showPanelGo.Show();
            var grand = config.GetInfo(GrandPrize)!;
            showItem.InitData(new() { itemId = grand.itemId, number = grand.itemNum });
        }
        else if (newList.Count > 0)
            Offers.ShowAward(newList);
        maskGo.Hide();
        RefreshItem();
    }

    public void Btn_OnShowPanelHideClick() => showPanelGo.Hide();
}
