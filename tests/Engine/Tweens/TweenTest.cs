using System.Numerics;
using Engine;

namespace Tests;

public sealed class TweenTest : IDisposable
{
    readonly World world = World.Start();
    readonly SceneObject card = new("card");
    int ends;

    public void Dispose()
    {
        Assert.Empty(world.Log.Errors);
        world.Dispose();
    }

    [Fact]
    public void A_tween_ends_exactly_in_its_last_frame_and_its_end_may_do_anything()
    {
        var next = default(Tween);
        Tween
            .Scale(card, to: 0.3f, seconds: 0.2f)
            .Then(() =>
            {
                ends++;
                next = Tween.Scale(card, to: 5, seconds: 0.05f).Then(card.Destroy);
            });
        world.Advance(11 / 60.0);
        Assert.Equal(0, ends);
        world.Advance(1 / 60.0);
        Assert.Equal((1, new Vector3(0.3f)), (ends, card.LocalScale));
        Assert.True(next.IsRunning);
        world.Advance(3 / 60.0);
        Assert.False(card.Exists || next.IsRunning);
        Assert.Equal(0, Tweens.Instance.Count);
    }

    [Theory]
    [InlineData(Ease.Linear, .25, .75)]
    [InlineData(Ease.InQuad, .0625, .5625)]
    [InlineData(Ease.OutQuad, .4375, .9375)]
    [InlineData(Ease.InOutQuad, .125, .875)]
    [InlineData(Ease.InCubic, .0156, .4219)]
    [InlineData(Ease.OutCubic, .5781, .9844)]
    [InlineData(Ease.InOutCubic, .0625, .9375)]
    [InlineData(Ease.InSine, .0761, .6173)]
    [InlineData(Ease.OutSine, .3827, .9239)]
    [InlineData(Ease.InOutSine, .1464, .8536)]
    [InlineData(Ease.InCirc, .0318, .3386)]
    [InlineData(Ease.OutCirc, .6614, .9682)]
    [InlineData(Ease.InOutCirc, .067, .933)]
    public void An_ease_has_come_so_far_after_one_and_three_quarters(Ease ease, double first, double third)
    {
        var reached = 0f;
        Tween.Number(from: 0, to: 1, seconds: 1, value => reached = value).Ease(ease);
        world.Step(.25f);
        Assert.Equal(first, reached, tolerance: .001);
        world.Step(.5f);
        Assert.Equal(third, reached, tolerance: .001);
    }

    [Fact]
    public void In_a_pause_only_real_time_goes_on_and_killing_is_silent()
    {
        world.Clock.TimeScale = 0;
        var game = Tween.Position(card, Vector3.UnitX, 0.1f).Then(() => ends++);
        var real = Tween.Scale(card, to: 2, seconds: 0.1f).Real().Then(() => ends++);
        var killed = Tween
            .Number(from: 0, to: 1, seconds: 0.1f, value => Assert.True(value < 0.9f))
            .Real()
            .Then(() => ends++);
        world.Step(0.05f);
        killed.Kill();
        world.Step(0.05f);
        Assert.Equal((1, 2, 0), (ends, card.LocalScale.X, card.Position.X));

        world.Clock.TimeScale = 1;
        world.Step(0.05f);
        Assert.InRange(card.Position.X, 0.01f, 0.99f);
        Tween.KillAll(card);
        Assert.False(game.IsRunning || real.IsRunning);
        world.Step(0.2f);
        Assert.Equal(1, ends);
    }

    // A screen that is shown and hidden in one frame must not stop the motion of the next one.
    [Fact]
    public void A_sequence_that_ends_in_the_frame_of_its_start_leaves_others_alone()
    {
        Tween
            .Sequence()
            .Append(Tween.Scale(card, to: 2, seconds: .1f))
            .Append(Tween.Scale(card, to: 3, seconds: .1f))
            .Kill();
        world.Advance(.05);
        SceneObject[] others = [new("left"), new("right")];
        foreach (var other in others)
            Tween
                .Sequence()
                .Append(Tween.Scale(other, to: 2, seconds: .1f))
                .Append(Tween.Scale(other, to: 3, seconds: .1f))
                .Then(() => ends++);
        world.Advance(.3);
        Assert.Equal((2, 0), (ends, Tweens.Instance.Count));
        Assert.All(others, other => Assert.Equal(3, other.LocalScale.X));
    }

    [Fact]
    public void It_goes_on_while_hidden_and_ends_in_silence_when_a_parent_is_given_back()
    {
        var template = new SceneObject("coin", active: false);
        var coin = world.Pools.Take(template);
        var part = new SceneObject("part", coin);
        Tween Start() => Tween.LocalPosition(part, Vector3.UnitX, 0.1f).Then(() => ends++);

        Start();
        coin.Hide();
        world.Step(0.1f);
        Assert.Equal((1, 1f), (ends, part.LocalPosition.X));

        coin.Show();
        part.LocalPosition = default;
        var lost = Start();
        world.Pools.RecycleObj(coin);
        // Long enough to be free again, and taken, before the next tween would move.
        world.Step(0.2f);
        Assert.Same(coin, world.Pools.Take(template));
        world.Step(0.2f);
        Assert.Equal((1, 0f, false), (ends, part.LocalPosition.X, lost.IsRunning));
    }

