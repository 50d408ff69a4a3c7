namespace Game;

// Named countdowns on the hero's own time: they stand while he is dead or the game does not play.
public sealed partial class Player
{
    readonly List<TimerItem> timerList = [];

    /// <summary>Calls back after so many seconds. A running timer of that name begins anew.</summary>
    public void StartTimer(string name, float time, Action cb) => timerList.Start(name, time, cb);

    /// <summary>Stops the timer of that name without calling back.</summary>
    public void EndTimer(string name) => timerList.End(name);

    /// <summary>The seconds that are left of a timer; 0 when it does not run.</summary>
    public float GetCDTime(string name) => timerList.Left(name);
}
