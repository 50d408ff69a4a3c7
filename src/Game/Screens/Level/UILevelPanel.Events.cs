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
        Server.GetVipData(
            this,
            reply =>
            {
                VipDataMgr.Instance.GetVipDataBack(reply);
                btnVip.Shown = Opens(UIDlgId.VipDlg);
                storageGroup.Refresh();
                VipDataMgr.Instance.RefreshUpTip(WindowNodeControl.Instance);
            }
        );
    }

    void AskSurpriseBox(Action? running) =>
        Server.GetSurpriseBoxData(
            this,
            reply =>
            {
                SurpriseBoxDataMgr.Instance.GetSurpriseBoxDataBack(reply);
                Event(
                    btn_SurpriseBox,
                    UIDlgId.SurpriseBoxDlg,
                    SurpriseBoxDataMgr.Instance.boxActivityStart,
                    SurpriseBoxDataMgr.Instance.boxActivityEnd,
                    Account.CheckNormalActivity(),
                    running
                );
            }
        );

    void AskTurntable(Action? running) =>
        Server.GetLuckyTurntableData(
            this,
            reply =>
            {
                LuckyTurntableDataMgr.Instance.GetLuckyTurntableDataBack(reply);
                var wheel = LuckyTurntableDataMgr.Instance.turntableData;
                Event(
                    btn_TurntableBtn,
                    UIDlgId.LuckyTurntableDlg,
                    wheel.activityStart,
                    wheel.activityEnd,
                    Account.CheckNormalActivity(),
                    running
                );
            }
        );

    void AskSpend(Action? running) =>
        Server.GetPaidLeaderboardData(
            this,
            reply =>
            {
                PaidLeaderboardMgr.Instance.GetPaidLeaderboardDataBack(reply);
                Event(
                    btnSpend,
                    UIDlgId.PaidLeaderboardDlg,
                    PaidLeaderboardMgr.Instance.pData.start,
                    PaidLeaderboardMgr.Instance.pData.end,
                    true,
                    running
                );
            }
        );

    void Event(Element button, UIDlgId dialog, string start, string end, bool isOpen, Action? running)
    {
        var runs = Opens(dialog) && Clock.Now.IsBetween(start, end);
        button.Shown = runs && isOpen;
        storageGroup.Refresh();
        if (runs)
            running?.Invoke();
    }
}
