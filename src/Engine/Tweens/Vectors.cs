using System.Numerics;

namespace Engine;

/// <summary>
/// Directions and ways on the ground plane. Angles are degrees, clockwise seen from above: 0 = +z, 90 = +x.
/// </summary>
public static class Vectors
{
    const float Degree = MathF.PI / 180;

    /// <summary>The vector without its height.</summary>
    public static Vector3 Flat(this Vector3 v) => v with { Y = 0 };

    /// <summary>The direction, of length 1, that a yaw in degrees faces.</summary>
    public static Vector3 Direction(float yaw)
    {
        var (sin, cos) = MathF.SinCos(yaw * Degree);
        return new(sin, 0, cos);
    }

    /// <summary>The degrees from one direction to another, -180 to 180; 0 when either is zero.</summary>
    public static float AngleTo(this Vector3 from, Vector3 to) =>
        MathF.Atan2(from.Z * to.X - from.X * to.Z, from.X * to.X + from.Z * to.Z) / Degree;

    /// <summary>The vector turned about the vertical.</summary>
    public static Vector3 Turned(this Vector3 v, float degrees)
    {
        var (sin, cos) = MathF.SinCos(degrees * Degree);
        return new(v.X * cos + v.Z * sin, v.Y, v.Z * cos - v.X * sin);
    }

    /// <summary>The place that is reached by going at most <paramref name="most"/> units towards another.</summary>
    public static Vector3 StepTo(this Vector3 from, Vector3 to, float most)
    {
        var way = to - from;
        var length = way.Length();
        return length <= most ? to : from + way * (most / length);
    }

    /// <summary>The direction turned towards another by at most so many degrees, the shorter way.</summary>
    public static Vector3 TurnedTowards(this Vector3 from, Vector3 to, float most) =>
        from.Turned(Math.Clamp(from.AngleTo(to), -most, most));

    /// <summary>The rotation turned towards another by at most so many degrees.</summary>
    public static Quaternion TurnedTowards(this Quaternion from, Quaternion to, float most)
    {
        var angle = 2 * MathF.Acos(MathF.Min(MathF.Abs(Quaternion.Dot(from, to)), 1)) / Degree;
        return angle <= most ? to : Quaternion.Slerp(from, to, most / angle);
    }

    /// <summary>The point at <paramref name="t"/> (0 to 1) on a curve from a to c that b pulls to its side.</summary>
    public static Vector3 Bend(Vector3 a, Vector3 b, Vector3 c, float t) =>
        (1 - t) * (1 - t) * a + 2 * (1 - t) * t * b + t * t * c;

    /// <summary>One frame's step after a goal, like a spring that never swings past it.</summary>
    /// <param name="speed">The caller keeps it from frame to frame.</param>
    /// <param name="time">About how many seconds it takes to get there.</param>
    /// <param name="seconds">The length of this frame.</param>
    public static Vector3 Follow(Vector3 at, Vector3 goal, ref Vector3 speed, float time, float seconds)
    {
        if (seconds <= 0)
            return at;
        float w = 2 / MathF.Max(time, 1e-4f),
            x = w * seconds,
            e = 1 / (1 + x + .48f * x * x + .235f * x * x * x);
        var far = at - goal;
        var pull = (speed + w * far) * seconds;
        speed = (speed - w * pull) * e;
        return goal + (far + pull) * e;
    }

    /// <summary>The same step after a goal, for a single number.</summary>
    public static float Follow(float at, float goal, ref float speed, float time, float seconds)
    {
        var all = new Vector3(speed, 0, 0);
        at = Follow(new(at, 0, 0), new(goal, 0, 0), ref all, time, seconds).X;
        speed = all.X;
        return at;
    }
}
