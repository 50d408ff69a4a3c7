/*
 * Runs the ticket raffle's dialog: SelectPage sets curPageId, and Refresh fills that page on
 * opening and whenever the raffle's data reports a change. A draw goes from a button to the
 * server; its reply is booked first and then, if the dialog is still open, shown by the running
 * light or at once. Until the awards are shown, isStartRaffle holds back further draws, the ticket
 * panel, closing and the refilling of the board. Buying tickets has a claim of its own and takes
 * its amount from curSelectTicketNum.
 */
using Engine;
using Tables;

namespace Game;

/// <summary>
/// The ticket raffle: boards of prizes, one after the other, each until its jackpot is drawn.
/// This file draws and sells tickets; the other one fills the pages of tasks and packs.
/// </summary>
public sealed partial class NewRaffleDlg : BoardDlg
{
    const int RoundText = 7040017;

    const string Countdown = "NewRaffleDlg_CD";

    /// <summary>The pages in the order of their tabs. A page of tasks has the number of its tasks' class.</summary>
    public const int BoardPage = 0,
        TaskPage = TicketRaffleRules.ChainTasks,
        ExtraPage = TicketRaffleRules.SingleTasks;

    /// <summary>The tickets that the larger button draws with.</summary>
    public const int ManyDraws = 5;

    /// <summary>
    /// A tab's place in this list is its page id, so the order must follow the page constants.
    /// </summary>
    public List<UIRafflePageItem> pageList;
    public Element page_NormalRaffle,
        page_Task_01,
        page_Task_02,
        page_Buy,
        jumpAnimationGo,
        addTicketGo,
        buyTicketPanel;
    public Label remainTimeText,
        ticketNumText,
        ticketNumText_btn_1,
        ticketNumText_btn_5,
        sliderTicketText,
        diamondText;
    public List<Element> drawButtons;
    public Picture fillImage;
    public UIAwardItem maxItem;
    public List<RaffleAwardShow> bigShowList;
    public List<UINewRaffleItem> raffleItemList;
    public SliderBar ticketSlider;

    [NonSerialized]
    bool isStartRaffle;

    [NonSerialized]
    int curPageId;

    [NonSerialized]
    int curSelectTicketNum = 1;

    [NonSerialized]
    List<PropItem> resultAwardList = [];

    /// <summary>
    /// Cell numbers counted from 1: id 3 means raffleItemList[2].
    /// </summary>
    [NonSerialized]
    List<int> raffleIdList = [];

    [NonSerialized]
    readonly Claim draw = new(),
        purchase = new();

    static RaffleDataMgr.NewRaffleRecord m_Record => Raffle.GetNewRaffleRecord();
    static NewRaffleConfig _NewRaffleConfig => Config._NewRaffleConfig;
    static int NewRaffleTicketCost => Settings.NewRaffleTicketCost;

    static bool isJumpAni
    {
        get => Raffle.GetIsJumpRaffleAnimation;
        set => Raffle.GetIsJumpRaffleAnimation = value;
    }

    protected override void Created() => InitControl();

    void InitControl()
    {
        for (var i = 0; i < pageList.Count; i++)
            pageList[i].InitData(i, this);
    }

    protected override void Enabled() => OnEnablePanel();

    void OnEnablePanel()
    {
        // A reply that finds the dialog hidden never gets to ShowAwardPanel, so the flag may still
        // be set from the last time and would block each draw.
        isStartRaffle = false;
        Hear(Raffle.OnNewRaffleRefreshAction, Refresh);
        SelectPage(BoardPage);
    }

    protected override void Disabled()
    {
        base.Disabled();
        Countdowns.Remove(Countdown);
    }

