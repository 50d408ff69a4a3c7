using Engine;

namespace Game;

/// <summary>A chain of targets in the ticket raffle. It shows the first one that is not claimed yet.</summary>
public sealed class UIRaffleTaskItem : RaffleTask
{
    public Element progressGo;

    [NonSerialized]
    int m_TaskId = 1;

    /// <summary>Shows the chain of that task.</summary>
    public void InitData(int taskId)
    {
        m_TaskId = taskId;
        Refresh();
    }

    public override void Refresh()
    {
        var chain = Rows.GetInfoList(m_TaskId);
        m_Info = chain.Find(row => !Raffle.GetRaffleTaskRecord(m_TaskId).pickedList.Contains(row.index)) ?? chain[^1];
        base.Refresh();
        progressGo.Shown = !IsReached;
    }
}
