using System.Runtime.InteropServices;

namespace Game;

// A countdown that is known by its name within the list of its owner.
public record struct TimerItem(string m_Name, bool isOpen, float m_Cd, Action cb);

public static class TimerLists
{
    const float Hair = 1e-5f; // or frames of fixed length would lose one to rounding

    extension(List<TimerItem> timers)
    {
        int Place(string name)
        {
            var i = 0;
            while (i < timers.Count && timers[i].m_Name != name)
                i++;
            return i;
        }

        // A running one of that name begins anew.
        public void Start(string name, float time, Action cb)
        {
            var i = timers.Place(name);
            var timer = new TimerItem(name, true, time, cb);
            if (i < timers.Count)
                timers[i] = timer;
            else
                timers.Add(timer);
        }

        public float Left(string name) =>
            timers.Place(name) is var i && i < timers.Count && timers[i].isOpen ? timers[i].m_Cd : 0;

        // Each may start others, or itself again.
        public void Run(float seconds)
        {
            for (var i = 0; i < timers.Count; i++)
            {
                ref var timer = ref CollectionsMarshal.AsSpan(timers)[i];
                if (!timer.isOpen || (timer.m_Cd -= seconds) > Hair)
                    continue;
                timer.isOpen = false;
                timer.cb();
            }
        }
    }
}
