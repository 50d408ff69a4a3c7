using Engine;
using Tables;

namespace Game;

// The long-term goals, each chain with its next step.
public sealed class UIAchievementPanel : Component
{
    public UIAchievementItem itemGo;
    public Element groupTrans;

    [NonSerialized]
    List<UIAchievementItem>? itemList;

    protected override void Enabled() => CreateAwardItem();

    public void CreateAwardItem()
    {
        itemList ??= CellList.Copies(itemGo, groupTrans, Config._achievementConfig.GetTaskIndexNum());
        for (var i = 0; i < itemList.Count; i++)
            itemList[i].InitData(i + 1, this);
        Refresh();
    }

    public void Refresh()
    {
        Object.GetInParents<TaskDlg>()!.btnList[1].RefreshPoint();
        RefreshSilbling();
    }

    // What can be claimed, what runs, what is done.
    public void RefreshSilbling()
    {
        itemList!.Lift(chain => chain.GetState() == ClaimState.Open);
        itemList!.Lift(chain => chain.GetState() == ClaimState.Done);
    }
}
