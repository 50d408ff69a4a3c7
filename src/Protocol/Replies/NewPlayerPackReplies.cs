namespace Protocol;

/// <summary>Answers <see cref="ServerCommand.GetNewRoleDaysGiftData"/> with both packs, by pay id.</summary>
public sealed class GetNewRoleDaysGiftDataReply : Dictionary<int, NewPlayerPack>;

/// <summary>How far one of the new player's packs has paid out.</summary>
/// <param name="buy">1 when it is bought.</param>
/// <param name="days">How many of the pack's days are claimed.</param>
/// <param name="totalDays">The login days since the purchase, that day included.</param>
public sealed record NewPlayerPack(int buy, int days, int totalDays);
