namespace Protocol;

/// <summary>Answers <see cref="ServerCommand.GetEquipmentData"/> with the whole bag.</summary>
public sealed record GetEquipmentDataReply(List<GearPiece> equipmentList);

/// <summary>A piece of gear.</summary>
/// <param name="id">The unique id of this very piece.</param>
/// <param name="equipmentId">What the piece is: a row of EquipmentConfig.tsv.</param>
public sealed record GearPiece(int id, int equipmentId, int lv, bool isWear);

/// <summary>Answers <see cref="ServerCommand.Equipment_LevelUpOrDecompose"/>.</summary>
/// <param name="items">The price of the levels, or the refund of a <see cref="GearLevelChange.Reset"/>.</param>
/// <param name="addLv">The levels that the piece has gained.</param>
public sealed record Equipment_LevelUpOrDecomposeReply(List<IdNum> items, int addLv);

/// <summary>
/// Answers <see cref="ServerCommand.Equipment_Compose"/> and <see cref="ServerCommand.Equipment_FastCompose"/>.
/// </summary>
/// <param name="addItems">The refund for the levels of the pieces that were used up.</param>
/// <param name="consumeList">The pieces that were used up.</param>
/// <param name="levelUpList">The pieces that came out.</param>
public sealed record MergedGearReply(List<IdNum> addItems, List<UsedPiece> consumeList, List<GearPiece> levelUpList);

/// <summary>The unique id of a piece that is gone.</summary>
public sealed record UsedPiece(int id);

/// <summary>Answers <see cref="ServerCommand.TryEquipment"/> with the template that the next run is tried with.</summary>
public sealed record TryEquipmentReply(int eqtId);

/// <summary>Today's piece on trial, in the reply to a sign-in.</summary>
/// <param name="eqtId">The template of the piece, a row of EquipmentConfig.tsv; 0 for none.</param>
/// <param name="isUse">1 once a run has used the piece, else 0.</param>
/// <param name="eqtList">The trial pieces that were bought for good.</param>
public sealed record TrialState(int eqtId, int isUse, List<int> eqtList);
