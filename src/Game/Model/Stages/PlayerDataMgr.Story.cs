using Engine;
using Tables;

namespace Game;

// Small records beside the runs: stories seen, the weapon on trial, power-ups by video, collections.
public partial class PlayerDataMgr
{
    public sealed class TryEquipmentRecord
    {
        public int equipmentId; // 0 for none
        public int state; // 1 once a run has used it
        public List<int> buyList = [];
    }

    public sealed class CollectionRecord
    {
        public int index;
        public List<int> usedList = [];
        public int statue = BoxOutOfReach;
    }

    public int maxStoryId { get; private set; }
    TryEquipmentRecord tryRecord = new();

    public TryEquipmentRecord GetTryEquipmentRecord() => tryRecord;

    int insidePowerUpTimes; // videos watched for them today
    public int GetInsidePowerUpTimes => insidePowerUpTimes;
    public Dictionary<int, CollectionRecord> collDic { get; private set; } = [];

    public readonly Signal OnTryEquipmentRefreshAction = new();

    // Told by the story's screen, the battle's camera, the pop-up queue and the tip of a new skill.
    public readonly Signal<Enums.StoryType, bool> OnStoryStartOrEndAction = new();
    public readonly Signal<bool> OnControlJoyStickAction = new();
    public readonly Signal OnInsideSkillFirstUnLockedAction = new();
    public readonly Signal OnCloseNewSkillCollectTipAction = new();

    public void LoadingStoryData(int storyId) => maxStoryId = storyId;

    /// <summary>Whether this story has been told.</summary>
    public bool CheckStoryId(int index) => maxStoryId >= index;

    public void AddStoryId(int index)
    {
        if (index < maxStoryId)
            return;
        maxStoryId = index;
        if (Config._skillCollectConfig.GetSkillId(index) is var skillId and not 0)
            LockedSkillCollectRecord(skillId, level: 1);
    }

    public void LoadingTryEquipmentData(Json trial) =>
        tryRecord = new()
        {
            equipmentId = trial["eqtId"].Int,
            state = trial["isUse"].Int,
            buyList = [.. trial["eqtList"].Ints.Distinct()],
        };

    /// <summary>The template that the next run is tried with, or 0.</summary>
    public int GetTryId() => tryRecord.state == 0 ? tryRecord.equipmentId : 0;

    public void BuyTryEquipment(int equipmentId)
    {
        if (!tryRecord.buyList.Contains(equipmentId))
            tryRecord.buyList.Add(equipmentId);
        OnTryEquipmentRefreshAction.Raise();
    }

    public void VideoTryEquipment(int equipmentId)
    {
        tryRecord.equipmentId = equipmentId;
        tryRecord.state = 0;
        OnTryEquipmentRefreshAction.Raise();
    }

    public void UsedTryEquipment()
    {
        if (tryRecord.equipmentId == 0)
            return;
        tryRecord.state = 1;
        OnTryEquipmentRefreshAction.Raise();
    }

    public void LoadingTemporaryData(Json powerUps) => insidePowerUpTimes = powerUps["times"].Int;

    /// <summary>Takes the day's count of power-up videos from the reply to one more.</summary>
    public void InsidePowerUpVideo(Json reply) => LoadingTemporaryData(reply);

    /// <summary>No command tells of collections yet: whatever the reply holds, all of them are out of reach again.</summary>
    public void LoadingCollectionData(Json reply) => collDic.Clear();

    public CollectionRecord GetCollectionRecord(int index)
    {
        if (!collDic.TryGetValue(index, out var record))
            collDic.Add(index, record = new() { index = index });
        return record;
    }

    /// <summary>Marks a collection's reward as taken.</summary>
    public void RewardCollectionRecord(int index)
    {
        if (collDic.TryGetValue(index, out var record))
            record.statue = BoxTaken;
    }
}
