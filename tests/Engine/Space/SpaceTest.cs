using System.Numerics;
using Engine;

namespace Tests;

public sealed class SpaceTest : IDisposable
{
    readonly World world = World.Start();
    readonly List<string> told = [];

    public void Dispose()
    {
        Assert.Empty(world.Log.Errors);
        world.Dispose();
    }

    sealed class Teller : Body
    {
        public List<string> Told = [];
        public Action<Collider>? Met;

        void Tell(string what, Collider other) => Told.Add($"{Object.Name} {what} {other.Object.Name}");

        protected override void Enter(Collider other)
        {
            Tell("meets", other);
            Met?.Invoke(other);
        }

        public Action<Collider>? Left;

        protected override void Exit(Collider other)
        {
            Tell("leaves", other);
            Left?.Invoke(other);
        }
    }

    sealed class Stayer : Body
    {
        public int Stays;

        protected override void Stay(Collider other) => Stays++;
    }

    Collider Make(string name, int layer, float x, float z = 0, float radius = 0.5f) =>
        new SceneObject(name) { Layer = layer, Position = new(x, 0, z) }.Add(new Collider().Disc(radius));

    Teller Shot(string name, float x = 0, float z = 0)
    {
        var teller = new SceneObject(name, active: false)
        {
            Layer = Layer.bullet,
            Position = new(x, 0, z),
        }.Add<Teller>();
        teller.Add<Collider>().Disc(0.5f);
        teller.Told = told;
        teller.Object.Show();
        return teller;
    }

    string Told(float seconds = 0.1f)
    {
        world.Step(seconds);
        var all = string.Join(", ", told);
        told.Clear();
        return all;
    }

    [Fact]
    public void An_icicle_hits_what_it_passes_in_a_long_frame_and_only_the_nearer_without_piercing()
    {
        Make("far", Layer.Enemy, 20);
        Make("near", Layer.Enemy, 5);
        var piercing = Shot("piercing");
        var plain = Shot("plain");
        var placed = Shot("placed");
        plain.Met = _ => world.Pools.RecycleObj(plain.Object);
        Assert.Equal("", Told());

        piercing.Object.Move(new(35, 0, 0));
        plain.Object.Move(new(35, 0, 0));
        placed.Object.Position = new(35, 0, 0);
        Assert.Equal("piercing meets near, piercing meets far, plain meets near, plain leaves near", Told());
        Assert.Equal("piercing leaves near, piercing leaves far", Told());
        Assert.Equal("", Told());
    }

    [Fact]
    public void A_patch_given_back_before_a_pause_hurts_and_releases_the_same_boss_in_its_next_life()
    {
        Make("boss", Layer.Enemy, 0, radius: 3);
        var template = Shot("patch", 100).Object;
        template.Hide();
        SceneObject Take()
        {
            var patch = world.Pools.Take(template);
            patch.Get<Teller>()!.Told = told;
            patch.Position = default;
            return patch;
        }
        var first = Take();
        Assert.Equal("patch meets boss", Told());

        world.Pools.RecycleObj(first);
        Assert.Equal(["patch leaves boss"], told);
        told.Clear();
        world.Clock.TimeScale = 0;
        Assert.NotSame(first, Take());
        Assert.Equal("", Told(0.2f));
        world.Clock.TimeScale = 1;
        Assert.Equal("patch meets boss", Told());

        Assert.Same(first, Take());
        Assert.Equal("patch meets boss", Told());
        first.Position = new(50, 0, 0);
        Assert.Equal("patch leaves boss", Told());
    }

    [Fact]
    public void The_oldest_is_told_first_its_exits_before_its_enters_and_nobody_about_the_dead()
    {
        var a = Make("a", Layer.Enemy, 0);
        var (one, two) = (Shot("one"), Shot("two"));
        Assert.Equal("one meets a, two meets a", Told());

        var b = Make("b", Layer.Enemy, 10);
        var c = Make("c", Layer.Box, 10);
        one.Met = other => other.On = false;
        two.Object.Position = new(10, 0, 0);
        one.Object.Position = new(10, 0, 0);
        Assert.Equal("one leaves a, one meets b, one meets c, two leaves a", Told());

        // Switched on again below them, they are met anew; given back alive, the end is told one pass later.
        b.On = true;
        c.On = true;
        one.Met = null;
        Assert.Equal("one meets b, one meets c, two meets b, two meets c", Told());
        c.Object.Destroy();
        world.Pools.RecycleObj(b.Object);
        Assert.Empty(told);
        Assert.Equal("one leaves b, two leaves b", Told());
    }

    [Fact]
    public void One_given_back_while_it_leaves_hears_of_all_whom_it_left()
    {
        for (var i = 0; i < 3; i++)
            Make($"{i}", Layer.Enemy, 0);
        var shot = Shot("shot");
        shot.Left = _ => world.Pools.RecycleObj(shot.Object);
        Told();
        shot.Object.Position = new(50, 0, 0);
        Assert.Equal("shot leaves 0, shot leaves 1, shot leaves 2", Told());
        Assert.Equal("", Told());
    }

    [Fact]
    public void Soft_ones_in_one_place_part_slowly_and_leave_the_others_alone()
    {
        var a = Make("a", Layer.Enemy, 0);
        var b = Make("b", Layer.Enemy, 0);
        var boss = Make("boss", Layer.Enemy, 0);
        a.IsSoft = true;
        b.IsSoft = true;
        Space.Instance.Loosen(Layer.Enemy, 0.1f);
        Assert.Equal(0.3f, a.Object.Position.Length(), 0.001f);
        for (var i = 0; i < 10; i++)
            Space.Instance.Loosen(Layer.Enemy, 0.1f);
        Assert.Equal(1, Vector3.Distance(a.Object.Position, b.Object.Position), 0.001f);
        Assert.Equal(default, boss.Object.Position);
    }

