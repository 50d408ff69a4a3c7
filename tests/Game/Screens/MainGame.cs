using Engine;
using Game;
using Tables;

namespace Tests;

// The main scene of an account that has come some way, against the real server.
public sealed class MainGame : IDisposable
{
    readonly AccountGame game = new();

    public World World => game.World;
    public AccountGame Account => game;
    public static UIMgr Screens => UIMgr.Instance;

    // stages: how many were passed. A young account still has its guides before it.
    public MainGame(int stages = 10, bool isYoung = false)
    {
        for (var stage = 1; stage <= stages; stage++)
        {
            AccountGame.Send.Result(game.Host, null, 360, 2000, stage * 100 + 13, stage, [], true, 1, 0, 2, 0, 0, 0, [], null);
            World.Step(0);
        }
        CommonParam.Instance.isOpenGuide = isYoung;
        game.SignIn();
        AppData.Instance.isFirstPlayPPT = true;
        Ui.Start(Shipped.Content, typeof(UIMgr).Assembly);
        MainScene.Open();
        World.Advance(1);
    }

    public void Dispose() => game.Dispose();
}
