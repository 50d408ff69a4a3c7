/*
 * Shows the event's spending ranking on two tabs, places and rewards, with a box to claim. Opening
 * fills the dialog from the record at hand and asks the server for a newer one; Ranking.ActionBack
 * then runs Fill again. Claiming the box hands the reply to Ranking, grants the rewards and
 * requests the list once more.
 */
using Engine;

namespace Game;

/// <summary>Who spent most during the event, and what each place brings.</summary>
public sealed class PaidLeaderboardDlg : ScreenCycle
{
    const int NoRankText = 7030004;
    static readonly int[] rulesTexts = [7030006, 7030007, 7030008, 7030009];

    public List<RankingItem> rankingItemThreeList;
    public RankingItem rankingItem,
        myRankingItem;
    public RewardItem rewardItem;
    public List<Element> rankingAndReward,
        bgList;
    public Element boxIcon,
        boxRed,
        paidLeaderboardTip;
    public Label desText,
        timeText;

    [NonSerialized]
    readonly List<RankingItem> rankingItemList = [];

    [NonSerialized]
    readonly List<RewardItem> rewardItemItemList = [];

    /// <summary>
    /// Created on first use, because a field initializer can't refer to this.
    /// </summary>
    [field: NonSerialized]
    Claim claim => field ??= new(this);

    static PaidLeaderboardMgr.PaidLeaderboardData pData => Ranking.pData;

    /// <summary>
    /// A rank is the place in playersRanking plus 1, so that list must already be in order of rank.
    /// </summary>
    static List<PLRankingInfo> pLRankingInfoList =>
        [.. pData.playersRanking.Select((place, i) => new PLRankingInfo($"{i + 1}", $"{place.playerId}", place.score))];

    /// <summary>
    /// A ranking of 0 means that the player has no place, and a text stands in for the number.
    /// </summary>
    static PLRankingInfo myPLRankingInfo =>
        new(
            pData.playerRanking == 0 ? Texts.Lookup(NoRankText) : $"{pData.playerRanking}",
            Account.GetRoleId,
            $"{pData.playerScore}"
        );

    static List<PLRewardInfo> pLRewardInfoList => Config.payRankingConfig.Rows.ConvertAll(PLRewardInfo.Of);

    protected override void Enabled()
    {
        desText.Text = ShopSteps.Lines(rulesTexts);
        paidLeaderboardTip.Hide();
        ShowSelectObj(0);
        // Listens before the request goes out, so that its answer finds Fill registered.
        Hear(Ranking.ActionBack, Fill);
        Fill();
        Init();
    }

    // The level page needs the list too, so the answer must come even if the dialog has closed.
    static void Init() => Send.GetPaidLeaderboardData(Host, Ranking.GetPaidLeaderboardDataBack);

    void Fill()
    {
        // The model's record is empty from the box's claim until the next list has come.
        if (pData.end == "")
            return;
        timeText.Text = ShopSteps.TimeRemaining(pData.end);
        boxIcon.Grey = !pData.IsBoxWaiting;
        boxRed.Shown = pData.IsBoxWaiting;
        CreateRankingItem();
        CreateRewardItemItem();
        myRankingItem.Init(myPLRankingInfo);
    }

    /// <summary>
    /// The fixed cells take the first places and the list the rest: with 3 fixed cells and 10
    /// places, it gets 4 to 10. Zip and Skip both cope with fewer places than fixed cells.
    /// </summary>
    void CreateRankingItem()
    {
        var places = pLRankingInfoList;
        foreach (var (cell, place) in rankingItemThreeList.Zip(places))
            cell.Init(place);
        rankingItemList.Fill(rankingItem, places.Skip(rankingItemThreeList.Count), (cell, place) => cell.Init(place));
    }

    void CreateRewardItemItem() =>
        rewardItemItemList.Fill(rewardItem, pLRewardInfoList, (cell, places) => cell.Init(places));

    /// <summary>
    /// Both lists are read by the same number, so bgList needs at least as many entries as
    /// rankingAndReward.
    /// </summary>
    void ShowSelectObj(int selectId)
    {
        for (var i = 0; i < rankingAndReward.Count; i++)
        {
            rankingAndReward[i].Shown = i == selectId;
            bgList[i].Shown = i == selectId;
        }
    }

    public void OnBtnClick(string button)
    {
        switch (button)
        {
            case "Btn_Close":
                Object.Hide();
                break;
            case "BoxIconBtn" when pData.IsBoxWaiting:
                GetBox();
                break;
            case "RankingBtn":
                ShowSelectObj(0);
                break;
            case "RewardBtn":
                ShowSelectObj(1);
                break;
            case "TipBtn":
                paidLeaderboardTip.Show();
                break;
            case "TipClostBtn":
                paidLeaderboardTip.Hide();
                break;
        }
    }

    void GetBox() =>
        claim.Send(
            Send.GetPaidLeaderboardBox,
            reply =>
            {
                // Ranking must take in the reply first, since Reward reads rewardItemList from it.
                Ranking.GetPaidLeaderboardBoxBox(reply);
                Analytics.DoStatistics_PayRankingBoxReward();
                Reward();
            }
        );

    /// <summary>
    /// Grants the rewards even if the dialog has closed meanwhile; only the message depends on it.
    /// The list is requested in either case, because Fill shows nothing while the record is empty.
    /// </summary>
    void Reward()
    {
        var gains = Items.Grant(Ranking.rewardItemList.ConvertAll(reward => reward.ToProp()), "PayRanking");
        if (IsActive && gains.Count > 0)
            Offers.ShowAward(gains);
        Init();
    }
}
