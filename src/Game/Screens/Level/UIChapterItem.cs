using Engine;
using Tables;

namespace Game;

/// <summary>One chapter of the carousel: its land and its stages.</summary>
public sealed class UIChapterItem : CarouselCard
{
    public Label nameText,
        maxTimeText;
    public Picture fillImage;
    public Element frameGo,
        captionGo,
        unitGo;
    public List<UIChapterUnitItem> unitList;

    [NonSerialized]
    UILevelAtNormal m_Panel;

    [NonSerialized]
    int m_SelectStageId;

    // The placeholder card has no stages. Asked for them, the table would answer with its last chapter.
    List<StageInfo> Stages =>
        m_ChapterId > Config._stageConfig.MaxChapterNum() ? [] : Config._stageConfig.GetInfoList(m_ChapterId)!;

    protected override void Enabled() => Hear(Language.RefreshTextEvent, RefreshText);

    /// <summary>Gives the card its chapter, from 1.</summary>
    public void InitData(int chapterId, UILevelAtNormal panel)
    {
        m_ChapterId = chapterId;
        m_Panel = panel;
        Refresh();
    }

    public override void Refresh()
    {
        var stages = Stages;
        // The last stage has the chapter's own boss.
        ShowLand(stages.LastOrDefault());
        RefreshText();
        unitGo.Shown = stages is [var opening, ..] && Account.IsLockedChapter(opening.stageId);
        lockedGo.Shown = stages.Count > 0 && !unitGo.Shown;
        if (stages.Count == 0)
            return;
        foreach (var (unit, stage) in unitList.Zip(stages))
            unit.InitData(stage.stageId, this);
        fillImage.Fill = (Account.CurChapterId - stages[0].stageId) / (unitList.Count - 1f);
        RefreshUnitInfo();
    }

    public void RefreshText()
    {
        if (Stages is not [var first, ..])
        {
            nameText.TextId = Words.ComingSoon;
            maxTimeText.Text = "";
            return;
        }
        nameText.TextId = first.desId;
        maxTimeText.Text = UILevelAtNormal.BestTime(Account.GetMaxChapterLifeTime(first.stageId));
    }

    /// <summary>Marks the furthest stage of this chapter that the account has reached.</summary>
    public void RefreshUnitInfo() => Mark(Math.Min(Account.CurChapterId, Stages[unitList.Count - 1].stageId));

    void Mark(int stageId)
    {
        m_SelectStageId = stageId;
        foreach (var unit in unitList)
            unit.Select(m_SelectStageId);
    }

    /// <summary>Marks a stage and makes it the one that Start begins.</summary>
    public void SelectStage(int stageId)
    {
        Mark(stageId);
        m_Panel.StageInfoShow(stageId);
    }

    // The card shows its own name and time while it moves; in the middle the page's ribbon and clock say them.
    public override void OnValueChange(float distance)
    {
        base.OnValueChange(distance);
        captionGo.Alpha = Math.Min(MathF.Abs(distance) * 4, 1);
    }
}
