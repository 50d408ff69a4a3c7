using Engine;

namespace Game;

// The clock on the label of something that can be had again later. It counts on game time from what its screen read last.
public sealed class Cooldown : Component
{
    public int beforeText;              // words in front of the clock
    public int readyText;               // what stands there when it has run out

    [NonSerialized] Action? ended;

    public float Left { get; private set; }

    // "ended" hears of it when the time runs out before the player's eyes.
    public void Set(float seconds, Action? ended = null)
    {
        (Left, this.ended) = (seconds, ended);
        Write();
    }

    protected override void Frame()
    {
        if (Left <= 0) return;
        Left = MathF.Max(Left - Clock.Delta, 0);
        Write();
        if (Left == 0) ended?.Invoke();
    }

    void Write() => ((Label)Object).Text = Left <= 0 && readyText != 0
        ? Texts.Lookup(readyText)
        : (beforeText == 0 ? "" : Texts.Lookup(beforeText)) + CountdownText.ClockForm(MathF.Round(Left));
}
