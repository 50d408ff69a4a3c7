using Engine;
using Tables;

namespace Game;

/// <summary>
/// What a button asks of the server, one thing at a time. The account gets what it brings even when the screen has
/// closed meanwhile.
/// </summary>
public sealed class Claim
{
    WebRequest request = WebRequest.None;

    public bool IsRunning => request.IsRunning;

    public void Send(Func<Component, Action<Json>, WebRequest> ask, Action<Json> booked)
    {
        if (!IsRunning)
            request = ask(Host, booked);
    }

    /// <summary>Sends a command whose reply's "items" are gains, and grants them under this reason.</summary>
    public void Send(Func<Component, Action<Json>, WebRequest> ask, string tag, Action<List<PropItem>> booked) =>
        Send(ask, reply => booked(Items.GainOf(reply, tag)));
}
