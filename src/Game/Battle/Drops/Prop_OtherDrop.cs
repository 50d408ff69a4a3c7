using System.Numerics;
using Engine;

namespace Game;

// A bag of loot. What is in it counts at once; its flight to the hero is for show.
public sealed class Prop_OtherDrop : Component
{
    const float HopSeconds = 0.3f;

    float hop;
    Vector3 ground;
    Homing homing;

    protected override FrameGroup Group => FrameGroup.Drops;

    public static SceneObject? TemplateOf(int itemId) =>
        Config._itemConfig.GetInfo(itemId) is not { } item
            ? null
            : BattleTemplates.Instance.Get(
                item.prefabName,
                static bag =>
                {
                    bag.Get<Figure>()!.HullColour = Theatre.Instance.Book.Models.Colour("white");
                    bag.Add(new Effect { Name = "halo" });
                    bag.Add<Prop_OtherDrop>();
                },
                item.prefabName
            );

    public void InitData(int itemId)
    {
        hop = 0;
        ground = Object.Position;
        homing.Begin();
        Object.LocalScale = new(0.5f);
        Object.Yaw = 165;
        foreach (var item in Items.GetPropItemByProbabilityId(itemId))
            Run.AddPropItem(item);
    }

    protected override void Frame()
    {
        if (!GameState.IsPlaying)
            return;
        if (hop < HopSeconds)
        {
            PropTrigger.Hop(Object, ref hop, ground);
            return;
        }
        var place = Object.Position;
        var isThere = homing.Fly(ref place, Hero.Object.Position, Clock.Delta);
        Object.Position = place;
        if (isThere)
            EnemyDropSpawner.Instance.RemoveDrop(this);
    }
}
