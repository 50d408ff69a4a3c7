using System.Numerics;
using Engine;

namespace Game;

/// <summary>Keeps the nearest of the objects that it is shown; of two that are equally near, the first.</summary>
public struct Nearest(Vector3 to)
{
    float least = float.MaxValue;

    /// <summary>The nearest object so far; null when none was considered.</summary>
    public SceneObject? Found { get; private set; }

    /// <summary>How many units away that object is; huge when there is none.</summary>
    public readonly float Distance => MathF.Sqrt(least);

    /// <summary>Keeps the object if it is nearer than all before it.</summary>
    public void Consider(SceneObject other)
    {
        var squared = Vector3.DistanceSquared(other.Position, to);
        if (squared >= least)
            return;
        least = squared;
        Found = other;
    }
}

/// <summary>Distance tests that need no square root.</summary>
public static class Distances
{
    /// <summary>Whether the object stands at most <paramref name="radius"/> units from a place.</summary>
    public static bool IsWithin(this SceneObject thing, float radius, Vector3 of) =>
        Vector3.DistanceSquared(thing.Position, of) <= radius * radius;
}
