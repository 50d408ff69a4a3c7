using Engine;

namespace Game;

/// <summary>One multiple of the wheel and its chance in percent.</summary>
public sealed class TurntableTipItem : Component
{
    public Label x,
        probability;

    /// <summary>Shows a multiple and its chance in percent.</summary>
    public void Init(string multiple, int chance)
    {
        x.Text = multiple;
        probability.Text = $"{chance}%";
    }
}
