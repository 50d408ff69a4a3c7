using Engine;

namespace Game;

// The time left until something ends or is there again, on the label that shows it. It counts on game time.
public sealed class CountdownText : Component
{
    const int HourText = 9010015;
    const int Day = 86400,
        Hour = 3600;

    public bool isClock; // 01:02:03 in place of days and hours
    public int beforeText; // words in front of it
    public int readyText; // what stands there when it has run out

    [NonSerialized]
    Action? ended;

    public float Left { get; private set; }

    // "ended" hears of it when the time runs out before the player's eyes.
    public void Set(float seconds, Action? ended = null)
    {
        Left = seconds;
        this.ended = ended;
        Write();
    }

    protected override void Frame()
    {
        if (Left <= 0)
            return;
        Left = MathF.Max(Left - Clock.Delta, 0);
        Write();
        if (Left == 0)
            ended?.Invoke();
    }

    void Write() =>
        ((Label)Object).Text =
            Left <= 0 && readyText != 0
                ? Texts.Lookup(readyText)
                : (beforeText == 0 ? "" : Texts.Lookup(beforeText))
                    + (isClock ? ClockForm(MathF.Round(Left)) : DayForm(Left));

    // Days and hours, in the last day hours and minutes.
    public static string DayForm(double seconds)
    {
        var s = Math.Max((int)seconds, 0);
        return seconds >= Day
            ? Texts.Format(Words.DaysAndHours, s / Day, s / Hour % 24)
            : Texts.Format(HourText, s / Hour, s / 60 % 60);
    }

    // 01:02:03. The hours go on beyond a day.
    public static string ClockForm(double seconds)
    {
        var s = Math.Max((int)seconds, 0);
        return $"{s / Hour:D2}:{s / 60 % 60:D2}:{s % 60:D2}";
    }

    // 01:02:03:04, the days first.
    public static string LongForm(double seconds)
    {
        var s = Math.Max((int)seconds, 0);
        return $"{s / Day:D2}:{s / Hour % 24:D2}:{s / 60 % 60:D2}:{s % 60:D2}";
    }

    // 02:03.
    public static string ShortForm(int seconds) => $"{seconds / 60:D2}:{seconds % 60:D2}";
}
