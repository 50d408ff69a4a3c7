using Engine;

namespace Tests;

public class PaceTests
{
    // A display shows a picture at its next refresh after the machine has drawn it, and not before its time is up.
    static List<int> Watch(Pace pace, double seconds, params double[] milliseconds)
    {
        var stays = new List<int>();
        for (double time = 0; time < seconds; time += (double)stays[^1] / pace.Rate)
        {
            var drawn = milliseconds[stays.Count % milliseconds.Length] / 1000;
            stays.Add(Math.Max(pace.Refreshes, (int)Math.Ceiling(drawn * pace.Rate)));
            pace.Note((double)stays[^1] / pace.Rate);
        }
        return stays;
    }

    [Theory]
    [InlineData(60, 60, new double[] { 5 })]
    [InlineData(144, 144, new double[] { 5 })]
    [InlineData(240, 240, new double[] { 3 })]
    [InlineData(360, 180, new double[] { 2 })]
    [InlineData(144, 72, new double[] { 6, 8 })] // now in time, now late
    [InlineData(60, 30, new double[] { 15, 18, 15 })]
    [InlineData(144, 36, new double[] { 22, 26 })]
    public void Pictures_come_evenly_at_a_whole_part_of_the_displays_rate(int rate, int pictures, double[] milliseconds)
    {
        var stays = Watch(new(rate), 60, milliseconds);

        // Now and then it tries whether the machine can do more.
        var even = stays.Count(refreshes => refreshes == rate / pictures);
        Assert.True(even > stays.Count * .9, $"{even} of {stays.Count}");
    }

    [Fact]
    public void A_stall_changes_nothing_and_a_slow_minute_is_forgotten()
    {
        var pace = new Pace(144);
        Watch(pace, 10, [.. Enumerable.Repeat(5.0, 100), 300]);
        Assert.Equal(1, pace.Refreshes);

        Watch(pace, 60, 6, 8);
        Assert.Equal(2, pace.Refreshes);

        Watch(pace, 70, 5);
        Assert.Equal(1, pace.Refreshes);
    }
}
