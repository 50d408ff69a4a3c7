using Engine;

namespace Game;

/// <summary>
/// Hands out bullets, enemies, drops and effects and takes them back. <see cref="Engine.Pools"/> has the rules.
/// </summary>
public sealed class PoolManager : Single<PoolManager>
{
    static Pools Pools => World.Current.Pools;

    /// <summary>A copy of the template, active already; the caller places it.</summary>
    public SceneObject GetObject(SceneObject go, SceneObject? parent = null) => Pools.Take(go, parent);

    /// <summary>Hides an object and keeps it for the next one who asks for its template.</summary>
    public void RecycleObject(SceneObject? go) => Pools.RecycleObj(go);

    /// <summary>Empties all pools, between two runs.</summary>
    public void ResetPool() => Pools.Reset();
}

/// <summary>Gives its object back by itself after some seconds of game time.</summary>
public sealed class PoolObject : Component
{
    public bool isAutoRecycle = true;

    /// <summary>The seconds of game time that each life lasts.</summary>
    public float lifeTime = 3;

    public float curTime;

    protected override void Enabled() => curTime = lifeTime;

    /// <summary>Sets the seconds that are left of this life.</summary>
    public void SetTime(float time) => curTime = time;

    protected override void Frame()
    {
        if (!isAutoRecycle)
            return;
        curTime -= Clock.Delta;
        if (curTime < 0)
            Pool.RecycleObject(Object);
    }
}
