/*
 * Draws the cells of the seven-day event: the day buttons, the tasks and the prizes for the score.
 * They read progress from SevenDayDataMgr and keep their config row and the dialog from InitData
 * or OnRefresh, which must therefore run before a click. A claim's reply first marks the record in
 * SevenDayDataMgr; only a cell that is still active then shows the award and has the dialog redraw
 * through RefreshFill.
 */
using Engine;
using Tables;

namespace Game;

// A day of the week; it opens when it comes.
public sealed class UIDayToggle : Component
{
    const int LockedText = 9010004;

    public int dayId = 1;
    public Element lockedGo, redPointGo, selectGo;
    public Label dayText;

    [NonSerialized] SevenDayDlg _dlg;
    [NonSerialized] int curDay;

    public void OnRefresh(int day, SevenDayDlg dlg)
    {
        (curDay, _dlg) = (day, dlg);
        dayText.Text = dayId.ToString();
        // On day 3 the buttons 1 to 3 are open and 4 is locked.
        lockedGo.Shown = curDay < dayId;
        // A full refresh puts the mark back on the current day; SelectDay gets the day that is
        // pressed.
        RefreshSelect(curDay);
        RefreshRedPoint();
    }

    /// <summary>
    /// A locked day shows no red point, even if one of its tasks is already finished.
    /// </summary>
    public void RefreshRedPoint() => redPointGo.Shown = curDay >= dayId && SevenDayDataMgr.Instance.IsHaveFinishTask(dayId);
    public void RefreshSelect(int day) => selectGo.Shown = day == dayId;

    public void Btn_OnSelectClick()
    {
        if (curDay >= dayId) _dlg.SelectDay(dayId);
        else UIDynamicEffectMgr.Instance.ShowCommonTipsEffect(LockedText);
    }
}

public sealed class UIDayAwardItem : TaskCell
{
    public Label scoreText;
    public Picture loadImage;

    [NonSerialized] SevenTaskInfo m_TaskInfo;
    [NonSerialized] SevenDayDlg m_Dlg;

    static SevenDayDataMgr Week => SevenDayDataMgr.Instance;

    public void InitData(int index, SevenDayDlg dlg)
    {
        (m_Dlg, m_TaskInfo) = (dlg, ConfigAssetsMgr.Instance._sevenTaskConfig.GetInfo(index)!);
        var record = Week.GetTaskRecord(m_TaskInfo.day, m_TaskInfo.missionId);
        // A task without a record counts as open with a progress of 0.
        Show(m_TaskInfo.desId, m_TaskInfo.targetNumber, record?.num ?? 0, m_TaskInfo.itemId, m_TaskInfo.itemNum, record?.stateId ?? ClaimState.Open);
        scoreText.Text = m_TaskInfo.scoreNum.ToString();
        loadImage.Sprite = ConfigAssetsMgr.Instance._itemConfig.GetInfo(m_TaskInfo.itemId)?.loadSpName ?? "";
    }

    // The score comes with the other gains.
    public void Btn_OnGetAwardClick() =>
        claim.Send((host, reply) => ServerSystem.Instance.GetSevenDayAward(host, reply, m_TaskInfo.index), "SevenDay_TaskAward", items =>
        {
            // Stands before the check for IsActive, so the task counts as claimed even if the
            // dialog was closed during the request.
            Week.SetTaskRecord(m_TaskInfo.day, m_TaskInfo.missionId);
            TAStatisticsControl.Instance.DoStatistics_SevenDayAward_Normal(Week.curDay.ToString(), m_TaskInfo.day.ToString(), m_TaskInfo.index.ToString(), Week.scoreRecord);
            if (!IsActive) return;
            Offers.ShowAward(items);
            Show(ClaimState.Claimed);
            m_Dlg.RefreshFill();
            // Claimed tasks move to the end, which leaves the others in front.
            Object.SetLast();
        });
}

// A prize for the week's score: a box, or a piece of equipment that is worth showing.
public sealed class UIScoreAwardItem : BoxCell
{
    const int Equipment = 1;

    public Label scoreText;
    public UIAwardItem equipmentItem;

    [NonSerialized] SevenRewardInfo m_Info;
    [NonSerialized] SevenDayDlg dlg;

    static SevenDayDataMgr Week => SevenDayDataMgr.Instance;

    bool IsTaken => Week.GetScoreAwardState(m_Info.index);
    bool IsReached => Week.scoreRecord >= m_Info.scoreNum;

    public void InitData(int index, SevenDayDlg dlg)
    {
        (this.dlg, m_Info) = (dlg, ConfigAssetsMgr.Instance._sevenRewardConfig.GetInfo(index)!);
        scoreText.Text = m_Info.scoreNum.ToString();
        equipmentItem.Object.Shown = m_Info.showType == Equipment;
        // Only the first award is pictured, so an equipment row needs at least one entry in its
        // awardList.
        if (m_Info.showType == Equipment) equipmentItem.InitDataShow(m_Info.awardList[0].itemId);
        Refresh();
    }

    public void Refresh()
    {
        Show(IsTaken, IsReached);
        // Has to follow Show: whatever that did with the two boxes, an equipment prize leaves both
        // hidden.
        if (m_Info.showType == Equipment) boxGo.Shown = boxOpenGo.Shown = false;
    }

    public void Btn_OnGetRewardClicl()
    {
        if (IsTaken) return;
        // For a prize at 60 points, a score of 60 sends the claim, while 59 only lets the player
        // look at the equipment or the list of awards.
        if (IsReached) claim.Send((host, reply) => ServerSystem.Instance.GetScoreAward(host, reply, m_Info.index), "SevenDay_ScoreAward", items =>
        {
            Week.AddScoreAwardState(m_Info.index);
            TAStatisticsControl.Instance.DoStatistics_SevenDayAward_Score(m_Info.index.ToString(), Week.scoreRecord);
            if (!IsActive) return;
            Offers.ShowAward(items);
            dlg.RefreshFill();
        });
        else if (m_Info.showType == Equipment) equipmentItem.ShowEquipment();
        else Offers.Preview(boxGo, m_Info.awardList);
    }
}
