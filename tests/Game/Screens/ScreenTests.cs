using Engine;
using Game;

namespace Tests;

[Collection("window")]
public sealed class ScreenTests
{
    [Fact]
    public void The_main_window_opens_on_its_level_page()
    {
        using var game = new MainGame();
        Assert.Equal("Main(Level)--", MainGame.Screens.ReturnWindowsShowInfo());
    }

    // SHOW=10 dotnet test --filter Draws_the_main_window
    [WindowFact]
    public void Draws_the_main_window()
    {
        using var game = new MainGame(int.Parse(Environment.GetEnvironmentVariable("SHOW") ?? "10"));
        LanguageMgr.Instance.SetLanguageById(2);
        game.World.Advance(1);
        Snapshot.Save(Ui.Current, "/tmp/main.png", 750, 1334);
    }
}