    /// <summary>Shows a page as far as it is known. A page of tasks also asks the server for their progress.</summary>
    public void SelectPage(int pageId)
    {
        // Must be set before Refresh, which picks the page to fill by it.
        curPageId = pageId;
        buyTicketPanel.Hide(); // it belongs to the board
        foreach (var tab in pageList)
            tab.Selected(pageId);
        Refresh();
        if (pageId is TaskPage or ExtraPage)
            Send.GetNewRaffleTaskData(this, Raffle.LaodingNewRaffleTaskData, pageId);
        // The place in this array is the page id, so TaskPage has to be 1 and ExtraPage 2. The
        // page of packs has no constant: it is 3 here and the default case in Refresh.
        Element[] pages = [page_NormalRaffle, page_Task_01, page_Task_02, page_Buy];
        for (var i = 0; i < pages.Length; i++)
            pages[i].Shown = i == pageId;
    }

    void Refresh()
    {
        Countdowns.Regist(
            Countdown,
            (m_Record.endTime - Clock.Now).TotalSeconds,
            seconds => remainTimeText.Text = CountdownText.DayForm(seconds),
            endAction: null
        );
        Action fill = curPageId switch
        {
            BoardPage => NewRaffle,
            TaskPage => Task_01,
            ExtraPage => Task_02,
            _ => BuyPanel,
        };
        fill();
    }

    /// <summary>Fills the board. The old board stays until its draw has been seen to the end.</summary>
    public void NewRaffle()
    {
        // Comes before the check, so that the ticket count stays current even while a draw keeps
        // the old board in place.
        TicketRefresh();
        if (isStartRaffle)
            return;
        var round = m_Record.curRoundId;
        var rounds = _NewRaffleConfig.GetMaxRoundIndex();
        // Measures the rounds left behind: in round 3 of 5 the bar stands at (3 - 1) / (5 - 1) =
        // 0.5. With a single round, Max turns the divisor 0 into 1, and the bar stays at 0 until
        // the raffle is finished.
        fillImage.Fill = m_Record.isFinish ? 1 : (round - 1f) / Math.Max(rounds - 1, 1);
        if (_NewRaffleConfig.GetBigInfo(round, 1) is { } jackpot)
            maxItem.InitData(jackpot.award.Prop());
        jumpAnimationGo.Shown = isJumpAni;
        for (var i = 0; i < bigShowList.Count; i++)
            bigShowList[i].Show(i + 1, Texts.Format(RoundText, i + 1), m_Record);
        for (var i = 0; i < raffleItemList.Count; i++)
            raffleItemList[i].InitData(i + 1, round);
        addTicketGo.Grey = m_Record.isFinish;
        foreach (var button in drawButtons)
            button.Grey = m_Record.isFinish;
        buyTicketPanel.Hide();
    }

    public void TicketRefresh()
    {
        var tickets = m_Record.ticketNum;
        ticketNumText.Text = $"x{tickets}";
        ticketNumText_btn_1.Text = $"{tickets}/1";
        ticketNumText_btn_5.Text = $"{tickets}/5";
    }

    public void Btn_OnRaffleOneClick() => StartRaffle(1);

    public void Btn_OnRaffleFiveClick() => StartRaffle(ManyDraws);

    /// <summary>Draws with so many tickets, or offers more of them when they are too few.</summary>
    public void StartRaffle(int number)
    {
        if (isStartRaffle || m_Record.isFinish)
            return;
        if (m_Record.ticketNum < number)
        {
            ShowTicketBuyPanel();
            return;
        }
        // Set only after the ticket check, because ShowTicketBuyPanel does nothing while the flag
        // is set, and before sending, so that a second tap can't start another draw.
        isStartRaffle = true;
        draw.Send(
            (host, cb) => Send.NewRaffleTicketReward(host, cb, ResultCb, number),
            reply =>
            {
                (resultAwardList, raffleIdList) = Raffle.TakeTicketDraw(reply, number);
                // The draw is already booked here; a closed dialog only misses the show.
                if (IsActive)
                    StartRaffle();
            }
        );
    }

    // Shows a draw that has been booked.
    void StartRaffle()
    {
        // RunLight and ShowDraw use the ids as places in raffleItemList. An empty list, an id of 0
        // or one beyond the last cell would break them, so such a draw goes straight to its
        // awards.
        var isOnBoard = raffleIdList.Count > 0 && raffleIdList.TrueForAll(id => id >= 1 && id <= raffleItemList.Count);
        if (isOnBoard && !isJumpAni)
            Start(ShowDraw());
        else
            ShowAwardPanel();
    }

