using Engine;
using Game;
using Tables;

namespace Tests;

// The screens of tasks, rewards and offers, before the real server and over an account that has something to take everywhere.
[Collection("window")]
public sealed class OfferScreenTests : IDisposable
{
    readonly ScreenGame game = new();

    public void Dispose() => game.Dispose();

    static UIMgr Screens => UIMgr.Instance;

    void GrowRich()
    {
        foreach (var (id, num) in ((int, int)[])[(1, 100_000), (2, 1_000_000), (5, 50), (6, 500), (7, 5000), (9, 210), (11, 300), (101, 500), (104, 500)]) game.Account.Grant(id, num);
        var buttons = new Buttons(game.Account).All.ToDictionary(button => button.Name, button => button.Press);
        for (var i = 0; i < 40 && PlayerDataMgr.Instance.curChapterId < 9; i++) buttons["run"]();
        for (var i = 0; i < 12; i++) buttons["level up"]();
        for (var i = 0; i < 8; i++) buttons["chest"]();
        game.Account.LoadAll();
        Screens.HideAllDlgAndTip();
        WindowNodeControl.Instance.autoQueue.Clear();
        Screens.ChangeWindow(UIWindowID.None);
        Screens.ChangeWindow(UIWindowID.Main);
        game.Play(1);
        Screens.HideAllDlgAndTip();
    }

    static readonly Dictionary<string, Action> openers = new()
    {
        ["SignIn"] = () => Screens.ShowDlg(UIDlgId.SignIn),
    };

    // DRAW=offer:SignIn,offer:Task dotnet test --filter Draws_what_is_asked_for; offer:* for all.
    [WindowFact]
    public void Draws_what_is_asked_for_of_the_offers()
    {
        var asked = (Environment.GetEnvironmentVariable("DRAW") ?? "").Split(',').Where(name => name.StartsWith("offer:")).Select(name => name[6..]).ToArray();
        if (asked.Length == 0) return;
        GrowRich();
        var folder = Directory.CreateDirectory(Path.Combine(AppContext.BaseDirectory, "drawn")).FullName;
        var (width, height) = Environment.GetEnvironmentVariable("DRAW_SIZE")?.Split('x') is [var w, var h] ? (int.Parse(w), int.Parse(h)) : (540, 960);
        foreach (var name in openers.Keys.Where(name => asked.Contains("*") || asked.Contains(name)))
        {
            openers[name]();
            game.Play(1.5);
            Snapshot.Save(Ui.Current, Path.Combine(folder, $"offer-{name}.png"), width, height);
            Screens.HideAllDlgAndTip();
            game.Play(.3);
        }
    }
}
