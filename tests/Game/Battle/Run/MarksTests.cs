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
    public void Of_numbers_on_each_other_one_plain_one_is_drawn_and_every_critical_one()
    {
        using var run = TestRun.Start();
        var apart = new SceneObject("apart") { Position = Hero.Object.Position + new Vector3(8, 0, 0) };
        for (var i = 0; i < 20; i++)
            Marks.CreateEnemyHpGo(num: 123, Hero.Object, isCritical: i < 2, percent: 1);
        Marks.CreateEnemyHpGo(num: 7, apart, isCritical: false, percent: 1);
        run.Play(.1f);

        var view = Theatre.Instance.View;
        view.Clear();
        Marks.Show(view);
        Assert.Equal((21, "123".Length + 2 * "123!".Length + "7".Length), (Marks.Count, view.Digits.Count));
    }
}
