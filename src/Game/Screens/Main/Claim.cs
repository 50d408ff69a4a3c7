using Engine;
using Tables;

namespace Game;

/// <summary>
/// Sends a button's command, and ignores further presses until it is answered. The reply is booked even when the screen
/// has closed meanwhile.
/// </summary>
public sealed class Claim
{
    WebRequest request = WebRequest.None;

    /// <summary>Whether the last command still waits for its answer.</summary>
    public bool IsRunning => request.IsRunning;

    /// <summary>Sends a command, unless one is running, and hands its reply on.</summary>
    public void Send(Func<Component, Action<Json>, WebRequest> ask, Action<Json> booked)
    {
        if (!IsRunning)
            request = ask(Host, booked);
    }

    /// <summary>Sends a command whose reply lists gains, grants them under this reason, and hands them on.</summary>
    public void Send(Func<Component, Action<Json>, WebRequest> ask, string tag, Action<List<PropItem>> booked) =>
        Send(ask, reply => booked(Items.GainOf(reply, tag)));
}
