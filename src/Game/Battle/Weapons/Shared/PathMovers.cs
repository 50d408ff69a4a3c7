using System.Numerics;
using Engine;

namespace Game;

/// <summary>Spins about its own vertical.</summary>
public sealed class AxRotate : Component
{
    /// <summary>How fast it spins, in degrees a second.</summary>
    public float rotateSpeed = -10;

    protected override void Frame() =>
        Object.LocalRotation *= Quaternion.CreateFromAxisAngle(
            Vector3.UnitY,
            float.DegreesToRadians(rotateSpeed * Clock.Delta)
        );
}

/// <summary>Points on a curve with one control point, for things that fly in arches.</summary>
public static class BezierUtils
{
    public static Vector3 CalculateCubicBezierPoint(float t, Vector3 p0, Vector3 p1, Vector3 p2) =>
        Vectors.Bend(p0, p1, p2, t);

    /// <summary>Fills the path with n points of a curve. The start is left out; the end is the last point.</summary>
    public static void GetBeizerArray(List<Vector3> path, Vector3 start, Vector3 control, Vector3 end, int n)
    {
        path.Clear();
        for (var i = 1; i <= n; i++)
            path.Add(CalculateCubicBezierPoint(i / (float)n, start, control, end));
    }

    /// <summary>The rotation that looks along a direction, also up or down.</summary>
    public static Quaternion Facing(Vector3 way) =>
        way == default
            ? Quaternion.Identity
            : Quaternion.CreateFromYawPitchRoll(MathF.Atan2(way.X, way.Z), -MathF.Asin(way.Y / way.Length()), 0);
}

/// <summary>Flies an arch from one place to another and tells when it is there.</summary>
public sealed class BezierMove : Component
{
    const float Near = 0.01f,
        fixedDeltaTime = Clock.TickLength; // each frame goes one tick's way, however long it is

    /// <summary>Its speed along the arch, in units a second.</summary>
    public float MoveSpeed = 3;

    /// <summary>The height of the arch's control point, as a share of the arch's length.</summary>
    public float offsetUp = 1.5f;

    /// <summary>Where that point lies between start (0) and end (1).</summary>
    public float offsetPositionPercent = 0.5f;

    /// <summary>Has no effect: the object always faces along its path.</summary>
    public float rotationDeg = 10;
    public int _segmentNum = 20;
    public bool isEnd = true;

    [NonSerialized]
    readonly List<Vector3> list_path = [];
    int pathIndex;
    Vector3 StartPos,
        endPos,
        nextPos;

    [NonSerialized]
    Action? OnArriveEnd_Handler;

    /// <summary>Starts the flight; <paramref name="arrived"/> is called at its end.</summary>
    public void InitInfo(Vector3 start, Vector3 end, Action? arrived)
    {
        StartPos = start;
        endPos = end;
        var height = offsetUp * Vector3.Distance(start, end);
        var middleBezierPos = Vector3.Lerp(start, end, offsetPositionPercent) + Vector3.UnitY * height;
        BezierUtils.GetBeizerArray(list_path, StartPos, middleBezierPos, endPos, _segmentNum);
        isEnd = list_path.Count == 0;
        pathIndex = 0;
        OnArriveEnd_Handler = arrived;
        Object.Position = StartPos;
        if (!isEnd)
            HeadFor(list_path[0]);
    }

    void HeadFor(Vector3 point)
    {
        nextPos = point;
        Object.Rotation = BezierUtils.Facing(nextPos - Object.Position);
    }

    protected override void Frame()
    {
        if (isEnd || Clock.Delta == 0)
            return;
        if (Vector3.DistanceSquared(Object.Position, nextPos) < Near * Near)
        {
            isEnd = ++pathIndex == list_path.Count;
            if (isEnd)
            {
                OnArriveEnd_Handler?.Invoke();
                return;
            }
            HeadFor(list_path[pathIndex]);
        }
        Object.Position = Object.Position.StepTo(nextPos, MoveSpeed * fixedDeltaTime);
    }
}

/// <summary>Leaves its launcher straight on, then turns towards its target and gains speed.</summary>
public sealed class Missile : Component
{
    const float LaunchTime = 0.2f,
        Thrust = 2;
    const float Aimed = 0.1f; // it snaps to its target when it would get there in so many seconds

    /// <summary>Its speed, in units a second.</summary>
    public float m_speed = 3;

    /// <summary>How fast it turns, in degrees a second.</summary>
    public float m_RotSpeed = 0.2f;

    public SceneObject? m_Target;
    float m_uptimer;

    protected override void Frame()
    {
        var seconds = Clock.Delta;
        if (m_uptimer < LaunchTime)
        {
            m_uptimer += seconds;
            m_speed -= Thrust * seconds;
        }
        else if (m_Target.IsThere())
        {
            var facing = BezierUtils.Facing(m_Target.Position - Object.Position);
            var aimed = Object.Rotation.TurnedTowards(facing, m_RotSpeed * Aimed) == facing;
            Object.Rotation = aimed ? facing : Object.Rotation.TurnedTowards(facing, m_RotSpeed * seconds);
            if (aimed)
                m_speed += Thrust * seconds;
        }
        Object.Position += Object.Forward * (m_speed * seconds);
    }
}
