using System.Numerics;
using Engine;
using Tables;

namespace Game;

// All experience gems of the battle as rows in flat arrays: thousands lie about, and a magnet brings them all at once.
public sealed class ExperienceGems : IShown
{
    public const int FirstItem = Item.SmallGem,
        LastItem = Item.OrangeGem;
    const float OutSeconds = 0.25f,
        OutWay = 10;

    // On its way to the hero: first a hop away from him, then home.
    struct ExperiencePropTrigger
    {
        public Vector3 Place,
            From,
            Outside;
        public Homing Homing;
        public float Out; // seconds since the hop began; below 0 once it is over
        public byte Kind;
    }

    float[] x = new float[1024],
        z = new float[1024];
    byte[] kind = new byte[1024];
    int lying;
    ExperiencePropTrigger[] flying = new ExperiencePropTrigger[256];
    int flyingCount;

    readonly int[] num = new int[LastItem - FirstItem + 1];
    readonly Model[] models = new Model[LastItem - FirstItem + 1];
    readonly EffectRecipe trail,
        shine;
    readonly Vector3[] colours;

    public ExperienceGems()
    {
        var items = Config._itemConfig;
        var book = Theatre.Instance.Book;
        for (var i = 0; i < num.Length; i++)
        {
            var item = items.GetInfo(FirstItem + i)!;
            num[i] = (int)item.propValue;
            models[i] = book.Models.Get(item.prefabName);
        }
        trail = book.Effects.Get("gem_trail");
        shine = book.Effects.Get("gem_shine");
        colours =
        [
            book.Models.Colour("cyan"),
            book.Models.Colour("lime"),
            book.Models.Colour("rose"),
            book.Models.Colour("amber"),
        ];
    }

    public int Count => lying + flyingCount;

    // What they are worth altogether, without the hero's bonuses.
    public int Worth
    {
        get
        {
            var sum = 0;
            for (var i = 0; i < lying; i++)
                sum += num[kind[i]];
            for (var i = 0; i < flyingCount; i++)
                sum += num[flying[i].Kind];
            return sum;
        }
    }

    // Where they lie.
    public IEnumerable<Vector3> Places => Enumerable.Range(0, lying).Select(i => new Vector3(x[i], 0, z[i]));

    public void Add(int itemId, Vector3 place)
    {
        if (lying == x.Length)
        {
            Array.Resize(ref x, lying * 2);
            Array.Resize(ref z, lying * 2);
            Array.Resize(ref kind, lying * 2);
        }
        x[lying] = place.X;
        z[lying] = place.Z;
        kind[lying] = (byte)(itemId - FirstItem);
        lying++;
    }

    public void Clear() => lying = flyingCount = 0;

    public void CollectAll(Vector3 hero)
    {
        for (var i = flyingCount - 1; i >= 0; i--)
            HopAway(ref flying[i], hero);
        for (var i = lying - 1; i >= 0; i--)
            Collect(i, hero);
    }

    // The last one takes the gap.
    void Collect(int i, Vector3 hero)
    {
        if (flyingCount == flying.Length)
            Array.Resize(ref flying, flyingCount * 2);
        ref var gem = ref flying[flyingCount++];
        gem.Place = new(x[i], 0, z[i]);
        gem.Kind = kind[i];
        gem.Homing.Begin();
        HopAway(ref gem, hero);
        lying--;
        x[i] = x[lying];
        z[i] = z[lying];
        kind[i] = kind[lying];
    }

    static void HopAway(ref ExperiencePropTrigger gem, Vector3 hero)
    {
        var away = (gem.Place - hero).Flat();
        gem.From = gem.Place;
        gem.Outside = gem.Place + (away == default ? Vector3.UnitZ : Vector3.Normalize(away)) * OutWay;
        gem.Out = 0;
    }

    // "reach" is how near the hero must come.
    public void Move(Player player, float reach, float seconds, bool isPlaying)
    {
        var hero = player.Object.Position;
        if (isPlaying)
            for (var i = 0; i < lying; i++)
            {
                float dx = x[i] - hero.X,
                    dz = z[i] - hero.Z;
                if (dx * dx + dz * dz <= reach * reach)
                    Collect(i--, hero);
            }
        for (var i = 0; i < flyingCount; i++)
        {
            ref var gem = ref flying[i];
            if (gem.Out >= 0)
            {
                gem.Out += seconds;
                var rest = 1 - MathF.Min(gem.Out / OutSeconds, 1);
                gem.Place = Vector3.Lerp(gem.From, gem.Outside, 1 - rest * rest);
                if (rest == 0)
                    gem.Out = -1;
                continue;
            }
            if (!isPlaying || !gem.Homing.Fly(ref gem.Place, hero, seconds))
                continue;
            var worth = num[gem.Kind];
            flying[i--] = flying[--flyingCount];
            player.AddExperienceValue(worth);
        }
    }

    public void Show(Stage stage)
    {
        var time = (float)World.Current.Clock.GameTime;
        var pose = Pose.At(default);
        pose.Ink = 0;
        for (var i = 0; i < lying; i++)
        {
            if (!stage.Sees(new(x[i], 0, z[i]), 2))
                continue;
            pose.Place = new(x[i], 0.15f + 0.12f * Wobble.Sin(time * 3 + x[i]), z[i]);
            pose.Yaw = time * 92 + z[i] * 57;
            stage.Add(models[kind[i]], pose);
            if (kind[i] >= 2)
                shine.Show(
                    stage,
                    new()
                    {
                        Place = pose.Place,
                        Size = 1,
                        Age = time,
                        Colour = colours[kind[i]],
                        Seed = i & 1023,
                    }
                );
        }
        for (var i = 0; i < flyingCount; i++)
        {
            ref var gem = ref flying[i];
            pose.Place = gem.Place with { Y = 0.8f };
            pose.Yaw = time * 600;
            stage.Add(models[gem.Kind], pose);
            trail.Show(
                stage,
                new()
                {
                    Place = pose.Place,
                    Size = 1,
                    Age = 0.05f,
                    Colour = colours[gem.Kind],
                    Seed = i & 1023,
                }
            );
        }
    }
}
