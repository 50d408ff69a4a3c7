using System.Numerics;
using Engine;
using static Game.Fight;

namespace Tests;

public sealed class StoryCameraTests
{
    [Theory]
    [InlineData(0, 30)]
    [InlineData(0, -30)]
    [InlineData(30, 0)]
    public void A_story_shows_both_the_hero_and_the_boss_above_its_words(float x, float z)
    {
        const float WordsTop = -437;
        using var game = new ScreenGame();
        game.Fight();
        game.Play(1);
        var boss = HeroPlace + new Vector3(x, 0, z);

        Hero.MoveToBossAround(boss, cb: null, distance: 30);
        game.Play(2);

        foreach (var seen in new[] { HeroPlace, boss }.Select(BattleCamera.Eye.ToCanvas))
        {
            Assert.InRange(seen.X, -Ui.Width / 2, Ui.Width / 2);
            Assert.InRange(seen.Y, WordsTop, Ui.Height / 3);
        }
    }
}
