namespace Protocol;

/// <summary>Answers <see cref="ServerCommand.SevenDayData"/>.</summary>
/// <param name="active7RateReward">The rewards for the score that are taken.</param>
/// <param name="active7DayRate">The week's score.</param>
/// <param name="dayNum">The day of the week that has come, from 1 to 7.</param>
/// <param name="remainTime">The seconds that the week has left.</param>
public sealed record SevenDayDataReply(
    List<int> active7RateReward,
    List<SevenDayMission> taskList,
    int active7DayRate,
    int dayNum,
    int remainTime
);

/// <summary>How far one mission of the week is.</summary>
/// <param name="dayNum">The mission's day, from 1 to 7.</param>
/// <param name="mission">The mission's number on its day.</param>
/// <param name="num">How much of the mission is done.</param>
/// <param name="state">A <see cref="ClaimState"/>.</param>
public sealed record SevenDayMission(int dayNum, int mission, int num, int state);

/// <summary>
/// Answers <see cref="ServerCommand.GetSevenDayTargetData"/>. Each page of targets has a form of its own.
/// </summary>
public abstract record GetSevenDayTargetDataReply;

/// <summary>The page of login days.</summary>
/// <param name="maxDay">The login days that count.</param>
/// <param name="items">The targets whose reward is taken.</param>
public sealed record SevenDayLoginsReply(int maxDay, List<int> items) : GetSevenDayTargetDataReply;

/// <summary>The page of money spent.</summary>
/// <param name="chargeCount">The dollars spent during the week, with two decimals.</param>
/// <param name="items">The targets whose reward is taken.</param>
public sealed record SevenDayMoneyReply(string chargeCount, List<int> items) : GetSevenDayTargetDataReply;

/// <summary>The page of packs.</summary>
/// <param name="items">How often each was bought, by pay id.</param>
public sealed record SevenDayPacksReply(Dictionary<int, int> items) : GetSevenDayTargetDataReply;
