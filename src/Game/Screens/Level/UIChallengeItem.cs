using Engine;
using Tables;

namespace Game;

// A stage to be challenged: what awaits there next, and what was earned so far.
public sealed class UIChallengeItem : Component
{
    public Picture iconImage;
    public Label chapterText, unitText, difficultText;
    public List<UIDebuffItem> entryList;
    public List<UIChallengeBoxItem> boxList;
    public Bar fillImage;

    [NonSerialized] public int m_ChapterId = 1;
    [NonSerialized] int indexId = 1;

    int Progress => PlayerDataMgr.Instance.GetChallengRecord(m_ChapterId).progressIndex;

    // The number of the difficulty that comes next; the last one stays.
    int Next => Math.Clamp(Progress + 1, 1, Challenges.Hardest);

    public void SetInfo(int chapter, int index) => (m_ChapterId, indexId) = (chapter, index);

    public void InitData()
    {
        if (ConfigAssetsMgr.Instance._stageConfig.GetInfo(m_ChapterId) is not { } stage) return;
        iconImage.Sprite = stage.challengeIconName;
        chapterText.Text = $"{indexId}. {Texts.Lookup(stage.desId)}";
        unitText.Text = $"{stage.chapterId}-{stage.unitId}";
        difficultText.TextId = Challenges.NameOf(Next);
        for (var i = 0; i < entryList.Count; i++) entryList[i].Object.Shown = entryList[i].InitData(stage, i, Progress);
        for (var i = 0; i < boxList.Count; i++) boxList[i].InitData(m_ChapterId, i + 1);
        fillImage.Fill = Progress switch { 3 => 1, 2 => .5f, _ => 0 };
    }

    public void Btn_OnStartGameClick() => GameInsideData.Instance.InitData(m_ChapterId, (Enums.StageType)Next);
}

// Their difficulties, 1 to 3.
static class Challenges
{
    public const int Hardest = 3;
    const int FirstName = 1040001;

    public static int NameOf(int difficulty) => FirstName + difficulty - 1;
}

// The reward for one difficulty.
public sealed class UIChallengeBoxItem : BoxCell
{
    public Label difficultText;

    [NonSerialized] List<AwardClassInfo> infolist = [];
    [NonSerialized] int m_ChapterId = 1, m_DifficulityId = 1;

    PlayerDataMgr.ChapterRecord Record => PlayerDataMgr.Instance.GetChallengRecord(m_ChapterId);
    bool IsTaken => Record.rewardList_challenge.Contains(m_DifficulityId);
    bool IsReached => Record.progressIndex >= m_DifficulityId;

    public void InitData(int chapterId, int difficultId)
    {
        (m_ChapterId, m_DifficulityId) = (chapterId, difficultId);
        var stage = ConfigAssetsMgr.Instance._stageConfig.GetInfo(chapterId);
        infolist = difficultId switch { 1 => stage?.difficulityAward_1, 2 => stage?.difficulityAward_2, _ => stage?.difficulityAward_3 } ?? [];
        difficultText.TextId = Challenges.NameOf(difficultId);
        Refresh();
    }

    public void Refresh() => Show(IsTaken, IsReached);

    public void Btn_OnGetRewardClick()
    {
        if (IsTaken) return;
        if (!IsReached)
        {
            Offers.Preview(boxGo, infolist);
            return;
        }
        claim.Send((host, cb) => ServerSystem.Instance.GetChapterChallengeAward(host, cb, m_ChapterId, m_DifficulityId), "Challenge_BoxAward", items =>
        {
            PlayerDataMgr.Instance.GetChallengeChapterAward(m_ChapterId, m_DifficulityId);
            TAStatisticsControl.Instance.DoStatistics_GetChallengeAward(m_DifficulityId.ToString());
            if (!IsActive) return;
            Offers.ShowAward(items);
            Refresh();
        });
    }
}
