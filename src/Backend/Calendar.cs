namespace Zelva.Backend;

/// <summary>Dates of weeks and themes. All in UTC, so that all players have the same day.</summary>
static class Calendar
{
    /// <summary>Start of the first theme, a Monday.</summary>
    static readonly DateTime beginning = new(2024, 1, 1, 0, 0, 0, DateTimeKind.Utc);

    /// <summary>How late the score of a date begun in time may arrive.</summary>
    public static readonly TimeSpan Grace = TimeSpan.FromHours(2);

    /// <summary>Tolerance for the game's clock.</summary>
    public static readonly TimeSpan ClockDifference = TimeSpan.FromMinutes(5);

    public static long ToEpoch(DateTime time) => (time.Ticks - DateTime.UnixEpoch.Ticks) / TimeSpan.TicksPerMillisecond;
    public static DateTime FromEpoch(long milliseconds) => DateTime.UnixEpoch.AddMilliseconds(milliseconds);

    public static DateTime Week(DateTime time) => time.Date.AddDays(-(((int)time.DayOfWeek + 6) % 7));

    /// <summary>Number of a theme. One begins each Monday and Friday. It is negative if the clock is before 2024.</summary>
    public static long Theme(DateTime time) => (Week(time) - beginning).Days / 7 * 2 + (time >= Week(time).AddDays(4) ? 1 : 0);
    public static DateTime ThemeStart(long theme) => beginning.AddDays((theme >> 1) * 7 + (theme & 1) * 4);
}
