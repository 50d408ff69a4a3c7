using System.Numerics;
using Engine;
using Tables;

namespace Game;

// Walking, and what pushes and pulls the hero about.
public sealed partial class Player
{
    /// <summary>A boss that draws the hero in, at so many units a second.</summary>
    sealed class BeVortexArray(SceneObject target, float speed)
    {
        public readonly SceneObject target = target;
        public readonly float speed = speed;
    }

    const float KnockSeconds = 0.1f;

    /// <summary>The stick that steers the hero.</summary>
    public Joystick? m_joystick;

    Vector2 direction;
    Vector3 m_moveDirection;
    float realSpeed_H;
    readonly List<BeVortexArray> beVortexList = [];
    bool isBeAttack;
    Vector3 beAttackVelocity;
    float curBeAttackTime;
    Tween storyWalk;

    void Move()
    {
        direction = m_joystick is { Exists: true } stick ? stick.direction : default;
        m_moveDirection = new(direction.X, 0, direction.Y);
        realSpeed_H = m_Struct.GetMoveSpeed();
        if (m_moveDirection != default)
            Object.LookAt(Place + m_moveDirection);
        var way = m_moveDirection * realSpeed_H + VortexPull();
        if (isBeAttack)
            way += beAttackVelocity;
        if (way != default)
            Space.Instance.Slide(body, way * Clock.Delta);
        KeepInMap();
        if (Director.isBossTime)
            KeepInArena();
    }

    // An obstacle that grows where he stands pushes him out by the shortest way, which may lead through a fence.
    void KeepInMap()
    {
        var held = BattleMap.Inside(Place, colliderRadius + Fence.HalfWidth);
        if (held != Place)
            Object.Position = held;
    }

    // The pulls of all bosses add up, in units a second.
    Vector3 VortexPull()
    {
        var sum = Vector3.Zero;
        for (var i = beVortexList.Count - 1; i >= 0; i--)
        {
            var pull = beVortexList[i];
            if (!pull.target.Exists || !pull.target.IsActive)
                beVortexList.RemoveAt(i);
            else if (pull.target.Position != Place)
            {
                var beVortexDir = Vector3.Normalize(pull.target.Position - Place).Flat();
                sum += beVortexDir * pull.speed;
            }
        }
        return sum;
    }

    void KeepInArena()
    {
        Director.BossTimePositionLimit(out var left, out var right, out var up, out var down);
        var place = Place;
        var held = new Vector3(Math.Clamp(place.X, left, right), place.Y, Math.Clamp(place.Z, down, up));
        if (held != place)
            Object.Position = held;
    }

    /// <summary>Throws the hero back for a moment, at this velocity in units a second.</summary>
    public void BeAttackByEnemy(Vector3 dir)
    {
        beAttackVelocity = dir.Flat();
        isBeAttack = true;
        curBeAttackTime = 0;
    }

    void KnockBack()
    {
        if (isBeAttack && (curBeAttackTime += Clock.Delta) >= KnockSeconds)
            isBeAttack = false;
    }

    /// <summary>Lets an object pull the hero at so many units a second, until <see cref="EndBeVortex"/>.</summary>
    public void StartBeVortex(SceneObject trans, float speed)
    {
        if (!beVortexList.Exists(pull => pull.target == trans))
            beVortexList.Add(new(trans, speed));
    }

    /// <summary>Ends the pull of that object.</summary>
    public void EndBeVortex(SceneObject trans) => beVortexList.RemoveAll(pull => pull.target == trans);

    /// <summary>
    /// Walks the hero to so many units from the arena's middle, for a story. It goes on while the game stands.
    /// </summary>
    public void MoveToBossAround(Vector3 centerPos, Action? cb, float distance)
    {
        var from = (Place - centerPos).Flat();
        var side = from == default ? -Vector3.UnitZ : Vector3.Normalize(from);
        var target = centerPos + side * distance;
        target.Y = Place.Y;
        Object.LookAt(target);
        CrossAnimation(Enums.AnimationClipType.Walk);
        const float PaceByDistance = 0.66f; // he walks this share of "distance" in a second
        storyWalk.Kill();
        storyWalk = Tween
            .Position(Object, target, Vector3.Distance(target, Place) / (distance * PaceByDistance))
            .Real()
            .Then(() =>
            {
                cb?.Invoke();
                Object.LookAt(centerPos);
                StandUntilSteered();
            });
        flamethrower.Hide();
        BattleScreens.AnimationPlay(false);
        BattleCamera.MoveToBossAround((target + centerPos) / 2, moveT: 1.5f);
    }

    // The hero stands still. If the stick is held, it sets him walking again in its next frame.
    void StandUntilSteered()
    {
        CrossAnimation(Enums.AnimationClipType.Idle);
        m_joystick?.TellAnew();
    }

    /// <summary>Ends that walk early, when the story was skipped.</summary>
    public void EndStoryWalk()
    {
        if (!storyWalk.IsRunning)
            return;
        storyWalk.Kill();
        StandUntilSteered();
    }
}
