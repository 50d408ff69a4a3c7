namespace Engine;

/// <summary>What a routine waits for, given with "yield return".</summary>
public readonly struct Wait
{
    /// <summary>The kinds of things that a routine can wait for.</summary>
    internal enum Kind
    {
        Game,
        Real,
        Frame,
        Condition,
        Routine,
    }

    internal Kind For { get; private init; }
    internal float Length { get; private init; }
    internal Func<bool>? Condition { get; private init; }
    internal Routine Other { get; private init; }

    /// <summary>Waits so many seconds of game time.</summary>
    public static Wait Game(float seconds) => new() { For = Kind.Game, Length = seconds };

    /// <summary>Waits so many real seconds, also in a pause.</summary>
    public static Wait Real(float seconds) => new() { For = Kind.Real, Length = seconds };

    /// <summary>Waits until the condition holds. It is asked in every frame from the next one on.</summary>
    public static Wait Until(Func<bool> condition) => new() { For = Kind.Condition, Condition = condition };

    /// <summary>Waits until another routine has ended.</summary>
    public static Wait End(Routine other) => new() { For = Kind.Routine, Other = other };

    /// <summary>Waits one frame.</summary>
    public static Wait NextFrame => new() { For = Kind.Frame };
}

/// <summary>A handle on a routine or a delayed call. The default value stands for one that has ended.</summary>
public readonly struct Routine
{
    readonly Routines.Record? record;
    readonly int life;

    internal Routine(Routines.Record record)
    {
        this.record = record;
        life = record.Life;
    }

    /// <summary>False once it has ended or was stopped.</summary>
    public bool IsRunning => record != null && record.Life == life && !record.Over;

    /// <summary>Ends it without any callback. A routine may stop itself.</summary>
    public void Stop()
    {
        if (IsRunning)
            record!.End();
    }
}

/// <summary>All routines and delayed calls, in the order in which they were started.</summary>
public sealed class Routines
{
    // A wait is over so many seconds early, or rounding would make it one frame too long.
    const double Early = 1e-4;

    /// <summary>One routine or delayed call. Records are used again; <c>Life</c> tells the uses apart.</summary>
    internal sealed class Record
    {
        public Component Host = null!;
        public IEnumerator<Wait>? Steps;
        public Action? Action { get; set; }
        public Wait Wait;
        public double Due;
        public long Since;
        public int Life;
        public bool Over;

        public void End()
        {
            if (Over)
                return;
            Over = true;
            Host.waiting--;
        }
    }

    readonly List<Record> records = [];
    readonly Stack<Record> free = [];

    /// <summary>Starts a routine on a host and runs its first step. Nothing starts on an inactive host.</summary>
    internal Routine Start(Component host, IEnumerator<Wait> steps)
    {
        if (!CanRun(host))
            return default;
        var record = Take(host);
        record.Steps = steps;
        var handle = new Routine(record);
        Resume(record);
        return handle;
    }

    /// <summary>Calls back after so many seconds. Nothing starts on an inactive host.</summary>
    internal Routine After(Component host, float seconds, Action action, TimeKind kind)
    {
        if (!CanRun(host))
            return default;
        var record = Take(host);
        record.Action = action;
        Sleep(record, kind == TimeKind.Game ? Wait.Game(seconds) : Wait.Real(seconds));
        return new(record);
    }

    /// <summary>Ends everything that runs on a host.</summary>
    internal void StopAll(Component host)
    {
        for (var i = 0; i < records.Count && host.waiting > 0; i++)
            if (records[i].Host == host)
                records[i].End();
    }

    static bool CanRun(Component host)
    {
        if (host.Exists && host.IsActive)
            return true;
        World.Current.Log.Info($"{host} is not active: nothing starts on it.");
        return false;
    }

    Record Take(Component host)
    {
        var record = free.Count > 0 ? free.Pop() : new();
        record.Host = host;
        record.Over = false;
        record.Life++;
        host.waiting++;
        records.Add(record);
        return record;
    }

    static void Sleep(Record record, Wait wait)
    {
        var clock = World.Current.Clock;
        record.Wait = wait;
        record.Since = clock.FrameNumber;
        record.Due =
            wait.Length
            - Early
            + wait.For switch
            {
                Wait.Kind.Game => clock.GameTime,
                Wait.Kind.Real => clock.RealTime,
                _ => 0,
            };
    }

    /// <summary>
    /// Resumes all whose wait is over. Waits on game time come first, so that one on real time that falls due in the
    /// same frame finds their work done.
    /// </summary>
    internal void Walk()
    {
        var clock = World.Current.Clock;
        Walk(Wait.Kind.Game, clock.GameTime);
        Walk(Wait.Kind.Real, clock.RealTime);
        for (var i = 0; i < records.Count; i++)
        {
            var record = records[i];
            if (record.Over || record.Since == clock.FrameNumber)
                continue;
            var due = record.Wait.For switch
            {
                Wait.Kind.Frame => true,
                Wait.Kind.Condition => Holds(record),
                Wait.Kind.Routine => !record.Wait.Other.IsRunning,
                _ => false,
            };
            if (due)
                Resume(record);
        }
        Sweep();
    }

    void Walk(Wait.Kind kind, double now)
    {
        var frame = World.Current.Clock.FrameNumber;
        for (var i = 0; i < records.Count; i++)
        {
            var record = records[i];
            if (!record.Over && record.Wait.For == kind && record.Due <= now && record.Since < frame)
                Resume(record);
        }
    }

    static bool Holds(Record record)
    {
        try
        {
            return record.Wait.Condition!();
        }
        catch (Exception problem)
        {
            Fail(record, problem);
            return false;
        }
    }

    static void Resume(Record record)
    {
        try
        {
            if (record.Action is { } action)
            {
                record.End();
                action();
            }
            else if (record.Steps!.MoveNext())
                Sleep(record, record.Steps.Current);
            else
                record.End();
        }
        catch (Exception problem)
        {
            Fail(record, problem);
        }
    }

    static void Fail(Record record, Exception problem)
    {
        World.Current.Log.Error(record.Host.ToString(), problem);
        record.End();
    }

    void Sweep()
    {
        var kept = 0;
        for (var i = 0; i < records.Count; i++)
        {
            var record = records[i];
            if (!record.Over)
            {
                records[kept++] = record;
                continue;
            }
            record.Steps = null;
            record.Action = null;
            record.Wait = default;
            record.Life++;
            free.Push(record);
        }
        records.RemoveRange(kept, records.Count - kept);
    }
}
