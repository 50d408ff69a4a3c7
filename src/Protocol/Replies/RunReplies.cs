namespace Protocol;

/// <summary>Answers <see cref="ServerCommand.InsidePowerUp"/>, and is a part of the reply to a sign-in.</summary>
/// <param name="times">The videos for more attack in a run that were watched today.</param>
public sealed record InsidePowerUpReply(int times);

/// <summary>Answers <see cref="ServerCommand.InsideGradeUp"/>.</summary>
/// <param name="item">The diamonds that the card's next level has cost.</param>
public sealed record InsideGradeUpReply(IdNum item);
