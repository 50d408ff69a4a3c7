using Engine;
using Tables;

namespace Game;

// The end of any run: how it went, its report to the server, and the way home once that has arrived.
public abstract class RunEndDlg : ScreenCycle
{
    const int TextStage = 9010007,
        MostWaits = 2;

    public Element title_Success,
        passGo,
        title_Defaute,
        timeGo,
        newRecordGo;
    public Label maxTimeText,
        chapterText,
        enemyNumText;

    protected RunReport report;
    protected bool isSuccess;
    int clickNum; // presses of Return that waited or sent again

    // What the run brings, for its report.
    protected virtual List<PropItem> Rewards(Enums.StageType type) => [];

    protected virtual int Best(Enums.StageType type) => Account.GetMaxChapterLifeTime(report.Stage);

    protected override void OnSetParams(Params param)
    {
        StopRoutines();
        Run.ClearGameInsideData();
        Screens.HideDlg(UIDlgId.RougeOptions);
        Screens.HideDlg(UIDlgId.RunHorseLamp);
        Screens.HideTip(UITipId.Story);

        isSuccess = param.GetBool();
        Sounds.StopBGMusic();
        Sounds.PlayerSoundEffect(isSuccess ? "victory" : "defeat", 1);
        title_Success.Shown = passGo.Shown = isSuccess;
        // A won run lasts as long as its stage.
        title_Defaute.Shown = timeGo.Shown = !isSuccess;

        var type = Run.GetCurStageType;
        report = new(isSuccess, Rewards(type));
        maxTimeText.Text = CountdownText.ShortForm(report.Seconds);
        newRecordGo.Shown = Best(type) < report.Seconds;
        chapterText.Text = Language.GetMessageByTextId(TextStage) + report.Stage;
        enemyNumText.ShowNumber(report.Kills);
        clickNum = 0;
        report.Send();
        Tell(type);
    }

    void Tell(Enums.StageType type)
    {
        var hero = Hero;
        Analytics.DoStatistics_MainChapterEnd(
            report.Stage,
            Account.CurHeroId.ToString(),
            report.FightId,
            isSuccess.ToString(),
            report.Seconds,
            hero.IsNormalRevive().ToString(),
            hero.curLevel.ToString(),
            Account.GetTotalTalentNumber(),
            report.Kills,
            type.ToString(),
            Account.GetTryId().ToString(),
            Pets.GetCurFightPetId.ToString()
        );
        Analytics.DoStatistics_SkillSelect_Result(
            report.Stage,
            report.FightId,
            hero.curLevel.ToString(),
            Run.InsideSkillList,
            type.ToString()
        );
    }

    // Waits for the report, or sends it again, three times at most; then the player goes home with what there is.
    public void Btn_OnReturnClick()
    {
        if (clickNum <= MostWaits && report.State != RunReport.Accepted)
        {
            clickNum++;
            Screens.ShowTip(UITipId.Waiting);
            if (report.State == RunReport.Failed)
                report.Send();
            return;
        }
        Analytics.DoStatistics_ResultReport(
            report.FightId,
            report.State.ToString(),
            clickNum.ToString(),
            Run.GetCurStageType.ToString()
        );
        Object.Hide();
        GoHome();
        Account.UsedTryEquipment();
    }

    protected abstract void GoHome();
}
