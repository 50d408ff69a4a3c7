using System.Numerics;
using Engine;

namespace Tests;

public sealed class ObjectsTest : IDisposable
{
    readonly World world = World.Start();
    readonly List<string> heard = [];

    public void Dispose()
    {
        Assert.Empty(world.Log.Errors);
        world.Dispose();
    }

    sealed class Teller : Component
    {
        public Action<string>? Told;
        public SceneObject? Friend;
        public List<int> Numbers = [1];

        void Tell(string what) => Told?.Invoke($"{Object.Name} {what}");

        protected override void Created() => Tell("created");

        protected override void Enabled() => Tell("enabled");

        protected override void FirstFrame() => Tell("first");

        protected override void Frame() => Tell("frame");

        protected override void Disabled() => Tell("disabled");

        protected override void Destroyed() => Tell("destroyed");
    }

    Teller Make(string name, SceneObject? parent = null, bool active = true)
    {
        var teller = new SceneObject(name, parent, active: false).Add<Teller>();
        teller.Told = heard.Add;
        if (active)
            teller.Object.Show();
        return teller;
    }

    string Heard()
    {
        var all = string.Join(", ", heard);
        heard.Clear();
        return all;
    }

    [Fact]
    public void A_sub_tree_is_created_before_it_is_enabled_and_frames_follow_the_first_frame()
    {
        var parent = Make("a", active: false).Object;
        Make("b", parent);
        Make("hidden", parent, active: false);
        Assert.Equal("", Heard());

        parent.Show();
        Assert.Equal("a created, b created, a enabled, b enabled", Heard());
        world.Step(0.1f);
        Assert.Equal("a first, b first, a frame, b frame", Heard());
        parent.Hide();
        parent.Show();
        world.Step(0.1f);
        Assert.Equal("a disabled, b disabled, a enabled, b enabled, a frame, b frame", Heard());
        parent.Destroy();
        Assert.Equal("a disabled, b disabled, a destroyed, b destroyed", Heard());
    }

    [Fact]
    public void A_copy_knows_its_own_parts_and_shares_no_lists()
    {
        var template = Make("template", active: false);
        template.Friend = new SceneObject("friend", template.Object);
        var copy = template.Object.Clone(null).Get<Teller>()!;

        copy.Numbers.Add(2);

        Assert.Same(copy.Object.Children[0], copy.Friend);
        Assert.Single(template.Numbers);
        Assert.False(copy.Object.Shown);
    }

    [Fact]
    public void A_thing_given_back_in_a_pause_returns_after_a_moment_of_real_time()
    {
        world.Clock.TimeScale = 0;
        var template = Make("shot", active: false).Object;
        var first = world.Pools.Take(template);
        world.Pools.RecycleObj(first);
        var second = world.Pools.Take(template);

        Assert.NotSame(first, second);
        Assert.True(first.IsActive);
        Assert.Equal(-100000, first.Position.Y);
        heard.Clear();
        world.Advance(0.1);
        Assert.DoesNotContain("shot disabled", heard);
        world.Advance(0.1);
        Assert.Same(first, world.Pools.Take(template));
        Assert.Equal("shot", first.Name);
    }

    [Fact]
    public void A_thing_that_its_owner_hid_is_used_again()
    {
        var template = Make("spark", active: false).Object;
        var holder = new SceneObject("holder");
        var first = world.Pools.Take(template, holder);
        holder.Hide();

        Assert.Same(first, world.Pools.Take(template));
        Assert.NotSame(first, world.Pools.Take(template));
    }

    [Fact]
    public void Waits_follow_their_clock_and_die_with_their_host()
    {
        var host = Make("host");
        host.After(0.05f, () => heard.Add("game"));
        host.After(0.05f, () => heard.Add("real"), TimeKind.Real);
        heard.Clear();
        host.Told = null;
        world.Step(1f / 60);
        world.Step(1f / 60);
        Assert.Equal("", Heard());
        world.Step(1f / 60);
        Assert.Equal("game, real", Heard());

        world.Clock.TimeScale = 0;
        host.After(0.05f, () => heard.Add("game"));
        host.After(0.05f, () => heard.Add("real"), TimeKind.Real);
        world.Advance(0.5);
        Assert.Equal("real", Heard());

        host.After(0.05f, () => heard.Add("late"), TimeKind.Real);
        host.Object.Hide();
        host.Object.Show();
        world.Clock.TimeScale = 1;
        world.Advance(0.5);
        Assert.Equal("", Heard());
    }

    [Fact]
    public void A_routine_waits_for_another_and_can_stop_itself()
    {
        var host = Make("host");
        heard.Clear();
        Routine inner = default;
        var outer = host.Start(Outer());
        world.Advance(0.5);
        Assert.Equal("host first, inner, outer", Heard().Replace(", host frame", ""));
        Assert.False(outer.IsRunning);

        IEnumerator<Wait> Outer()
        {
            inner = host.Start(Inner());
            yield return Wait.End(inner);
            heard.Add("outer");
        }

        IEnumerator<Wait> Inner()
        {
            yield return Wait.Game(0.2f);
            heard.Add("inner");
            inner.Stop();
            yield return Wait.NextFrame;
            heard.Add("never");
        }
    }

    [Fact]
    public void Places_follow_the_parent()
    {
        var parent = new SceneObject("parent")
        {
            Position = new(10, 0, 0),
            Yaw = 90,
            LocalScale = new(2),
        };
        var child = new SceneObject("child", parent) { LocalPosition = new(0, 0, 1) };
        Assert.Equal(12, child.Position.X, 1e-4f);
        child.SetParent(null);
        Assert.Equal(12, child.Position.X, 1e-4f);
        Assert.Equal(90, child.Yaw, 1e-3f);
        child.LookAt(new Vector3(12, 0, 5));
        Assert.Equal(0, child.Yaw, 1e-3f);
    }
}
