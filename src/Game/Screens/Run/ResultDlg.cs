using Engine;
using Tables;

namespace Game;

/// <summary>The end of a run that pays: what it wins, and what it adds to the piggy bank.</summary>
public sealed class ResultDlg : RunEndDlg
{
    const float AllCellsAfter = 3,
        ReturnAfter = 6;

    // Seconds of real time after the dialog has opened.
    public float awardsAfter = 1,
        piggyAfter = 2.5f;

    public Element groupTrans,
        recordGo,
        returnBtnGo,
        damageStaBtn;
    public UIAwardItem itemGo;
    public Label usedRecrdText,
        runGoldText;
    public Element noRewardGo;
    public PiggBankSlider m_Slider;

    readonly List<UIAwardItem> itemList = [];

    protected override void OnSetParams(Params param)
    {
        base.OnSetParams(param);
        var type = Run.GetCurStageType;
        damageStaBtn.Shown = Build.isOpenTest;
        m_Slider.Object.Hide();
        returnBtnGo.Hide();
        var best = Best(type);
        recordGo.Shown = !isSuccess && best > 0;
        usedRecrdText.Text = CountdownText.ShortForm(best);
        runGoldText.ShowNumber(Run.GameGold);

        Milestone(type);
        CountDefeats();
        Shop.CalculatePiggBankAdd(report.Seconds / 60);
        After(awardsAfter, OnShowAwardTween, TimeKind.Real);
        After(piggyAfter, OnShowPiggBank, TimeKind.Real);
        After(AllCellsAfter, ShowAllCells, TimeKind.Real);
        After(ReturnAfter, ShowReturnBtn, TimeKind.Real);
    }

    protected override List<PropItem> Rewards(Enums.StageType type)
    {
        var lines = RunRewards.Of(GameInsideData.StagesOf(type).GetInfo(Run.GetCurChapterId), type, isSuccess);
        InitAwardList();
        foreach (var line in lines)
            AddCell(line);
        noRewardGo.Shown = itemList.Count == 0;
        return [.. lines.Select(line => line.Item)];
    }

    protected override int Best(Enums.StageType type) =>
        type switch
        {
            Enums.StageType.DailyChallenge => Account.GetCurDailyStageData().useTime,
            Enums.StageType.BoxStage => Boxes.GetStageRecord(report.Stage).maxFightSecond,
            _ => base.Best(type),
        };

    void Milestone(Enums.StageType type)
    {
        if (
            isSuccess
            && type == Enums.StageType.Normal
            && report.Stage == Account.CurChapterId
            && Enum.TryParse<AdjustEventName>($"Chapter{report.Stage}_success", out var milestone)
        )
            ADjustAgent.Instance.ADjustEventCustom(milestone);
    }

    public void InitAwardList()
    {
        foreach (var cell in itemList)
            cell.Object.Destroy();
        itemList.Clear();
    }

    void AddCell(RunRewards.Line line)
    {
        var cell = itemGo.Object.Clone(groupTrans).Get<UIAwardItem>()!;
        var (item, bonus, isAward) = line;
        var plain = Common.ConvertIntToString(item.number - bonus);
        var withBonus = $"x{plain} (<color=#8AFF52>+{Common.ConvertIntToString(bonus)}</color>)";
        cell.ResultInitData(item, isAward, bonus >= 1 ? withBonus : "");
        if (item.itemId is >= Item.WoodenBox and <= Item.LastTimedBox)
            cell.SetIconDelta(SpriteResoursControl.Instance.GetForwardBoxIcon(item.itemId), new(75));
        itemList.Add(cell);
    }

    /// <summary>Lets the reward cells pop in one by one.</summary>
    public void OnShowAwardTween() => Start(Reveal());

    IEnumerator<Wait> Reveal()
    {
        yield return Wait.NextFrame;
        foreach (var cell in itemList.ToArray())
        {
            yield return Wait.Real(.15f);
            if (!cell.Exists || cell.Object.Shown)
                continue;
            var element = (Element)cell.Object;
            element.Show();
            element.Zoom = 0;
            Motions.Steps(element, (1.2f, .15f), (.9f, .1f), (1, .1f));
            Sounds.PlaySoundByType(SoundType.PropItemShow);
        }
    }

    void ShowAllCells()
    {
        foreach (var cell in itemList)
            cell.Object.Show();
    }

    /// <summary>Fills the piggy bank's bar where the account has one; the way home shows after it.</summary>
    public void OnShowPiggBank()
    {
        if (!Shop.RunsFillPiggyBank)
        {
            ShowReturnBtn();
            return;
        }
        m_Slider.Object.Show();
        m_Slider.StartMove(ShowReturnBtn);
    }

    public void ShowReturnBtn() => returnBtnGo.Show();

    void CountDefeats()
    {
        Shop.M_ContinueTimes = isSuccess ? 0 : Shop.M_ContinueTimes + 1;
        if (isSuccess)
            return;
        Save.normalChapterDefeateTimes++;
        Save.SaveData();
        Analytics.SetSuperProperties();
        Account.ChangeDifficult_Defealt();
    }

    protected override void GoHome()
    {
        if (resultState == ReportState.Accepted)
        {
            Overlay.CreateCurrencyEffect(Item.Gold, enemyNumText);
            Overlay.CreateCurrencyEffect(Item.Experience, enemyNumText);
        }
        Entrance.GoHome(isSuccess ? PropTriggerType.Result_Success : PropTriggerType.Result_Default);
    }

    public void Btn_OnShowDamageStatisticsCLick() => Screens.ShowTip(UITipId.DamageStatistics);
}
