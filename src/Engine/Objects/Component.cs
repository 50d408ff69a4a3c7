using System.Reflection;

namespace Engine;

// The place of a component's per-frame callback among all others; inside a group the order of creation holds.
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

// Behaviour of a scene object. Override only what is needed: only what is declared is called.
public abstract class Component
{
    [NonSerialized]
    internal bool created,
        listed,
        enabled,
        firstFrameDone,
        firstFrameDue;

    [NonSerialized]
    internal long framesFrom;

    [NonSerialized]
    internal int waiting;

    [NonSerialized]
    Action? untilDisabled;

    [NonSerialized]
    Action? untilDestroyed;

    // Given back with its object, or below it, and not yet shown anew.
    internal bool Rests => framesFrom == long.MaxValue;

    [field: NonSerialized]
    public SceneObject Object { get; internal set; } = null!;

    public static World World => World.Current;
    public static Clock Clock => World.Current.Clock;

    public SceneObject? Parent => Object.Parent;
    public bool Exists => Object is { Exists: true };
    public bool IsActive => Object.IsActive;

    protected virtual FrameGroup Group => FrameGroup.Other;

    // Once, at the first activation: cache neighbours, hide templates, build fixed cells. Resets nothing that a parameter fills.
    protected virtual void Created() { }

    // Each time the object becomes active in the tree, inside the call that shows it.
    protected virtual void Enabled() { }

    // Once, before the first Frame and after a screen's first parameter.
    protected virtual void FirstFrame() { }

    protected virtual void Frame() { }

    // Every 0.02 s of game time.
    protected virtual void Tick() { }

    // After everything has moved: what hangs on the camera.
    protected virtual void Late() { }

    protected virtual void Disabled() { }

    protected virtual void Destroyed() { }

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

    internal virtual void Register() { }

    internal virtual void Unregister() { }

    public T? Get<T>()
        where T : class => Object.Get<T>();

    public T Add<T>()
        where T : Component, new() => Object.Add<T>();

    // A routine dies with its host's showing. Its first step runs at once.
    public Routine Start(IEnumerator<Wait> steps) => World.Routines.Start(this, steps);

    public Routine After(float seconds, Action action, TimeKind kind = TimeKind.Game) =>
        World.Routines.After(this, seconds, action, kind);

    public void StopRoutines() => World.Routines.StopAll(this);

    /// <summary>Listens to a signal until this component is disabled. Belongs in <see cref="Enabled"/>.</summary>
    protected void Hear<TListener>(SignalBase<TListener> signal, TListener listener)
        where TListener : Delegate
    {
        signal.Add(listener);
        untilDisabled += () => signal.Remove(listener);
    }

    /// <summary>Listens, also while hidden, until this component is destroyed. Belongs in <see cref="Created"/>.</summary>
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

    internal readonly record struct Declared(bool Frame, bool Tick, bool Late);

    static readonly Dictionary<Type, Declared> declared = [];

    internal Declared Declares()
    {
        var type = GetType();
        lock (declared)
        {
            if (!declared.TryGetValue(type, out var found))
                declared[type] = found = new(
                    Has(type, nameof(Frame)),
                    Has(type, nameof(Tick)),
                    Has(type, nameof(Late))
                );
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
