using Engine;
using Tables;

namespace Game;

// The skill collection: a reward for each weapon ever held, one for its red form, and one more for both.
public partial class PlayerDataMgr
{
    public sealed class SkillCollectRecord
    {
        public int index; // the skill
        public int skillState,
            redSkillState; // a ClaimState each
        public int getState; // the reward for both: 0, 3 ready, 4 taken
    }

    const int BonusReady = 3,
        BonusTaken = 4,
        RedLevel = 6;

    public OrderedDictionary<int, SkillCollectRecord> skillRecordDic { get; private set; } = [];
    List<SkillRecord> tobeSkillList => Save.newLockedSkillList; // newly won, not yet shown

    public List<SkillRecord> GetAllNewSkillList() => tobeSkillList;

    public readonly Signal OnRefreshSkillColletDataAction = new();

    public void LoadingSkillRecordData(Json skills)
    {
        skillRecordDic = skills.ById(
            skill => skill.index,
            skill => new SkillCollectRecord
            {
                index = skill["skillId"].Int,
                skillState = skill["skillState"].Int,
                redSkillState = skill["redSkillState"].Int,
                getState = skill["state"].Int,
            }
        );
        OnRefreshSkillColletDataAction.Raise();
    }

    // Made when missing.
    public SkillCollectRecord GetSkillCollectRecordData(int skillId)
    {
        if (!skillRecordDic.TryGetValue(skillId, out var record))
            skillRecordDic.Add(skillId, record = new() { index = skillId });
        return record;
    }

    // A run or a story made it known; level 6 is its red form.
    public void LockedSkillCollectRecord(int skillId, int level)
    {
        var record = GetSkillCollectRecordData(skillId);
        if (level == 1 && Reach(ref record.skillState) || level == RedLevel && Reach(ref record.redSkillState))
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

    // type: 0 the weapon's reward, 1 its red form's, 2 the one for both.
    public void GetSkillCollectReward(int skillId, int type)
    {
        if (!skillRecordDic.TryGetValue(skillId, out var record))
            return;
        if (type == 0 && record.skillState == ClaimState.Done)
            record.skillState = ClaimState.Claimed;
        if (type == 1 && record.redSkillState == ClaimState.Done)
            record.redSkillState = ClaimState.Claimed;
        if (type == 2 && record.getState == BonusReady)
            record.getState = BonusTaken;
        RefresGetState(skillId);
        RefreshRedPoints();
        OnRefrushTalentRedPoint.Raise();
    }

    /// <summary>Makes a skill's bonus claimable once both of its other rewards have been taken.</summary>
    public void RefresGetState(int skillId)
    {
        if (
            skillRecordDic.GetValueOrDefault(skillId) is
            { getState: 0, skillState: ClaimState.Claimed, redSkillState: ClaimState.Claimed } record
        )
            record.getState = BonusReady;
    }

    public bool IsCheckSkillCollectRedPoint() =>
        skillRecordDic.Values.Any(record =>
            record.skillState == ClaimState.Done
            || record.redSkillState == ClaimState.Done
            || record.getState == BonusReady
        );

    public bool IsStudySkillMoreThanOne() => skillRecordDic.Values.Any(record => record.skillState != ClaimState.Open);

    // The tip of the new ones was closed.
    public void ClearNewSkillLockedList()
    {
        tobeSkillList.Clear();
        Save.SaveData();
    }
}
