using System.Runtime.InteropServices;

namespace Game;

/// <summary>
/// A countdown of the hero or of an enemy, known by its name. <c>m_Cd</c> is the seconds that are left.
/// </summary>
public record struct TimerItem(string m_Name, bool isOpen, float m_Cd, Action cb);

/// <summary>Starts, reads and runs the timers of a list.</summary>
public static class TimerLists
{
    const float Hair = 1e-5f; // without it, rounding would make a timer one frame too long

    extension(List<TimerItem> timers)
    {
        int Place(string name)
        {
            var i = 0;
            while (i < timers.Count && timers[i].m_Name != name)
                i++;
            return i;
        }

        /// <summary>Calls back after so many seconds. A running timer of that name begins anew.</summary>
        public void Start(string name, float time, Action cb)
        {
            var i = timers.Place(name);
            var timer = new TimerItem(name, isOpen: true, time, cb);
            if (i < timers.Count)
                timers[i] = timer;
            else
                timers.Add(timer);
        }

        /// <summary>Stops the timer of that name without calling back.</summary>
        public void End(string name)
        {
            var i = timers.Place(name);
            if (i < timers.Count)
                timers[i] = timers[i] with { isOpen = false };
        }

        /// <summary>The seconds that are left of a timer; 0 when it does not run.</summary>
        public float Left(string name)
        {
            var i = timers.Place(name);
            return i < timers.Count && timers[i].isOpen ? timers[i].m_Cd : 0;
        }

        /// <summary>Lets so many seconds pass. A callback may start other timers, or its own again.</summary>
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
