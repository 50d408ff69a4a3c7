global using static Game.Lobby;

namespace Game;

/// <summary>Plain words for the main scene.</summary>
public static class Lobby
{
    /// <summary>Loads the account, queues pop-ups, and hosts the commands that must outlive their screen.</summary>
    public static WindowNodeControl Host => WindowNodeControl.Instance;

    /// <summary>The player's highest open stage, which <see cref="Tables.OpenFrom"/> is compared with.</summary>
    public static int Chapter => Account.CurChapterId;

    /// <summary>The main window's tabs.</summary>
    public static UIMenuBar MenuBar => UIMenuBar.Instance;

    /// <summary>The clock, bars and buttons round a run.</summary>
    public static PlayWindow Hud => PlayWindow.Instance;
}
