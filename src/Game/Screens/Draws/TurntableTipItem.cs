using Engine;
using Tables;

namespace Game;

public sealed class TurntableTipItem : Component
{
    public Label x,
        probability;

    public void Init(string multiple, int chance)
    {
        x.Text = multiple;
        probability.Text = $"{chance}%";
    }
}
