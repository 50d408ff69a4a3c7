using Engine;
using Tables;

namespace Game;

// A stage of this ladder and its stars.
public sealed class UIBoxStageItem : Component
{
    public Picture iconImage;
    public Element lockedGo,
        waitSp,
        starGo;
    public List<UIStarItem> starList;

    [NonSerialized]
    int m_ChapterId;

    public void InitData(int chapterId)
    {
        m_ChapterId = chapterId;
        Refresh();
    }

    public void Refresh()
    {
        var stage = Config._boxStageConfig.GetInfoList(m_ChapterId)?.FirstOrDefault();
        waitSp.Shown = stage == null;
        iconImage.Shown = stage != null;
        starGo.Shown = stage != null;
        lockedGo.Shown = stage == null || Boxes.GetCurStageId < stage.stageId;
        if (stage == null)
            return;
        iconImage.Sprite = Config._chapterIconConfig.GetSprite(stage.iconName);
        UIStarItem.Show(starList, Boxes.GetStarNum(stage.stageId), starList.Count);
    }
}
