using Protocol;
using Tables;

namespace Game;

/// <summary>A chain of goals. It shows the first step that was not claimed, or else the last one.</summary>
public sealed class UIAchievementItem : TaskCell
{
    [NonSerialized]
    int m_TaskType = 1,
        curTaskId = 1;

    [NonSerialized]
    bool isGet, // the step is claimed
        isFinish; // the step is reached

    /// <summary>Shows the chain of that kind of goal.</summary>
    public void InitData(int taskType)
    {
        m_TaskType = taskType;
        Refresh();
    }

    /// <summary>Shows the chain's present step and how far it is.</summary>
    public void Refresh()
    {
        var record = Tasks.GetAchievementRecord(m_TaskType);
        var steps = Config._achievementConfig.GetInfoList(m_TaskType);
        var step = steps.Find(row => !record.pickedList.Contains(row.id)) ?? steps[^1];
        curTaskId = step.id;
        isGet = record.pickedList.Contains(step.id);
        isFinish = record.curValue >= step.value;
        Show(step.desId, step.value, record.curValue, step.award.itemId, step.award.number, GetState());
    }

    /// <summary>The <see cref="ClaimState"/> of the step that is shown.</summary>
    public int GetState() => ClaimState.Of(isGet, isFinish);

    public void Btn_OnGetAwardClick()
    {
        var step = curTaskId;
        claim.Send(
            (host, reply) => Send.GetAchievemeAward(host, reply, step),
            "Task_AchievemrntAward",
            items => CallBack_GetAward(step, items)
        );
    }

    void CallBack_GetAward(int step, List<PropItem> items)
    {
        Tasks.SetAchievementRecord(m_TaskType, step);
        Analytics.DoStatistics_GetAchievementAwardClick(step.ToString());
        if (IsActive)
            Offers.ShowAward(items);
    }
}
