using System.Numerics;
using Engine;
using Tables;

namespace Game;

/// <summary>
/// All experience gems of the battle as rows in flat arrays: thousands lie about, and a magnet brings them all at once.
/// </summary>
public sealed class ExperienceGems : IShown
{
    /// <summary>The range of the item ids that are gems.</summary>
    public const int FirstItem = Item.SmallGem,
        LastItem = Item.OrangeGem;

    const int FirstShining = 2; // the two richest kinds shine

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

    /// <summary>Looks up the worth, model and colour of each kind of gem.</summary>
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

    /// <summary>How many gems there are, lying or flying.</summary>
    public int Count => lying + flyingCount;

    /// <summary>The experience of all gems together, without the hero's bonuses.</summary>
    public int Worth
    {
        get
        {
            var sum = 0;
            for (var i = 0; i < lying; i++)
                sum += num[kind[i]];
            for (var i = 0; i < flyingCount; i++)
                sum += num[flying[i].m_ItemId - FirstItem];
            return sum;
        }
    }

    /// <summary>Where the gems lie that have not been collected.</summary>
    public IEnumerable<Vector3> Places => Enumerable.Range(0, lying).Select(i => new Vector3(x[i], 0, z[i]));

    /// <summary>Lays a gem of that item id on the ground.</summary>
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

    /// <summary>Removes all gems without granting them.</summary>
    public void Clear()
    {
        lying = 0;
        flyingCount = 0;
    }

    /// <summary>Sends every gem flying to the hero, who stands at this place.</summary>
    public void CollectAll(Vector3 hero)
    {
        for (var i = flyingCount - 1; i >= 0; i--)
            flying[i].Collect(hero);
        for (var i = lying - 1; i >= 0; i--)
            Collect(i, hero);
    }

    // Turns a lying gem into a flying one. The last lying gem takes its row.
    void Collect(int i, Vector3 hero)
    {
        if (flyingCount == flying.Length)
            Array.Resize(ref flying, flyingCount * 2);
        ref var gem = ref flying[flyingCount++];
        gem.InitData(FirstItem + kind[i], new(x[i], 0, z[i]));
        gem.Collect(hero);
        lying--;
        x[i] = x[lying];
        z[i] = z[lying];
        kind[i] = kind[lying];
    }

    /// <summary>Removes a flying gem; the last one takes its row.</summary>
    public void RemoveFlying(int row) => flying[row] = flying[--flyingCount];

    /// <summary>Collects the gems within <paramref name="reach"/> of the hero and moves those that fly.</summary>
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
            if (!gem.isDie && gem.Fly(hero, seconds, isPlaying))
            {
                gem.Hide();
                player.AddExperienceValue(num[gem.m_ItemId - FirstItem]);
            }
            if (gem.isDie)
                Drops.RemoveExp(i--);
        }
    }

    public void Show(Stage stage)
    {
        var time = World.Current.Clock.SwingTime;
        var pose = Pose.At(default);
        pose.Ink = 0;
        for (var i = 0; i < lying; i++)
        {
            if (!stage.Sees(new(x[i], 0, z[i]), reach: 2))
                continue;
            pose.Place = new(x[i], 0.15f + 0.12f * Wobble.Sin(time * 3 + x[i]), z[i]);
            pose.Yaw = time * 92 + z[i] * 57;
            stage.Add(models[kind[i]], pose);
            if (kind[i] >= FirstShining)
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
            stage.Add(models[gem.m_ItemId - FirstItem], pose);
            trail.Show(
                stage,
                new()
                {
                    Place = pose.Place,
                    Size = 1,
                    Age = 0.05f,
                    Colour = colours[gem.m_ItemId - FirstItem],
                    Seed = i & 1023,
                }
            );
        }
    }
}
