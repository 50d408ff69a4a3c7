using System.Numerics;

namespace Engine;

// Seeded chance. Ranges are drawn with both ends included, as the rules write them.
public sealed class Dice(int seed)
{
    readonly Random random = new(seed);

    public int Between(int least, int most) => (int)random.NextInt64(least, (long)Math.Max(least, most) + 1);

    public float Between(float least, float most) => least + (most - least) * random.NextSingle();

    // A way that long, in any direction on the ground.
    public Vector3 Aside(float least, float most) => Vectors.Direction(Between(-180, 179)) * Between(least, most);

    // 30 is true three times in ten.
    public bool Percent(float chance) => 100 * random.NextSingle() < chance;

    public T Any<T>(IReadOnlyList<T> items) => items[random.Next(items.Count)];
}

// The game's dice. Looks have their own, so that the same seed and input give the same battle with a window or without.
public sealed class Chances : Single<Chances>
{
    public Dice Battle { get; private set; }
    public Dice Loot { get; private set; }
    public Dice Screens { get; private set; }
    public Dice Looks { get; private set; }

    public Chances() => Seed(Random.Shared.Next());

    public void Seed(int seed)
    {
        Battle = new(seed);
        Loot = new(seed + 1);
        Screens = new(seed + 2);
        Looks = new(seed + 3);
    }
}
