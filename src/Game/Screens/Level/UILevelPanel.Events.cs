using Engine;

namespace Game;

// The events whose dates only the server knows: their buttons come up with its replies.
public sealed partial class UILevelPanel
{
    void AskEvents()
    {
        btn_TurntableBtn.Hide();
        btnSpend.Hide();

        AskSurpriseBox(null);
        AskTurntable(null);
        // The server kept the event from a beginner.
        if (Account.CheckNormalActivity() && Shop.GetActivitySeconds <= 0)
            Send.ActivityGiftData(this, Shop.LoadingActivityGiftData);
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
        AskSpend(null);
    }

    /// <summary>Shows the tip of the first VIP level that the player has not been told of, if there is one.</summary>
    public void RefreshUpTip()
    {
        if (Vip.UntoldLevel is { } reached)
            Notices.Instance.ShowVipLevel.Raise(reached.level);
    }

    void AskSurpriseBox(Action? running) =>
        Send.GetSurpriseBoxData(
            this,
            reply =>
            {
                Surprise.GetSurpriseBoxDataBack(reply);
                ShowEvent(btn_SurpriseBox, Surprise.IsRunning, Account.CheckNormalActivity(), running);
            }
        );

    void AskTurntable(Action? running) =>
        Send.GetLuckyTurntableData(
            this,
            reply =>
            {
                Wheel.GetLuckyTurntableDataBack(reply);
                ShowEvent(btn_TurntableBtn, Wheel.IsRunning, Account.CheckNormalActivity(), running);
            }
        );

    void AskSpend(Action? running) =>
        Send.GetPaidLeaderboardData(
            this,
            reply =>
            {
                Ranking.GetPaidLeaderboardDataBack(reply);
                ShowEvent(btnSpend, Ranking.IsRunning, isOpen: true, running);
            }
        );

    void ShowEvent(Element button, bool runs, bool isOpen, Action? running)
    {
        button.Shown = runs && isOpen;
        storageGroup.Refresh();
        if (runs)
            running?.Invoke();
    }
}
