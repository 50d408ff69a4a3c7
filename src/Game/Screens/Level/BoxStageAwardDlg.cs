using Engine;

namespace Game;

/// <summary>The stars of all box stages and what each of them brings.</summary>
public sealed class BoxStageAwardDlg : ScreenCycle
{
    public UIBoxStageAwardItem itemGo;
    public Element parentGroup;

    [NonSerialized]
    List<UIBoxStageAwardItem>? itemList;

    protected override void Enabled()
    {
        if (itemList != null)
            foreach (var item in itemList)
                item.Refresh();
        else
        {
            itemList = CellList.Copies(itemGo, parentGroup, Config._boxStageRewardConfig.GetMaxChapter());
            for (var i = 0; i < itemList.Count; i++)
                itemList[i].InitData(i + 1);
        }
    }
}
