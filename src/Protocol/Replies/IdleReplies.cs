namespace Protocol;

/// <summary>Answers <see cref="ServerCommand.OffLineShow"/>.</summary>
/// <param name="items">What a claim would bring now.</param>
/// <param name="offlineSeconds">For how many seconds the loot has gathered.</param>
/// <param name="quick_free">The quick earnings for a video that are left today.</param>
/// <param name="quick_num">The quick earnings for stamina that are left today.</param>
public sealed record OffLineShowReply(List<IdNum> items, int offlineSeconds, int quick_free, int quick_num);

/// <summary>Answers <see cref="ServerCommand.GetFreeBoxData"/>.</summary>
/// <param name="continueSeconds">The seconds until the next free box.</param>
/// <param name="totalSeconds">The whole wait for the next free box, in seconds; -1 when none is left today.</param>
public sealed record GetFreeBoxDataReply(int continueSeconds, int totalSeconds);

/// <summary>
/// Answers <see cref="ServerCommand.GetFreeBoxAward"/> with the box's contents and, as
/// <see cref="GetFreeBoxDataReply"/> does, the wait for the next.
/// </summary>
public sealed record GetFreeBoxAwardReply(List<IdNum> items, int continueSeconds, int totalSeconds);
