using Engine;
using Tables;

namespace Game;

/// <summary>A group of places, such as "4~10", with the points that it takes and what it brings.</summary>
public sealed record PLRewardInfo(string index, string score, List<PLReward2Info> pLReward2InfoList)
{
    /// <summary>Makes the texts and rewards of a row of the ranking's table.</summary>
    public static PLRewardInfo Of(PayRankingInfo row)
    {
        var first = row.f_rankingList[0];
        var last = row.f_rankingList[^1];
        return new(
            first == last ? first : $"{first}~{last}",
            $">{row.f_require}",
            row.payRankingRewardList.ConvertAll(reward => new PLReward2Info(reward.id, reward.num))
        );
    }
}

/// <summary>One reward of a group of places: an item and its number.</summary>
public sealed record PLReward2Info(int id, int rewardNum);

/// <summary>The row that shows what a group of places brings.</summary>
public sealed class RewardItem : Component
{
    // The cups of the first three places.
    static readonly string[] HGSpriteList = ["ranking_cup(gold)", "ranking_cup(steel)", "ranking_cup(leather)"];

    public Label index,
        score;
    public Picture HG;
    public RewardItem2 rewardItem2;

    [NonSerialized]
    readonly List<RewardItem2> rewardItem2List = [];

    /// <summary>Shows a group of places with its rewards. The first three places get a cup.</summary>
    public void Init(PLRewardInfo places)
    {
        index.Text = places.index;
        score.Text = places.score;
        var cup = int.TryParse(places.index, out var place) ? HGSpriteList.ElementAtOrDefault(place - 1) : null;
        HG.Shown = cup != null;
        HG.Sprite = cup ?? "";
        rewardItem2List.Fill(
            rewardItem2,
            places.pLReward2InfoList,
            (cell, reward) => cell.Init(reward.rewardNum, reward.id)
        );
    }
}
