using Engine;
using static Tables.Enums;

namespace Game;

// The fight of the day: its two rules, its boxes, and the runs that are left.
public sealed class UILevelAtDaily : Component
{
    const int NoRunsText = 3010013;
    const int DailyRun = 3;

    public Label cdTimeText,
        dailyPowText,
        dailyChallengeTimesText;
    public List<UIDailyBuffItem> buffList;
    public List<UIDailyChallengeBoxItem> dailyBoxList;

    [NonSerialized]
    bool isTheSame,
        isPointStart; // isTheSame: the rules are new and roll in

    static Tables.CommonInfo Settings => Config.GetCommonParam();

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
        var seconds = Account.GetCurDailyStageData().useTime;
        cdTimeText.ShowText(Words.BestTime, seconds / 60, seconds % 60);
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
        // What is fought is today's stage as it is now, whatever comes in before the run begins.
        var stage = Account.GetCurDailyStageData().id;
        var cost = Settings.dailyFirePowNum;
        if (stage <= 0)
            return;
        if (Account.GetDailyFightNumber() >= Settings.dailyFireTimes)
        {
            Overlay.ShowCommonTipsEffect($"{Texts.Lookup(NoRunsText)}: 0");
            return;
        }
        if (isPointStart)
            return;
        isPointStart = true;
        Entrance.Pay(
            cost,
            "PlayGame_Daily",
            () =>
            {
                Run.InitData(stage, StageType.DailyChallenge);
                Account.CutDailyFightNumber();
                Host.StartGame(DailyRun);
            },
            () => isPointStart = false
        );
    }

    public void Btn_OnCloseClick() => UIPage.Close(this);
}
