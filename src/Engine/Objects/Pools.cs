using System.Numerics;

namespace Engine;

// Used objects wait here for their next life. Keyed by the template's name, which every copy bears.
public sealed class Pools
{
    // Given back, an object stays away this long (real time, also in a pause) before it is free again.
    const float Away = 0.15f;
    public static readonly Vector3 Nowhere = new(0, -100000, 0);

    sealed class Pool
    {
        public readonly List<SceneObject> All = [];
        public readonly PriorityQueue<SceneObject, int> Free = new();
    }

    readonly Dictionary<string, Pool> pools = [];
    readonly Dictionary<SceneObject, (Pool Pool, int Number)> homes = [];
    readonly List<(SceneObject Thing, double Due)> leaving = [];

    // The earliest-made free copy, or a new one; active already when it is returned. The caller places it.
    public SceneObject Take(SceneObject template, SceneObject? parent = null)
    {
        var pool = PoolOf(template.Name);
        SceneObject? found = null;
        while (found == null && pool.Free.TryDequeue(out var free, out _))
            // One that somebody else showed, or destroyed, is not free.
            if (free is { Exists: true, Shown: false })
                found = free;
        found ??= Left(pool);
        if (found == null)
        {
            found = template.Clone(parent);
            homes[found] = (pool, pool.All.Count);
            pool.All.Add(found);
        }
        else
            found.SetParent(parent);
        found.IsRecycled = false;
        found.Show();
        return found;
    }

    // One that its owner hid, alone or with a parent, without giving it back.
    static SceneObject? Left(Pool pool)
    {
        foreach (var thing in pool.All)
            if (thing is { Exists: true, IsActive: false })
                return thing;
        return null;
    }

    // Makes copies ahead of time, so that a busy moment needs none.
    public void Fill(SceneObject template, int count)
    {
        var pool = PoolOf(template.Name);
        while (pool.All.Count < count)
        {
            var copy = template.Clone(null);
            copy.Hide();
            homes[copy] = (pool, pool.All.Count);
            pool.Free.Enqueue(copy, pool.All.Count);
            pool.All.Add(copy);
        }
    }

    public void GiveBack(SceneObject? thing)
    {
        if (!thing.IsThere() || thing.IsRecycled)
            return;
        if (thing.IsActive)
        {
            thing.IsRecycled = true;
            World.Current.Rest(thing);
            leaving.Add((thing, World.Current.Clock.RealTime + Away));
        }
        else if (thing.Shown)
        {
            World.Current.Rest(thing);
            thing.Hide();
            Free(thing);
        }
        thing.Position = Nowhere;
    }

    // Ends every copy, also those in use elsewhere.
    public void Reset()
    {
        foreach (var pool in pools.Values)
            for (var i = pool.All.Count - 1; i >= 0; i--)
                pool.All[i].Destroy();
        pools.Clear();
        homes.Clear();
        leaving.Clear();
    }

    public int CountOf(string name) => pools.TryGetValue(name, out var pool) ? pool.All.Count : 0;

    public int InUse => homes.Count(home => home.Key is { Exists: true, IsActive: true, IsRecycled: false });

    internal void Walk()
    {
        var now = World.Current.Clock.RealTime + 1e-4;
        var kept = 0;
        for (var i = 0; i < leaving.Count; i++)
        {
            var (thing, due) = leaving[i];
            if (thing.Exists && thing.IsRecycled && due > now)
            {
                leaving[kept++] = leaving[i];
                continue;
            }
            if (!thing.Exists || !thing.IsRecycled)
                continue;
            thing.Hide();
            thing.IsRecycled = false;
            Free(thing);
        }
        leaving.RemoveRange(kept, leaving.Count - kept);
    }

    void Free(SceneObject thing)
    {
        if (homes.TryGetValue(thing, out var home))
            home.Pool.Free.Enqueue(thing, home.Number);
    }

    Pool PoolOf(string name)
    {
        if (!pools.TryGetValue(name, out var pool))
            pools[name] = pool = new();
        return pool;
    }
}
