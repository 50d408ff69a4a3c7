using Engine;

namespace Game;

/// <summary>
/// Lets the link, the store and the models show something without knowing a screen. The main scene's screens listen;
/// during the start nobody does, and a notice is dropped.
/// </summary>
public sealed class Notices : Single<Notices>
{
    /// <summary>How long the waiting tip stays at most for a request that the player waits for.</summary>
    public const int WaitSeconds = 5;

    /// <summary>A line about a request that failed or was refused.</summary>
    public readonly Signal<string> Toast = new();

    /// <summary>A line in the look of the screens' own hints.</summary>
    public readonly Signal<string> Hint = new();

    /// <summary>The server no longer knows the session: the player has to sign in again.</summary>
    public readonly Signal SessionExpired = new();

    /// <summary>Asks for the waiting tip, which closes by itself after so many seconds.</summary>
    public readonly Signal<int> ShowWaiting = new();

    public readonly Signal HideWaiting = new();

    /// <summary>The VIP level that the player has just reached.</summary>
    public readonly Signal<int> ShowVipLevel = new();
}
