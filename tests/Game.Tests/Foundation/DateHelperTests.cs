namespace Zelva.Game.Tests;

public class DateHelperTests
{
    [Theory]
    [InlineData("2026-12-27T23:59:00", "2026-12-21")]   // a Sunday
    [InlineData("2026-12-21T00:00:00", "2026-12-21")]
    public void A_week_begins_on_monday(string time, string monday) =>
        Assert.Equal(DateTime.Parse(monday), DateHelper.GetWeekFromDateTime(DateTime.Parse(time)));

    [Fact]
    public void Server_times_are_whole_seconds()
    {
        var epoch = new DateTime(1970, 1, 1);
        Assert.Equal(1000, DateHelper.GetEpochTimestampFromDateTime(epoch.AddMilliseconds(1999)));
        Assert.Equal(-1000, DateHelper.GetEpochTimestampFromDateTime(epoch.AddMilliseconds(-1500)));
        Assert.Equal(new(1970, 1, 2), DateHelper.GetDateTimeFromEpochTimestamp(86_400_000));
        Assert.Equal(2469, DateHelper.GetDateTimeFromEpochTimestamp(long.MaxValue).Year);
        Assert.Equal(1470, DateHelper.GetDateTimeFromEpochTimestamp(long.MinValue).Year);
    }

    [Fact]
    public void Hours_on_a_clock_of_twelve() =>
        Assert.Equal("12am 12pm 1pm 11pm", string.Join(" ", new[] { 0, 12, 13, 23 }.Select(DateHelper.Convert24HourToStandardString)));

    [Fact]
    public void Clocks_show_two_units_unless_only_seconds_are_left()
    {
        GameContext.Current = new();
        SpreadsheetDatabase.Instance.Initialise();
        double[] times = [180, 90, 1560, 5, .15];
        var clocks = times.Select(minutes => DateHelper.GetClock(TimeSpan.FromMinutes(minutes)));
        Assert.Equal("3h 0m, 1h 30m, 26h 0m, 5m 0s, 9s", string.Join(", ", clocks));
        Assert.Equal("45m", DateHelper.GetClock(TimeSpan.FromMinutes(45), seconds: false));
    }

    [Theory]
    [InlineData("2.01:00:00", "2 days, 1 hour", "2 days, 1h")]
    [InlineData("1.23:59:00", "1 day, 23 hours", "1 day, 23h")]
    [InlineData("01:00:00", "1 hour, 0 minutes", "1h, 0m")]
    [InlineData("00:01:01", "1 minute, 1 second", "1m, 1s")]
    [InlineData("-5.00:00:00", "0 minutes, 0 seconds", "0m, 0s")]
    public void Countdowns_in_words(string span, string expected, string expectedShort)
    {
        GameContext.Current = new();
        SpreadsheetDatabase.Instance.Initialise();
        Assert.Equal(expected, DateHelper.GetTimeRemainingString(TimeSpan.Parse(span)));
        Assert.Equal(expectedShort, DateHelper.GetTimeRemainingStringShort(TimeSpan.Parse(span)));
    }
}
