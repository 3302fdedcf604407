namespace Zelva.Rules;

/// <summary>Helpers for weeks, server times and clocks. They never convert time zones: UTC in, UTC out.</summary>
public static partial class DateHelper
{
    static readonly DateTime epoch = new(1970, 1, 1);
    static readonly long farthest = (long)TimeSpan.FromDays(365 * 500).TotalMilliseconds;

    /// <summary>The Monday of this week.</summary>
    public static DateTime GetCurrentWeek() => GetWeekFromDateTime(GameContext.Current.UtcNow());

    public static DateTime GetWeekFromDateTime(DateTime dateTime) => ResetTime(dateTime).AddDays(1 - DayOfWeekAsInt(dateTime));

    public static DateTime GetLastWeek() => GetCurrentWeek().AddDays(-7);

    /// <summary>Monday 1 to Sunday 7.</summary>
    public static int DayOfWeekAsInt(DateTime dateTime) => DayOfWeekAsInt(dateTime.DayOfWeek);
    public static int DayOfWeekAsInt(DayOfWeek day) => day == DayOfWeek.Sunday ? 7 : (int)day;

    /// <summary>Whether the time lies in the past, by less than the span. A future time comes from a clock later set back.</summary>
    public static bool IsRecent(DateTime time, TimeSpan span)
    {
        var ago = GameContext.Current.UtcNow() - time;
        return ago >= TimeSpan.Zero && ago < span;
    }

    public static DateTime ResetTime(DateTime dateTime) => new(dateTime.Year, dateTime.Month, dateTime.Day);

    /// <summary>Milliseconds since 1970, in whole seconds.</summary>
    public static long GetEpochTimestampFromDateTime(DateTime dateTime) => (long)(dateTime - epoch).TotalSeconds * 1000;

    /// <summary>Clamps the timestamp, which comes from outside, to some centuries: the game must be able to add days to the result.</summary>
    public static DateTime GetDateTimeFromEpochTimestamp(long timestamp) => epoch.AddMilliseconds(Math.Clamp(timestamp, -farthest, farthest));

    public static int Convert24HourToStandard(int hour) => hour % 12 == 0 ? 12 : hour % 12;
    public static string Convert24HourToAMPM(int hour) => hour < 12 ? "am" : "pm";
    public static string Convert24HourToStandardString(int hour) => Convert24HourToStandard(hour) + Convert24HourToAMPM(hour);
}
