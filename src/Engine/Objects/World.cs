using System.Collections.Concurrent;
using System.Diagnostics;

namespace Engine;

// The steps of a frame, in order. Other rooms hang their work here once, when the world is made.
public enum Phase
{
    // Window events become application notifications; pointer, keys and text.
    Input,

    // Replies, messages and answers that other threads have left.
    Inbox,
    FirstFrames,
    Ticks,

    // Only when game time advanced.
    Contacts,
    Frames,

    // The per-frame update list and the named countdowns, before any wait falls due.
    Updates,
    Waits,
    Tweens,

    // Camera and all that hangs on it.
    Late,
    Layout,
    Draw,
    Save,
}

// One running game: its clocks, objects and frame. One a thread, so many games can play side by side.
public sealed class World : IDisposable
{
    [ThreadStatic]
    static World? current;

    readonly List<Action>[] work = [.. Enum.GetValues<Phase>().Select(_ => new List<Action>())];
    readonly List<Component>[] frames = [.. Enum.GetValues<FrameGroup>().Select(_ => new List<Component>())];
    readonly List<Component> ticking = [],
        late = [],
        firstFrames = [];
    readonly List<SceneObject> roots = [],
        kept = [];
    readonly ConcurrentQueue<Action> inbox = new();
    Phase phase;
    float tickRest;
    bool anyEnded;

    World() { }

    public static World Current =>
        current ?? throw new InvalidOperationException("No game runs on this thread: call World.Start() first.");
    public static bool IsRunning => current != null;

    public Clock Clock { get; } = new();
    public Log Log { get; } = new();
    public Routines Routines { get; private init; } = null!;
    public Pools Pools { get; private init; } = null!;

    // How long one frame may spend on what other threads left. None without a window, so that runs repeat.
    public TimeSpan? InboxBudget { get; set; }

    public IReadOnlyList<SceneObject> Roots => roots;

    // An object and all below it was destroyed, or is about to be given back to its pool.
    public event Action<SceneObject>? ObjectEnded,
        ObjectRecycling;

    // Starts a new game on this thread; the one that was there is forgotten.
    public static World Start()
    {
        current?.Dispose();
        Singles.ForgetAll();
        return current = new World { Routines = new(), Pools = new() };
    }

    public void Dispose()
    {
        if (current != this)
            return;
        foreach (var root in roots.ToArray())
            root.Destroy();
        Singles.ForgetAll();
        current = null;
    }

    public void On(Phase phase, Action action) => work[(int)phase].Add(action);

    // From any thread: runs in the next frame, before any object moves.
    public void Post(Action action) => inbox.Enqueue(action);

    // One frame of exactly this length. The window's loop clamps before it calls; tests give what they like.
    public void Step(float seconds) => Step(seconds, seconds);

    public void Step(float seconds, float raw)
    {
        Clock.Advance(seconds, raw);
        Run(Phase.Input);
        Enter(Phase.Inbox);
        EmptyInbox();
        Work();
        Enter(Phase.FirstFrames);
        RunFirstFrames();
        Enter(Phase.Ticks);
        RunTicks();
        if (Clock.Delta > 0)
            Run(Phase.Contacts);
        Enter(Phase.Frames);
        foreach (var group in frames)
            Walk(group, static c => c.OnFrame());
        Work();
        Run(Phase.Updates);
        Enter(Phase.Waits);
        Routines.Walk();
        Pools.Walk();
        Work();
        Run(Phase.Tweens);
        Enter(Phase.Late);
        Work();
        Walk(late, static c => c.OnLate());
        Enter(Phase.Layout);
        RunFirstFrames();
        Work();
        Run(Phase.Draw);
        Run(Phase.Save);
        Sweep();
    }

    // Many frames of 1/60 s.
    public void Advance(double seconds)
    {
        for (var frame = (int)Math.Round(seconds * 60); frame > 0; frame--)
            Step(1f / 60);
    }

    // Counts the scenes.
    public int Scene { get; private set; }

    // Leaves the scene: everything that was not marked to stay ends.
    public void LeaveScene()
    {
        Scene++;
        foreach (var root in roots.ToArray())
            if (!kept.Contains(root))
                root.Destroy();
    }

