namespace Protocol;

/// <summary>Answers <see cref="ServerCommand.NormalDailyGiftData"/>.</summary>
/// <param name="dayNum">On how many days of this month a gift was bought.</param>
/// <param name="dayReward">The day counts whose reward is taken.</param>
public sealed record NormalDailyGiftDataReply(
    int dayNum,
    List<int> dayReward,
    GiftPage day,
    GiftPage week,
    GiftPage month
);

/// <summary>One page of gifts.</summary>
/// <param name="offsetSeconds">The seconds until it begins anew.</param>
/// <param name="id">The gifts that were taken in this period.</param>
public sealed record GiftPage(int offsetSeconds, List<int> id);
