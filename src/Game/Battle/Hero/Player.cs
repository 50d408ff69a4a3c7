using System.Numerics;
using Engine;

namespace Game;

// The hero in battle: one object of the main scene that every run starts anew.
public sealed partial class Player : SceneSingle<Player>
{
    public PlayerStruct m_Struct = new();
    public WeaponAdditionStruct m_WeaponStruct = new();
    public PetDataMgr.PetRecord? m_Pet; // the one that fights
    public float collectLength = 3;
    public float colliderRadius = 1;

    public SceneObject modeParent;
    public HeroSkinMode? skinMode;

    Collider body;

    static Theatre Theatre => Theatre.Instance;

    static int Draw() => BattleDice.Between(0, 99);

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
        Ring = Look("hero_ring", 1);
        Shield = Look("shield", 1);
        MindShield = Look("shield", 1.25f, "lav");
        Sprinting = Look("sprinting", 1.2f);
        Magnet = Look("magnet", 12);
        Possession = Look("surge", 1.6f);
        IceReady = Look("frostbite", 1);
        ForgetMe = Look("stunned", 5, "petal");
        Flamethrower = Prop_Flames.Build(Object);
        trail = Add<FireTrail>();
        Ring.Hide();
    }

    protected override void Enabled()
    {
        Hear(Boosts.OnLevelUpAttributeAction, LevelUpAttribute);
        Hear(Weapons.OnLevelUpWeaponAction, LevelUpWeapon);
    }

    // What is shown at the hero while something lasts.
    SceneObject Ring,
        Shield,
        MindShield,
        Sprinting,
        Magnet,
        Possession,
        IceReady,
        ForgetMe,
        Flamethrower;

    SceneObject Look(string effect, float size, string? colour = null)
    {
        var look = new SceneObject(effect, Object, active: false);
        look.Add(
            new Effect
            {
                Name = effect,
                Size = size,
                Colour = colour == null ? null : Theatre.Book.Models.Colour(colour),
            }
        );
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
        RegenerationBelowThird();
        CoolDownBonus();
        RegenerationBelowHalf();
        IceBombCoolDown();
        DeathPossession();
        timerList.Run(Clock.Delta);
        SheepShots();
    }
}
