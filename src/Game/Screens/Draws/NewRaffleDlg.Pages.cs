/*
 * Fills the raffle dialog's two pages of tasks and its page of packs, each from a template cell, a
 * list that keeps the cells, and the rows to show. Refresh calls the method that suits the open
 * page, again at each change of the raffle's data.
 */
using Tables;

namespace Game;

// Where tickets come from: tasks and packs.
public sealed partial class NewRaffleDlg
{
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

    public void Task_01() =>
        taskList_01.Fill(
            taskItemGo_01,
            _NewRaffleTaskConfig.GetTaskIdList(TaskPage),
            (cell, taskId) => cell.InitData(taskId)
        );

    public void Task_02() =>
        taskList_02.Fill(
            taskItemGo_02,
            _NewRaffleTaskConfig.GetInfoListByType(ExtraPage),
            (cell, row) => cell.InitData(row.index, this)
        );

    /// <summary>
    /// A pack's size is its place in RafflePacks counted from 1, so the first pack gets 1.
    /// </summary>
    public void BuyPanel() =>
        buyList.Fill(
            buyItemGo,
            FixedPayIds.RafflePacks.Index(),
            (cell, pack) => cell.InitData(pack.Item, size: pack.Index + 1)
        );
}
