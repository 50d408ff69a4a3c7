using System.Numerics;
using Engine;

namespace Game;

/// <summary>Keeps the nearest of the objects that it is shown; of two that are equally near, the first.</summary>
public struct Nearest(Vector3 to)
{
    float least = float.MaxValue;

    public SceneObject? Found { get; private set; }

    public readonly float Distance => MathF.Sqrt(least);

    public void Consider(SceneObject other)
    {
        var squared = Vector3.DistanceSquared(other.Position, to);
        if (squared >= least)
            return;
        least = squared;
        Found = other;
    }
}

public static class Distances
{
    /// <summary>Whether the object stands at most <paramref name="radius"/> units from a place.</summary>
    public static bool IsWithin(this SceneObject thing, float radius, Vector3 of) =>
        Vector3.DistanceSquared(thing.Position, of) <= radius * radius;
}
