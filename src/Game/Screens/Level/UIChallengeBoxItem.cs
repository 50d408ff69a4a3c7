using Engine;
using Tables;

namespace Game;

/// <summary>The box with the reward for one difficulty of a stage's challenge.</summary>
public sealed class UIChallengeBoxItem : BoxCell
{
    public Label difficultText;

    [NonSerialized]
    List<AwardClassInfo> infolist = [];

    [NonSerialized]
    int m_ChapterId = 1,
        m_DifficulityId = 1;

    PlayerDataMgr.ChapterRecord Record => Account.GetChallengRecord(m_ChapterId);
    bool IsTaken => Record.rewardList_challenge.Contains(m_DifficulityId);
    bool IsReached => Record.progressIndex >= m_DifficulityId;

    /// <summary>Shows the reward for a stage's difficulty, from 1.</summary>
    public void InitData(int chapterId, int difficultId)
    {
        m_ChapterId = chapterId;
        m_DifficulityId = difficultId;
        infolist = Config._stageConfig.GetInfo(chapterId)?.ChallengeAward(difficultId) ?? [];
        difficultText.TextId = Challenges.NameOf(difficultId);
        Refresh();
    }

    public void Refresh() => Show(IsTaken, IsReached);

    public void Btn_OnGetRewardClick()
    {
        if (IsTaken)
            return;
        if (IsReached)
            claim.Send(
                (host, cb) => Send.GetChapterChallengeAward(host, cb, m_ChapterId, m_DifficulityId),
                "Challenge_BoxAward",
                CallBack_Reward
            );
        else
            OpenShowAwardTip();
    }

    /// <summary>Shows what the box holds.</summary>
    public void OpenShowAwardTip() => Offers.Preview(boxGo, infolist);

    void CallBack_Reward(List<PropItem> items)
    {
        Account.GetChallengeChapterAward(m_ChapterId, m_DifficulityId);
        Analytics.DoStatistics_GetChallengeAward(m_DifficulityId.ToString());
        if (!IsActive)
            return;
        Offers.ShowAward(items);
        Refresh();
    }
}
