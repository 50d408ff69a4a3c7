using Engine;

namespace Game;

/// <summary>Something that wants to run once a frame without being part of a scene.</summary>
public interface IUpdate
{
    void Update();
}

/// <summary>Calls each registered object once a frame, also those that no scene holds.</summary>
public sealed class UpdateMgr : Service<UpdateMgr>
{
    public List<IUpdate> lists = [];

    protected override void Created()
    {
        Object.Name = "UpdataMgr";
        World.On(Phase.Updates, Walk);
    }

    /// <summary>Adds an object, but only once: the stamina registers again with every sign-in.</summary>
    public static void Rigist(IUpdate u)
    {
        var lists = Instance.lists;
        if (!lists.Contains(u))
            lists.Add(u);
    }

    public static void Remove(IUpdate u) => Instance.lists.Remove(u);

    public void Purge() => lists.Clear();

    protected override void Destroyed() => Purge();

    void Walk()
    {
        for (int i = 0; i < lists.Count; i++)
        {
            try
            {
                lists[i].Update();
            }
            catch (Exception problem)
            {
                World.Log.Error(lists[i].GetType().Name, problem);
            }
        }
    }
}
