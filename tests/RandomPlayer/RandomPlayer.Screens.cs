using System.Numerics;
using System.Text.RegularExpressions;
using Engine;
using Game;
using static Game.Shown;

namespace Tests;

// An open screen must show what it shows when it is opened anew. But the player may have turned it to another tab or
// opened a part of it, so what was done to its view is done to the new one again.
public sealed partial class RandomPlayer
{
    // A gesture that asked the server for nothing and opened no other screen.
    sealed class Turn(SceneObject screen, Func<bool>? again)
    {
        public SceneObject Screen => screen;

        // Does it once more, if it still can be done. Null for what never can, or had no effect.
        public Func<bool>? Again => again;

        // Doing it again was seen to give the same view. Only then does a later difference mean something.
        public bool IsRepeatable;
    }

    // These may ask the server for their page's list.
    static readonly Regex choosesATab = new("Sele|Page|Panel|TopButton");

    static readonly string[] excused =
    [
        "MainWindow.offLineList", // idle earnings grow by the clock
        "OfflineDlg.emptyText",
        "OfflineDlg.claimBtn",
        "OfflineDlg.claimFromGo",
        "OfflineDlg.itemGo", // their cells, with a cell's three pictures
        "OfflineDlg.loadImage",
        "OfflineDlg.frameImage",
        "OfflineDlg.iconImage",
        "PaidLeaderboardDlg.score", // and so do the rivals' points
        "ActivityGiftPanel.fillText", // only the server counts a task's progress, and the page asks when it opens
    ];

    readonly List<Turn> turns = [];
    List<UIPage> checkedPanels = [];

    static SceneObject? ScreenAt(Vector2 point) => Ui.TopAt(point)?.GetInParents<AbstractUIWindow>()?.Object;

    void NoteTurn(SceneObject? screen, Button? button = null)
    {
        if (screen is { IsActive: true })
            turns.Add(new(screen, button == null ? null : () => Repeat(button)));
    }

    // Makes the press, and notes what it did to the view of the screen on which it fell.
    void PressAndNoteTurn(Vector2 point, Element? control)
    {
        var screen = IsInRun ? null : ScreenAt(point);
        var view = screen == null ? null : ScreenReading.Of(screen);
        Ui.Press(point);
        Wait(.01 + .08 * random.NextDouble());
        var asked = requests;
        var open = OpenScreens();
        var panels = Panels();
        Ui.Release(point);
        Wait(.001);
        if (screen == null || SystemSheets.Instance.Current != null)
            return;

        var hasChanged = view!.Differences(ScreenReading.Of(screen)).Any();
        var isTab = !panels.SequenceEqual(Panels()) || control != null && IsTab(control);
        if ((requests == asked || isTab) && open.SequenceEqual(OpenScreens()))
            NoteTurn(screen, hasChanged ? control as Button : null);
        else if (hasChanged)
            NoteTurn(screen); // such as a bubble that any press closes
    }

    static List<UIPage> Panels() =>
        [.. ScreenReading.Visible(Screens.Object).SelectMany(element => element.Components.OfType<UIPage>())];

    void CheckTheScreen(SceneObject screen)
    {
        var before = ScreenReading.Of(screen);
        var shown = Screens.ReturnWindowsShowInfo();
        // The game itself may have led to another page.
        if (screen.Get<NewUIWindow>() != null && !checkedPanels.SequenceEqual(checkedPanels = Panels()))
            NoteTurn(screen);
        var date = game.Account.Now.Date;
        var made = turns.FindAll(turn => turn.Screen == screen);
        turns.RemoveAll(made.Contains);

        OpenAnew(screen);
        // The game may have undone the last turns, as it closes a talent's bubble once the talent is learned.
        var repeated = new List<Turn>();
        var isAWayGone = false;
        foreach (var turn in made.TakeWhile(_ => !IsAsBefore()))
        {
            repeated.Add(turn);
            isAWayGone |= turn.Again?.Invoke() != true;
        }
        // Some hints come only after a while.
        if (!IsAsBefore())
            Wait(3);
        if (IsAsBefore())
        {
            repeated.ForEach(turn => turn.IsRepeatable = true);
            turns.AddRange(repeated);
            return;
        }

        var differences = before.Differences(ScreenReading.Of(screen)).ToList();
        differences.RemoveAll(difference => excused.Contains(difference.Name));
        var isSameView = made.TrueForAll(turn => turn.IsRepeatable) && shown == Screens.ReturnWindowsShowInfo();
        if (
            isSameView
            && date == game.Account.Now.Date
            && differences.Count > 0
            // A "go" button leaves with its finished task, but the page to which it led has a tab too.
            && !(isAWayGone && TabsOf(screen).Exists(tab => Repeat(tab) && IsAsBefore()))
        )
            Find($"stale: {differences[0].Name}", string.Join("\n", differences.Take(12)));
        // The view is not known any more.
        if (made.Count > 0)
            NoteTurn(screen);

        bool IsAsBefore() => !before.Differences(ScreenReading.Of(screen)).Any();
    }

    // False when the button is not there to be pressed.
    bool Repeat(Button button)
    {
        if (button is not { Exists: true, IsActive: true, Enabled: true })
            return false;
        button.Press();
        Calm();
        return true;
    }

    static bool IsTab(Element control) => choosesATab.IsMatch(NameOf(control).Split('.')[^1]);

    static List<Button> TabsOf(SceneObject screen) => [.. ScreenReading.Visible(screen).OfType<Button>().Where(IsTab)];

    void OpenAnew(SceneObject screen)
    {
        // Closing asks for the next screen that opens by itself.
        var host = WindowNodeControl.Instance;
        var waiting = host.autoQueue.ToList();
        host.autoQueue.Clear();
        screen.Hide();
        screen.Show();
        if (screen.Get<NewUIScreen>() is { } opened)
            opened.SetParam(opened.mParam);
        waiting.ForEach(host.ActionEnqueue);
        Calm();
    }
}
