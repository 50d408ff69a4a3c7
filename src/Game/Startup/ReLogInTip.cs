using Engine;

namespace Game;

// Comes up when the server has forgotten the session. The game stands still until a new sign-in succeeds.
public sealed class ReLogInTip : Component
{
    WebRequest signIn = WebRequest.None;
    float scale;

    protected override void Enabled()
    {
        // The dialog below may have stopped the game before: it must find it stopped again.
        scale = Clock.TimeScale;
        signIn = WebRequest.None;
        GameState.SetTimeScale_Force(0);
    }

    public void Btn_OnLogInClick()
    {
        if (!signIn.IsRunning)
            signIn = Send.SignIn(this, ReLogInAndSocket);
    }

    void ReLogInAndSocket(Json reply)
    {
        LoadingDataMgr.Instance.LogIn(reply);
        SocketClientControl.Instance.ReConnectSocket();
        GameState.SetTimeScale_Force(scale);
        Object.Hide();
    }
}
