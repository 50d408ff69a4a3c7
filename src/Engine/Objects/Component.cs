using System.Reflection;

namespace Engine;

/// <summary>
/// The order in which components get their frame. Within a group they get it in the order of their creation.
/// </summary>
public enum FrameGroup
{
    Screens,
    Stick,
    Director,
    Hero,
    Launchers,
    Shots,
    Enemies,
    EnemyShots,
    Drops,
    Spawners,
    Ground,
    Other,
}

/// <summary>
/// The behaviour of a scene object. Override only what is needed: frames and ticks come only to those who override
/// them.
/// </summary>
public abstract class Component
{
    /// <summary>How far the world has taken it through its life, so that each callback comes once.</summary>
    [NonSerialized]
    internal bool created,
        listed,
        enabled,
        firstFrameDone,
        firstFrameDue;

    /// <summary>The number of the first frame that it takes part in.</summary>
    [NonSerialized]
    internal long framesFrom;

    /// <summary>How many of its routines are running.</summary>
    [NonSerialized]
    internal int waiting;

    [NonSerialized]
    Action? untilDisabled;

    [NonSerialized]
    Action? untilDestroyed;

    /// <summary>True from when its object, or a parent, was given back to a pool until it is shown anew.</summary>
    internal bool Rests => framesFrom == long.MaxValue;

    /// <summary>The object that it belongs to.</summary>
    [field: NonSerialized]
    public SceneObject Object { get; internal set; } = null!;

    /// <summary>The game that runs on this thread.</summary>
    public static World World => World.Current;

    /// <summary>That game's clocks.</summary>
    public static Clock Clock => World.Current.Clock;

    /// <summary>The parent of its object.</summary>
    public SceneObject? Parent => Object.Parent;

    /// <summary>False once its object has been destroyed.</summary>
    public bool Exists => Object is { Exists: true };

    /// <summary>Whether its object and all above it are shown.</summary>
    public bool IsActive => Object.IsActive;

    protected virtual FrameGroup Group => FrameGroup.Other;

    /// <summary>
    /// Is called once, when the object first becomes active: the place to find neighbours and build fixed cells. It
    /// must not reset what a screen's parameter fills.
    /// </summary>
    protected virtual void Created() { }

    /// <summary>Is called each time the object becomes active, inside the call that shows it.</summary>
    protected virtual void Enabled() { }

    /// <summary>
    /// Is called once, before the first <see cref="Frame"/> and after a screen has got its first parameter.
    /// </summary>
    protected virtual void FirstFrame() { }

    /// <summary>Is called in every frame while the object is active, also in a pause.</summary>
    protected virtual void Frame() { }

    /// <summary>Is called every 0.02 s of game time.</summary>
    protected virtual void Tick() { }

    /// <summary>Is called in every frame after everything has moved, for what depends on the camera.</summary>
    protected virtual void Late() { }

    /// <summary>Is called each time the object stops being active.</summary>
    protected virtual void Disabled() { }

    /// <summary>Is called once when the object is destroyed, if it has ever been active.</summary>
    protected virtual void Destroyed() { }

    // The world reaches the protected members through these.
    internal FrameGroup FrameGroup => Group;

    internal void OnCreated() => Created();

    internal void OnEnabled() => Enabled();

    internal void OnFirstFrame() => FirstFrame();

    internal void OnFrame() => Frame();

    internal void OnTick() => Tick();

    internal void OnLate() => Late();

    internal void OnDisabled()
    {
        LetGo(ref untilDisabled);
        Disabled();
    }

    internal void OnDestroyed()
    {
        LetGo(ref untilDestroyed);
        Destroyed();
    }

    /// <summary>Lets a single instance make itself known, just before <see cref="Created"/>.</summary>
    internal virtual void Register() { }

    /// <summary>Lets a single instance withdraw when it is destroyed.</summary>
    internal virtual void Unregister() { }

    /// <summary>The first component of this type on the same object; null when there is none.</summary>
    public T? Get<T>()
        where T : class => Object.Get<T>();

    /// <summary>Adds a new component to the same object.</summary>
    public T Add<T>()
        where T : Component, new() => Object.Add<T>();

    /// <summary>Starts a routine, whose first step runs at once. It ends when this component is disabled.</summary>
    public Routine Start(IEnumerator<Wait> steps) => World.Routines.Start(this, steps);

    /// <summary>Calls back after so many seconds, unless this component is disabled first.</summary>
    public Routine After(float seconds, Action action, TimeKind kind = TimeKind.Game) =>
        World.Routines.After(this, seconds, action, kind);

    /// <summary>Ends all routines and delayed calls of this component.</summary>
    public void StopRoutines() => World.Routines.StopAll(this);

    /// <summary>Listens to a signal until this component is disabled. Belongs in <see cref="Enabled"/>.</summary>
    protected void Hear<TListener>(SignalBase<TListener> signal, TListener listener)
        where TListener : Delegate
    {
        signal.Add(listener);
        untilDisabled += () => signal.Remove(listener);
    }

    /// <summary>
    /// Listens, also while hidden, until this component is destroyed. Belongs in <see cref="Created"/>.
    /// </summary>
    protected void HearAlways<TListener>(SignalBase<TListener> signal, TListener listener)
        where TListener : Delegate
    {
        signal.Add(listener);
        untilDestroyed += () => signal.Remove(listener);
    }

    static void LetGo(ref Action? subscriptions)
    {
        subscriptions?.Invoke();
        subscriptions = null;
    }

    /// <summary>Which of the repeating callbacks a class overrides.</summary>
    internal readonly record struct Declared(bool Frame, bool Tick, bool Late);

    static readonly Dictionary<Type, Declared> declared = [];

    /// <summary>
    /// Which repeating callbacks this component's class overrides. It is looked up once for each class.
    /// </summary>
    internal Declared Declares()
    {
        var type = GetType();
        lock (declared)
        {
            if (!declared.TryGetValue(type, out var found))
            {
                found = new(Has(type, nameof(Frame)), Has(type, nameof(Tick)), Has(type, nameof(Late)));
                declared[type] = found;
            }
            return found;
        }

        static bool Has(Type type, string name) =>
            type.GetMethod(
                name,
                BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.Public,
                []
            )!.DeclaringType != typeof(Component);
    }

    public override string ToString() => $"{Object?.Name}.{GetType().Name}";
}