    public void Keep(SceneObject root) => kept.Add(root);

    void Run(Phase next)
    {
        Enter(next);
        Work();
    }

    void Enter(Phase next) => phase = next;

    void Work()
    {
        var list = work[(int)phase];
        for (var i = 0; i < list.Count; i++)
            Call(list[i]);
    }

    void EmptyInbox()
    {
        var started = Stopwatch.GetTimestamp();
        for (var rest = inbox.Count; rest > 0 && inbox.TryDequeue(out var action); rest--)
        {
            Call(action);
            if (InboxBudget is { } budget && Stopwatch.GetElapsedTime(started) > budget)
                return;
        }
    }

    void RunFirstFrames()
    {
        for (var i = 0; i < firstFrames.Count; i++)
        {
            var component = firstFrames[i];
            component.firstFrameDue = false;
            if (!component.enabled || component.firstFrameDone)
                continue;
            component.firstFrameDone = true;
            Call(component, static c => c.OnFirstFrame());
        }
        firstFrames.Clear();
    }

    void RunTicks()
    {
        tickRest += Clock.Delta;
        var start = Clock.GameTime - tickRest;
        // A hair early, else fixed-length frames lose a tick to rounding.
        for (var count = 1; tickRest >= Clock.TickLength - 1e-5f; count++)
        {
            tickRest -= Clock.TickLength;
            var outside = Clock.Enter(Clock.TickLength, start + count * (double)Clock.TickLength);
            Work();
            Walk(ticking, static c => c.OnTick());
            Clock.Enter(outside.Delta, outside.Time);
        }
    }

    void Walk(List<Component> list, Action<Component> step)
    {
        var frame = Clock.FrameNumber;
        for (var i = 0; i < list.Count; i++)
        {
            var component = list[i];
            if (component.enabled && component.framesFrom <= frame)
                Call(component, step);
        }
    }

    // One failing callback is lost, never the frame.
    internal void Call(Component component, Action<Component> step)
    {
        try
        {
            step(component);
        }
        catch (Exception problem)
        {
            Log.Error(component.ToString(), problem);
        }
    }

    public void Call(Action action)
    {
        try
        {
            action();
        }
        catch (Exception problem)
        {
            Log.Error(action.Method.DeclaringType?.Name + "." + action.Method.Name, problem);
        }
    }

    internal void List(Component component)
    {
        // Whoever appears after the first frames have run waits for the next frame.
        component.framesFrom = Clock.FrameNumber + (phase >= Phase.Ticks ? 1 : 0);
        if (component is { firstFrameDone: false, firstFrameDue: false })
        {
            component.firstFrameDue = true;
            firstFrames.Add(component);
        }
        if (component.listed)
            return;
        component.listed = true;
        var declares = component.Declares();
        if (declares.Frame)
            frames[(int)component.FrameGroup].Add(component);
        if (declares.Tick)
            ticking.Add(component);
        if (declares.Late)
            late.Add(component);
    }

    // Until it is shown anew, nothing below this object takes part in frames.
    internal void Rest(SceneObject thing)
    {
        ObjectRecycling?.Invoke(thing);
        PutToRest(thing);

        static void PutToRest(SceneObject thing)
        {
            thing.life++;
            foreach (var component in thing.components)
            {
                component.framesFrom = long.MaxValue;
                component.StopRoutines();
            }
            foreach (var child in thing.children)
                PutToRest(child);
        }
    }

    internal void Adopt(SceneObject root) => roots.Add(root);

    internal void Release(SceneObject root)
    {
        roots.Remove(root);
        kept.Remove(root);
    }

    internal void Ended(SceneObject thing)
    {
        anyEnded = true;
        ObjectEnded?.Invoke(thing);
    }

    void Sweep()
    {
        if (!anyEnded)
            return;
        anyEnded = false;
        foreach (var group in frames)
            group.RemoveAll(static c => !c.Exists);
        ticking.RemoveAll(static c => !c.Exists);
        late.RemoveAll(static c => !c.Exists);
    }
}
