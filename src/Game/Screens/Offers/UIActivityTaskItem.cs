using Engine;
using Tables;

namespace Game;

/// <summary>A task of the event, which earns its tokens.</summary>
public sealed class UIActivityTaskItem : TaskCell
{
    public Element maskOverGo;

    [NonSerialized]
    ActivityTaskInfo m_Info;

    /// <summary>Shows the task of that row.</summary>
    public void InitData(int index)
    {
        m_Info = Config._activityTaskConfig.GetInfo(index)!;
        Refresh();
    }

    /// <summary>Shows how far the task is. It is masked once the event is over.</summary>
    public void Refresh()
    {
        var data = Shop.GetActivityTaskData(m_Info.id);
        Show(m_Info.desId, m_Info.value, data.curValue, m_Info.awardItemId, m_Info.awardItemNum, data.state);
        maskOverGo.Shown = Shop.AreActivityTasksOver;
    }

    public void Btn_OnGetAwardClick() =>
        claim.Send(
            (host, reply) => Send.GetActivityTaskAward(host, reply, m_Info.id),
            "ActivityTask",
            items =>
            {
                Analytics.DoStatistics_GetActivityTaskAwardClick(m_Info.id.ToString(), Shop.GetActivitySecoreNum());
                Shop.GetActivityTaskAward(m_Info.id, m_Info.awardItemNum);
                if (!IsActive)
                    return;
                if (items.Count > 0)
                    Offers.ShowAward(items);
                Object.SetLast();
            }
        );
}
