using System.Numerics;

namespace Engine;

/// <summary>
/// The one-shot effects that are running, each of which ends when its time is over. No rule depends on its limits.
/// </summary>
public sealed class EffectPlayer
{
    public const int Most = 300,
        MostStarts = 60;

    struct Row
    {
        public EffectRecipe Effect;
        public Moment Moment;
    }

    readonly Row[] rows = new Row[Most];
    int starts,
        seed;

    public int Count { get; private set; }

    /// <summary>
    /// Starts an effect. False when too many have started in this frame or are running. An important one always starts,
    /// in the place of another if need be.
    /// </summary>
    public bool Start(
        EffectRecipe effect,
        Vector3 place,
        float size = 1,
        float yaw = 0,
        Vector3? colour = null,
        bool important = false
    )
    {
        if (!important && (starts >= MostStarts || Count == Most))
            return false;
        if (Count == Most)
            Array.Copy(rows, 1, rows, 0, --Count);
        starts++;
        rows[Count++] = new Row
        {
            Effect = effect,
            Moment = new Moment
            {
                Place = place,
                Size = size,
                Yaw = yaw,
                Colour = colour,
                Seed = NextSeed(),
            },
        };
        return true;
    }

    /// <summary>A seed for the next effect, so that two of a kind look different.</summary>
    internal int NextSeed() => ++seed & 1023;

    /// <summary>Lets all effects grow so many seconds older, and ends those whose time is over.</summary>
    public void Advance(float seconds)
    {
        starts = 0;
        // They keep their order, so that a later effect always covers an earlier one.
        int left = 0;
        for (int i = 0; i < Count; i++)
        {
            ref var row = ref rows[i];
            row.Moment.Age += seconds;
            if (row.Moment.Age < row.Effect.Length)
                rows[left++] = row;
        }
        Count = left;
    }

    /// <summary>Adds all running effects to the stage.</summary>
    public void Show(Stage stage)
    {
        for (int i = 0; i < Count; i++)
            rows[i].Effect.Show(stage, rows[i].Moment);
    }
}
