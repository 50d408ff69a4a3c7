using System.Numerics;

namespace Engine;

/// <summary>Seeded chance. Ranges are drawn with both ends included, as the rules write them.</summary>
public sealed class Dice(int seed)
{
    readonly Random random = new(seed);

    /// <summary>A whole number from <paramref name="least"/> to <paramref name="most"/>, both included.</summary>
    public int Between(int least, int most) => (int)random.NextInt64(least, (long)Math.Max(least, most) + 1);

    /// <summary>A number between the two.</summary>
    public float Between(float least, float most) => least + (most - least) * random.NextSingle();

    /// <summary>A vector of a length in this range, in any direction on the ground.</summary>
    public Vector3 Aside(float least, float most) => Vectors.Direction(Between(-180, 179)) * Between(least, most);

    /// <summary>Draws with a chance in percent: 30 is true three times in ten.</summary>
    public bool Percent(float chance) => 100 * random.NextSingle() < chance;

    /// <summary>One of the items, each as likely as the others. The list must not be empty.</summary>
    public T Any<T>(IReadOnlyList<T> items) => items[random.Next(items.Count)];
}

/// <summary>
/// The game's dice. Looks have their own, so that the same seed and input give the same battle with a window or
/// without.
/// </summary>
public sealed class Chances : Single<Chances>
{
    /// <summary>The dice of the battle's rules.</summary>
    public Dice Battle { get; private set; } = null!;

    /// <summary>The dice of the loot tables.</summary>
    public Dice Loot { get; private set; } = null!;

    /// <summary>The dice of what screens decide by chance.</summary>
    public Dice Screens { get; private set; } = null!;

    /// <summary>The dice of sparks, shakes and all else that no rule reads.</summary>
    public Dice Looks { get; private set; } = null!;

    public Chances() => Seed(Random.Shared.Next());

    /// <summary>Starts all four dice anew from one seed.</summary>
    public void Seed(int seed)
    {
        Battle = new(seed);
        Loot = new(seed + 1);
        Screens = new(seed + 2);
        Looks = new(seed + 3);
    }
}
