using Engine;
using Tables;

namespace Game;

/// <summary>The level page's mode with the entries to the challenges and to the daily challenge.</summary>
public sealed class UILevelAtSpecialMode : Component
{
    const int ChallengeMode = 1,
        DailyMode = 2; // as the layout's buttons name them

    public Element normalChallengeLockGo,
        redPointGo_normal,
        normalCPanelGo;
    public Element dailyChallengeLockGo,
        redPointGo_daily,
        dailyPanelGo;

    static bool HasChallenges => Account.CurChapterId >= OpenFrom.Challenges;
    static bool HasDaily => Account.CurChapterId >= OpenFrom.DailyChallenge;

    protected override void Enabled()
    {
        Hear(MainWindow.RedPoints, Refresh);
        Refresh();
    }

    void Refresh()
    {
        normalChallengeLockGo.Shown = !HasChallenges;
        dailyChallengeLockGo.Shown = !HasDaily;
        redPointGo_normal.Shown = HasChallenges && Account.IsCheckChallengeRedPoint();
        redPointGo_daily.Shown = HasDaily && Account.IsDailyChallengeRedPoint();
    }

    public void Btn_OnEnterSpecialModeClick(int modeId)
    {
        if (modeId == ChallengeMode)
            Enter(normalCPanelGo, OpenFrom.Challenges);
        else if (modeId == DailyMode)
            Enter(dailyPanelGo, OpenFrom.DailyChallenge);
    }

    static void Enter(Element panel, int opensAt)
    {
        if (Account.CurChapterId >= opensAt)
            panel.Show();
        else
            Overlay.ShowCommonTipsEffect(ScreenWords.PassFirst(opensAt));
    }
}
