namespace Protocol;

/// <summary>Answers <see cref="ServerCommand.RoleLevelUp"/>.</summary>
/// <param name="addLv">1 when the level has risen; 0, without rewards, when there was too little experience.</param>
public sealed record RoleLevelUpReply(List<LevelReward> rewards, int addLv);

/// <summary>
/// Answers <see cref="ServerCommand.GetLevelUpDoubleDiamond"/> with the diamonds that the video has brought.
/// </summary>
public sealed record GetLevelUpDoubleDiamondReply(List<LevelReward> rewards);

/// <summary>So many of an item, for a level-up.</summary>
public sealed record LevelReward(int f_itemid, int num);

/// <summary>Answers <see cref="ServerCommand.GetModuleVedioReward"/> with what the video has brought.</summary>
public sealed record GetModuleVedioRewardReply(IdNum item);
