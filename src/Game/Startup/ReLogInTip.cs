using Engine;

namespace Game;

/// <summary>
/// Comes up when the server has forgotten the session. The game stands still until a new sign-in succeeds.
/// </summary>
public sealed class ReLogInTip : Component
{
    WebRequest signIn = WebRequest.None;

    protected override void Enabled()
    {
        signIn = WebRequest.None;
        Halts.Instance.Begin(this, Halt.Time);
    }

    protected override void Disabled() => Halts.Instance.End(this);

    public void Btn_OnLogInClick()
    {
        if (!signIn.IsRunning)
            signIn = Send.SignIn(this, ReLogInAndSocket);
    }

    void ReLogInAndSocket(Json reply)
    {
        LoadingDataMgr.Instance.LogIn(reply);
        SocketClientControl.Instance.ReConnectSocket();
        Object.Hide();
    }
}