    /// <summary>
    /// Frees the buttons when the server sends no data. With data the flag stays set, and
    /// ShowAwardPanel clears it after the show.
    /// </summary>
    void ResultCb(ServerResult result)
    {
        if (result.Code != ServerResult.Data)
            isStartRaffle = false;
    }

    /// <summary>
    /// The light aims at the first id and the loop runs backwards: for ids 4, 7, 2 it rests on cell
    /// 4, then 2, 7 and 4 are revealed, .2 seconds apart.
    /// </summary>
    IEnumerator<Wait> ShowDraw()
    {
        yield return Wait.End(Start(RunLight(raffleItemList, raffleIdList[0])));
        // The prize on which the light rests is revealed last.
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
        // Must be cleared before NewRaffle, which would otherwise update the tickets alone and
        // leave the old board standing.
        isStartRaffle = false;
        NewRaffle();
    }

    public void Btn_OnJumpAnimationClick()
    {
        if (isStartRaffle)
            return;
        isJumpAni = !isJumpAni;
        jumpAnimationGo.Shown = isJumpAni;
    }

    public override void Btn_OnCloseClick()
    {
        if (!isStartRaffle)
            base.Btn_OnCloseClick();
    }

    /// <summary>Offers tickets for diamonds, as long as there is something left to draw.</summary>
    public void ShowTicketBuyPanel()
    {
        if (isStartRaffle || m_Record.isFinish)
            return;
        buyTicketPanel.Show();
        Choose(1);
    }

    public void Btn_OnAddTicketClick() => AddTicket(1);

    public void Btn_OnSpendTicketClick() => AddTicket(-1);

    void AddTicket(int num) => Choose(curSelectTicketNum + num);

    /// <summary>
    /// Maps the slider's 0 to 1 onto 1 to MostTicketsAtOnce. If the limit were 11, a value of .5
    /// would give Round(.5 * 10) + 1 = 6.
    /// </summary>
    public void OnSliderValueChange(float value) =>
        Choose((int)MathF.Round(value * (TicketRaffleRules.MostTicketsAtOnce - 1)) + 1, isBySlider: true);

    public void Btn_OnCloseBuyPanelClick() => buyTicketPanel.Hide();

    /// <summary>
    /// Every change of the amount ends here, so it stays within 1 and the limit: a minus at 1
    /// leaves 1. The slider is set by the inverse of OnSliderValueChange, (6 - 1) / 10 = .5 in its
    /// example, but not when the slider itself made the change, as rounding would shift it under
    /// the player's finger. The limit must be above 1, or the division is by zero.
    /// </summary>
    void Choose(int tickets, bool isBySlider = false)
    {
        curSelectTicketNum = Math.Clamp(tickets, 1, TicketRaffleRules.MostTicketsAtOnce);
        if (!isBySlider)
            ticketSlider.Value = (curSelectTicketNum - 1f) / (TicketRaffleRules.MostTicketsAtOnce - 1);
        sliderTicketText.Text = $"{curSelectTicketNum}";
        diamondText.Text = Common.ConvertIntToString(curSelectTicketNum * NewRaffleTicketCost);
    }

    public void Btn_OnBuyTicketClick()
    {
        // Amount and price are fixed before sending: the player can still move the slider while
        // the server answers, and the booking must match what was asked for.
        var tickets = curSelectTicketNum;
        var price = curSelectTicketNum * NewRaffleTicketCost;
        if (Wallet.HasDiamonds(price, "NewRaffleDlg"))
            purchase.Send(
                (host, cb) => Send.BuyNewRaffleTicket(host, cb, tickets),
                reply =>
                {
                    // Booked before the check for an open dialog, so that closing it costs the
                    // player nothing but the message.
                    var gains = Raffle.TakeTickets(reply, price);
                    if (!IsActive)
                        return;
                    if (gains.Count > 0)
                        Offers.ShowAward(gains);
                    buyTicketPanel.Hide();
                }
            );
    }
}