    [Theory]
    [InlineData(1, false, "0.5 1 1.5 2 2 2 2 3 4 4", "2.5 a, 4.5 end")]
    [InlineData(2, false, "0.5 1 1.5 2 2 2 2 3 0 0.5", "2.5 a")]
    [InlineData(2, true, "0.5 1 1.5 2 2 2 2 3 4 3", "2.5 a")]
    public void A_sequence_plays_its_parts_in_their_places(int times, bool swings, string values, string calls)
    {
        var seen = new List<float>();
        var said = new List<string>();
        var time = 0f;
        void Say(string what) => said.Add(FormattableString.Invariant($"{time} {what}"));
        var sequence = Tween
            .Sequence()
            .Append(Tween.Position(card, new(2, 0, 0), 2).Ease(Ease.Linear))
            .Wait(0.5f)
            .Call(() => Say("a"))
            .Wait(1)
            .Append(Tween.Position(card, new(4, 0, 0), 1).Ease(Ease.Linear))
            .Insert(0, Tween.Scale(card, to: 3, seconds: 1));
        if (swings)
            sequence.Yoyo(times);
        else
            sequence.Loop(times);
        sequence.Then(() => Say("end"));
        for (var i = 0; i < 10; i++)
        {
            time += 0.5f;
            world.Step(0.5f);
            seen.Add(card.Position.X);
            if (time == 1)
                Assert.Equal(3, card.LocalScale.X);
        }
        Assert.Equal(values, string.Join(" ", seen.Select(x => FormattableString.Invariant($"{x:0.##}"))));
        Assert.Equal(calls, string.Join(", ", said));
    }

    // A screen that was opened and closed at once left another one open for good.
    [Fact]
    public void Parts_that_end_in_the_frame_of_their_start_leave_the_next_ones_alone()
    {
        var one = new SceneObject("one");
        var other = new SceneObject("other");
        var isDone = false;
        Tween
            .Sequence()
            .On(one)
            .Append(Tween.Scale(one, to: 2, seconds: .1f))
            .Append(Tween.Scale(one, to: 1, seconds: .1f));
        Tween.KillAll(one);
        world.Advance(.1);
        Assert.Equal(0, Tweens.Instance.Count);

        Tween
            .Sequence()
            .On(other)
            .Append(Tween.Scale(other, to: 2, seconds: .1f))
            .Append(Tween.Scale(other, to: 1, seconds: .1f))
            .Append(Tween.Scale(other, to: 3, seconds: .1f))
            .Then(() => isDone = true);
        world.Advance(.4);
        Assert.True(isDone);
    }

    [Fact]
    public void Turns_count_in_full_and_a_look_takes_the_shorter_way()
    {
        var turned = 0f;
        card.Yaw = 170;
        Tween.LookAt(card, new(-0.5f, 0, -1), 1).Ease(Ease.Linear);
        world.Step(0.5f);
        Assert.Equal(180, MathF.Abs(card.Yaw), 12f);
        world.Step(0.5f);
        Assert.Equal(-153.43f, card.Yaw, 0.01f);

        card.Yaw = 0;
        Tween.Yaw(card, degrees: 720, seconds: 1).Ease(Ease.Linear);
        for (var (i, last) = (0, 0f); i < 20; i++, last = card.Yaw)
        {
            world.Step(0.05f);
            turned += Vectors.Direction(last).AngleTo(card.Forward);
        }
        Assert.Equal(720, turned, 0.1f);
    }

    [Fact]
    public void A_rounded_path_meets_all_its_points_at_even_speed()
    {
        Vector3[] way = [new(4, 3, 0), new(8, 0, 0), new(8, 0, 6)];
        var near = new float[] { 9, 9, 9 };
        var steps = new List<float>();
        Tween.Path(card, way, 2).Ease(Ease.Linear);
        for (var last = card.Position; steps.Count < 200; last = card.Position)
        {
            world.Step(0.01f);
            steps.Add(Vector3.Distance(last, card.Position));
            for (var i = 0; i < 3; i++)
                near[i] = MathF.Min(near[i], Vector3.Distance(way[i], card.Position));
        }
        Assert.All(near, distance => Assert.InRange(distance, 0, 0.05f));
        Assert.InRange(steps.Min(), steps.Max() * 0.95f, steps.Max());
        Assert.Equal(way[2], card.Position);
    }

    [Fact]
    public void Directions_turn_clockwise_seen_from_above_and_a_follower_never_swings_past()
    {
        Assert.Equal(90, Vector3.UnitZ.AngleTo(Vector3.UnitX), 0.001f);
        Assert.Equal(0, Vector3.UnitZ.AngleTo(default));
        Assert.Equal(1, Vector3.UnitZ.Turned(90).X, 0.001f);
        var way = Vectors.Direction(170);
        Assert.Equal(20, way.AngleTo(way.TurnedTowards(Vectors.Direction(-100), 20)), 0.001f);
        float at = 0,
            speed = 0;
        Assert.Equal(0, Vectors.Follow(at, goal: 10, ref speed, time: 0.2f, seconds: 0));
        for (var i = 0; i < 100; i++)
        {
            var next = Vectors.Follow(at, goal: 10, ref speed, time: 0.2f, seconds: 0.02f);
            Assert.InRange(next, at, 10);
            at = next;
        }
        Assert.Equal(10, at, 0.001f);
    }
}
