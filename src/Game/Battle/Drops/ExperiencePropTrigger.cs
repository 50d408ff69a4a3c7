using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// A gem on its way to the hero: it hops away from him first, then homes in.
/// It is a row of <see cref="ExperienceGems"/>, where a gem that still lies is only a place and a kind.
/// </summary>
public struct ExperiencePropTrigger
{
    const float HopSeconds = 0.25f,
        HopLength = 10;

    /// <summary>Where the gem is.</summary>
    public Vector3 Place;

    /// <summary>The gem's item id, which decides its worth and its look.</summary>
    public int m_ItemId;

    /// <summary>True once it has arrived; its row is then removed.</summary>
    public bool isDie;

    bool isTrigger,
        isFlyToOutSide;
    Vector3 hopFrom,
        outsidePos;
    float hopped; // seconds
    Homing homing;

    /// <summary>Makes this row a new gem at that place.</summary>
    public void InitData(int itemId, Vector3 place) => this = new() { m_ItemId = itemId, Place = place };

    /// <summary>True once it has been collected.</summary>
    public readonly bool GetTriggerState() => isTrigger;

    /// <summary>Starts its flight. One that is already flying hops away again, but keeps its speed.</summary>
    public void Collect(Vector3 hero)
    {
        if (!GetTriggerState())
            homing.Begin();
        isTrigger = true;
        isFlyToOutSide = true;
        hopped = 0;
        hopFrom = Place;
        var away = (Place - hero).Flat();
        outsidePos = Place + (away == default ? Vector3.UnitZ : Vector3.Normalize(away)) * HopLength;
    }

    /// <summary>Ends it. This grants nothing.</summary>
    public void Hide() => isDie = true;

    /// <summary>Flies one frame's way. True on arrival.</summary>
    public bool Fly(Vector3 hero, float seconds, bool isPlaying)
    {
        if (!isFlyToOutSide)
            return isPlaying && homing.Fly(ref Place, hero, seconds);
        hopped += seconds;
        var rest = 1 - MathF.Min(hopped / HopSeconds, 1);
        Place = Vector3.Lerp(hopFrom, outsidePos, 1 - rest * rest);
        isFlyToOutSide = rest > 0;
        return false;
    }
}
