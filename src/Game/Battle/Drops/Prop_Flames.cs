using Engine;

namespace Game;

// The flame thrower under the hero: burns what stands before him, and crates.
public sealed class Prop_Flames : Component
{
    const float Reach = 16,
        Width = 50,
        attackInterval = 0.1f; // degrees from edge to edge

    readonly List<Collider> near = [];
    float cd;

    protected override FrameGroup Group => FrameGroup.Shots;

    public static SceneObject Build(SceneObject hero)
    {
        var flames = new SceneObject("Flames", hero, active: false);
        flames.Add(new Effect { Name = "flamethrower", Size = Reach });
        flames.Add(new LoopingSound { Clip = "flamethrower" });
        flames.Add<Prop_Flames>();
        return flames;
    }

    protected override void Enabled()
    {
        Hear(SoundManager.Instance.OnSoundRefreshAction, SetVolume);
        SetVolume();
    }

    void SetVolume() => Get<LoopingSound>()!.Volume = SoundManager.Instance.GetCurVoiceState() ? 1 : 0;

    protected override void Frame()
    {
        if (!GameState.IsPlaying || (cd += Clock.Delta) < attackInterval)
            return;
        cd = 0;
        var cone = Area.Sector(Object.Position, Reach, Object.Yaw, Width);
        Space.Instance.Find(cone, Layer.Enemy, near);
        foreach (var target in near)
            target.Object.GetInParents<Enemy>()?.OnFlames();
        Space.Instance.Find(cone, Layer.Box, near);
        foreach (var target in near)
            target.Object.GetInParents<SupplyBox>()?.Drop();
    }
}
