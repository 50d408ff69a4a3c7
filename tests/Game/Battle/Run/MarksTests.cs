using System.Numerics;
using Engine;
using Game;
using static Game.Fight;

namespace Tests;

public sealed class MarksTests
{
    [Theory, InlineData(2f, 0), InlineData(2.5f, 1), InlineData(6f, 2), InlineData(7f, 3)]
    public void A_number_takes_its_colour_from_the_hit_and_rises_evenly(float factor, int colour)
    {
        using var run = TestRun.Start();
        var mark = new ShowWave();
        mark.ShowText(number: 5, factor, Vector3.Zero);
        run.World.Step(.05f);
        for (var i = 0; i < 5; i++)
            mark.Move(run.World.Clock);
        Assert.Equal(colour, mark.id);
        Assert.Equal(40, mark.Drift.Y, .1f);
    }

    [Fact]
    public void Of_numbers_on_each_other_the_newest_is_drawn_and_a_critical_one_before_a_plain_one()
    {
        using var run = TestRun.Start();
        var apart = new SceneObject("apart") { Position = Hero.Object.Position + new Vector3(8, 0, 0) };
        Marks.CreateEnemyHpGo(num: 1, Hero.Object, isCritical: true, percent: 1);
        Marks.CreateEnemyHpGo(num: 22, Hero.Object, isCritical: true, percent: 1);
        for (var i = 0; i < 20; i++)
            Marks.CreateEnemyHpGo(num: 55555, Hero.Object, isCritical: false, percent: 1);
        Marks.CreateEnemyHpGo(num: 7, apart, isCritical: false, percent: 1);
        run.Play(.1f);
        Assert.Equal((23, "22!".Length + "7".Length), (Marks.Count, Letters()));
    }

    [Fact]
    public void The_more_numbers_there_are_the_further_apart_plain_ones_keep()
    {
        using var run = TestRun.Start();
        for (var i = 0; i < 5; i++)
            Hit(new(0, 0, 4 * i));
        run.Play(.1f);
        Assert.Equal(5, Letters());
        for (var i = 0; i < 200; i++)
            Hit(new(500, 0, 0));
        run.Play(.1f);
        Assert.InRange(Letters(), 2, 4);

        static void Hit(Vector3 place) =>
            Marks.CreateEnemyHpGo(
                num: 7,
                new SceneObject("target") { Position = place },
                isCritical: false,
                percent: 1
            );
    }

    static int Letters()
    {
        var view = Theatre.Instance.View;
        view.Clear();
        Marks.Show(view);
        return view.Digits.Count;
    }
}
