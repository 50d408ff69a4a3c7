using Engine;

namespace Game;

// Bullets, enemies, drops and effects are taken here and given back; see the engine's pools for their rules.
public sealed class PoolManager : Single<PoolManager>
{
    static Pools Pools => World.Current.Pools;

    // Active when it is returned; the caller places it.
    public SceneObject GetObject(SceneObject go, SceneObject? parent = null) => Pools.Take(go, parent);

    public void RecycleObject(SceneObject? go) => Pools.GiveBack(go);

    public void ResetPool() => Pools.Reset();
}

// Gives its object back by itself after some seconds of game time.
public sealed class PoolObject : Component
{
    public bool isAutoRecycle = true;
    public float lifeTime = 3;
    public float curTime;

    protected override void Enabled() => curTime = lifeTime;

    // The rest of this life.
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
