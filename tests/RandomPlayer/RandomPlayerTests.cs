using Game;

namespace Tests;

// A short round. The long one: dotnet run -c Release --project bench -- presses 100000
public sealed class RandomPlayerTests
{
    [Theory]
    [InlineData(Progress.New)]
    [InlineData(Progress.Middle)]
    [InlineData(Progress.Late)]
    [InlineData(Progress.LateWithoutPet)]
    public void Whatever_is_pressed_nothing_fails_sticks_or_goes_stale(Progress progress)
    {
        using var player = new RandomPlayer(progress, seed: (int)progress);
        player.Play(presses: 100);

        Assert.True(player.Findings.Count == 0, string.Join("\n", player.Findings));
        Assert.True(player.Pressed.Count > 10, "the player got nowhere");
    }

    [Fact]
    public void The_way_back_leads_from_the_last_locked_chapter_too()
    {
        using var player = new RandomPlayer(Progress.Middle, seed: 1);
        player.CheckTheWayBack();
        var page = ScreenGame.Screen<UILevelAtNormal>();
        page._uiChapterScroll.PageTo(Basics.Config._stageConfig.MaxChapterNum());
        Assert.False(page.startBtnGo.IsActive);

        player.CheckTheWayBack();

        Assert.Empty(player.Findings);
    }

    [Fact]
    public void The_same_seed_tells_the_same_story()
    {
        Assert.Equal(Story(), Story());

        static List<string> Story()
        {
            using var player = new RandomPlayer(Progress.Middle, seed: 169);
            player.Play(presses: 60);
            return player.Story;
        }
    }
}
