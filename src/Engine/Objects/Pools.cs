using System.Numerics;

namespace Engine;

/// <summary>
/// Keeps used objects for their next life. There is a pool for each template's name, which every copy bears.
/// </summary>
public sealed class Pools
{
    // An object that is given back is free again only after so many real seconds.
    const float Away = 0.15f;

    /// <summary>Where objects wait that were given back: far below the ground.</summary>
    public static readonly Vector3 Nowhere = new(0, -100000, 0);

    /// <summary>All copies of one template.</summary>
    sealed class PoolSpawn(Dictionary<SceneObject, (PoolSpawn Pool, int Number)> homes)
    {
        public readonly List<SceneObject> objectList = [];
        public readonly PriorityQueue<SceneObject, int> Free = new();

        public SceneObject GetObject(SceneObject template, SceneObject? parent)
        {
            var obj = FirstFree();
            if (obj == null)
                obj = Make(template, parent);
            else
                obj.SetParent(parent);
            obj.IsRecycled = false;
            obj.Show();
            return obj;
        }

        public SceneObject Make(SceneObject template, SceneObject? parent)
        {
            var copy = template.Clone(parent);
            homes[copy] = (this, objectList.Count);
            objectList.Add(copy);
            return copy;
        }

        SceneObject? FirstFree()
        {
            // A copy that somebody else has shown or destroyed is no longer free.
            while (Free.TryDequeue(out var free, out _))
                if (free is { Exists: true, Shown: false })
                    return free;
            // Its owner may have hidden a copy, alone or with a parent, without giving it back.
            foreach (var thing in objectList)
                if (thing is { Exists: true, IsActive: false })
                    return thing;
            return null;
        }

        public void ResetList()
        {
            for (var i = objectList.Count - 1; i >= 0; i--)
                objectList[i].Destroy();
            objectList.Clear();
        }
    }

    readonly Dictionary<string, PoolSpawn> poolDic = [];
    readonly Dictionary<SceneObject, (PoolSpawn Pool, int Number)> homes = [];
    readonly List<(SceneObject Thing, double Due)> leaving = new(1024);

    /// <summary>The earliest-made free copy, or a new one. It is active already; the caller places it.</summary>
    public SceneObject Take(SceneObject template, SceneObject? parent = null) =>
        GetPool(template.Name).GetObject(template, parent);

    /// <summary>Makes copies ahead of time, so that a busy moment needs none.</summary>
    public void Fill(SceneObject template, int count)
    {
        var pool = GetPool(template.Name);
        while (pool.objectList.Count < count)
        {
            var copy = pool.Make(template, parent: null);
            copy.Hide();
            Free(copy);
        }
    }

    /// <summary>Takes an object out of play at once. A second giving back changes nothing.</summary>
    public void RecycleObj(SceneObject? thing)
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

    /// <summary>Destroys every copy, also those that are still in use.</summary>
    public void Reset()
    {
        foreach (var pool in poolDic.Values)
            pool.ResetList();
        poolDic.Clear();
        homes.Clear();
        leaving.Clear();
    }

    /// <summary>How many copies the template of this name has, in use or free.</summary>
    public int CountOf(string name) => poolDic.TryGetValue(name, out var pool) ? pool.objectList.Count : 0;

    /// <summary>How many copies of all templates are in use.</summary>
    public int InUse => homes.Count(home => home.Key is { Exists: true, IsActive: true, IsRecycled: false });

    /// <summary>Frees the objects whose wait is over. The world calls it in every frame.</summary>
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

    PoolSpawn GetPool(string name)
    {
        if (!poolDic.TryGetValue(name, out var pool))
        {
            pool = new(homes);
            poolDic[name] = pool;
        }
        return pool;
    }
}
