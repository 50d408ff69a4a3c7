/*
 * Keeps a ring of blades circling the hero, which hurt enemies on contact and end some of their
 * shots. The launcher holds the blades in a list: OnRefresh replaces them all when the level has
 * changed, and otherwise hands the new numbers to those in place. Create positions a blade before
 * calling its InitData, as the blade takes its first direction from where it stands. From then on
 * it moves itself in Live, turning that direction around the hero.
 */
using System.Numerics;
using Engine;
using Tables;

namespace Game;

/// <summary>Blades on a ring around the hero. They cut enemies and catch the shots that can be caught.</summary>
[Weapon(Enums.WeaponType.SurroundGuard)]
public sealed class SurroundGuardLauncher : CompanyLauncher
{
    readonly List<SceneObject> surroundGuardS = [];
    SceneObject guard = null!,
        guard_red = null!;

    public override void Prepare()
    {
        m_clip = "shields";
        guard = Guard("blade", "orbit");
        guard_red = Guard("blade_red", "orbit_red");
    }

    static SceneObject Guard(string model, string effect) =>
        Shot<SurroundGuard>(
            "guard_" + model,
            radius: 2,
            model: null,
            guard =>
            {
                guard.hitClip = "shields.hit";
                guard.Get<Collider>()!.MeetsShots = true;
                // This must stay the first child, because Bob moves Children[0]. The figure's
                // offset cancels the height of 3.14 at rest; at 5.14 the model stands 2 higher,
                // before scaling.
                var mode = new SceneObject("mode", guard.Object) { LocalPosition = new(0, SurroundGuard.Middle, 0) };
                mode.Add(
                    new Figure
                    {
                        Name = model,
                        Spin = 400,
                        Offset = new(0, -SurroundGuard.Middle, 0),
                    }
                );
                // A blade always faces the hero, so its track, laid out ahead of it, is centred on him.
                var track = new SceneObject("track", guard.Object) { LocalPosition = new(0, 0, Length), Yaw = 180 };
                track.Add(new Effect { Name = effect, Size = Length });
            }
        );

    public override void InitData()
    {
        // No level counts as known, so the next OnRefresh sees a change and makes blades even if
        // the weapon returns at the level it had before.
        curLevel = 0;
        base.InitData();
    }

    protected override void Size(float size)
    {
        foreach (var guard in surroundGuardS)
            Grow(guard, size);
    }

    // A new level makes new blades; a boost only gives the old ones the new numbers.
    public override void OnRefresh()
    {
        var old = curLevel;
        base.OnRefresh();
        if (curLevel != old)
            Create();
        else
            foreach (var guard in surroundGuardS)
                guard.Get<SurroundGuard>()!.Refresh(info);
    }

    void Create()
    {
        foreach (var old in surroundGuardS)
            Pool.RecycleObject(old);
        surroundGuardS.Clear();
        // Spreads the blades by equal angles: four stand at 0, 90, 180 and 270 degrees. With num 0
        // the loop does not run, so nothing is divided by it.
        for (var i = 0; i < info.num; i++)
        {
            var guard = Pool.GetObject(IsRed ? guard_red : this.guard, m_rootTf);
            guard.LocalRotation = Quaternion.CreateFromAxisAngle(
                Vector3.UnitY,
                float.DegreesToRadians(360 / info.num * i)
            );
            guard.LocalPosition = Vector3.Transform(Vector3.UnitZ, guard.LocalRotation) * (guardLength * info.size);
            // Starts the blade at no size; the Grow call below is given the size to reach.
            guard.LocalScale = default;
            guard.Get<SurroundGuard>()!.InitData(info, Hero.Object, guardLength, i);
            Grow(guard, info.size);
            surroundGuardS.Add(guard);
        }
    }
}

/// <summary>One blade of the ring.</summary>
public sealed class SurroundGuard : ContactBullet
{
    /// <summary>The heights between which a red blade bobs, in units.</summary>
    public const float Low = 1.14f,
        Middle = 3.14f,
        High = 5.14f;
    const float BobTime = 0.25f,
        BobDelay = 0.5f;

    public int curIndexId;
    public float normalRadius = 10,
        distance;
    SceneObject targetPos = null!;
    Vector3 dir;

    /// <summary>
    /// normalRadius has to be set before Refresh, which multiplies it. The blade must not stand on
    /// the hero here, or dir would have no direction to normalize.
    /// </summary>
    public void InitData(WeaponSkillInfo info, SceneObject _targetPos, float radius, int indexId)
    {
        normalRadius = radius;
        targetPos = _targetPos;
        curIndexId = indexId;
        Refresh(info);
        dir = Object.Position - targetPos.Position;
        // A bob takes four steps of 0.25 seconds, so a delay of 0.5 for each index puts neighbours
        // half a round apart.
        if (info.level >= WeaponLevel.Red)
            After(indexId * BobDelay, Bob);
    }

    void Bob()
    {
        var mode = Object.Children[0];
        Tween.Sequence().Append(Height(High)).Append(Height(Middle)).Append(Height(Low)).Append(Height(Middle)).Loop();

        Tween Height(float y) => Tween.LocalPosition(mode, new(0, y, 0), BobTime).Ease(Ease.Linear);
    }

    public void Refresh(WeaponSkillInfo info)
    {
        m_Info = info;
        // A radius of 10 at size 1.2 gives 12; Live applies it at its next step.
        distance = normalRadius * info.size;
    }

    public override void OnRefreshInfo(Enums.AttributeType type)
    {
        base.OnRefreshInfo(type);
        Refresh(m_Info);
        Object.LocalScale = new(m_Info.size);
    }

    protected override void Live(float seconds)
    {
        // It is first put back beside the hero, so that its sweep does not cut across the ring when he has turned.
        dir = Vector3.Normalize(dir) * distance;
        Object.Position = targetPos.Position + dir;
        // The speed is in degrees per second: 180 over 0.1 seconds turns it by 18. As dir is kept
        // in world space, the ring does not turn with the hero.
        dir = dir.Turned(m_Info.speed * seconds);
        Object.MoveTo(targetPos.Position + dir);
        Object.LookAt(targetPos.Position);
    }

    /// <summary>
    /// Shots arrive here because the template sets MeetsShots. Only those whose isDestroyed is true
    /// are ended, the others pass; everything else is handled as a normal contact.
    /// </summary>
    protected override void Enter(Collider other)
    {
        if (other.Object.Layer != Layer.EnemyBullet)
            base.Enter(other);
        else if (other.Object.GetInParents<EnemyBulletBase>() is { isDestroyed: true } shot)
            shot.BulletDie();
    }
}
