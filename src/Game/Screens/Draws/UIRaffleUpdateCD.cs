using Engine;

namespace Game;

/// <summary>The clock on the button that opens the ticket raffle.</summary>
public sealed class UIRaffleUpdateCD : Component
{
    const string Countdown = "NewRaffleButton_CD";

    public Label remainTimeText;

    protected override void Enabled()
    {
        Hear(Raffle.OnNewRaffleRefreshAction, StartClock);
        StartClock();
    }

    void StartClock() =>
        Countdowns.Regist(
            Countdown,
            (Raffle.GetNewRaffleRecord().endTime - Clock.Now).TotalSeconds,
            seconds => remainTimeText.Text = CountdownText.LongForm(seconds),
            endAction: null
        );

    protected override void Disabled() => Countdowns.Remove(Countdown);
}
