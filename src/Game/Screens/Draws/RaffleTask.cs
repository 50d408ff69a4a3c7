using Engine;
using Tables;

namespace Game;

/// <summary>A task of the ticket raffle, with its prize.</summary>
public abstract class RaffleTask : Component
{
    public Label mesText,
        fillText;
    public Picture fillImage;
    public Element finishGo,
        receivedGo;
    public List<UIAwardItem> itemList;

    /// <summary>The row of the step that is shown.</summary>
    [NonSerialized]
    protected NewRaffleTaskInfo m_Info = new();

    [field: NonSerialized]
    Claim claim => field ??= new(this);

    /// <summary>The table of the raffle's tasks.</summary>
    protected static NewRaffleTaskConfig Rows => Config._NewRaffleTaskConfig;
    protected RaffleDataMgr.RaffleTaskRecord m_Record => Raffle.GetRaffleTaskRecord(m_Info.taskId);

    protected virtual float PortraitSize => 0;

    /// <summary>Whether the step's target is met.</summary>
    protected bool IsReached => m_Record.curValue >= m_Info.value;
    bool IsClaimed => m_Record.pickedList.Contains(m_Info.index);

    /// <summary>Shows the step with its progress and its prize.</summary>
    public virtual void Refresh()
    {
        mesText.Text = Texts.Format(m_Info.languageId, m_Info.value);
        fillText.Text = $"{Common.ConvertIntToString(m_Record.curValue)}/{Common.ConvertIntToString(m_Info.value)}";
        fillImage.Fill = (float)m_Record.curValue / m_Info.value;
        finishGo.Shown = IsReached && !IsClaimed;
        receivedGo.Shown = IsClaimed;
        UIAwardItem.Fill(itemList, m_Info.awardList, PortraitSize);
    }

    public void Btn_OnGetRewardClick()
    {
        if (IsClaimed || !IsReached)
            return;
        var row = m_Info;
        claim.Send(
            (host, cb) => Send.GetNewRaffleTaskReward(host, cb, row.index),
            "RaffleTaskAward",
            gains =>
            {
                Raffle.GetRaffleReward(row.taskId, row.index);
                Analytics.DoStatistics_NewRaffleTaskReward($"{row.index}", $"{Raffle.GetNewRaffleRecord().curRoundId}");
                if (IsActive)
                    Offers.ShowAward(gains);
            }
        );
    }
}
