using Engine;
using Tables;

namespace Game;

public sealed class UIActivityTaskItem : TaskCell
{
    public Element maskOverGo;

    [NonSerialized]
    ActivityTaskInfo m_Info;

    [NonSerialized]
    ActivityGiftPanel agPanel;

    public void InitData(int index, ActivityGiftPanel panel, bool isOver)
    {
        agPanel = panel;
        m_Info = Config._activityTaskConfig.GetInfo(index)!;
        var data = Shop.GetActivityTaskData(index);
        Show(m_Info.desId, m_Info.value, data.curValue, m_Info.awardItemId, m_Info.awardItemNum, data.state);
        maskOverGo.Shown = isOver;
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
                Show(ClaimState.Claimed);
                Object.SetLast();
                agPanel.RefreshScore();
            }
        );
}
