using Engine;
using Tables;

namespace Game;

/// <summary>Decides when, where and how many damage objects one weapon releases.</summary>
public abstract class AbstractLauncher : Component
{
    /// <summary>Seconds of tolerance. Without them, rounding would make a wait one frame too long.</summary>
    protected const float Hair = 1e-4f;

    /// <summary>The weapon that it fires.</summary>
    public Enums.WeaponType type;

    /// <summary>Which of the hero's target queues it aims at; see <see cref="Player.m_AttackQueues"/>.</summary>
    public int attackQueueId;

    /// <summary>The weapon's level.</summary>
    public int curLevel = 1;

    /// <summary>The weapon's numbers with all bonuses. Shots in flight keep the record that they left with.</summary>
    protected WeaponSkillInfo info = null!;

    protected override FrameGroup Group => FrameGroup.Launchers;

    /// <summary>Whether the weapon has reached its red form.</summary>
    protected bool IsRed => curLevel >= WeaponLevel.Red;

    /// <summary>
    /// Builds its templates and fills their pools before a run, so that the first shot costs no more than later ones.
    /// </summary>
    public abstract void Prepare();

    /// <summary>Its weapon has been gained in this run.</summary>
    public abstract void InitData();

    /// <summary>Is called when its weapon has gained a level.</summary>
    public virtual void LevelUp() => OnRefresh();

    /// <summary>Fetches the weapon's numbers anew, after an upgrade or a bonus has changed them.</summary>
    public virtual void OnRefresh()
    {
        info = Weapons.GetCurWeaponInfo(type);
        curLevel = info.level;
    }

    /// <summary>The template of a damage object. It is built at its first use, and its pool is filled.</summary>
    /// <param name="radius">Of its collider, in units; 0 gives it none.</param>
    /// <param name="model">The model that it shows; null when an effect is all there is to see.</param>
    /// <param name="more">Adds what is this object's own.</param>
    /// <param name="ready">How many copies wait in the pool.</param>
    internal static SceneObject Shot<T>(string name, float radius, string? model, Action<T>? more = null, int ready = 6)
        where T : AbstractBullet, new()
    {
        var template = BattleTemplates.Instance.Get(
            name,
            made =>
            {
                if (radius > 0)
                    made.Add<Collider>().Disc(radius);
                var bullet = made.Add<T>();
                bullet.hitEffect = name.EndsWith("_red") ? "hit_red" : "hit";
                more?.Invoke(bullet);
            },
            model,
            Layer.bullet
        );
        World.Pools.Fill(template, ready);
        return template;
    }

    /// <summary>
    /// Takes a damage object from its pool and puts it at the launcher, with the weapon's size and numbers.
    /// </summary>
    protected T Take<T>(SceneObject template)
        where T : AbstractBullet
    {
        var shot = Pool.GetObject(template);
        shot.Position = Object.Position;
        shot.LocalScale = new(info.size);
        var bullet = shot.Get<T>()!;
        bullet.m_Info = info;
        return bullet;
    }

    /// <summary>Plays a sound at full volume.</summary>
    protected static void Play(string clip) => Sounds.PlayerSoundEffect(clip, volume: 1);
}
