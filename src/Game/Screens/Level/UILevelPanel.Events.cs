using Engine;

namespace Game;

// The events whose dates only the server knows: their buttons come up with its replies.
public sealed partial class UILevelPanel
{
    void AskEvents()
    {
        btn_TurntableBtn.Hide();
        btnSpend.Hide();
        btnVip.Hide();
        AskSurpriseBox(null);
        AskTurntable(null);
        AskSpend(null);
        Send.GetVipData(
            this,
            reply =>
            {
                Vip.GetVipDataBack(reply);
                btnVip.Show();
                storageGroup.Refresh();
                Vip.RefreshUpTip(Host);
            }
        );
    }

    void AskSurpriseBox(Action? running) =>
        Send.GetSurpriseBoxData(
            this,
            reply =>
            {
                Surprise.GetSurpriseBoxDataBack(reply);
                Event(
                    btn_SurpriseBox,
                    Surprise.boxActivityStart,
                    Surprise.boxActivityEnd,
                    Account.CheckNormalActivity(),
                    running
                );
            }
        );

    void AskTurntable(Action? running) =>
        Send.GetLuckyTurntableData(
            this,
            reply =>
            {
                Wheel.GetLuckyTurntableDataBack(reply);
                var wheel = Wheel.turntableData;
                Event(btn_TurntableBtn, wheel.activityStart, wheel.activityEnd, Account.CheckNormalActivity(), running);
            }
        );

    void AskSpend(Action? running) =>
        Send.GetPaidLeaderboardData(
            this,
            reply =>
            {
                Ranking.GetPaidLeaderboardDataBack(reply);
                Event(btnSpend, Ranking.pData.start, Ranking.pData.end, true, running);
            }
        );

    void Event(Element button, string start, string end, bool isOpen, Action? running)
    {
        var runs = Clock.Now.IsBetween(start, end);
        button.Shown = runs && isOpen;
        storageGroup.Refresh();
        if (runs)
            running?.Invoke();
    }
}
