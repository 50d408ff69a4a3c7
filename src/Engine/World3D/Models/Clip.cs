using System.Numerics;

namespace Engine;

/// <summary>A named motion of a model: a share of its walk, and tracks that turn, move and size its parts.</summary>
public sealed class Clip
{
    /// <summary>The name by which code asks for it, such as "Walk".</summary>
    public string Name = "";

    /// <summary>Its length in seconds.</summary>
    public float Length;

    /// <summary>Whether it begins again at its end.</summary>
    public bool Loops;

    /// <summary>How much of the model's walking motion it has in it: 0 none, 1 all.</summary>
    public float Walk;

    /// <summary>The events that it raises, each at a second of its own time.</summary>
    public List<(float Time, string Name)> Events = [];

    /// <summary>The track of each joint, or null; joint 0 is the whole figure.</summary>
    internal Track?[] Tracks = [];

    /// <summary>
    /// Where its sampled poses begin among the model's, and how many they are. Fine models have none.
    /// </summary>
    internal int FirstFrame,
        Frames;

    /// <summary>How far the clip has got after so many seconds, from 0 to 1. It stays at 1 unless it loops.</summary>
    public float Phase(float time)
    {
        float rounds = Length > 0 ? time / Length : 0;
        return Loops ? rounds - MathF.Floor(rounds) : Math.Clamp(rounds, 0, 1);
    }

    /// <summary>The sampled pose for a phase from 0 to 1.</summary>
    internal int Frame(float phase) =>
        FirstFrame + (Loops ? (int)(phase * Frames) % Frames : (int)(phase * (Frames - 1) + .5f));
}

/// <summary>Where a part stands against its rest: turned about its pivot, shifted, sized.</summary>
public struct Joint
{
    /// <summary>Its turn, as one rotation vector in radians.</summary>
    public Vector3 Turn;

    /// <summary>How far it is moved, in the recipe's units.</summary>
    public Vector3 Shift;

    /// <summary>Its scale on each axis.</summary>
    public Vector3 Size;

    /// <summary>A part that is neither turned, moved nor scaled.</summary>
    public static readonly Joint Rest = new() { Size = Vector3.One };

    /// <summary>The joint that lies this share of the way from one to another.</summary>
    public static Joint Blend(in Joint a, in Joint b, float share) =>
        new()
        {
            Turn = Vector3.Lerp(a.Turn, b.Turn, share),
            Shift = Vector3.Lerp(a.Shift, b.Shift, share),
            Size = Vector3.Lerp(a.Size, b.Size, share),
        };
}

/// <summary>How one joint moves during a clip.</summary>
internal sealed class Track
{
    /// <summary>The joint at some seconds of the clip, in their order.</summary>
    public readonly List<(float Time, Joint Joint)> Keys = [];

    /// <summary>The joint at this second, eased between the keys around it.</summary>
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
