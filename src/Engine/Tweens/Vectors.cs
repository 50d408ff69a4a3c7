using System.Numerics;

namespace Engine;

// Directions and ways on the ground plane. Angles are degrees, clockwise seen from above: 0 = +z, 90 = +x.
public static class Vectors
{
    const float Degree = MathF.PI / 180;

    public static Vector3 Flat(this Vector3 v) => v with { Y = 0 };

    // The direction of a yaw.
    public static Vector3 Direction(float yaw)
    {
        var (sin, cos) = MathF.SinCos(yaw * Degree);
        return new(sin, 0, cos);
    }

    // The turn from one direction to another, -180 to 180; 0 when either is none.
    public static float AngleTo(this Vector3 from, Vector3 to) =>
        MathF.Atan2(from.Z * to.X - from.X * to.Z, from.X * to.X + from.Z * to.Z) / Degree;

    // Turned about the vertical.
    public static Vector3 Turned(this Vector3 v, float degrees)
    {
        var (sin, cos) = MathF.SinCos(degrees * Degree);
        return new(v.X * cos + v.Z * sin, v.Y, v.Z * cos - v.X * sin);
    }

    // As near to a place as one step brings it.
    public static Vector3 StepTo(this Vector3 from, Vector3 to, float most)
    {
        var way = to - from;
        var length = way.Length();
        return length <= most ? to : from + way * (most / length);
    }

    // Turned towards another direction by so many degrees at most, the shorter way.
    public static Vector3 TurnedTowards(this Vector3 from, Vector3 to, float most) =>
        from.Turned(Math.Clamp(from.AngleTo(to), -most, most));

    public static Quaternion TurnedTowards(this Quaternion from, Quaternion to, float most)
    {
        var angle = 2 * MathF.Acos(MathF.Min(MathF.Abs(Quaternion.Dot(from, to)), 1)) / Degree;
        return angle <= most ? to : Quaternion.Slerp(from, to, most / angle);
    }

    // A quadratic curve from a to c that b pulls to its side.
    public static Vector3 Bend(Vector3 a, Vector3 b, Vector3 c, float t) =>
        (1 - t) * (1 - t) * a + 2 * (1 - t) * t * b + t * t * c;

    // Goes after a goal without ever swinging past it; "time" is about how long it takes. Speed is kept by the caller.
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

    public static float Follow(float at, float goal, ref float speed, float time, float seconds)
    {
        var all = new Vector3(speed, 0, 0);
        at = Follow(new(at, 0, 0), new(goal, 0, 0), ref all, time, seconds).X;
        speed = all.X;
        return at;
    }
}
