using Engine;
using Game;
using Protocol;
using Tables;

namespace Tests;

// The main scene with all its screens, before the real server and without a window. It is played by pressing buttons.
public sealed class ScreenGame : IDisposable
{
    public readonly AccountGame Account;
    readonly int seed;
    readonly bool isNewPlayer;

    public World World => Account.World;
    public static UIMgr Screens => UIMgr.Instance;
    public static GameInsideData Run => GameInsideData.Instance;

    // What comes back in place of the server's answer. "isLost": the server has the command, only its answer is lost.
    public Func<ServerCommand, (WebAnswer Answer, bool IsLost)?>? Disturb
    {
        set => Account.Disturb = value;
    }

    public static readonly (WebAnswer, bool) Offline = (new("no network", []), false),
        Lost = (new("no network", []), true);

    public static (WebAnswer, bool) Refused(int code) => (new(null, ServerEnvelope.Reply(code, "")), false);

    /// <summary>What can become of a command, in a word.</summary>
    public static readonly Dictionary<string, (WebAnswer, bool)> Mishaps = new()
    {
        ["offline"] = Offline,
        ["lost"] = Lost,
        ["refused"] = Refused(ServerError.WrongState),
        ["empty"] = (new(null, []), false),
    };

    public ScreenGame(int seed = 1, bool isNewPlayer = false)
    {
        this.seed = seed;
        this.isNewPlayer = isNewPlayer;
        Account = new();
        Begin();
    }

    ScreenGame(int seed, Rough? rough)
    {
        this.seed = seed;
        Account = new(isSignedIn: false) { Rough = rough };
        OpenLoadingScene();
    }

    /// <summary>
    /// A new player's first start: an empty folder and the loading scene, of which no frame has run yet.
    /// </summary>
    public static ScreenGame FirstStart(int seed = 1, bool isRough = true) =>
        new(seed, isRough ? new Rough(seed) : null);

    /// <summary>From now on frames are uneven, replies come late and out of order, and the date runs.</summary>
    public ScreenGame Roughen(int seed = 1)
    {
        Account.Rough = new Rough(seed);
        return this;
    }

    /// <summary>
    /// Closes or kills the program at this very moment and starts it again through the loading scene.
    /// Returns when the main scene has opened, before its data has come.
    /// </summary>
    public void Reopen(bool isKilled = false)
    {
        // The short cut has told only the game that the guides are over.
        if (Device.Instance.DataFolder == null && !isNewPlayer)
            NoviceGuideDataMgr.Instance.SendGuideData();
        ThrowErrors();
        Account.Close(isKilled);
        OpenLoadingScene();
        UntilMainScene();
    }

    void OpenLoadingScene()
    {
        Chances.Instance.Seed(seed);
        Account.OpenLoadingScene();
    }

    public void UntilMainScene()
    {
        for (var frames = 0; !UIMgr.IsThere; frames++)
        {
            Assert.True(frames < 3600, "the loading scene never ends");
            Play(1 / 60.0);
        }
    }

    /// <summary>
    /// Plays from just before the next midnight to just after it; with more days, that of a later day.
    /// </summary>
    public void PassMidnight(int days = 1)
    {
        Account.Now = Account.Now.Date.AddDays(days).AddSeconds(-1);
        Play(1.5);
        if (Account.Rough == null)
            Account.Pass(TimeSpan.FromSeconds(1.5));
        Play(1.5);
        Settle();
    }

    /// <summary>Until no reply is on its way, and none to the requests that those led to.</summary>
    public void Settle()
    {
        for (var calm = 0; calm < 3; calm = Account.IsQuiet ? calm + 1 : 0)
        {
            Account.Settle();
            Play(1 / 60.0);
        }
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
        Ui.Start(Shipped.Content, typeof(LoadingPanel).Assembly);
        LanguageMgr.Instance.SetLanguageByPlayer((int)Enums.LanguageType.English);
        AppData.Instance.isFirstPlayPPT = !isNewPlayer;
        if (!isNewPlayer)
        {
            NoviceGuideDataMgr.Instance.LoadingServerData("OLDUSER");
            PlayerDataMgr.Instance.LoadingStoryData(int.MaxValue);
        }
        MainScene.Open();
        Play(.1);
        // The event greets everybody who has come far enough.
        if (Screens.IsShowByDlg(UIDlgId.ActivityGift))
            Screen<ActivityGiftDlg>().Btn_OnCloseClick();
    }

    // Whatever fails inside the game fails the test.
    public void Play(double seconds)
    {
        Account.Play(seconds);
        ThrowErrors();
    }

    void ThrowErrors()
    {
        if (World.Log.Errors.FirstOrDefault() is { } error)
            throw new InvalidOperationException(error);
        // A text that does not exist leaves its label blank, and the game only notes it.
        if (
            World.Log.Lines.Select(line => line.Text).FirstOrDefault(text => text.StartsWith("Error languageId")) is
            { } blank
        )
            throw new InvalidOperationException(blank);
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

    /// <summary>The shown button whose layout names this method, sooner than a ground that closes its screen.</summary>
    public static Button ButtonThatCalls(string method) =>
        Ui
            .Current.Root.GetInChildren<Button>()
            .OrderBy(button => button.ClosesScreen)
            .First(button => button.IsActive && HandlerOf(button) == method);

    public static string? HandlerOf(Button button) => Inside.Field<Delegate?>(button, "handler")?.Method.Name;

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
