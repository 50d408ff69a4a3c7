using Engine;

namespace Game;

/// <summary>Named countdowns on game time that tell once a second, for the remaining-time labels of offers.</summary>
public sealed class TimeUpdate : Service<TimeUpdate>
{
    /// <summary>One named countdown.</summary>
    public sealed class UpdateTimeRecord
    {
        public bool isOpen;
        public string updateName = "";
        public double timeStamp; // game time of its end
        public Action<double>? perSecondAction;
        public Action? endAction;
    }

    public double cdTime; // game time of the last tick
    public List<UpdateTimeRecord> updateList = [];

    protected override void Created()
    {
        cdTime = Clock.GameTime;
        World.On(Phase.Updates, Count);
    }

    /// <summary>
    /// Starts a countdown of game seconds and tells them at once. A second one of a name replaces the first.
    /// </summary>
    public void Regist(string updateName, double seconds, Action<double>? perSecondAction, Action? endAction)
    {
        var record = Find(updateName);
        if (record == null)
            updateList.Add(record = new UpdateTimeRecord { updateName = updateName });
        record.isOpen = true;
        record.timeStamp = Clock.GameTime + seconds;
        record.perSecondAction = perSecondAction;
        record.endAction = endAction;
        perSecondAction?.Invoke(seconds);
    }

    /// <summary>Stops the countdown of that name without calling its end.</summary>
    public void Remove(string updateName)
    {
        if (Find(updateName) is { } record)
            record.isOpen = false;
    }

    /// <summary>Forgets all countdowns without a call.</summary>
    public void InitUpdateList() => updateList = [];

    UpdateTimeRecord? Find(string name) => updateList.Find(record => record.updateName == name);

    // Ticks follow the frames and never catch up on missed seconds.
    void Count()
    {
        const double rounding = 1e-4; // sixty frames are a second, whatever their sum says
        double now = Clock.GameTime;
        if (now < cdTime + 1 - rounding)
            return;
        cdTime = now;
        for (int i = 0; i < updateList.Count; i++)
        {
            var record = updateList[i];
            if (!record.isOpen)
                continue;
            if (record.timeStamp < now - rounding)
            {
                record.isOpen = false; // first: the action may register the name again
                if (record.endAction is { } end)
                    World.Call(end);
            }
            else if (record.perSecondAction is { } told)
            {
                double rest = Math.Max(0, record.timeStamp - now);
                World.Call(() => told(rest));
            }
        }
    }
}
