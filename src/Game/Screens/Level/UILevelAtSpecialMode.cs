using Engine;
using static Tables.Enums;

namespace Game;

/// <summary>The way to the challenges and to the fight of the day.</summary>
public sealed class UILevelAtSpecialMode : Component
{
    const int ChallengesFrom = 7,
        DailyFrom = 10;
    const int ChallengeMode = 1,
        DailyMode = 2; // as the layout's buttons name them

    public Element normalChallengeLockGo,
        redPointGo_normal,
        normalCPanelGo;
    public Element dailyChallengeLockGo,
        redPointGo_daily,
        dailyPanelGo;

    static bool HasChallenges => Account.CurChapterId >= ChallengesFrom;
    static bool HasDaily => Account.CurChapterId >= DailyFrom;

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
            Enter(HasChallenges, normalCPanelGo, "2-3");
        else if (modeId == DailyMode)
            Enter(HasDaily, dailyPanelGo, "3-3");
    }

    static void Enter(bool isOpen, Element panel, string stage)
    {
        if (isOpen)
            panel.Show();
        else
            Overlay.ShowCommonTipsEffect(Texts.Format(Words.PassFirst, stage));
    }
}
