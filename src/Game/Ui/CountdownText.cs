using Engine;

namespace Game;

// The time left of an offer, on the label that shows it. It counts on game time from what its screen read last.
public sealed class CountdownText : Component
{
    const int DayText = 9010014, HourText = 9010015;
    const int Day = 86400, Hour = 3600;

    [NonSerialized] float curRemainTime;

    public void Set(float seconds)
    {
        curRemainTime = seconds;
        Write();
    }

    protected override void Frame()
    {
        curRemainTime -= Clock.Delta;
        Write();
    }

    void Write() => ((Label)Object).Text = DayForm(curRemainTime);

    // Days and hours, in the last day hours and minutes.
    public static string DayForm(double seconds)
    {
        var s = Math.Max((int)seconds, 0);
        return seconds >= Day ? Texts.Format(DayText, s / Day, s / Hour % 24) : Texts.Format(HourText, s / Hour, s / 60 % 60);
    }

    // 01:02:03. The hours go on beyond a day.
    public static string ClockForm(double seconds)
    {
        var s = Math.Max((int)seconds, 0);
        return $"{s / Hour:D2}:{s / 60 % 60:D2}:{s % 60:D2}";
    }

    // 02:03.
    public static string ShortForm(int seconds) => $"{seconds / 60:D2}:{seconds % 60:D2}";
}
