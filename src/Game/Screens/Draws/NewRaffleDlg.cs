using Engine;
using Tables;

namespace Game;

// The ticket raffle: boards of prizes, one after the other, each until its jackpot is drawn. This file draws; the other fills tasks and packs.
public sealed partial class NewRaffleDlg : ScreenCycle
{
    const int RoundText = 7040017;
    const int MostTickets = 10;
    const string Countdown = "NewRaffleDlg_CD",
        Reason = "NewRaffleTicket";

    public List<UIRafflePageItem> pageList;
    public Element page_NormalRaffle,
        page_Task_01,
        page_Task_02,
        page_Buy,
        jumpAnimationGo,
        buyTicketPanel;
    public Label remainTimeText,
        ticketNumText,
        ticketNumText_btn_1,
        ticketNumText_btn_5,
        sliderTicketText,
        diamondText;
    public Picture fillImage;
    public UIAwardItem maxItem;
    public List<RaffleAwardShow> bigShowList;
    public List<UINewRaffleItem> raffleItemList;
    public SliderBar ticketSlider;

    [NonSerialized]
    bool isStartRaffle;

    [NonSerialized]
    int curSelectTicketNum = 1;

    [NonSerialized]
    List<PropItem> resultAwardList = [];

    [NonSerialized]
    List<int> raffleIdList = [];

    [NonSerialized]
    readonly Claim draw = new(),
        purchase = new();

    static RaffleDataMgr.NewRaffleRecord m_Record => Raffle.GetNewRaffleRecord();
    static NewRaffleConfig _NewRaffleConfig => Config._NewRaffleConfig;
    static int NewRaffleTicketCost => Config.GetCommonParam().NewRaffleTicketCost;

    protected override void Created()
    {
        for (var i = 0; i < pageList.Count; i++)
            pageList[i].InitData(i, this);
    }

    protected override void Enabled()
    {
        isStartRaffle = false;
        Countdowns.Regist(
            Countdown,
            (m_Record.endTime - Clock.Now).TotalSeconds,
            s => remainTimeText.Text = CountdownText.DayForm(s),
            null
        );
        SelectPage(0);
    }

    protected override void Disabled() => Countdowns.Remove(Countdown);

    public void SelectPage(int pageId)
    {
        foreach (var tab in pageList)
            tab.Selected(pageId);
        switch (pageId)
        {
            case 0:
                NewRaffle();
                break;
            case 3:
                BuyPanel();
                break;
            default:
                AskTasks(pageId);
                break;
        }
        Element[] pages = [page_NormalRaffle, page_Task_01, page_Task_02, page_Buy];
        for (var i = 0; i < pages.Length; i++)
            pages[i].Shown = i == pageId;
    }

    // The old board stays until its draw has been seen to the end.
    public void NewRaffle()
    {
        if (isStartRaffle)
            return;
        var round = m_Record.curRoundId;
        var rounds = _NewRaffleConfig.GetMaxRoundIndex();
        fillImage.Fill =
            m_Record.isFinish ? 1
            : rounds > 1 ? (round - 1f) / (rounds - 1)
            : 0;
        if (_NewRaffleConfig.GetBigInfo(round, 1) is { } jackpot)
            maxItem.InitData(new() { itemId = jackpot.award.itemId, number = jackpot.award.number });
        jumpAnimationGo.Shown = Raffle.GetIsJumpRaffleAnimation;
        for (var i = 0; i < bigShowList.Count; i++)
            bigShowList[i].Show(i + 1, Texts.Format(RoundText, i + 1), m_Record);
        for (var i = 0; i < raffleItemList.Count; i++)
            raffleItemList[i].InitData(i + 1, round);
        buyTicketPanel.Hide();
        TicketRefresh();
    }

    public void TicketRefresh()
    {
        var tickets = m_Record.ticketNum;
        ticketNumText.Text = $"x{tickets}";
        ticketNumText_btn_1.Text = $"{tickets}/1";
        ticketNumText_btn_5.Text = $"{tickets}/5";
    }

    public void Btn_OnRaffleOneClick() => StartRaffle(1);

    public void Btn_OnRaffleFiveClick() => StartRaffle(5);

