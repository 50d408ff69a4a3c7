using Engine;
using Tables;

namespace Game;

// Each task gives points, and the points open boxes. Some tasks are for owners of the gold pass.
public sealed class UIDailyTaskPanel : Component
{
    public Label scoreText;
    public Picture fillImage;
    public List<UIDailyTaskActivityItem> scoreList;
    public CountdownText timeText;
    public UIDailyTaskItem itemGo;
    public Element groupTrans;

    [NonSerialized]
    List<UIDailyTaskItem>? itemList;

    protected override void Enabled() => CreateAwardItem();

    public void CreateAwardItem()
    {
        itemList ??= CellList.Copies(itemGo, groupTrans, Config._dailyTaskConfig.GetMaxNum());
        for (var i = 0; i < itemList.Count; i++)
            itemList[i].InitData(i + 1, this);
        for (var i = 0; i < scoreList.Count; i++)
            scoreList[i].InitData(i + 1, this);
        timeText.Set(Tasks.GetDailyTaskCD());
        ShowScore();
    }

    void ShowScore()
    {
        scoreText.Text = Tasks.GetDailyTaskActivityNum().ToString();
        fillImage.Fill = CalculateScoreFill(Tasks.GetDailyTaskActivityNum());
        RefreshSibling();
        Object.GetInParents<TaskDlg>()!.btnList[0].RefreshPoint();
    }

    // After a claim.
    public void RefreshFill()
    {
        ShowScore();
        foreach (var box in scoreList)
            box.Refresh();
    }

    public static float CalculateScoreFill(int score) =>
        Offers.Share(score, Config._dailyRewardConfig.Rows.ConvertAll(row => row.value));

    // What can be claimed, what runs, what is done; tasks of the pass come last unless they can be claimed.
    public void RefreshSibling()
    {
        itemList!.Lift(task => !task.IsPassTask() && task.recordState == ClaimState.Open);
        itemList!.Lift(task => !task.IsPassTask() && task.recordState == ClaimState.Done);
        itemList!.Lift(task => task.IsPassTask() && task.recordState == ClaimState.Done);
        for (var i = itemList!.Count - 1; i >= 0; i--)
            if (itemList[i].IsPassTask() && itemList[i].recordState != ClaimState.Done)
                itemList[i].Object.SetLast();
    }
}
