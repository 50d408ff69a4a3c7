using Engine;
using Tables;

namespace Game;

// A place and who holds it.
public sealed class RankingItem : Component
{
    const string Nobody = "hide";
    const int NobodyText = 7030011;

    public Label index,
        id,
        score;

    public void Init(string place, string playerId, string points)
    {
        index.Text = place;
        id.Text = $"ID:{playerId}";
        id.Shown = points != Nobody;
        score.Text = points == Nobody ? Texts.Lookup(NobodyText) : points;
    }
}
