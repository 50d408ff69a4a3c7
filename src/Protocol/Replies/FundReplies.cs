namespace Protocol;

/// <summary>Answers <see cref="ServerCommand.GetFoundationData_New"/> for one round of the fund.</summary>
/// <param name="buySilver">1 when the silver track is bought.</param>
/// <param name="buyGold">1 when the gold track is bought.</param>
/// <param name="userLevel">The role level, which the rewards wait for.</param>
/// <param name="pickedFree">The role levels whose reward on the free track is taken.</param>
/// <param name="pickedSilver">The role levels whose reward on the silver track is taken.</param>
/// <param name="pickedGold">The role levels whose reward on the gold track is taken.</param>
public sealed record GetFoundationData_NewReply(
    int buySilver,
    int buyGold,
    int userLevel,
    List<int> pickedFree,
    List<int> pickedSilver,
    List<int> pickedGold
);
