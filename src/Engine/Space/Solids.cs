using System.Numerics;

namespace Engine;

// Moves that count as a way through the space, not as a jump.
public partial class SceneObject
{
    /// <summary>
    /// Moves it by a step, and whatever it passes on the way counts as touched. Setting its position is a jump instead.
    /// </summary>
    public void Move(Vector3 step) => MoveTo(Position + step);

    /// <summary>Moves it to a place, and whatever it passes on the way counts as touched.</summary>
    public void MoveTo(Vector3 place)
    {
        var space = Space.Instance;
        space.IsOnTheWay = true;
        Position = place;
        space.IsOnTheWay = false;
    }
}

// Walls and pushes: what holds the hero back and keeps a swarm apart.
public sealed partial class Space
{
    const int Corrections = 3;
    const float Hair = 1e-4f; // deeper than this is inside

    /// <summary>
    /// Moves an object as far as the walls let it, sliding along them. Returns the distance that it really went.
    /// </summary>
    public float Slide(Collider one, Vector3 way)
    {
        var area = one.Area;
        var start = new Vector2(area.X, area.Z);
        var radius = MathF.Max(area.Reach, Skin);
        var at = start;
        var step = new Vector2(way.X, way.Z);
        var steps = Math.Max(1, (int)MathF.Ceiling(step.Length() / radius));
        step /= steps;
        for (var i = 0; i < steps; i++)
            at = Held(at, at + step, radius);
        var gone = at - start;
        one.Object.Move(new(gone.X, way.Y, gone.Y));
        return gone.Length();
    }

    Vector2 Held(Vector2 from, Vector2 to, float radius)
    {
        for (var i = 0; i < Corrections; i++)
        {
            var push = Out(to, radius);
            if (push == default)
                return to;
            to += push;
        }
        // There is no room at the goal. The disc stays where it was, unless it stood even deeper in a wall there.
        return Out(to, radius).LengthSquared() <= Out(from, radius).LengthSquared() ? to : from;
    }

    // The way out of the wall in which a disc stands deepest.
    Vector2 Out(Vector2 at, float radius)
    {
        var walls = crowds[Layer.Wall];
        var deepest = Hair * Hair;
        var push = default(Vector2);
        for (var word = 0; word < walls.Words; word++)
        for (var bits = walls.Touched(word, at.X, at.Y, radius); bits != 0; bits &= bits - 1)
        {
            var way = walls.Who[word * Crowd.Word + BitOperations.TrailingZeroCount(bits)]!.Area.Out(
                at.X,
                at.Y,
                radius
            );
            if (way.LengthSquared() > deepest)
            {
                deepest = way.LengthSquared();
                push = way;
            }
        }
        return push;
    }

    /// <summary>
    /// Finds the first place on a straight way at which something of a layer stands. When nothing does, it returns
    /// false and gives the way's end.
    /// </summary>
    public bool Hits(Vector3 from, Vector3 to, int layer, out Vector3 place)
    {
        var crowd = crowds[layer];
        var way = to - from;
        var first = 2f;
        if (way.X != 0 || way.Z != 0)
            for (var word = 0; word < crowd.Words; word++)
            for (var bits = crowd.Touched(word, from.X, from.Z, 0, way.X, way.Z); bits != 0; bits &= bits - 1)
                first = MathF.Min(
                    first,
                    crowd.Who[word * Crowd.Word + BitOperations.TrailingZeroCount(bits)]!.Area.Met(
                        from.X,
                        from.Z,
                        0,
                        way.X,
                        way.Z
                    )
                );
        place = from + way * MathF.Min(first, 1);
        return first <= 1;
    }

    /// <summary>
    /// Pushes the soft colliders of a layer apart where they overlap, so that a swarm stays readable.
    /// </summary>
    public void Loosen(int layer, float seconds)
    {
        const float fastest = 3;
        var crowd = crowds[layer];
        if (pushes.Length < crowd.Count)
            pushes = new Vector2[crowd.X.Length];
        for (var i = 0; i < crowd.Count; i++)
        {
            if (crowd.Who[i] is not { IsSoft: true })
                continue;
            float x = crowd.X[i],
                z = crowd.Z[i],
                r = crowd.R[i];
            for (var word = i / Crowd.Word; word < crowd.Words; word++)
            {
                var bits = crowd.Touched(word, x, z, r);
                if (word == i / Crowd.Word)
                    bits &= ~1ul << i; // each pair once
                for (; bits != 0; bits &= bits - 1)
                {
                    var k = word * Crowd.Word + BitOperations.TrailingZeroCount(bits);
                    if (!crowd.Who[k]!.IsSoft)
                        continue;
                    var gap = new Vector2(x - crowd.X[k], z - crowd.Z[k]);
                    var d = gap.Length();
                    // Each goes half the way. Two that stand in the very same place part in a direction made from their
                    // slots.
                    gap =
                        d > Hair
                            ? gap * ((r + crowd.R[k] - d) / (2 * d))
                            : new(MathF.Sin(i + k) * r, MathF.Cos(i + k) * r);
                    pushes[i] += gap;
                    pushes[k] -= gap;
                }
            }
        }
        for (var i = 0; i < crowd.Count; i++)
        {
            var push = pushes[i];
            pushes[i] = default;
            if (push == default)
                continue;
            var length = push.Length();
            push *= MathF.Min(length, fastest * seconds) / length;
            crowd.Who[i]!.Object.Position += new Vector3(push.X, 0, push.Y);
        }
    }

    Vector2[] pushes = [];
}
