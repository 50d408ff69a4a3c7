namespace Engine;

// The one instance of a model or service in the game that runs on this thread. Made on first use, forgotten with its world.
public abstract class Single<T>
    where T : Single<T>, new()
{
    [ThreadStatic]
    static T? _instance;

    public static T Instance => _instance ?? Make();

    static T Make()
    {
        _instance = new T();
        Singles.OnForget(() => _instance = null);
        _instance.Made();
        return _instance;
    }

    /// <summary>Runs once <see cref="Instance"/> answers: for a start that leads back to this instance.</summary>
    protected virtual void Made() { }
}

// The one instance of a scene's component: there from its creation until its scene ends.
public abstract class SceneSingle<T> : Component
    where T : SceneSingle<T>
{
    [ThreadStatic]
    static T? _instance;

    // Missing outside its scene: callers that may run there test for it.
    public static T Instance => _instance!;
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

// A service that lives in frames: its object is made on first use and outlives every change of scene.
public abstract class Service<T> : Component
    where T : Service<T>, new()
{
    [ThreadStatic]
    static T? _instance;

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

public static class Singles
{
    [ThreadStatic]
    static List<Action>? made;

    public static void OnForget(Action forget) => (made ??= []).Add(forget);

    internal static void ForgetAll()
    {
        var all = made;
        made = null;
        if (all != null)
            foreach (var forget in all)
                forget();
    }
}
