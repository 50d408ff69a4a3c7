using Engine;

namespace Game;

/// <summary>
/// Lets the network code, the store and the models show something without knowing a screen. The main scene listens.
/// During the start nobody does, so a notice is dropped.
/// </summary>
public sealed class Notices : Single<Notices>
{
    /// <summary>The seconds that the waiting tip stays at most for a request that the player waits for.</summary>
    public const int WaitSeconds = 5;

    /// <summary>Shows an error line, such as about a request that failed or was refused.</summary>
    public readonly Signal<string> Toast = new();

    /// <summary>Shows a line in the look of the screens' own hints.</summary>
    public readonly Signal<string> Hint = new();

    /// <summary>The server no longer knows the session: the player has to sign in again.</summary>
    public readonly Signal SessionExpired = new();

    /// <summary>Asks for the waiting tip, which closes by itself after so many seconds.</summary>
    public readonly Signal<int> ShowWaiting = new();

    /// <summary>Closes the waiting tip.</summary>
    public readonly Signal HideWaiting = new();

    /// <summary>Announces the VIP level that the player has just reached.</summary>
    public readonly Signal<int> ShowVipLevel = new();
}
