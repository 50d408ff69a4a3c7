using Engine;
using Game;
using Protocol;
using Tables;

namespace Tests;

// The main scene with all its screens, before the real server and without a window. It is played by pressing buttons.
public sealed class ScreenGame : IDisposable
{
    public readonly AccountGame Account = new();
    readonly int seed;
    readonly bool isNewPlayer;

    public World World => Account.World;
    public static UIMgr Screens => UIMgr.Instance;
    public static GameInsideData Run => GameInsideData.Instance;

    // What comes back in place of the server's answer. "isLost": the server has the command, only its answer is lost.
    public Func<ServerCommand, (WebAnswer Answer, bool IsLost)?>? Disturb;

    public static readonly (WebAnswer, bool) Offline = (new("no network", []), false),
        Lost = (new("no network", []), true);

    public static (WebAnswer, bool) Refused(int code) => (new(null, ServerEnvelope.Reply(code, "")), false);

    public ScreenGame(int seed = 1, bool isNewPlayer = false)
    {
        this.seed = seed;
        this.isNewPlayer = isNewPlayer;
        Begin();
    }

    // The process is gone from one moment to the next, and the player comes back.
    public void Kill()
    {
        Account.Restart(isKilled: true);
        Begin();
    }

    void Begin()
    {
        Chances.Instance.Seed(seed);
        World.Keep(Account.Host.Object);
        Ui.Start(Shipped.Content, typeof(LoadingPanel).Assembly);
        LanguageMgr.Instance.SetLanguageByPlayer((int)Enums.LanguageType.English);
        AppData.Instance.isFirstPlayPPT = !isNewPlayer;
        if (!isNewPlayer)
        {
            NoviceGuideDataMgr.Instance.LoadingServerData("OLDUSER");
            PlayerDataMgr.Instance.LoadingStoryData(int.MaxValue);
        }
        var server = Web.Instance.Transport;
        Web.Instance.Transport = (url, body) =>
        {
            // Payments are delivered over the socket, which is not here.
            if (!int.TryParse(new Uri(url).AbsolutePath[1..], out var command))
                return Task.FromResult(new WebAnswer(null, []));
            if (Disturb?.Invoke((ServerCommand)command) is not { } other)
                return server(url, body);
            if (other.IsLost)
                server(url, body);
            return Task.FromResult(other.Answer);
        };
        MainScene.Open();
        Play(.1);
    }

    // Whatever fails inside the game fails the test.
    public void Play(double seconds)
    {
        World.Advance(seconds);
        if (World.Log.Errors.FirstOrDefault() is { } error)
            throw new InvalidOperationException(error);
    }

    public void Until(Func<bool> done, double atMost = 30)
    {
        for (var time = 0.0; !done(); time += .1)
        {
            if (time > atMost)
                throw new TimeoutException($"It never came; on the screen is {Screens.ReturnWindowsShowInfo()}");
            Play(.1);
        }
    }

    // An empty field, or the whole run.
    public void Fight(int stage = 1, Enums.StageType type = Enums.StageType.Normal, bool isEmpty = true)
    {
        Run.InitData(stage, type);
        if (isEmpty)
        {
            EnemySpawnerMgr.Instance.StopRoutines();
            SupplyBoxSpawner.Instance.number_max = 1;
        }
        Play(.5);
    }

    public static T Screen<T>()
        where T : Component => Ui.Current.Root.GetInChildren<T>().First(screen => screen.IsActive);

    // Through the pointer, so that a covered button fails.
    public void Press(string name) =>
        Press(
            Ui.Current.Root.FindShown(name)
                ?? throw new InvalidOperationException($"no {name} on {Screens.ReturnWindowsShowInfo()}")
        );

    public void Press(Element element)
    {
        var ui = Ui.Current;
        ui.Press(element.Center);
        Play(1 / 60.0);
        ui.Release(element.Center);
        Play(1 / 60.0);
    }

    public void Dispose() => Account.Dispose();
}