    public void StartRaffle(int number)
    {
        if (isStartRaffle || m_Record.isFinish)
            return;
        if (m_Record.ticketNum < number)
        {
            ShowTicketBuyPanel();
            return;
        }
        isStartRaffle = true;
        draw.Send(
            (host, cb) => Send.NewRaffleTicketReward(host, cb, ResultCb, number),
            reply =>
            {
                var items = Items;
                resultAwardList = [.. items.Gain(reply["otherItems"], Reason), .. items.Gain(reply["items"], Reason)];
                raffleIdList = reply["picked"].Ints;
                Analytics.DoStatistics_NewRaffleClick(
                    $"{m_Record.curRoundId}",
                    $"{number}",
                    $"{Raffle.GetCurRoundRaffleNum()}",
                    $"{m_Record.totalRaffleNum}"
                );
                Raffle.ClickRaffle_Ticket(raffleIdList);
                if (!IsActive)
                    return;
                if (
                    Raffle.GetIsJumpRaffleAnimation
                    || raffleIdList.Count == 0
                    || raffleIdList.Exists(id => id < 1 || id > raffleItemList.Count)
                )
                    ShowAwardPanel();
                else
                    Start(Draw());
            }
        );
    }

    void ResultCb(ServerResult result)
    {
        if (result.Code != ServerResult.Data)
            isStartRaffle = false;
    }

    IEnumerator<Wait> Draw()
    {
        yield return Wait.End(Start(RunningLight.Run(raffleItemList, raffleIdList[0])));
        // The one on which the light rests comes last.
        for (var i = raffleIdList.Count - 1; i >= 0; i--)
        {
            raffleItemList[raffleIdList[i] - 1].ResultSelect();
            yield return Wait.Real(.2f);
        }
        yield return Wait.Real(1);
        ShowAwardPanel();
    }

    void ShowAwardPanel()
    {
        if (resultAwardList.Count > 0)
            Offers.ShowAward(resultAwardList);
        isStartRaffle = false;
        NewRaffle();
    }

    public void Btn_OnJumpAnimationClick()
    {
        if (!isStartRaffle)
            jumpAnimationGo.Shown = Raffle.GetIsJumpRaffleAnimation = !Raffle.GetIsJumpRaffleAnimation;
    }

    public override void Btn_OnCloseClick()
    {
        if (!isStartRaffle)
            base.Btn_OnCloseClick();
    }

    // Tickets for diamonds.
    public void ShowTicketBuyPanel()
    {
        buyTicketPanel.Show();
        Choose(1);
    }

    public void Btn_OnAddTicketClick() => Choose(curSelectTicketNum + 1);

    public void Btn_OnSpendTicketClick() => Choose(curSelectTicketNum - 1);

    public void OnSliderValueChange(float value) =>
        Choose((int)MathF.Round(value * (MostTickets - 1)) + 1, isBySlider: true);

    public void Btn_OnCloseBuyPanelClick() => buyTicketPanel.Hide();

    void Choose(int tickets, bool isBySlider = false)
    {
        curSelectTicketNum = Math.Clamp(tickets, 1, MostTickets);
        if (!isBySlider)
            ticketSlider.Value = (curSelectTicketNum - 1f) / (MostTickets - 1);
        sliderTicketText.Text = $"{curSelectTicketNum}";
        diamondText.Text = Common.ConvertIntToString(curSelectTicketNum * NewRaffleTicketCost);
    }

    public void Btn_OnBuyTicketClick()
    {
        var tickets = curSelectTicketNum;
        var price = curSelectTicketNum * NewRaffleTicketCost;
        if (Wallet.HasDiamonds(price, "NewRaffleDlg"))
            purchase.Send(
                (host, cb) => Send.BuyNewRaffleTicket(host, cb, tickets),
                Reason,
                gains =>
                {
                    Items.Spend(Item.Diamonds, price, Reason);
                    if (!IsActive)
                        return;
                    if (gains.Count > 0)
                        Offers.ShowAward(gains);
                    buyTicketPanel.Hide();
                    TicketRefresh();
                }
            );
    }
}

// The clock on the button that leads here.
public sealed class UIRaffleUpdateCD : Component
{
    const string Countdown = "NewRaffleButton_CD";

    protected override void Enabled() =>
        Countdowns.Regist(
            Countdown,
            (Raffle.GetNewRaffleRecord().endTime - Clock.Now).TotalSeconds,
            seconds => ((Label)Object).Text = CountdownText.LongForm(seconds),
            null
        );

    protected override void Disabled() => Countdowns.Remove(Countdown);
}
