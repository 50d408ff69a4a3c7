using Engine;
using Tables;

namespace Game;

/// <summary>A stage to be challenged: what awaits there next, and what was earned so far.</summary>
public sealed class UIChallengeItem : Component
{
    public Picture iconImage;
    public Label chapterText,
        unitText,
        difficultText;
    public List<UIDebuffItem> entryList;
    public List<UIChallengeBoxItem> boxList;
    public Bar fillImage;

    /// <summary>The stage that this row challenges.</summary>
    [NonSerialized]
    public int m_ChapterId = 1;

    [NonSerialized]
    int indexId = 1;

    int Progress => Account.GetChallengRecord(m_ChapterId).progressIndex;

    // The difficulty that comes next; the hardest can be played again.
    int Next => Math.Clamp(Progress + 1, 1, ChallengeRules.Hardest);

    /// <summary>Gives the row its stage and its number in the list, from 1.</summary>
    public void SetInfo(int chapter, int index)
    {
        m_ChapterId = chapter;
        indexId = index;
    }

    /// <summary>Shows the next difficulty with its debuffs, and the three rewards.</summary>
    public void InitData()
    {
        if (Config._stageConfig.GetInfo(m_ChapterId) is not { } stage)
            return;
        iconImage.Sprite = Config._chapterIconConfig.GetSprite(stage.challengeIconName);
        chapterText.Text = $"{indexId}. {Texts.Lookup(stage.desId)}";
        unitText.Text = $"{stage.chapterId}-{stage.unitId}";
        difficultText.TextId = Challenges.NameOf(Next);
        for (var i = 0; i < entryList.Count; i++)
            entryList[i].Object.Shown = entryList[i].InitData(stage, i, Progress);
        for (var i = 0; i < boxList.Count; i++)
            boxList[i].InitData(m_ChapterId, i + 1);
        fillImage.Fill = Progress switch
        {
            ChallengeRules.Hardest => 1,
            ChallengeRules.Hardest - 1 => .5f,
            _ => 0,
        };
    }

    public void Btn_OnStartGameClick() => Entrance.Begin(m_ChapterId, (Enums.StageType)Next);
}

/// <summary>The difficulties of a challenge, 1 to 3.</summary>
static class Challenges
{
    const int FirstName = 1040001;

    /// <summary>The text id of a difficulty's name.</summary>
    public static int NameOf(int difficulty) => FirstName + difficulty - 1;
}
