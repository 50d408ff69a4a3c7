using Game;
using static Game.Shown;

namespace Tests;

// Chance alone seldom comes to the far pages, and never stays there.
public sealed partial class RandomPlayer
{
    /// <summary>
    /// Opens a place and presses so often what it offers and leads to. After each press the page must be up to date.
    /// </summary>
    public void PlayAt(string name, Action<ScreenGame> open, int presses)
    {
        var place = Open();
        for (; presses > 0; presses--)
        {
            PressAnything();
            CheckTheQuietMoment();
            if (IsInRun)
                CheckTheWayBack();
            if (!Screens.ReturnWindowsShowInfo().StartsWith(place))
                place = Open();
        }

        bool OpenAgain()
        {
            open(game);
            Calm();
            return true;
        }

        string Open()
        {
            Lobby.Host.autoQueue.Clear();
            Screens.HideAllDlgAndTip();
            Lobby.MenuBar.OnChangePanel(UIMenuBar.MenuType.Level);
            Calm();
            Note($"opens {name}");
            OpenAgain();
            // It may have come with a tab of its own.
            turns.Clear();
            turns.Add(new(OnTop, OpenAgain));
            checkedPanels = [];
            CheckTheQuietMoment();
            return Screens.ReturnWindowsShowInfo().TrimEnd('-');
        }
    }
}
