/*
 * Tests small services that the game shares: number, time and angle formats, delays, countdowns,
 * frame updates, the object pool and screen parameters. Each test gets its own world, and its
 * clock moves only through Advance(). Several tests set the time scale to 0 to tell real time from
 * game time. Callbacks write into heard, whose order and length show what ran and when.
 */
using System.Numerics;
using Engine;
using Game;

namespace Tests;

public sealed class ServicesTests : IDisposable
{
    /// <summary>
    /// An empty component that serves as the owner of a delay.
    /// </summary>
    sealed class Host : Component;

    readonly World world = World.Start();
    readonly List<string> heard = [];

    public void Dispose()
    {
        // A test also fails when an error was logged on the way, even if its own checks passed.
        Assert.Empty(world.Log.Errors);
        world.Dispose();
    }

    /// <summary>
    /// Shortening starts at 10000. The unit is chosen before rounding, so 999999 becomes 1,000.0k
    /// and not 1.0m. The smallest int has no positive counterpart in its type, which makes it a
    /// case of its own.
    /// </summary>
    [Theory]
    [InlineData(0, "0")]
    [InlineData(9999, "9999")]
    [InlineData(10000, "10.0k")]
    [InlineData(12345, "12.3k")]
    [InlineData(999999, "1,000.0k")]
    [InlineData(2345678, "2.3m")]
    [InlineData(int.MaxValue, "2.1b")]
    [InlineData(-15000, "-15.0k")]
    [InlineData(int.MinValue, "-2.1b")]
    public void Large_numbers_are_shortened(int number, string text) =>
        Assert.Equal(text, Common.ConvertIntToString(number));

    [Fact]
    public void Times_and_angles_read_as_the_game_writes_them()
    {
        Assert.Equal("01天 01:01:01", Common.TimeFormatConversion(86400 + 3600 + 60 + 1));
        Assert.Equal("2026-03-09 07:05:00", Common.TimeFormatConversion(new DateTime(2026, 3, 9, 7, 5, 0)));
        Assert.Equal(
            (new DateTime(2026, 3, 9, 7, 5, 0), null),
            (SavedDate.Read("2026-03-09 07:05:00"), SavedDate.Read("09.03.2026 07:05:00"))
        );
        Assert.Equal(["007", "042", "123"], new[] { 7, 42, 123 }.Select(Common.GetIndexString));
        // The strings are milliseconds, and the result is the second minus the first, here one
        // second below zero.
        Assert.Equal(TimeSpan.FromSeconds(-1), Common.GetTwoTimeSpan("1700000001000", "1700000000000"));
        // Angles are taken on the ground from the z axis, so the height of 5 does not count and
        // the x direction gives 90.
        Assert.Equal(90, Common.AngleWithVector(new Vector3(2, 5, 0)), 3);
        // The result is the second direction's angle minus the first's: 0 - 90 = -90.
        Assert.Equal(-90, Common.AngleBetweenTwoPos(Vector3.UnitX, new Vector3(0, -1, 3)), 3);
        Assert.Equal(0, Common.AngleWithVector(Vector3.UnitY));
    }

    [Fact]
    public void In_a_pause_only_delays_on_real_time_run()
    {
        var host = new SceneObject("host").Add<Host>();
        var hidden = new SceneObject("hidden").Add<Host>();
        GameManager.Instance.SetTimeScale_Force(0);
        // The last argument chooses the clock: true waits on game time, which stands still at
        // scale 0, and false on real time.
        Delay.DelayInvoke(host, () => heard.Add("real"), 1, false);
        Delay.DelayInvoke(host, () => heard.Add("game"), 1, true);
        Delay.DelayInvoke(hidden, () => heard.Add("hidden"), 1, false);
        // Hiding the owner silences its delay, so "hidden" is missing from both lists below.
        hidden.Object.Hide();

        world.Advance(1.1);
        Assert.Equal(["real"], heard);
        GameManager.Instance.SetTimeScale_Recover();
        world.Advance(1.1);
        Assert.Equal(["real", "game"], heard);
    }

    [Fact]
    public void A_countdown_is_told_each_second_and_may_start_itself_again_at_its_end()
    {
        var offers = TimeUpdate.Instance;
        // Registering reports the remaining time at once, hence the Clear. The next call under the
        // same name replaces this countdown, and "lost" must not be heard again.
        offers.Regist("offer", 9, _ => heard.Add("lost"), null);
        heard.Clear();
        offers.Regist(
            "offer",
            2,
            rest => heard.Add($"{rest:0}"),
            () => offers.Regist("offer", 5, rest => heard.Add($"again {rest:0}"), null)
        );
        Assert.Equal(["2"], heard);

        world.Advance(3);
        // The end callback registers the same name again while the old countdown is finishing, and
        // the new one must survive that.
        Assert.Equal(["2", "1", "0", "again 5"], heard);
        GameManager.Instance.SetTimeScale_Force(0);
        // Three seconds at scale 0 add no line, so the countdown runs on game time.
        world.Advance(3);
        GameManager.Instance.SetTimeScale_Recover();
        world.Advance(1.05);
        Assert.Equal("again 4", heard[^1]);
        offers.Remove("offer");
        world.Advance(3);
        Assert.Equal(5, heard.Count);
        Assert.Single(offers.updateList);
    }

    sealed class Counter : IUpdate
    {
        public int Frames;

        public void Update() => Frames++;
    }

    [Fact]
    public void A_registered_object_is_called_once_a_frame_however_often_it_registers()
    {
        var counter = new Counter();
        UpdateMgr.Rigist(counter);
        UpdateMgr.Rigist(counter);
        world.Advance(0.5);
        // Half a second is 30 frames, and a double registration would count 60.
        Assert.Equal(30, counter.Frames);
    }

    [Fact]
    public void A_given_back_object_is_gone_at_once_but_comes_back_only_after_a_moment()
    {
        var shot = new SceneObject("shot", null, active: false);
        GameManager.Instance.SetTimeScale_Force(0);
        var first = PoolManager.Instance.GetObject(shot);
        PoolManager.Instance.RecycleObject(first);
        // A returned object is moved far below the scene at once but stays active for the moment,
        // so a request right now gets another one.
        Assert.Equal((new Vector3(0, -100000, 0), true), (first.Position, first.IsActive));
        Assert.NotSame(first, PoolManager.Instance.GetObject(shot));

        // The scale is still 0, so the wait before reuse runs on real time.
        world.Advance(0.2);
        Assert.False(first.IsActive);
        Assert.Same(first, PoolManager.Instance.GetObject(shot));
        Assert.Equal("shot", first.Name);
    }

    [Fact]
    public void A_screen_parameter_holds_one_value_of_its_own_kind()
    {
        var list = new List<int> { 1 };
        Assert.Same(list, Params.Factory.Create(list).Getobject());
        Assert.Equal("", Params.Factory.Create("").GetString());
        Assert.False(Params.Factory.Create(false).GetBool());
        // The parameter was created from an int, and reading it as a bool throws instead of
        // converting.
        Assert.Throws<NotImplementedException>(() => Params.Factory.Create(1).GetBool());
    }
}
