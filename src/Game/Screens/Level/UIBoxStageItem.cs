using Engine;

namespace Game;

/// <summary>One box stage of the carousel, and its stars.</summary>
public sealed class UIBoxStageItem : CarouselCard
{
    public Element starGo;
    public List<UIStarItem> starList;

    /// <summary>Gives the card its box stage, from 1.</summary>
    public void InitData(int chapterId)
    {
        m_ChapterId = chapterId;
        Refresh();
    }

    public override void Refresh()
    {
        // The placeholder has no stage. The table would answer with its last one.
        var stages = Config._boxStageConfig;
        var stage = m_ChapterId > stages.MaxChapterNum() ? null : stages.GetInfoList(m_ChapterId)![0];
        ShowLand(stage);
        starGo.Shown = stage != null;
        lockedGo.Shown = stage == null || Boxes.GetCurStageId < stage.stageId;
        if (stage != null)
            UIStarItem.Show(starList, Boxes.GetStarNum(stage.stageId), starList.Count);
    }
}
