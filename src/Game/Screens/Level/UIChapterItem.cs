using Engine;

namespace Game;

// One chapter of the carousel: its picture and its stages.
public sealed class UIChapterItem : Component
{
    public Picture iconImage,
        fillImage;
    public Element lockedGo,
        waitSp,
        unitGo;
    public List<UIChapterUnitItem> unitList;

    [NonSerialized]
    int m_ChapterId;

    [NonSerialized]
    UILevelAtNormal m_Panel;

    public void InitData(int chapterId, UILevelAtNormal panel)
    {
        m_ChapterId = chapterId;
        m_Panel = panel;
        Refresh();
    }

    public void Refresh()
    {
        var config = Config._stageConfig;
        var isPlaceholder = m_ChapterId > config.MaxChapterNum();
        waitSp.Shown = isPlaceholder;
        iconImage.Shown = !isPlaceholder;
        if (isPlaceholder || config.GetInfoList(m_ChapterId) is not { Count: > 0 } stages)
        {
            lockedGo.Shown = false;
            unitGo.Shown = false;
            return;
        }
        for (var i = 0; i < unitList.Count; i++)
        {
            unitList[i].Object.Shown = i < stages.Count;
            if (i < stages.Count)
                unitList[i].InitData(stages[i].stageId, this);
        }
        var first = stages[0].stageId;
        iconImage.Sprite = Config._chapterIconConfig.GetSprite(stages[0].iconName);
        fillImage.Fill = (float)(Account.CurChapterId - first) / Math.Max(unitList.Count - 1, 1);
        Mark(Math.Min(Account.CurChapterId, stages[Math.Min(unitList.Count, stages.Count) - 1].stageId));
        unitGo.Shown = Account.IsLockedChapter(first);
        lockedGo.Shown = !unitGo.Shown;
    }

    void Mark(int stageId)
    {
        foreach (var unit in unitList)
            unit.Select(stageId);
    }

    public void SelectStage(int stageId)
    {
        Mark(stageId);
        m_Panel.StageInfoShow(stageId);
    }

    public void OnValueChange(float distance) => UIChapterScroller.Recede((Element)Object, distance);
}
