namespace Protocol;

/// <summary>Answers <see cref="ServerCommand.Raffle_LoadData"/>. A closed raffle is answered without data.</summary>
/// <param name="pickedIds">The prizes that are won, as rows of RaffleConfig.tsv.</param>
/// <param name="dailyPickup">Whether today's draw for a video is used.</param>
/// <param name="nextPickupCost">The price of the next draw in diamonds.</param>
/// <param name="verbTime">The seconds until the raffle closes.</param>
public sealed record Raffle_LoadDataReply(List<int> pickedIds, bool dailyPickup, int nextPickupCost, int verbTime);

/// <summary>Answers <see cref="ServerCommand.Raffle_Run"/>.</summary>
/// <param name="currentPicked">The prize that was won, as a row of RaffleConfig.tsv.</param>
/// <param name="nextPickupCost">The price of the next draw in diamonds.</param>
public sealed record Raffle_RunReply(int currentPicked, int nextPickupCost, List<IdNum> items);
