using System.Numerics;
using Engine;
using Tables;

namespace Game;

// Walking, and what pushes and pulls the hero about.
public sealed partial class Player
{
    // A boss that draws the hero in.
    sealed class BeVortexArray(SceneObject target, float speed)
    {
        public readonly SceneObject target = target;
        public readonly float speed = speed;
    }

    const float KnockSeconds = 0.1f;

    public Joystick? m_joystick;

    Vector2 direction;
    readonly List<BeVortexArray> beVortexList = [];
    bool isBeAttack;
    Vector3 beAttackVelocity;
    float curBeAttackTime;
    Tween storyWalk;

    void Move()
    {
        direction = m_joystick is { Exists: true } stick ? stick.direction : default;
        var way = new Vector3(direction.X, 0, direction.Y);
        if (way != default)
            Object.LookAt(Place + way);
        way = way * m_Struct.GetMoveSpeed() + (isBeAttack ? beAttackVelocity : default);
        for (var i = beVortexList.Count - 1; i >= 0; i--)
        {
            var pull = beVortexList[i];
            if (!pull.target.Exists || !pull.target.IsActive)
                beVortexList.RemoveAt(i);
            else if (pull.target.Position - Place is var to && to != default)
                way += Vector3.Normalize(to).Flat() * pull.speed;
        }
        if (way != default)
            Space.Instance.Slide(body, way * Clock.Delta);
        if (!Director.isBossTime)
            return;
        Director.BossTimePositionLimit(out var left, out var right, out var up, out var down);
        var place = Place;
        var held = new Vector3(Math.Clamp(place.X, left, right), place.Y, Math.Clamp(place.Z, down, up));
        if (held != place)
            Object.Position = held;
    }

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

    public void StartBeVortex(SceneObject trans, float speed)
    {
        if (!beVortexList.Exists(pull => pull.target == trans))
            beVortexList.Add(new(trans, speed));
    }

    public void EndBeVortex(SceneObject trans) => beVortexList.RemoveAll(pull => pull.target == trans);

    // For a story: to so far from the arena's middle, while the game stands.
    public void MoveToBossAround(Vector3 centerPos, Action? cb, float distance)
    {
        var from = (Place - centerPos).Flat();
        var target = (centerPos + (from == default ? -Vector3.UnitZ : Vector3.Normalize(from)) * distance) with
        {
            Y = Place.Y,
        };
        Object.LookAt(target);
        CrossAnimation(Enums.AnimationClipType.Walk);
        storyWalk.Kill();
        storyWalk = Tween
            .Position(Object, target, Vector3.Distance(target, Place) / (distance * 0.66f))
            .Real()
            .Then(() =>
            {
                cb?.Invoke();
                Object.LookAt(centerPos);
                StandUntilSteered();
            });
        Flamethrower.Hide();
        BattleScreens.AnimationPlay(false);
        CameraFollow.Instance.MoveToBossAround((target + centerPos) / 2, 1.5f);
    }

    // The stick has the last word: if it is held, he walks on in its next frame.
    void StandUntilSteered()
    {
        CrossAnimation(Enums.AnimationClipType.Idle);
        m_joystick?.TellAnew();
    }

    // A story that was skipped ends the walk with it.
    public void EndStoryWalk()
    {
        if (!storyWalk.IsRunning)
            return;
        storyWalk.Kill();
        StandUntilSteered();
    }
}
