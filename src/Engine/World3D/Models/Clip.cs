using System.Numerics;

namespace Engine;

// A named motion of a model: a share of its walk, and tracks that turn, move and size its parts.
public sealed class Clip
{
    public string Name = "";
    public float Length; // seconds
    public bool Loops;
    public float Walk; // how much of the walk it carries, 1 = all
    public List<(float Time, string Name)> Events = [];

    internal Track?[] Tracks = []; // by joint; 0 is the whole figure
    internal int FirstFrame,
        Frames; // the stretch of sampled poses that the common figures use

    // The clip's own share of 0..1 at that time, held at the end unless it loops.
    public float Phase(float time)
    {
        float rounds = Length > 0 ? time / Length : 0;
        return Loops ? rounds - MathF.Floor(rounds) : Math.Clamp(rounds, 0, 1);
    }

    internal int Frame(float phase) =>
        FirstFrame + (Loops ? (int)(phase * Frames) % Frames : (int)(phase * (Frames - 1) + .5f));
}

// Where a part stands against its rest: turned about its pivot, shifted, sized.
public struct Joint
{
    public Vector3 Turn; // radians about x, y and z as one rotation vector
    public Vector3 Shift;
    public Vector3 Size;

    public static readonly Joint Rest = new() { Size = Vector3.One };

    public static Joint Blend(in Joint a, in Joint b, float share) =>
        new()
        {
            Turn = Vector3.Lerp(a.Turn, b.Turn, share),
            Shift = Vector3.Lerp(a.Shift, b.Shift, share),
            Size = Vector3.Lerp(a.Size, b.Size, share),
        };
}

internal sealed class Track
{
    public readonly List<(float Time, Joint Joint)> Keys = [];

    public Joint At(float time)
    {
        int next = 0;
        while (next < Keys.Count && Keys[next].Time <= time)
            next++;
        if (next == 0)
            return Keys[0].Joint;
        if (next == Keys.Count)
            return Keys[^1].Joint;
        var (a, b) = (Keys[next - 1], Keys[next]);
        float share = (time - a.Time) / (b.Time - a.Time);
        return Joint.Blend(a.Joint, b.Joint, share * share * (3 - 2 * share));
    }
}
