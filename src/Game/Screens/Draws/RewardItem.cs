using Engine;
using Tables;

namespace Game;

// What a group of places brings.
public sealed class RewardItem : Component
{
    static readonly string[] medals = ["gold", "steel", "leather"];

    public Label index,
        score;
    public Element HG;
    public UIAwardItem rewardItem2;

    [NonSerialized]
    readonly List<UIAwardItem> rewardItem2List = [];

    public void Init(PayRankingInfo places)
    {
        var first = places.f_rankingList[0];
        var last = places.f_rankingList[^1];
        index.Text = first == last ? first : $"{first}~{last}";
        score.Text = $">{places.f_require}";
        // The first three have medals.
        var medal = first == last && int.TryParse(first, out var place) ? medals.ElementAtOrDefault(place - 1) : null;
        HG.Skin = Ui.Current.Skin($"plate {medal ?? "violet"} r34 lip6");
        rewardItem2List.Fill(
            rewardItem2,
            places.payRankingRewardList,
            (cell, item) => cell.InitData(new() { itemId = item.id, number = item.num })
        );
    }
}
