/*
 * Keeps a set of whirlwinds around the hero, each paired with an unseen point that it trails.
 * OnRefresh either rebuilds the pairs or hands new values to the living ones. From then on both
 * halves move by themselves: RotatePosition turns its point about the hero, and Tornado eases
 * towards wherever that point is now.
 */
using System.Numerics;
using Engine;
using Tables;

namespace Game;

/// <summary>A whirlwind that chases a point circling the hero. Red: two, in mirror image.</summary>
[Weapon(Enums.WeaponType.Tornado)]
public sealed class TornadoLauncher : CompanyLauncher
{
    /// <summary>A whirlwind and the circling point that it chases.</summary>
    public readonly record struct TornadoItem(SceneObject target, SceneObject tornadoGo);

    readonly List<TornadoItem> tornadoList = [];
    const float Radius = 4.5f; // of a whirlwind, before the weapon's size
    SceneObject tornado = null!,
        tornado_red = null!,
        anchor = null!;

    public override void Prepare()
    {
        m_clip = "whirlwind";
        anchor = BattleTemplates.Instance.Get("tornado_anchor", made => made.Add<RotatePosition>());
        tornado = Shot<Tornado>("tornado", Radius, model: null, wind => Arm(wind, "whirlwind"));
        tornado_red = Shot<Tornado>("tornado_red", Radius, model: null, wind => Arm(wind, "whirlwind_red"));

        static void Arm(Tornado wind, string effect)
        {
            wind.hitClip = "whirlwind.hit";
            wind.Object.Add(new Effect { Name = effect });
        }
    }

    public override void InitData()
    {
        // An empty list makes the next OnRefresh create the whirlwinds again, as long as info.num
        // is not 0.
        tornadoList.Clear();
        base.InitData();
    }

    protected override void Size(float size)
    {
        foreach (var (_, wind) in tornadoList)
            Grow(wind, size);
    }

    // Whirlwinds are made anew only when their number changes.
    public override void OnRefresh()
    {
        base.OnRefresh();
        // Going from 2 to 3 gives back both pairs and makes three, so that indexes and starting
        // points stay consistent.
        if (tornadoList.Count != info.num)
        {
            Create();
            return;
        }
        foreach (var (target, tornadoGo) in tornadoList)
        {
            tornadoGo.Get<Tornado>()!.m_Info = info;
            target.Get<RotatePosition>()!.Refresh(info);
        }
    }

    void Create()
    {
        foreach (var (target, tornadoGo) in tornadoList)
        {
            Pool.RecycleObject(target);
            // StopMove comes before the recycling, so that enemies inside stop being hurt by a
            // whirlwind that is gone.
            tornadoGo.Get<Tornado>()!.StopMove();
            Pool.RecycleObject(tornadoGo);
        }
        tornadoList.Clear();
        for (var i = 0; i < info.num; i++)
        {
            var target = Pool.GetObject(anchor, m_rootTf);
            // The point is placed before its InitData, which derives the starting direction from
            // where it stands. All points start here; with two, the opposite turns of index 0 and
            // 1 make the mirror image.
            target.Position = Object.Position + Vector3.UnitZ * (guardLength * info.size);
            target.Get<RotatePosition>()!.InitData(info, Hero.Object, guardLength, i);
            var wind = Take<Tornado>(IsRed ? tornado_red : tornado);
            wind.InitData(target);
            // InitData sets the scale to zero, so Grow has to follow it.
            Grow(wind.Object, info.size);
            tornadoList.Add(new(target, wind.Object));
        }
    }
}

/// <summary>The point that a whirlwind chases. The first circles one way, the others the other way.</summary>
public sealed class RotatePosition : Component
{
    public int curIndexId;
    public float normalRadius = 10,
        distance,
        speed;
    SceneObject targetPos = null!;
    Vector3 dir;

    protected override FrameGroup Group => FrameGroup.Launchers;

    public void InitData(WeaponSkillInfo info, SceneObject _targetPos, float radius, int indexId)
    {
        normalRadius = radius;
        targetPos = _targetPos;
        curIndexId = indexId;
        Refresh(info);
    }

    public void Refresh(WeaponSkillInfo info)
    {
        distance = normalRadius * info.size;
        speed = info.speed;
        // Taken from the present position, so a refresh in mid-flight keeps the angle and changes
        // just distance and speed.
        dir = Object.Position - targetPos.Position;
    }

    protected override void Frame()
    {
        if (!GameState.IsPlaying)
            return;
        // Normalizing first drops the old length, so a new distance applies from the next frame.
        // This needs a dir that is not zero. Speed 90 over 0.02 seconds turns it by 1.8.
        dir = Vector3.Normalize(dir).Turned((curIndexId == 0 ? speed : -speed) * Clock.Delta) * distance;
        Object.Position = targetPos.Position + dir;
    }
}

/// <summary>One whirlwind: an area that hurts and trails after its point.</summary>
public sealed class Tornado : HoldBullet
{
    public float smoothness = 0.3f;
    SceneObject targetTrans = null!;
    /// <summary>
    /// Follow carries this from frame to frame; InitData clears it so that a reused whirlwind does
    /// not start with its former drift.
    /// </summary>
    Vector3 velocity;
    bool isMove;

    public void InitData(SceneObject target)
    {
        targetTrans = target;
        Object.Position = target.Position;
        Object.LocalScale = default;
        velocity = default;
        isMove = true;
    }

    /// <summary>Stops it, and its damage to whoever is inside.</summary>
    public void StopMove()
    {
        isMove = false;
        ReleaseAll();
    }

    protected override void Live(float seconds)
    {
        // Once stopped, it skips the base's work as well as the chase, until InitData runs again.
        if (!isMove)
            return;
        base.Live(seconds);
        Object.MoveTo(Vectors.Follow(Object.Position, targetTrans.Position, ref velocity, smoothness, seconds));
    }
}
