using Engine;

namespace Game;

/// <summary>One stage's stars.</summary>
public sealed class UIBoxStageAwardItem : Component
{
    public Label nameText;
    public UIStageAwardUnit itemGo;
    public Element parentGroup;

    [NonSerialized]
    List<UIStageAwardUnit>? itemList;

    [NonSerialized]
    int m_StageId;

    /// <summary>Shows the stars of a box stage.</summary>
    public void InitData(int stage)
    {
        m_StageId = stage;
        Refresh();
    }

    /// <summary>Redraws the stars. Their rows are made the first time.</summary>
    public void Refresh()
    {
        nameText.TextId = Config._boxStageConfig.GetInfo(m_StageId)?.desId ?? 0;
        if (itemList != null)
        {
            foreach (var item in itemList)
                item.Refresh();
            return;
        }
        var tasks = Config._boxStageRewardConfig.GetInfoList(m_StageId);
        itemList = CellList.Copies(itemGo, parentGroup, tasks.Count);
        for (var i = 0; i < tasks.Count; i++)
            itemList[i].InitData(tasks[i].indexId);
    }
}
