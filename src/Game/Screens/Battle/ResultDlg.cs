/*
 * Shows the outcome of a finished run and reports it to the server. SetParams clears the run's
 * leftovers, builds the reward lines and from them the RunReport, fills labels and cells, sends
 * the report, and schedules timed steps that reveal the awards, the piggy bank and the Return
 * button. Milestone, ShowFigures, Tell and the piggy bank sum read the report, so it has to be
 * created before them. Btn_OnReturnClick later looks at the state of that same report to decide
 * whether to wait, send again or go home.
 */
using Engine;
using Tables;

namespace Game;

// The end of a run: what it was, what it wins, and the way home. The report goes to the server at once.
public sealed class ResultDlg : ScreenCycle
{
    const int TextStage = 9010007, MostWaits = 2, BoxThatOpensPiggyBank = 3;
    const int FirstTimedBox = 501, LastTimedBox = 510;

    // Real time, from the showing on.
    public float awardsAfter = 1, piggyAfter = 2.5f;

    public Element groupTrans, title_Success, passGo, title_Defaute, timeGo, recordGo, newRecordGo, returnBtnGo, damageStaBtn;
    public UIAwardItem itemGo;
    public Label maxTimeText, usedRecrdText, chapterText, enemyNumText, runGoldText;
    public PiggBankSlider m_Slider;

    readonly List<UIAwardItem> itemList = [];
    /// <summary>
    /// Null until SetParams creates it. Each showing makes a new one, so a press of Return judges
    /// the run on screen and not an earlier one.
    /// </summary>
    RunReport report = null!;
    bool isSuccess;
    int clickNum;                                            // presses of Return that waited or sent again

    static GameInsideData Run => GameInsideData.Instance;
    static PlayerDataMgr Account => PlayerDataMgr.Instance;
    static ShopDataMgr Shop => ShopDataMgr.Instance;
    static TAStatisticsControl Analytics => TAStatisticsControl.Instance;

    protected override void SetParams(Params param)
    {
        // Ends what an earlier showing started before this one schedules its own timed steps
        // below.
        StopRoutines();
        Run.ClearGameInsideData();
        UIMgr.Instance.HideDlg(UIDlgId.RougeOptions);
        UIMgr.Instance.HideDlg(UIDlgId.RunHorseLamp);
        UIMgr.Instance.HideTip(UITipId.Story);

        isSuccess = param.GetBool();
        SoundSys.Instance.StopBGMusic();
        SoundSys.Instance.PlayerSoundEffect(isSuccess ? "victory" : "defeat", 1);
        title_Success.Shown = passGo.Shown = isSuccess;
        title_Defaute.Shown = !isSuccess;
        damageStaBtn.Shown = CommonParam.Instance.isOpenTest;
        m_Slider.Object.Hide();
        returnBtnGo.Hide();

        var type = Run.curStageType;
        // The same lines feed both the report and the cells, so the player sees the items that are
        // sent.
        var lines = RunRewards.Of(GameInsideData.StagesOf(type).GetInfo(Run.curChapterId), type, isSuccess);
        report = new(isSuccess, [.. lines.Select(line => line.Item)]);
        Milestone(type);
        ShowFigures(type);
        InitAwardList();
        foreach (var line in lines) AddCell(line);
        // Presses counted in an earlier showing must not use up the waits for this report.
        clickNum = 0;
        report.Send();

        Tell(type);
        CountDefeats();
        // Whole minutes, since the division is between integers: 179 seconds count as 2.
        Shop.CalculatePiggBankAdd(report.Seconds / 60);
        After(awardsAfter, OnShowAwardTween, TimeKind.Real);
        After(piggyAfter, OnShowPiggBank, TimeKind.Real);
        // By default this comes at 4 seconds. Reveal spends .15 seconds on each cell, so a long
        // list is not through by then; the rest appears at once and Reveal passes over it.
        After(awardsAfter + 3, ShowAllCells, TimeKind.Real);
        // A second way to the Return button, in case the slider has not called back by then.
        After(6, ShowReturnBtn, TimeKind.Real);
    }

    void Milestone(Enums.StageType type)
    {
        // Counts only a won Normal stage that is also the account's current chapter. Stage 5 gives
        // the name Chapter5_success; a chapter without such an enum member makes TryParse return
        // false and nothing is sent.
        if (isSuccess && type == Enums.StageType.Normal && report.Stage == Account.curChapterId
            && Enum.TryParse<AdjustEventName>($"Chapter{report.Stage}_success", out var milestone)) ADjustAgent.Instance.ADjustEventCustom(milestone);
    }

    void ShowFigures(Enums.StageType type)
    {
        var best = type switch
        {
            Enums.StageType.DailyChallenge => Account.m_DailyData.useTime,
            Enums.StageType.BoxStage => BoxStageDataMgr.Instance.GetStageRecord(report.Stage).maxFightSecond,
            _ => Account.GetMaxChapterLifeTime(report.Stage),
        };
        (maxTimeText.Text, usedRecrdText.Text) = (Clocked(report.Seconds), Clocked(best));
        // Strictly longer: a run of 120 seconds against a best of 120 is no new record.
        newRecordGo.Shown = best < report.Seconds;
        // A won run lasts as long as its stage.
        timeGo.Shown = recordGo.Shown = !isSuccess;
        chapterText.Text = LanguageMgr.Instance.GetMessageByTextId(TextStage) + report.Stage;
        enemyNumText.ShowNumber(report.Kills);
        runGoldText.ShowNumber(Run.gameGold);

        // 125 seconds become 02:05. Minutes are not cut at two digits, so 6000 seconds become
        // 100:00.
        static string Clocked(int seconds) => string.Create(NumberText.Plain, $"{seconds / 60:D2}:{seconds % 60:D2}");
    }

