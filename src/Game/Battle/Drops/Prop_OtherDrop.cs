using System.Numerics;
using Engine;

namespace Game;

/// <summary>A bag of loot. What is in it counts at once; its flight to the hero is for show.</summary>
public sealed class Prop_OtherDrop : Component
{
    bool isTrigger;

    float hop;
    Vector3 ground;
    Homing homing;

    protected override FrameGroup Group => FrameGroup.Drops;

    /// <summary>The template of the bag with that item id; null when the table has no such item.</summary>
    public static SceneObject? TemplateOf(int itemId) =>
        Config._itemConfig.GetInfo(itemId) is not { } item
            ? null
            : BattleTemplates.Instance.Get(
                item.prefabName,
                static bag =>
                {
                    bag.Get<Figure>()!.HullColour = ModelColour("white");
                    bag.Add(new Effect { Name = "halo" });
                    bag.Add<Prop_OtherDrop>();
                },
                item.prefabName
            );

    /// <summary>Draws the bag's loot, adds it to the run, and lets the bag hop.</summary>
    public void InitData(int itemId)
    {
        hop = 0;
        isTrigger = false;
        ground = Object.Position;
        homing.Begin();
        Object.LocalScale = new(0.5f);
        Object.Yaw = 165;
        foreach (var item in Items.GetPropItemByProbabilityId(itemId))
            Run.AddPropItem(item);
    }

    /// <summary>Sends it flying to the hero. A bag does so by itself when it has landed.</summary>
    public void Collect() => isTrigger = true;

    protected override void Frame()
    {
        if (!GameState.IsPlaying)
            return;
        if (hop < PropTrigger.HopSeconds)
        {
            PropTrigger.Hop(Object, ref hop, ground);
            if (hop >= PropTrigger.HopSeconds)
                Collect();
            return;
        }
        if (!isTrigger)
            return;
        var place = Object.Position;
        var isThere = homing.Fly(ref place, HeroPlace, Clock.Delta);
        Object.Position = place;
        if (isThere)
            Drops.RemoveDrop(this);
    }
}
