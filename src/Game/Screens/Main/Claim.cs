using Engine;
using Tables;

namespace Game;

/// <summary>
/// Sends a button's command, and ignores further presses until it is answered. With a screen this holds only for as
/// long as that stays open: a late answer must neither hold up nor close what is shown there next. The reply is booked
/// in any case.
/// </summary>
public sealed class Claim(Component? screen = null)
{
    WebRequest request = WebRequest.None;
    Routine showing; // ends when the screen closes

    /// <summary>Whether a press must wait for the last command's answer.</summary>
    public bool IsRunning => request.IsRunning && (screen == null || showing.IsRunning);

    /// <summary>Sends a command, unless one is running. Whoever sends it hears the answer himself.</summary>
    public void Send(Func<Component, WebRequest> ask)
    {
        if (IsRunning)
            return;
        showing.Stop();
        showing = screen is { IsActive: true } ? screen.After(float.PositiveInfinity, () => { }) : default;
        request = ask(Host);
    }

    /// <summary>Sends a command, unless one is running, and hands its reply on.</summary>
    /// <param name="ifOpen">What follows if the screen has stayed open since the press: it closes, mostly.</param>
    public void Send(Func<Component, Action<Json>, WebRequest> ask, Action<Json> booked, Action? ifOpen = null) =>
        Send(host =>
        {
            var pressed = showing;
            return ask(
                host,
                reply =>
                {
                    booked(reply);
                    if (pressed.IsRunning)
                        ifOpen?.Invoke();
                }
            );
        });

    /// <summary>Sends a command whose reply lists gains, grants them under this reason, and hands them on.</summary>
    public void Send(
        Func<Component, Action<Json>, WebRequest> ask,
        string tag,
        Action<List<PropItem>> booked,
        Action? ifOpen = null
    ) => Send(ask, reply => booked(Items.GainOf(reply, tag)), ifOpen);
}
