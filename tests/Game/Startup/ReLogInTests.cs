using Engine;
using Game;
using Tables;

namespace Tests;

public sealed class ReLogInTests : IDisposable
{
    readonly FakeServer server = new();

    public void Dispose() => server.Dispose();

    [Fact]
    public void A_lost_session_is_renewed_and_the_paused_battle_stays_paused()
    {
        Ui.Start(Shipped.Content, typeof(ReLogInTip).Assembly);
        ServerSystem.Instance.SetServerURL(default, default, false, "0");
        ServerSystem.Instance.SetUserName("device");
        new SceneObject("main scene").Add<WindowNodeControl>().Object.Hide(); // so that it asks for nothing
        Halts.Instance.Begin(new SceneObject("choice").Add<RougeOptionsDlg>());
        var tip = Ui.Current.Layouts.Make<ReLogInTip>(shown: true);
        server.World.Advance(0.1);

        server.Answer = _ => new("offline", []);
        tip.Btn_OnLogInClick();
        tip.Btn_OnLogInClick();
        server.World.Advance(0.1);
        Assert.Equal((1, true), (server.Requests.Count, tip.IsActive));

        server.Answer = opCode => FakeServer.Reply(opCode, FakeServer.Account);
        tip.Btn_OnLogInClick();
        server.World.Advance(0.1);
        Assert.Equal(
            (false, "3f2a9c", 0f),
            (tip.IsActive, ServerSystem.Instance.m_Session, server.World.Clock.TimeScale)
        );
    }
}
