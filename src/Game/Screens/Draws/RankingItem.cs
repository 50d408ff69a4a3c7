using Engine;

namespace Game;

/// <summary>A place of the ranking, as texts. A place that nobody holds has the score "hide".</summary>
public sealed record PLRankingInfo(string index, string id, string score);

/// <summary>A place of the ranking and who holds it: a row of the list, or a step of the podium.</summary>
public sealed class RankingItem : Component
{
    const string Nobody = "hide";
    const int NobodyText = 7030011;

    public Label index,
        id,
        score;

    /// <summary>What is shown only while somebody holds the place, besides the id.</summary>
    public List<Element> hideObjList;

    /// <summary>Shows a place and who holds it.</summary>
    public void Init(PLRankingInfo place)
    {
        var isHeld = place.score != Nobody;
        index.Text = place.index;
        id.Text = isHeld ? $"ID:{place.id}" : "";
        score.Text = isHeld ? place.score : Texts.Lookup(NobodyText);
        foreach (var element in hideObjList)
            element.Shown = isHeld;
    }
}
