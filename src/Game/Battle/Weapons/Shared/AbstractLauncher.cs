using Engine;
using Tables;

namespace Game;

// Decides when, where and how many damage objects one weapon releases.
public abstract class AbstractLauncher : Component
{
    protected const float Hair = 1e-4f; // else frames of fixed length lose one to rounding

    public Enums.WeaponType type;
    public int attackQueueId; // which of the hero's target lists it aims at
    public int curLevel = 1;
    protected WeaponSkillInfo info; // a record of its own: others in flight keep theirs

    protected override FrameGroup Group => FrameGroup.Launchers;

    protected bool IsRed => curLevel >= 6;
    protected static SceneObject Hero => Player.Instance.Object;

    // Before each run: templates and full pools, so that the first shot costs no more than others.
    public abstract void Prepare();

    // The weapon was gained in this run.
    public abstract void InitData();

    public virtual void LevelUp() => OnRefresh();

    // An upgrade or a bonus changed the numbers.
    public virtual void OnRefresh()
    {
        info = Weapons.GetCurWeaponInfo(type);
        curLevel = info.level;
    }

    // A thing that hurts what touches it, and how many of it stand ready.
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

    // Out of its pool, at the launcher, in its size and with the numbers of now.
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
