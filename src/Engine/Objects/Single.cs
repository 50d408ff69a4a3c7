namespace Engine;

/// <summary>
/// The base of a model or service that each running game has one of. It is made at its first use and forgotten with its
/// world.
/// </summary>
public abstract class Single<T>
    where T : Single<T>, new()
{
    [ThreadStatic]
    static T? _instance;

    /// <summary>The instance of the game on this thread.</summary>
    public static T Instance => _instance ?? Make();

    static T Make()
    {
        _instance = new T();
        Singles.OnForget(Forget);
        _instance.Made();
        return _instance;
    }

    /// <summary>Forgets the instance: the next use makes a new one.</summary>
    protected static void Forget() => _instance = null;

    /// <summary>Is called once <see cref="Instance"/> is set, for a start that itself needs the instance.</summary>
    protected virtual void Made() { }
}

/// <summary>The base of a component that a scene has one of, from its creation until the scene ends.</summary>
public abstract class SceneSingle<T> : Component
    where T : SceneSingle<T>
{
    [ThreadStatic]
    static T? _instance;

    /// <summary>
    /// The scene's instance. It is null outside that scene: code that may run there asks <see cref="IsThere"/> first.
    /// </summary>
    public static T Instance => _instance!;

    /// <summary>Whether the scene with this component is there.</summary>
    public static bool IsThere => _instance != null;

    internal override void Register()
    {
        if (_instance == null)
            Singles.OnForget(() => _instance = null);
        _instance = (T)this;
    }

    internal override void Unregister()
    {
        if (_instance == this)
            _instance = null;
    }
}

/// <summary>
/// The base of a single component that needs frames. Its object is made at its first use and outlives every change of
/// scene.
/// </summary>
public abstract class Service<T> : Component
    where T : Service<T>, new()
{
    [ThreadStatic]
    static T? _instance;

    /// <summary>The instance of the game on this thread.</summary>
    public static T Instance => _instance ?? Make();

    static T Make()
    {
        var home = new SceneObject(typeof(T).Name);
        World.Current.Keep(home);
        return home.Add<T>();
    }

    internal override void Register()
    {
        Singles.OnForget(() => _instance = null);
        _instance = (T)this;
    }
}

/// <summary>Forgets all single instances of this thread when their world ends.</summary>
public static class Singles
{
    [ThreadStatic]
    static List<Action>? made;

    /// <summary>Notes what to do when the world of this thread ends.</summary>
    public static void OnForget(Action forget) => (made ??= []).Add(forget);

    /// <summary>Runs all that was noted, and begins a new list.</summary>
    internal static void ForgetAll()
    {
        var all = made;
        made = null;
        if (all != null)
            foreach (var forget in all)
                forget();
    }
}
