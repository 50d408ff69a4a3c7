namespace Game;

// Named countdowns on the hero's own time: they stand while he is dead or the game does not play.
public sealed partial class Player
{
    sealed class TimerItem
    {
        public string m_Name = "";
        public bool isOpen;
        public float m_Cd;
        public Action? cb;
    }

    readonly List<TimerItem> timerList = [];

    TimerItem? Find(string name)
    {
        foreach (var timer in timerList)
            if (timer.m_Name == name) return timer;
        return null;
    }

    // A running one of that name begins anew.
    public void StartTimer(string name, float time, Action cb)
    {
        if (Find(name) is not { } timer) timerList.Add(timer = new() { m_Name = name });
        (timer.m_Cd, timer.isOpen, timer.cb) = (time, true, cb);
    }

    public float GetCDTime(string name) => Find(name) is { isOpen: true } timer ? timer.m_Cd : 0;

    void NamedTimers()
    {
        for (var i = 0; i < timerList.Count; i++)
        {
            var timer = timerList[i];
            if (!timer.isOpen || (timer.m_Cd -= Clock.Delta) > 0) continue;
            timer.isOpen = false;
            timer.cb?.Invoke();
        }
    }
}
