using System.Diagnostics;
using System.Globalization;
using System.Numerics;
using Engine;

namespace Bench;

/// <summary>
/// What a frame of the fullest battle costs the engine, without a window: each part alone, then all together.
/// </summary>
static class Load
{
    const int Warm = 3000,
        Frames = 3600;

    public static void Run()
    {
        (string Name, Action<Field> Fill)[] parts =
        [
            ("500 enemies that steer and push", field => field.Enemies(500)),
            ("300 damage objects from pools", field => field.Shots(300, Layer.bullet)),
            ("150 enemy shots", field => field.Shots(150, Layer.EnemyBullet)),
            ("100 disc queries", field => field.Queries(100)),
            ("5,000 gems", field => field.Gems(5000)),
            ("2,000 tweens", field => field.Tweens(2000)),
            ("500 waits", field => field.Waits(500)),
        ];
        Console.WriteLine("| a frame with | ms, median | 99th percentile | bytes |\n|---|---|---|---|");
        foreach (var (name, fill) in parts)
            Measure(name, fill);
        Measure(
            "all of them",
            field =>
            {
                foreach (var part in parts)
                    part.Fill(field);
            }
        );
    }

    static void Measure(string name, Action<Field> fill)
    {
        using var world = World.Start();
        fill(new());
        for (var i = 0; i < Warm; i++)
            world.Step(1f / 60);
        var ms = new double[Frames];
        var bytes = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < Frames; i++)
        {
            var start = Stopwatch.GetTimestamp();
            world.Step(1f / 60);
            ms[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        bytes = GC.GetAllocatedBytesForCurrentThread() - bytes;
        foreach (var error in world.Log.Errors)
            Console.WriteLine(error);
        Array.Sort(ms);
        Console.WriteLine(
            string.Create(
                CultureInfo.InvariantCulture,
                $"| {name} | {ms[Frames / 2]:F3} | {ms[Frames * 99 / 100]:F3} | {bytes / Frames} |"
            )
        );
    }
}

/// <summary>A hero in a swarm, as far as the engine is concerned.</summary>
sealed class Field
{
    const int Spare = 128;

    readonly Dice dice = new(2026);
    readonly SceneObject hero = new("hero") { Layer = Layer.Player };

    public Field() => hero.Add(new Collider().Disc(1));

    Vector3 Somewhere(float reach) => new(dice.Between(-reach, reach), 0, dice.Between(-reach, reach));

    public void Enemies(int count)
    {
        for (var i = 0; i < count; i++)
        {
            var enemy = new SceneObject("enemy") { Layer = Layer.Enemy, Position = Somewhere(14) };
            enemy.Add(new Collider { IsSoft = true }.Disc(0.5f + 0.25f * (i % 3)));
            enemy.Add(
                new Enemy
                {
                    Hero = hero,
                    Place = Somewhere(14),
                    Speed = dice.Between(2f, 5f),
                }
            );
        }
        hero.Add<Crowding>();
    }

    sealed class Enemy : Component
    {
        public required SceneObject Hero;
        public Vector3 Place;
        public float Speed;
        public int Touches;
        readonly float[] timers = new float[12];

        protected override FrameGroup Group => FrameGroup.Enemies;

        protected override void Frame()
        {
            var seconds = Clock.Delta;
            foreach (ref var timer in timers.AsSpan())
                timer = timer > 0 ? timer - seconds : Speed;
            var at = Object.Position;
            var way = Hero.Position + Place - Object.Position;
            var far = way.Length();
            if (far > 0.1f)
                Object.Position = at + way * (MathF.Min(far, Speed * seconds) / far);
            if (Vector3.DistanceSquared(at, Hero.Position) < 4)
                Touches++;
        }
    }

    sealed class Crowding : Component
    {
        protected override FrameGroup Group => FrameGroup.Director;

        protected override void Frame() => Space.Instance.Loosen(Layer.Enemy, Clock.Delta);
    }

    public void Shots(int count, int layer)
    {
        var template = new SceneObject("shot " + layer, active: false) { Layer = layer };
        template.Add<Shot>();
        template.Add<Collider>().Disc(0.5f);
        World.Current.Pools.Fill(template, count + Spare);
        hero.Add(
            new Launcher
            {
                Template = template,
                Dice = dice,
                Count = count,
            }
        );
    }

    /// <summary>Keeps so many shots in the air.</summary>
    sealed class Launcher : Component
    {
        public required SceneObject Template;
        public required Dice Dice;
        public int Count,
            Flying;

        protected override FrameGroup Group => FrameGroup.Launchers;

        protected override void Frame()
        {
            for (; Flying < Count; Flying++)
            {
                var thing = World.Pools.Take(Template);
                thing.Position = Object.Position;
                var shot = thing.Get<Shot>()!;
                shot.Launcher = this;
                shot.Way = Vectors.Direction(Dice.Between(0f, 360f)) * Dice.Between(10f, 30f);
                shot.Rest = Dice.Between(0.3f, 1.3f);
            }
        }
    }

    sealed class Shot : Body
    {
        [NonSerialized]
        public Launcher? Launcher;
        public Vector3 Way;
        public float Rest;
        public int Hits;

        protected override FrameGroup Group => FrameGroup.Shots;

        protected override void Enter(Collider other) => Hits++;

        protected override void Frame()
        {
            Object.Move(Way * Clock.Delta);
            if ((Rest -= Clock.Delta) > 0)
                return;
            Launcher!.Flying--;
            World.Pools.RecycleObj(Object);
        }
    }

    public void Queries(int count)
    {
        var places = new Vector3[count];
        for (var i = 0; i < count; i++)
            places[i] = Somewhere(14);
        var found = new List<Collider>();
        World.Current.On(
            Phase.Frames,
            () =>
            {
                foreach (var place in places)
                    Space.Instance.Find(Area.Disc(place, 3), Layer.Enemy, found);
            }
        );
    }

    public void Gems(int count)
    {
        var (x, z) = (new float[count], new float[count]);
        for (var i = 0; i < count; i++)
        {
            x[i] = dice.Between(-50f, 50f);
            z[i] = dice.Between(-50f, 50f);
        }
        World.Current.On(
            Phase.Frames,
            () =>
            {
                var at = hero.Position;
                for (var i = 0; i < x.Length; i++)
                {
                    float dx = x[i] - at.X,
                        dz = z[i] - at.Z;
                    if (dx * dx + dz * dz < 6.25f)
                    {
                        x[i] = -x[i] + 5;
                        z[i] = -z[i];
                    }
                }
            }
        );
    }

    public void Tweens(int count)
    {
        // As after a busier moment: records for the next one are there.
        for (var i = 0; i < Spare; i++)
            Tween.Scale(hero, to: 1, seconds: 0.1f);
        for (var i = 0; i < count; i++)
        {
            var thing = new SceneObject("thing");
            var up = false;
            Action again = null!;
            again = () =>
                Tween.Position(thing, (up = !up) ? Vector3.UnitY : default, dice.Between(0.2f, 1f)).Then(again);
            again();
        }
    }

    public void Waits(int count)
    {
        var host = hero.Get<Collider>()!;
        for (var i = 0; i < Spare; i++)
            host.After(0.1f, static () => { });
        for (var i = 0; i < count; i++)
        {
            Action again = null!;
            again = () => host.After(dice.Between(0.1f, 2f), again);
            again();
        }
    }
}
