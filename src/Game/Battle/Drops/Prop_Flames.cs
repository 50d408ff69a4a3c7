using Engine;

namespace Game;

/// <summary>The flame thrower under the hero: burns the enemies and crates before him.</summary>
public sealed class Prop_Flames : Component
{
    const float Reach = 16,
        Degrees = 50; // from edge to edge

    /// <summary>Its damage, in percent of the hero's attack.</summary>
    public int attackPower = 150;

    /// <summary>Has no effect: each enemy keeps the beat of the flame's hits itself.</summary>
    public float attackInterval = 0.3f;

    /// <summary>The speed of its knock-back in units a second, and the volume of its sound from 0 to 1.</summary>
    public float repelCoefficent = 30,
        volume = 1;

    readonly List<Collider> near = new(256);
    LoopingSound m_AudioSource = null!;

    protected override FrameGroup Group => FrameGroup.Shots;

    /// <summary>Adds the flame thrower to the hero, hidden.</summary>
    public static SceneObject Build(SceneObject hero)
    {
        var flames = new SceneObject("Flames", hero, active: false);
        flames.Add(new Effect { Name = "flamethrower", Size = Reach });
        flames.Add(new LoopingSound { Clip = "flamethrower" });
        flames.Add<Prop_Flames>();
        return flames;
    }

    protected override void Created() => m_AudioSource = Get<LoopingSound>()!;

    protected override void Enabled()
    {
        Hear(Switches.OnSoundRefreshAction, SetVolume);
        SetVolume();
    }

    void SetVolume() => m_AudioSource.Volume = Switches.GetCurVoiceState() ? volume : 0;

    // The flame touches in every frame. With a beat of its own it would fall out of step with the enemies' and lose
    // hits.
    protected override void Frame()
    {
        // The battle stands then, and with it the clock that would put the flame out.
        if (Director.IsOver)
            Object.Hide();
        if (!GameState.IsPlaying || Clock.Delta == 0)
            return;
        var cone = Area.Sector(Object.Position, Reach, Object.Yaw, Degrees);
        Space.Instance.Find(cone, Layer.Enemy, near);
        foreach (var target in near)
            target.Object.GetInParents<Enemy>()?.OnFlames(this);
        Space.Instance.Find(cone, Layer.Box, near);
        foreach (var target in near)
            target.Object.GetInParents<SupplyBox>()?.Drop();
    }
}
