using Engine;
using Protocol;
using static Tables.Enums;

namespace Game;

/// <summary>The fight of the day: its two rules, its boxes, and the runs that are left.</summary>
public sealed class UILevelAtDaily : Component
{
    const int NoRunsText = 3010013;

    public Element cdTimeGo;
    public Label cdTimeText,
        dailyPowText,
        dailyChallengeTimesText;
    public List<UIDailyBuffItem> buffList;
    public List<UIDailyChallengeBoxItem> dailyBoxList;

    [NonSerialized]
    bool isTheSame; // despite its name: the rules are new, and roll in

    [NonSerialized]
    bool isPointStart;

    [NonSerialized]
    int dailyChallengeChapterId = 1; // the stage at the press, whatever comes in before the run begins

    protected override void Enabled()
    {
        Hear(Account.OnDailyDataRefreshAction, RefreshDailyData);
        isPointStart = false;
        isTheSame = Account.CheckDailyBuff();
        if (isTheSame)
            Screens.ShowTip(UITipId.DailyBuffShow);
        RefreshDailyData();
        Send.GetDailyChallengeData(Host, Account.LoadingDailyChallengeData);
    }

    public void RefreshDailyData()
    {
        Entrance.Expect(Account.GetCurDailyStageData().id, StageType.DailyChallenge);
        var best = Account.GetCurDailyStageData().useTime;
        cdTimeGo.Shown = best > 0;
        cdTimeText.Text = UILevelAtNormal.BestTime(best);
        if (Account.GetDailyBuffEntryList().Count >= buffList.Count)
            for (var i = 0; i < buffList.Count; i++)
                buffList[i].InitData(Account.GetDailyBuffEntryList()[i], i, isTheSame);
        for (var i = 0; i < dailyBoxList.Count; i++)
            dailyBoxList[i].InitData(i);
        dailyPowText.Text = $"x{Settings.dailyFirePowNum}";
        dailyChallengeTimesText.Text =
            $"{Texts.Lookup(Words.TimesLeft)}{Settings.dailyFireTimes - Account.GetDailyFightNumber()}";
    }

    public void Btn_OnStartDailyGameClick()
    {
        // Until the day's data have come there is no stage to start.
        if (Account.GetCurDailyStageData().id <= 0)
            return;
        if (Account.GetDailyFightNumber() >= Settings.dailyFireTimes)
        {
            Overlay.ShowCommonTipsEffect($"{Texts.Lookup(NoRunsText)}: 0");
            return;
        }
        if (isPointStart)
            return;
        dailyChallengeChapterId = Account.GetCurDailyStageData().id;
        isPointStart = Entrance.Pay(
            Settings.dailyFirePowNum,
            "PlayGame_Daily",
            () => Entrance.Begin(dailyChallengeChapterId, StageType.DailyChallenge, CountRun)
        );
    }

    static void CountRun()
    {
        Account.CutDailyFightNumber();
        Host.StartGame(FightType.Daily);
    }

    public void Btn_OnCloseClick() => UIPage.Close(this);
}
