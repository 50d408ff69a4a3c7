using Engine;
using Tables;

namespace Game;

/// <summary>A chain of targets: the first that is not yet claimed.</summary>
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
