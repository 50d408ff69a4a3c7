using Engine;
using Tables;

namespace Game;

public sealed class UIDayAwardItem : TaskCell
{
    public Label scoreText;
    public Picture loadImage;

    [NonSerialized]
    SevenTaskInfo m_TaskInfo;

    [NonSerialized]
    SevenDayDlg m_Dlg;

    public void InitData(int index, SevenDayDlg dlg)
    {
        m_Dlg = dlg;
        m_TaskInfo = Config._sevenTaskConfig.GetInfo(index)!;
        var record = Week.GetTaskRecord(m_TaskInfo.day, m_TaskInfo.missionId);
        Show(
            m_TaskInfo.desId,
            m_TaskInfo.targetNumber,
            record?.num ?? 0,
            m_TaskInfo.itemId,
            m_TaskInfo.itemNum,
            record?.stateId ?? ClaimState.Open
        );
        scoreText.Text = m_TaskInfo.scoreNum.ToString();
        loadImage.Sprite = Config._itemConfig.GetInfo(m_TaskInfo.itemId)?.loadSpName ?? "";
    }

    // The score comes with the other gains.
    public void Btn_OnGetAwardClick() =>
        claim.Send(
            (host, reply) => Send.GetSevenDayAward(host, reply, m_TaskInfo.index),
            "SevenDay_TaskAward",
            items =>
            {
                Week.SetTaskRecord(m_TaskInfo.day, m_TaskInfo.missionId);
                Analytics.DoStatistics_SevenDayAward_Normal(
                    Week.GetCurDay().ToString(),
                    m_TaskInfo.day.ToString(),
                    m_TaskInfo.index.ToString(),
                    Week.GetCurScore()
                );
                if (!IsActive)
                    return;
                Offers.ShowAward(items);
                Show(ClaimState.Claimed);
                m_Dlg.RefreshFill();
                Object.SetLast();
            }
        );
}
