using System.Numerics;
using Engine;

namespace Game;

/// <summary>The hero in battle. There is one for the whole main scene, and every run starts him anew.</summary>
public sealed partial class Player : SceneSingle<Player>
{
    /// <summary>The names of the effects that his perks leave on enemies.</summary>
    public const string enemyThunderEffect = "shock",
        beedEffect = "bleeding";

    /// <summary>The hero's attack, HP and speed in this run, with what his perks add.</summary>
    public PlayerStruct m_Struct = new();

    /// <summary>What his perks add to the worn weapon.</summary>
    public WeaponAdditionStruct m_WeaponStruct = new();

    /// <summary>The pet that fights beside him; null without one.</summary>
    public PetDataMgr.PetRecord? m_Pet;

    /// <summary>How near he must come to pick something up, in units and before boosts.</summary>
    public float collectLength = 3;

    /// <summary>The radius of his body, in units.</summary>
    public float colliderRadius = 1;

    /// <summary>The enemies and crates that stand in his <see cref="AttackArea"/>, if he has one.</summary>
    public readonly List<SceneObject> enemys = [];

    /// <summary>The object under which his model hangs.</summary>
    public SceneObject modeParent = null!;

    /// <summary>His model; null before the first run.</summary>
    public HeroSkinMode? skinMode;

    Collider body = null!;

    // What is shown at the hero while something lasts.
    readonly List<SceneObject> looks = [];
    SceneObject ring = null!,
        holyShieldLook = null!,
        mindShieldLook = null!,
        sprintLook = null!,
        magnetLook = null!,
        possessionLook = null!,
        iceReadyLook = null!,
        forgetMeLook = null!,
        levelUpLook = null!,
        flamethrower = null!;

    // Adds the frame's time and fires when the interval is full; what is left over is dropped.
    static bool Every(ref float time, float interval)
    {
        time += Clock.Delta;
        if (time < interval)
            return false;
        time = 0;
        return true;
    }

    Vector3 Place => Object.Position;

    protected override FrameGroup Group => FrameGroup.Hero;

    protected override void Created()
    {
        Object.Layer = Layer.Player;
        body = Add<Collider>().Disc(colliderRadius);
        modeParent = new SceneObject("modeParent", Object);
        ring = Look("hero_ring", size: 1);
        holyShieldLook = Look("shield", size: 1);
        mindShieldLook = Look("shield", size: 1.25f, "lav");
        sprintLook = Look("sprinting", size: 1.2f);
        magnetLook = Look("magnet", size: 12);
        possessionLook = Look("surge", size: 1.6f);
        iceReadyLook = Look("frostbite", size: 1);
        forgetMeLook = Look("stunned", size: 5, "petal");
        levelUpLook = Look("levelup", size: 1);
        flamethrower = Prop_Flames.Build(Object);
        looks.Add(flamethrower);
        trail = Add<FireTrail>();
    }

    protected override void Enabled()
    {
        Hear(Boosts.OnLevelUpAttributeAction, LevelUpAttribute);
        Hear(Weapons.OnLevelUpWeaponAction, LevelUpWeapon);
    }

    void HideLooks()
    {
        foreach (var look in looks)
            look.Hide();
    }

    SceneObject Look(string effect, float size, string? colour = null)
    {
        var look = new SceneObject(effect, Object, active: false);
        look.Add(
            new Effect
            {
                Name = effect,
                Size = size,
                Colour = colour == null ? null : ModelColour(colour),
            }
        );
        looks.Add(look);
        return look;
    }

    protected override void Frame()
    {
        if (!GameState.IsPlaying || isDie)
            return;
        Move();
        HitFlash();
        BaseRegeneration();
        PoisonLock();
        KnockBack();
        Invincibility();
        RegenerationOfEntry();
        EliteHurt();
        IdleRegeneration();
        trail.Burn();
        MindShieldTimers();
        SlowAura();
        KillStacks();
        LevelUpBonus();
        SpeedAfterHit();
        IdleExperience();
        RegenerationWhenLow();
        CoolDownBonus();
        RegenerationBelowHalf();
        IceBombCoolDown();
        DeathPossession();
        timerList.Run(Clock.Delta);
        SheepShots();
    }
}
