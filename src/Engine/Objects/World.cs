using System.Collections.Concurrent;
using System.Diagnostics;

namespace Engine;

/// <summary>
/// The steps of a frame, in their order. Other parts of the engine hang their work on one with <see cref="World.On"/>.
/// </summary>
public enum Phase
{
    // Window events become application notifications; pointer, keys and text.
    Input,

    // Replies, messages and answers that other threads have left.
    Inbox,
    FirstFrames,
    Ticks,

    // Contacts are only looked for when game time has advanced.
    Contacts,
    Frames,

    // The per-frame update list and the named countdowns, before any wait falls due.
    Updates,
    Waits,
    Tweens,

    // The camera, and all that depends on it.
    Late,
    Layout,
    Draw,
    Save,
}

/// <summary>
/// One running game: its clocks, objects and frame. Each thread has its own, so many games can play side by side.
/// </summary>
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

    /// <summary>The game that runs on this thread. It throws when there is none.</summary>
    public static World Current =>
        current ?? throw new InvalidOperationException("No game runs on this thread: call World.Start() first.");

    /// <summary>Whether a game runs on this thread.</summary>
    public static bool IsRunning => current != null;

    /// <summary>Its game time, real time and date.</summary>
    public Clock Clock { get; } = new();

    /// <summary>What it has noted, errors included.</summary>
    public Log Log { get; } = new();

    /// <summary>Its running routines and delayed calls.</summary>
    public Routines Routines { get; private init; } = null!;

    /// <summary>Its pools of objects.</summary>
    public Pools Pools { get; private init; } = null!;

    /// <summary>
    /// How long one frame may spend on what other threads have left. Null, as without a window, sets no limit, so that
    /// runs repeat.
    /// </summary>
    public TimeSpan? InboxBudget { get; set; }

    /// <summary>The objects that have no parent.</summary>
    public IReadOnlyList<SceneObject> Roots => roots;

    /// <summary>Tells an object that is about to be given back to its pool, with all below it.</summary>
    public readonly Signal<SceneObject> ObjectRecycling = new();

    /// <summary>Starts a new game on this thread; the one that was there is forgotten.</summary>
    public static World Start()
    {
        current?.Dispose();
        Singles.ForgetAll();
        return current = new World { Routines = new(), Pools = new() };
    }

    /// <summary>Destroys all its objects and forgets its single instances.</summary>
    public void Dispose()
    {
        if (current != this)
            return;
        foreach (var root in roots.ToArray())
            root.Destroy();
        Singles.ForgetAll();
        current = null;
    }

    /// <summary>Runs the action in that phase of every frame from now on.</summary>
    public void On(Phase phase, Action action) => work[(int)phase].Add(action);

    /// <summary>Runs the action in the next frame, before any object moves. Any thread may call this.</summary>
    public void Post(Action action) => inbox.Enqueue(action);

    /// <summary>
    /// Plays one frame of exactly so many seconds. The window's loop limits them first; tests give what they like.
    /// </summary>
    public void Step(float seconds) => Step(seconds, seconds);

    /// <summary>
    /// Plays one frame of <paramref name="seconds"/>, which the machine measured as <paramref name="raw"/>.
    /// </summary>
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

    /// <summary>Plays so many seconds, in frames of 1/60 s.</summary>
    public void Advance(double seconds)
    {
        for (var frame = (int)Math.Round(seconds * 60); frame > 0; frame--)
            Step(1f / 60);
    }

    /// <summary>How many times the scene has changed.</summary>
    public int Scene { get; private set; }

    /// <summary>Leaves the scene: every root that was not marked with <see cref="Keep"/> is destroyed.</summary>
    public void LeaveScene()
    {
        Scene++;
        foreach (var root in roots.ToArray())
            if (!kept.Contains(root))
                root.Destroy();
    }

    /// <summary>Lets a root outlive the changes of scene.</summary>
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
        // A tick falls due a hair early, or rounding would lose one now and then.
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

    /// <summary>Calls a component's callback. An exception is logged, and the frame goes on.</summary>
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

    /// <summary>Runs an action. An exception is logged, and the frame goes on.</summary>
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

    /// <summary>Lets a component that has just been enabled take part in frames.</summary>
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

    /// <summary>Takes an object and all below it out of the frames, until it is shown anew.</summary>
    internal void Rest(SceneObject thing)
    {
        ObjectRecycling.Raise(thing);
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

    /// <summary>Notes a new root.</summary>
    internal void Adopt(SceneObject root) => roots.Add(root);

    /// <summary>Forgets a root that got a parent or was destroyed.</summary>
    internal void Release(SceneObject root)
    {
        roots.Remove(root);
        kept.Remove(root);
    }

    /// <summary>Notes that an object was destroyed, so that its components leave the lists after this frame.</summary>
    internal void Ended() => anyEnded = true;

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
