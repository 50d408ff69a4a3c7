using Engine;

namespace Game;

// What the rooms below the screens want the player to see. The main scene's screens fill these in; before them nothing shows.
public sealed class Notices : Single<Notices>
{
    public Action<string>? Toast;
    public Action? SessionExpired;

    // Closes by itself after so many seconds.
    public Action<int>? ShowWaiting;
    public Action? HideWaiting;

    // A level that the player has just reached.
    public Action<int>? ShowVipLevel;

    // Names what is on the screen.
    public Func<string>? Shown;
}
