namespace Tests;

/// <summary>The time that a test says it is, in the machine's time zone or in one that the test chooses.</summary>
public sealed class TestTime(Func<DateTimeOffset> now, TimeZoneInfo? zone = null) : TimeProvider
{
    public override DateTimeOffset GetUtcNow() => now().ToUniversalTime();

    public override TimeZoneInfo LocalTimeZone => zone ?? TimeZoneInfo.Local;
}
