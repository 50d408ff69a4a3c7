using Engine;
using Protocol;

namespace Game;

/// <summary>The long-term goals, each chain with its next step.</summary>
public sealed class UIAchievementPanel : Component
{
    public UIAchievementItem itemGo;

    [NonSerialized]
    readonly List<UIAchievementItem> itemList = [];

    protected override void Enabled()
    {
        Hear(Tasks.OnTaskRefreshAction, Refresh);
        CreateAwardItem();
    }

    public void CreateAwardItem()
    {
        var chains = Enumerable.Range(1, Config._achievementConfig.GetTaskIndexNum());
        itemList.Fill(itemGo, chains, (cell, taskType) => cell.InitData(taskType));
        RefreshSilbling();
    }

    public void Refresh()
    {
        itemList.ForEach(chain => chain.Refresh());
        RefreshSilbling();
    }

    // Goals that can be claimed come first, finished chains last.
    void RefreshSilbling()
    {
        itemList.Lift(chain => chain.GetState() == ClaimState.Open);
        itemList.Lift(chain => chain.GetState() == ClaimState.Done);
    }
}
