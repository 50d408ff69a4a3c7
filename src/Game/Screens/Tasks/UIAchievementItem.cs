using Engine;
using Tables;

namespace Game;

public sealed class UIAchievementItem : TaskCell
{
    [NonSerialized]
    int m_TaskType = 1,
        curTaskId = 1;

    [NonSerialized]
    UIAchievementPanel m_Panel;

    public void InitData(int taskType, UIAchievementPanel panel)
    {
        m_TaskType = taskType;
        m_Panel = panel;
        Refresh();
    }

    // The first step that was not claimed, or the last one.
    public void Refresh()
    {
        var record = Tasks.GetAchievementRecord(m_TaskType);
        var steps = Config._achievementConfig.GetInfoList(m_TaskType);
        var step = steps.Find(row => !record.pickedList.Contains(row.id)) ?? steps[^1];
        curTaskId = step.id;
        Show(
            step.desId,
            step.value,
            record.curValue,
            step.award.itemId,
            step.award.number,
            record.pickedList.Contains(step.id) ? ClaimState.Claimed
                : record.curValue >= step.value ? ClaimState.Done
                : ClaimState.Open
        );
    }

    public int GetState() => recordState;

    public void Btn_OnGetAwardClick()
    {
        var step = curTaskId;
        claim.Send(
            (host, reply) => Send.GetAchievemeAward(host, reply, step),
            "Task_AchievemrntAward",
            items =>
            {
                Tasks.SetAchievementRecord(m_TaskType, step);
                Analytics.DoStatistics_GetAchievementAwardClick(step.ToString());
                if (!IsActive)
                    return;
                Offers.ShowAward(items);
                Refresh();
                m_Panel.Refresh();
            }
        );
    }
}