    public void InitAwardList()
    {
        // AddCell clones new cells for each showing, so the old ones have to be destroyed and not
        // just dropped from the list.
        foreach (var cell in itemList) cell.Object.Destroy();
        itemList.Clear();
    }

    void AddCell(RunRewards.Line line)
    {
        // Reveal skips a cell that is already shown, so a clone has to start hidden to get its
        // entrance.
        var cell = itemGo.Object.Clone(groupTrans).Get<UIAwardItem>()!;
        var (item, bonus, isAward) = line;
        // The item's number already includes the bonus, which is taken off again for display:
        // number 120 with bonus 20 reads x100 (+20). Without a bonus the text is empty.
        cell.ResultInitData(item, isAward,
            bonus < 1 ? "" : $"x{Common.ConvertIntToString(item.number - bonus)} (<color=#8AFF52>+{Common.ConvertIntToString(bonus)}</color>)");
        if (item.itemId is >= FirstTimedBox and <= LastTimedBox) cell.SetIconDelta(SpriteResoursControl.Instance.GetForwardBoxIcon(item.itemId), new(75));
        itemList.Add(cell);
    }

    public void OnShowAwardTween() => Start(Reveal());

    IEnumerator<Wait> Reveal()
    {
        yield return Wait.NextFrame;
        // Walks over a copy, because InitAwardList can clear the list between two waits, and
        // changing a list while it is enumerated throws.
        foreach (var cell in itemList.ToArray())
        {
            yield return Wait.Real(.15f);
            // During the wait the cell may have been destroyed, or shown already by ShowAllCells.
            if (!cell.Exists || cell.Object.Shown) continue;
            var element = (Element)cell.Object;
            element.Show();
            // Zoom goes to 0 before the steps start, so the cell grows from nothing, overshoots to
            // 1.2, dips to .9 and settles at 1.
            element.Zoom = 0;
            Motions.Steps(element, (1.2f, .15f), (.9f, .1f), (1, .1f));
            SoundSys.Instance.PlaySoundByType(SoundType.PropItemShow);
        }
    }

    void ShowAllCells()
    {
        foreach (var cell in itemList) cell.Object.Show();
    }

    public void OnShowPiggBank()
    {
        // In these cases the slider never runs and so cannot call back, which is why the Return
        // button is shown directly.
        if (Shop.isBuyPiggBank || Account.JudgeStageAwardStatue(BoxThatOpensPiggyBank) > 1)
        {
            ShowReturnBtn();
            return;
        }
        m_Slider.Object.Show();
        m_Slider.StartMove(ShowReturnBtn);
    }

    public void ShowReturnBtn() => returnBtnGo.Show();

    void Tell(Enums.StageType type)
    {
        var hero = Player.Instance;
        Analytics.DoStatistics_MainChapterEnd(report.Stage, Account.curHeroId.ToString(), report.FightId, isSuccess.ToString(), report.Seconds,
            hero.IsNormalRevive().ToString(), hero.curLevel.ToString(), Account.GetTotalTalentNumber(), report.Kills, type.ToString(),
            Account.GetTryId().ToString(), PetDataMgr.Instance.curFightId.ToString());
        Analytics.DoStatistics_SkillSelect_Result(report.Stage, report.FightId, hero.curLevel.ToString(), Run.skillList, type.ToString());
    }

    void CountDefeats()
    {
        // A series of defeats: two defeats make it 2, and a win sets it back to 0. What follows is
        // for defeats only.
        Shop.continueTimes = isSuccess ? 0 : Shop.continueTimes + 1;
        if (isSuccess) return;
        AppData.Instance.normalChapterDefeateTimes++;
        AppData.Instance.SaveData();
        Analytics.SetSuperProperties();
        Account.ChangeDifficult_Defealt();
    }

    // Waits for the report, or sends it again, three times at most; then the player goes home with what there is.
    public void Btn_OnReturnClick()
    {
        // clickNum starts at 0 and is compared before it is raised, so presses at 0, 1 and 2 wait
        // and the fourth goes home. An accepted report lets the first press through.
        if (clickNum <= MostWaits && report.State != RunReport.Accepted)
        {
            clickNum++;
            UIMgr.Instance.ShowTip(UITipId.Waiting);
            // Only a failed report is sent again; while one is still on its way, the press merely
            // shows the waiting tip.
            if (report.State == RunReport.Failed) report.Send();
            return;
        }
        Analytics.DoStatistics_ResultReport(report.FightId, report.State.ToString(), clickNum.ToString(), Run.curStageType.ToString());
        Object.Hide();
        if (report.State == RunReport.Accepted)
        {
            UIDynamicEffectMgr.Instance.CreateCurrencyEffect(2, enemyNumText);
            UIDynamicEffectMgr.Instance.CreateCurrencyEffect(7, enemyNumText);
        }
        PauseDlg.GoHome(isSuccess ? PropTriggerType.Result_Success : PropTriggerType.Result_Default);
        Account.UsedTryEquipment();
    }

    public void Btn_OnShowDamageStatisticsCLick() => UIMgr.Instance.ShowTip(UITipId.DamageStatistics);
}
