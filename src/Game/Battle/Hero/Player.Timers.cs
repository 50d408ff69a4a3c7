namespace Game;

// Named countdowns on the hero's own time: they stand while he is dead or the game does not play.
public sealed partial class Player
{
    readonly List<TimerItem> timerList = [];

    public void StartTimer(string name, float time, Action cb) => timerList.Start(name, time, cb);

    public float GetCDTime(string name) => timerList.Left(name);
}