    [Fact]
    public void Contacts_follow_size_and_height_and_stay_while_nothing_moves()
    {
        var patch = new SceneObject("patch") { Layer = Layer.bullet };
        var stayer = patch.Add<Stayer>();
        var part = new SceneObject("part", patch) { Layer = Layer.bullet, LocalPosition = new(4, 0, 0) };
        part.Add<Collider>().Disc(1);
        var enemy = Make("enemy", Layer.Enemy, 8).Object;
        int Stays()
        {
            stayer.Stays = 0;
            world.Advance(0.05);
            return stayer.Stays;
        }

        Assert.Equal(0, Stays());
        patch.LocalScale = new(1.5f);
        Assert.Equal(3, Stays());
        enemy.Position += new Vector3(0, 20, 0);
        Assert.Equal(0, Stays());
        enemy.Position -= new Vector3(0, 20, 0);
        Assert.Equal(3, Stays());
        patch.LocalScale = default;
        Assert.Equal(0, Stays());
    }

    [Fact]
    public void Queries_answer_in_order_of_appearance_and_follow_every_move_at_once()
    {
        var all = Enumerable.Range(0, 200).Select(i => Make($"{i}", Layer.Enemy, i % 20, i / 20, 0.1f)).ToArray();
        for (var i = 0; i < 200; i += 2)
            all[i].Object.Destroy();
        world.Step(0.1f);
        var found = new List<Collider>();
        string Find(Area area)
        {
            Space.Instance.Find(area, Layer.Enemy, found);
            return string.Join(" ", found.Select(one => one.Object.Name));
        }

        Assert.Equal("1 21 23 41 61", Find(Area.Disc(new(1, 0, 1), 2)));
        Assert.Equal("3 5 23 25", Find(Area.Box(new(4, 0, 0.5f), halfX: 1, halfZ: 0.5f)));
        Assert.Equal("21 41 61", Find(Area.Sector(new(1, 0, 0.5f), radius: 3, yaw: 15, width: 30)));
        all[199].Object.Position = new(1, 0, 2);
        all[21].Object.Position = default;
        Assert.Equal("41 61 199", Find(Area.Sector(new(1, 0, 0.5f), radius: 3, yaw: 15, width: 30)));
    }

    [Fact]
    public void The_hero_slides_along_walls_stops_in_corners_and_is_never_pushed_through()
    {
        SceneObject Wall(float x, float z, float halfX, float halfZ, float yaw = 0)
        {
            var wall = new SceneObject("wall")
            {
                Layer = Layer.Wall,
                Position = new(x, 0, z),
                Yaw = yaw,
            };
            wall.Add<Collider>().Box(halfX, halfZ);
            return wall;
        }
        Wall(x: 5, z: 0, halfX: 0.5f, halfZ: 20);
        Wall(x: 0, z: 5, halfX: 20, halfZ: 0.5f);
        var touched = Wall(x: 0, z: -5, halfX: 0.5f, halfZ: 20, yaw: 90).Add<Stayer>();
        var hero = Make("hero", Layer.Player, 0, radius: 1);
        void At(float x, float z) =>
            Assert.True(Vector3.Distance(new(x, 0, z), hero.Object.Position) < 0.01f, $"{hero.Object.Position}");

        Assert.Equal(2, Space.Instance.Slide(hero, new(2, 0, 0)), 0.001f);
        Space.Instance.Slide(hero, new(3, 0, 2));
        At(3.5f, 2);
        Assert.Equal(1.5f, Space.Instance.Slide(hero, new(300, 0, 300)), 0.01f);
        At(3.5f, 3.5f);
        Assert.Equal(0, Space.Instance.Slide(hero, new(1, 0, 1)), 0.01f);

        world.Step(0.1f);
        Assert.Equal(0, touched.Stays);
        Space.Instance.Slide(hero, new(0, 0, -50));
        At(3.5f, -3.5f);
        world.Step(0.1f);
        Assert.Equal(1, touched.Stays);

        Assert.True(Space.Instance.Hits(default, new(10, 0, 0), Layer.Wall, out var place));
        Assert.Equal(4.5f, place.X, 0.001f);
        Assert.False(Space.Instance.Hits(default, new(4, 0, 0), Layer.Wall, out _));
    }

    sealed class Flight : Body
    {
        protected override void Frame()
        {
            Object.Move(new(World.Clock.Delta * 40, 0, 0));
            if (Object.Position.X > 20)
                World.Pools.RecycleObj(Object);
        }

        protected override void Enter(Collider other) =>
            Tween.Scale(other.Object, 1 + other.Object.Scale.X % 0.5f, 0.1f);
    }

    [Fact]
    public void A_fight_that_goes_on_allocates_nothing()
    {
        for (var i = 0; i < 100; i++)
            Make("enemy", Layer.Enemy, i % 10 * 2, i / 10).IsSoft = true;
        var template = new SceneObject("flight", active: false) { Layer = Layer.bullet };
        template.Add<Flight>();
        template.Add<Collider>().Disc(1);
        var found = new List<Collider>();
        void Fight(int frames)
        {
            for (var i = 0; i < frames; i++)
            {
                world.Pools.Take(template).Position = new(0, 0, i % 10);
                Space.Instance.Find(Area.Disc(new(i % 20, 0, 5), 3), Layer.Enemy, found);
                Space.Instance.Loosen(Layer.Enemy, 1f / 60);
                world.Step(1f / 60);
            }
        }

        Fight(600);
        var before = GC.GetAllocatedBytesForCurrentThread();
        Fight(600);
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 600);
    }
}
