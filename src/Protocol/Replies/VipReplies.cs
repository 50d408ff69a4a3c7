using System.Text.Json.Serialization;

namespace Protocol;

/// <summary>Answers <see cref="ServerCommand.GetVipData"/>.</summary>
/// <param name="currentExp">All VIP points so far.</param>
/// <param name="dailyAdWatchTimes">The videos for VIP points that were watched today.</param>
/// <param name="prevAdWatchTime">When the last video for VIP points was watched.</param>
/// <param name="pickedRecords">One record for each level, lowest first.</param>
public sealed record GetVipDataReply(
    bool activated,
    int currentExp,
    int currentLevel,
    int dailyAdWatchTimes,
    ServerTime prevAdWatchTime,
    List<PickedRecordsData> pickedRecords
);

/// <summary>What has been claimed and bought of one VIP level.</summary>
/// <param name="giftId">The pay id of the level's pack.</param>
/// <param name="expPickupStatus">The <see cref="ClaimState"/> of the level's reward.</param>
/// <param name="giftPickupStatus">The <see cref="ClaimState"/> of the level's pack.</param>
/// <param name="vipUpLvTip">
/// 1 while the level is reached and the player has not been told. The reply to a claim leaves it out.
/// </param>
public sealed record PickedRecordsData(
    int giftId,
    int level,
    int expPickupStatus,
    int giftPickupStatus,
    [property: JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)] int? vipUpLvTip = null
);

/// <summary>Answers <see cref="ServerCommand.BuyVipData"/> with all levels anew and what the claim has brought.</summary>
public sealed record BuyVipDataReply(List<PickedRecordsData> pickedRecords, List<IdNum> items);

/// <summary>
/// Answers <see cref="ServerCommand.GetVipAdData"/>: today's videos, when the last was watched, and all VIP points.
/// </summary>
public sealed record GetVipAdDataReply(int dailyAdWatchTimes, ServerTime prevAdWatchTime, int currentExp);
