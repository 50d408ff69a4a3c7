using Engine;
using Tables;

namespace Game;

// Who spent most during the event, and what each place brings.
public sealed class PaidLeaderboardDlg : ScreenCycle
{
    const int NoRankText = 7030004;
    static readonly int[] rules = [7030006, 7030007, 7030008, 7030009];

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

    [NonSerialized]
    readonly Claim claim = new();

    static PaidLeaderboardMgr.PaidLeaderboardData pData => Ranking.pData;

    protected override void Enabled()
    {
        desText.Text = string.Concat(rules.Select(id => Texts.Lookup(id) + "\n"));
        paidLeaderboardTip.Hide();
        ShowSelectObj(0);
        Hear(Ranking.ActionBack, Fill);
        Fill();
        Ask();
    }

    void Ask() => Send.GetPaidLeaderboardData(this, Ranking.GetPaidLeaderboardDataBack);

    void Fill()
    {
        // Empty between the box and the next list.
        if (pData.end == "")
            return;
        timeText.Text = ShopSteps.DaysLeft(pData.end);
        boxIcon.Grey = pData.pickupStatus != 0;
        boxRed.Shown = pData.pickupStatus == 0;
        var places = pData.playersRanking.Index().ToList();
        foreach (var (place, cell) in places.Zip(rankingItemThreeList))
            Show(cell, place);
        rankingItemList.Fill(rankingItem, places.Skip(rankingItemThreeList.Count), Show);
        myRankingItem.Init(
            pData.playerRanking == 0 ? Texts.Lookup(NoRankText) : $"{pData.playerRanking}",
            $"{Account.GetRoleId}",
            $"{pData.playerScore}"
        );
        rewardItemItemList.Fill(rewardItem, Config.payRankingConfig.Rows, (cell, row) => cell.Init(row));

        static void Show(RankingItem cell, (int Index, PaidLeaderboardMgr.PlayersRanking Item) place) =>
            cell.Init($"{place.Index + 1}", $"{place.Item.playerId}", place.Item.score);
    }

    void ShowSelectObj(int selectId)
    {
        for (var i = 0; i < rankingAndReward.Count; i++)
            rankingAndReward[i].Shown = bgList[i].Shown = i == selectId;
    }

    public void OnBtnClick(string button)
    {
        switch (button)
        {
            case "Btn_Close":
                Object.Hide();
                break;
            case "BoxIconBtn" when pData.pickupStatus == 0:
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
                Ranking.GetPaidLeaderboardBoxBox(reply);
                Analytics.DoStatistics_PayRankingBoxReward();
                var gains = Items.Gain(reply["items"], "PayRanking");
                if (!IsActive)
                    return;
                if (gains.Count > 0)
                    Offers.ShowAward(gains);
                Ask();
            }
        );
}
