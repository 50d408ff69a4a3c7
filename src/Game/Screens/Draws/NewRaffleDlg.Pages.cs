using Engine;
using Tables;

namespace Game;

// Where tickets come from: tasks and packs.
public sealed partial class NewRaffleDlg
{
    static readonly int[] packs = [611, 612, 613, 614, 615, 616];

    public UIRaffleTaskItem taskItemGo_01;
    public UIRaffleOtherTaskItem taskItemGo_02;
    public UIRaffleBuyItem buyItemGo;

    [NonSerialized]
    readonly List<UIRaffleTaskItem> taskList_01 = [];

    [NonSerialized]
    readonly List<UIRaffleOtherTaskItem> taskList_02 = [];

    [NonSerialized]
    readonly List<UIRaffleBuyItem> buyList = [];

    static NewRaffleTaskConfig _NewRaffleTaskConfig => Config._NewRaffleTaskConfig;

    // At once from what is known, again when the server has answered.
    void AskTasks(int taskClass)
    {
        Action fill = taskClass == 1 ? Task_01 : Task_02;
        fill();
        Send.GetNewRaffleTaskData(
            this,
            reply =>
            {
                Raffle.LaodingNewRaffleTaskData(reply);
                fill();
            },
            taskClass
        );
    }

    public void Task_01() =>
        taskList_01.Fill(taskItemGo_01, _NewRaffleTaskConfig.GetTaskIdList(1), (cell, taskId) => cell.InitData(taskId));

    public void Task_02() =>
        taskList_02.Fill(
            taskItemGo_02,
            _NewRaffleTaskConfig.GetInfoListByType(2),
            (cell, row) => cell.InitData(row.index, this)
        );

    public void BuyPanel() => buyList.Fill(buyItemGo, packs, (cell, payId) => cell.InitData(payId));
}

// A task with its prize.
public abstract class RaffleTask : Component
{
    public Label mesText,
        fillText;
    public Picture fillImage;
    public Element finishGo,
        receivedGo;
    public List<UIAwardItem> itemList;

    [NonSerialized]
    protected NewRaffleTaskInfo m_Info = new();

    [NonSerialized]
    readonly Claim claim = new();

    protected static NewRaffleTaskConfig Tasks => Config._NewRaffleTaskConfig;
    protected RaffleDataMgr.RaffleTaskRecord m_Record => Raffle.GetRaffleTaskRecord(m_Info.taskId);

    protected virtual float PortraitSize => 0;
    protected bool IsReached => m_Record.curValue >= m_Info.value;
    bool IsClaimed => m_Record.pickedList.Contains(m_Info.index);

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
                if (!IsActive)
                    return;
                Offers.ShowAward(gains);
                Refresh();
            }
        );
    }
}
