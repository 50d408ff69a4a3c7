using System.Numerics;

namespace Engine;

// The one-shot effects that run: flat rows, each gone when its time is over. The caps touch pictures only.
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

    // False when this frame or the field is full. Important ones always start and take the place of the oldest.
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
            RemoveAt(0);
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

    internal int NextSeed() => ++seed & 1023;

    public void Advance(float seconds)
    {
        starts = 0;
        for (int i = 0; i < Count; i++)
        {
            ref var row = ref rows[i];
            row.Moment.Age += seconds;
            if (row.Moment.Age >= row.Effect.Length)
                RemoveAt(i--);
        }
    }

    // The last row takes the gap: nobody sees the order.
    void RemoveAt(int i) => rows[i] = rows[--Count];

    public void Show(Stage stage)
    {
        for (int i = 0; i < Count; i++)
            rows[i].Effect.Show(stage, rows[i].Moment);
    }
}
