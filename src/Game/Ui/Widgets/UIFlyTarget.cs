using System.Numerics;
using Engine;

namespace Game;

// Stands on the counter of an item: there the icons of a gain fly to. Of several the one on the screen is meant.
public sealed class UIFlyTarget : Component
{
    sealed class All : Single<All>
    {
        public readonly List<UIFlyTarget> List = [];
    }

    public List<int> items = [];

    public Vector2 Place => ((Element)Object).Center;

    protected override void Created() => All.Instance.List.Add(this);

    protected override void Destroyed() => All.Instance.List.Remove(this);

    public static UIFlyTarget? Find(int itemId)
    {
        var all = All.Instance.List;
        return all.Find(target => target.items.Contains(itemId) && target.IsActive)
            ?? all.Find(target => target.items.Contains(itemId));
    }
}
