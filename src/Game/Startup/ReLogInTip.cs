using Engine;

namespace Game;

/// <summary>
/// Comes up when the server has forgotten the session. The game stands still until a new sign-in succeeds.
/// </summary>
public sealed class ReLogInTip : Component
{
    WebRequest signIn = WebRequest.None;

    // A sign-in is under way. It is asked of the request, which also ends when its reply cannot be read.
    bool isLogInStay => signIn.IsRunning;

    protected override void Enabled()
    {
        signIn = WebRequest.None;
        Halts.Instance.Begin(this, Halt.Time);
    }

    protected override void Disabled() => Halts.Instance.End(this);

    public void Btn_OnLogInClick()
    {
        if (!isLogInStay)
            signIn = Send.SignIn(this, ReLogInAndSocket, ResultCallBack);
    }

    // Whatever the result, the button works again.
    void ResultCallBack(ServerResult result) => signIn = WebRequest.None;

    void ReLogInAndSocket(Json reply)
    {
        LoadingDataMgr.Instance.LogIn(reply);
        SocketClientControl.Instance.ReConnectSocket();
        // Another game may have played on this account meanwhile, and the sign-in does not bring everything.
        Host.LoadAllAgain();
        Object.Hide();
    }
}
