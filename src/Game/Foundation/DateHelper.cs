namespace Zelva.Game;

/// <summary>Weeks, server times and clocks. Kinds of time are never converted: what goes in as UTC comes out as UTC.</summary>
public static partial class DateHelper
{
    static readonly DateTime epoch = new(1970, 1, 1);

    /// <summary>A week is named by its Monday.</summary>
    public static DateTime GetCurrentWeek() => GetWeekFromDateTime(GameContext.Current.UtcNow());

    public static DateTime GetWeekFromDateTime(DateTime dateTime) => ResetTime(dateTime).AddDays(1 - DayOfWeekAsInt(dateTime));

    public static DateTime GetLastWeek() => GetCurrentWeek().AddDays(-7);

    /// <summary>Monday 1 to Sunday 7.</summary>
    public static int DayOfWeekAsInt(DateTime dateTime) => DayOfWeekAsInt(dateTime.DayOfWeek);
    public static int DayOfWeekAsInt(DayOfWeek day) => day == DayOfWeek.Sunday ? 7 : (int)day;

    /// <summary>Whether that was less than so long ago. A time that lies ahead was noted by a clock that has been put back since.</summary>
    public static bool IsRecent(DateTime time, TimeSpan span)
    {
        var ago = GameContext.Current.UtcNow() - time;
        return ago >= TimeSpan.Zero && ago < span;
    }

    public static DateTime ResetTime(DateTime dateTime) => new(dateTime.Year, dateTime.Month, dateTime.Day);

    /// <summary>Milliseconds since 1970, in whole seconds.</summary>
    public static long GetEpochTimestampFromDateTime(DateTime dateTime) => (long)(dateTime - epoch).TotalSeconds * 1000;

    /// <summary>A time that no calendar holds gives the nearest that it does: it came from outside.</summary>
    public static DateTime GetDateTimeFromEpochTimestamp(long timestamp) => epoch.AddTicks(TimeSpan.TicksPerMillisecond * Math.Clamp(
        timestamp, (DateTime.MinValue - epoch).Ticks / TimeSpan.TicksPerMillisecond, (DateTime.MaxValue - epoch).Ticks / TimeSpan.TicksPerMillisecond));

    public static int Convert24HourToStandard(int hour) => hour % 12 == 0 ? 12 : hour % 12;
    public static string Convert24HourToAMPM(int hour) => hour < 12 ? "am" : "pm";
    public static string Convert24HourToStandardString(int hour) => Convert24HourToStandard(hour) + Convert24HourToAMPM(hour);
}
