using Engine;
using Protocol;
using Tables;

namespace Game;

// Small records beside the runs: stories seen, the weapon on trial, power-ups by video, collections.
public partial class PlayerDataMgr
{
    /// <summary>Today's piece on trial.</summary>
    public sealed class TryEquipmentRecord
    {
        /// <summary>Its template; 0 for none.</summary>
        public int equipmentId;

        /// <summary>1 once a run has used it, else 0.</summary>
        public int state;

        /// <summary>Whether a piece is on trial and no run has used it yet.</summary>
        public bool IsWaiting => equipmentId != 0 && state == 0;

        /// <summary>The trial pieces that were bought for good.</summary>
        public List<int> buyList = [];
    }

    /// <summary>How far one set of items is.</summary>
    public sealed class CollectionRecord
    {
        public int index;
        public List<int> usedList = [];

        /// <summary>Its state, counted like a stage box's, such as <see cref="BoxReady"/>.</summary>
        public int statue = BoxOutOfReach;
    }

    public int maxStoryId { get; private set; }
    TryEquipmentRecord tryRecord = new();

    /// <summary>Today's piece on trial.</summary>
    public TryEquipmentRecord GetTryEquipmentRecord() => tryRecord;

    int insidePowerUpTimes; // videos watched for them today

    /// <summary>How many videos for more attack were watched today.</summary>
    public int GetInsidePowerUpTimes => insidePowerUpTimes;

    public Dictionary<int, CollectionRecord> collDic { get; private set; } = [];

    /// <summary>Raised when a piece was taken on trial, used or bought.</summary>
    public readonly Signal OnTryEquipmentRefreshAction = new();

    /// <summary>Tells that a story of that kind begins (true) or has ended (false).</summary>
    public readonly Signal<Enums.StoryType, bool> OnStoryStartOrEndAction = new();

    /// <summary>Tells whether the player may steer the hero.</summary>
    public readonly Signal<bool> OnControlJoyStickAction = new();

    /// <summary>Asks the menu bar to show the album, because it has new skills.</summary>
    public readonly Signal OnInsideSkillFirstUnLockedAction = new();

    /// <summary>Raised when the tip that presents new skills has closed.</summary>
    public readonly Signal OnCloseNewSkillCollectTipAction = new();

    /// <summary>Takes the last story that was told from the sign-in.</summary>
    public void LoadingStoryData(int storyId) => maxStoryId = storyId;

    /// <summary>Whether this story has been told.</summary>
    public bool CheckStoryId(int index) => maxStoryId >= index;

    /// <summary>Counts a story as told, and enters the weapon that it presents in the album.</summary>
    public void AddStoryId(int index)
    {
        if (index < maxStoryId)
            return;
        maxStoryId = index;
        if (Config._skillCollectConfig.GetSkillId(index) is var skillId and not 0)
            LockedSkillCollectRecord(skillId, level: 1);
    }

    /// <summary>Takes today's trial from the server.</summary>
    public void LoadingTryEquipmentData(Json trial)
    {
        tryRecord = new()
        {
            equipmentId = trial["eqtId"].Int,
            state = trial["isUse"].Int,
            buyList = [.. trial["eqtList"].Ints.Distinct()],
        };
        OnTryEquipmentRefreshAction.Raise();
    }

    /// <summary>The template that the next run is tried with, or 0.</summary>
    public int GetTryId() => tryRecord.IsWaiting ? tryRecord.equipmentId : 0;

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

    /// <summary>Counts the piece on trial as used, at the end of a run.</summary>
    public void UsedTryEquipment()
    {
        if (tryRecord.equipmentId == 0)
            return;
        tryRecord.state = 1;
        OnTryEquipmentRefreshAction.Raise();
    }

    /// <summary>Takes today's count of videos for more attack from the server.</summary>
    public void LoadingTemporaryData(Json powerUps) => insidePowerUpTimes = powerUps.As<InsidePowerUpReply>().times;

    /// <summary>Takes the day's count of power-up videos from the reply to one more.</summary>
    public void InsidePowerUpVideo(Json reply) => LoadingTemporaryData(reply);

    /// <summary>
    /// No command tells of collections yet: whatever the reply holds, all of them are out of reach again.
    /// </summary>
    public void LoadingCollectionData(Json reply) => collDic.Clear();

    /// <summary>The record of a set's row. A missing one is made.</summary>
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
