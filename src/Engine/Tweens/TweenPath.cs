using System.Numerics;

namespace Engine;

/// <summary>
/// A way through points at an even speed, straight or rounded. It stays with its tween's record and is used again.
/// </summary>
public sealed class TweenPath
{
    const int Pieces = 10; // of each rounded span

    Vector3[] points = [],
        given = [];
    float[] lengths = []; // from the start to each point
    int count;
    bool smooth;

    /// <summary>Takes the points of a new way. Its first point comes with <see cref="Start"/>.</summary>
    public void Take(ReadOnlySpan<Vector3> through, bool smooth)
    {
        this.smooth = smooth;
        if (given.Length < through.Length + 1)
            given = new Vector3[through.Length + 1];
        through.CopyTo(given.AsSpan(1));
        count = through.Length + 1;
    }

    /// <summary>Lays the way out from this place and measures it.</summary>
    public void Start(Vector3 at)
    {
        given[0] = at;
        var pieces = smooth ? Pieces : 1;
        var total = (count - 1) * pieces + 1;
        if (points.Length < total)
        {
            points = new Vector3[total];
            lengths = new float[total];
        }
        points[0] = at;
        for (var i = 1; i < total; i++)
        {
            var span = (i - 1) / pieces;
            var piece = (i - 1) % pieces + 1;
            points[i] = piece == pieces ? given[span + 1] : Round(span, piece / (float)pieces);
            lengths[i] = lengths[i - 1] + Vector3.Distance(points[i - 1], points[i]);
        }
        count = total;
    }

    // A point on the Catmull-Rom curve. Beyond its two ends the way is taken to go straight on.
    Vector3 Round(int span, float t)
    {
        var (b, c) = (given[span], given[span + 1]);
        var a = span > 0 ? given[span - 1] : 2 * b - c;
        var d = span + 2 < count ? given[span + 2] : 2 * c - b;
        return .5f * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * t * t + (3 * b - a - 3 * c + d) * t * t * t);
    }

    /// <summary>The point at this share of the way's length.</summary>
    public Vector3 At(float share)
    {
        var far = share * lengths[count - 1];
        if (far >= lengths[count - 1])
            return points[count - 1];
        var i = 0;
        while (far >= lengths[i + 1])
            i++;
        return Vector3.Lerp(points[i], points[i + 1], MathF.Max(0, (far - lengths[i]) / (lengths[i + 1] - lengths[i])));
    }
}
