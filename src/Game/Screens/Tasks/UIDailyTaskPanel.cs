using Engine;
using Protocol;

namespace Game;

/// <summary>
/// The page of the daily tasks. Each gives points, and the points open boxes. Some tasks need the gold pass.
/// </summary>
public sealed class UIDailyTaskPanel : Component
{
    public Label scoreText;
    public Picture fillImage;
    public List<UIDailyTaskActivityItem> scoreList;
    public CountdownText timeText;
    public UIDailyTaskItem itemGo;

    [NonSerialized]
    readonly List<UIDailyTaskItem> itemList = [];

    [NonSerialized]
    int? receivedSeconds; // what the clock was last set to

    protected override void Enabled()
    {
        Hear(Tasks.OnTaskRefreshAction, CreateAwardItem);
        Hear(Pass.OnPassRefreshAction, CreateAwardItem);
        receivedSeconds = null;
        CreateAwardItem();
    }

    /// <summary>Fills the whole page from the model.</summary>
    public void CreateAwardItem()
    {
        var tasks = Enumerable.Range(1, Config._dailyTaskConfig.GetMaxNum());
        itemList.Fill(itemGo, tasks, (cell, index) => cell.InitData(index));
        UpdateRemainTime();
        RefreshFill();
    }

    // The clock counts by itself. Only a new list sets it again; a claim would put it back.
    void UpdateRemainTime()
    {
        if (receivedSeconds == Tasks.GetDailyTaskCD())
            return;
        receivedSeconds = Tasks.GetDailyTaskCD();
        timeText.Set(receivedSeconds.Value);
    }

    /// <summary>Redraws the points with their boxes and the order of the tasks.</summary>
    public void RefreshFill()
    {
        scoreText.Text = Tasks.GetDailyTaskActivityNum().ToString();
        fillImage.Fill = CalculateScoreFill(Tasks.GetDailyTaskActivityNum());
        for (var i = 0; i < scoreList.Count; i++)
            scoreList[i].InitData(i + 1);
        RefreshSibling();
    }

    /// <summary>Closes this page. What was claimed here may have finished a task of the first seven days.</summary>
    public void Btn_OnCloseClick()
    {
        Host.RefreshState(RedPointGroup.SevenDays);
        Object.Hide();
    }

    /// <summary>How full the bar is with so many points, from 0 to 1.</summary>
    public static float CalculateScoreFill(int score) =>
        Offers.Share(score, Config._dailyRewardConfig.Rows.ConvertAll(row => row.value));

    /// <summary>
    /// Tasks that can be claimed come first, claimed ones after the open ones, and waiting tasks of the pass last.
    /// </summary>
    public void RefreshSibling()
    {
        itemList.Lift(task => !task.IsPassTask() && task.recordState == ClaimState.Open);
        itemList.Lift(task => !task.IsPassTask() && task.recordState == ClaimState.Done);
        itemList.Lift(task => task.IsPassTask() && task.recordState == ClaimState.Done);
        for (var i = itemList.Count - 1; i >= 0; i--)
            if (itemList[i].IsPassTask() && itemList[i].recordState != ClaimState.Done)
                itemList[i].Object.SetLast();
    }
}
