using Engine;
using Tables;

namespace Game;

/// <summary>Decides when, where and how many damage objects one weapon releases.</summary>
public abstract class AbstractLauncher : Component
{
    protected const float Hair = 1e-4f; // without it, rounding would make a wait one frame too long

    public Enums.WeaponType type;
    public int attackQueueId; // which of the hero's target lists it aims at
    public int curLevel = 1;
    protected WeaponSkillInfo info = null!; // its own copy; shots in flight keep the one they left with

    protected override FrameGroup Group => FrameGroup.Launchers;

    protected bool IsRed => curLevel >= WeaponSkillManager.RedLevel;

    /// <summary>
    /// Builds its templates and fills their pools before a run, so that the first shot costs no more than later ones.
    /// </summary>
    public abstract void Prepare();

    /// <summary>Its weapon has been gained in this run.</summary>
    public abstract void InitData();

    public virtual void LevelUp() => OnRefresh();

    /// <summary>Fetches the weapon's numbers anew, after an upgrade or a bonus has changed them.</summary>
    public virtual void OnRefresh()
    {
        info = Weapons.GetCurWeaponInfo(type);
        curLevel = info.level;
    }

    /// <summary>
    /// The template of a damage object, with <paramref name="ready"/> copies in its pool. A radius of 0 gives it no
    /// collider; <paramref name="more"/> adds what is its own.
    /// </summary>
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

    protected static void Play(string clip) => Sounds.PlayerSoundEffect(clip, 1);
}
