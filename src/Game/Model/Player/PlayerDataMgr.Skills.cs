using Engine;
using Protocol;
using Tables;

namespace Game;

// The skill collection: a reward for each weapon ever held, one for its red form, and one more for both.
public partial class PlayerDataMgr
{
    /// <summary>One weapon's three rewards in the album.</summary>
    public sealed class SkillCollectRecord
    {
        public int index; // the skill

        /// <summary>The <see cref="ClaimState"/> of the reward for the weapon and of that for its red form.</summary>
        public int skillState,
            redSkillState;

        /// <summary>The <see cref="AlbumBonusState"/> of the reward for both.</summary>
        public int getState;
    }

    public OrderedDictionary<int, SkillCollectRecord> skillRecordDic { get; private set; } = [];
    List<SkillRecord> tobeSkillList => Save.newLockedSkillList; // newly won, not yet shown

    /// <summary>The skills that are new in the album and not yet presented.</summary>
    public List<SkillRecord> GetAllNewSkillList() => tobeSkillList;

    /// <summary>Raised when the album was loaded.</summary>
    public readonly Signal OnRefreshSkillColletDataAction = new();

    /// <summary>Takes the album from the sign-in.</summary>
    public void LoadingSkillRecordData(List<KnownSkill> skills)
    {
        skillRecordDic = skills
            .Select(skill => new SkillCollectRecord
            {
                index = skill.skillId,
                skillState = skill.skillState,
                redSkillState = skill.redSkillState,
                getState = skill.state,
            })
            .ById(skill => skill.index);
        OnRefreshSkillColletDataAction.Raise();
    }

    /// <summary>The skill's record in the album. A missing one is made.</summary>
    public SkillCollectRecord GetSkillCollectRecordData(int skillId)
    {
        if (!skillRecordDic.TryGetValue(skillId, out var record))
            skillRecordDic.Add(skillId, record = new() { index = skillId });
        return record;
    }

    /// <summary>
    /// Enters a skill in the album, after a run or a story: level 1 for the skill, 6 for its red form.
    /// </summary>
    public void LockedSkillCollectRecord(int skillId, int level)
    {
        var record = GetSkillCollectRecordData(skillId);
        if (level == 1 && Reach(ref record.skillState) || level == WeaponLevel.Red && Reach(ref record.redSkillState))
        {
            if (!tobeSkillList.Exists(skill => skill.id == skillId && skill.level == level))
                tobeSkillList.Add(new() { id = skillId, level = level });
            Save.SaveData();
        }
        OnRefrushTalentRedPoint.Raise();

        static bool Reach(ref int state)
        {
            if (state != ClaimState.Open)
                return false;
            state = ClaimState.Done;
            return true;
        }
    }

    /// <summary>Marks a <see cref="CollectionReward"/> as taken.</summary>
    public void GetSkillCollectReward(int skillId, int type)
    {
        if (!skillRecordDic.TryGetValue(skillId, out var record))
            return;
        if (type == CollectionReward.Normal && record.skillState == ClaimState.Done)
            record.skillState = ClaimState.Claimed;
        if (type == CollectionReward.Red && record.redSkillState == ClaimState.Done)
            record.redSkillState = ClaimState.Claimed;
        if (type == CollectionReward.Bonus && record.getState == AlbumBonusState.Ready)
            record.getState = AlbumBonusState.Taken;
        RefresGetState(skillId);
        RefreshRedPoints();
        OnRefrushTalentRedPoint.Raise();
    }

    /// <summary>Makes a skill's bonus claimable once both of its other rewards have been taken.</summary>
    public void RefresGetState(int skillId)
    {
        if (
            skillRecordDic.GetValueOrDefault(skillId) is
            { getState: AlbumBonusState.Open, skillState: ClaimState.Claimed, redSkillState: ClaimState.Claimed } record
        )
            record.getState = AlbumBonusState.Ready;
    }

    /// <summary>Whether a reward of the album can be claimed.</summary>
    public bool IsCheckSkillCollectRedPoint() =>
        skillRecordDic.Values.Any(record =>
            record.skillState == ClaimState.Done
            || record.redSkillState == ClaimState.Done
            || record.getState == AlbumBonusState.Ready
        );

    /// <summary>Whether the album holds at least one skill.</summary>
    public bool IsStudySkillMoreThanOne() => skillRecordDic.Values.Any(record => record.skillState != ClaimState.Open);

    /// <summary>Forgets which skills are new, once their tip has been closed.</summary>
    public void ClearNewSkillLockedList()
    {
        tobeSkillList.Clear();
        Save.SaveData();
    }
}
