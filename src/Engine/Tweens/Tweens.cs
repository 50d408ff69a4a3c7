namespace Engine;

/// <summary>All running tweens in one list, in order of their start.</summary>
public sealed class Tweens : Single<Tweens>
{
    readonly List<TweenRecord> running = [],
        ended = [];
    readonly Stack<TweenRecord> free = [];

    public Tweens() => World.Current.On(Phase.Tweens, Walk);

    /// <summary>How many tweens are running.</summary>
    public int Count => running.Count;

    /// <summary>A cleared record that runs from now on, tied to this host.</summary>
    internal TweenRecord Take(SceneObject? host)
    {
        var record = free.Count > 0 ? free.Pop() : new();
        record.Reset();
        record.Bind(host);
        running.Add(record);
        return record;
    }

    // What is made during the walk begins with the next frame.
    void Walk()
    {
        var clock = World.Current.Clock;
        var game = clock.Delta;
        var real = clock.RealDelta;
        var count = running.Count;
        for (var i = 0; i < count; i++)
        {
            var record = running[i];
            if (record.Over || record.Parent != null)
                continue;
            var seconds = record.Clock == TimeKind.Game ? game : real;
            if (seconds > 0)
                record.Step(seconds);
        }
        var kept = 0;
        for (var i = 0; i < running.Count; i++)
        {
            var record = running[i];
            // Parts of a sequence live and end with it.
            if (record.Parent != null)
                continue;
            if (record.Over)
                ended.Add(record);
            else
                running[kept++] = record;
        }
        running.RemoveRange(kept, running.Count - kept);
        // Records are freed only now. Freed during the walk, a part of a sequence that was made and ended in this frame
        // would look like a tween of its own.
        foreach (var record in ended)
            Free(record);
        ended.Clear();
    }

    void Free(TweenRecord record)
    {
        foreach (var child in record.Children)
            Free(child);
        record.Reset();
        free.Push(record);
    }

    /// <summary>Kills every tween whose host is this object, also inside sequences.</summary>
    internal void Kill(SceneObject target)
    {
        for (var i = 0; i < running.Count; i++)
            Kill(running[i], target);
    }

    static void Kill(TweenRecord record, SceneObject target)
    {
        if (record.Host == target)
            record.End();
        else
            foreach (var child in record.Children)
                Kill(child, target);
    }
}
