namespace Zelva.Backend;

/// <summary>Days, weeks, themes and festivals. All in UTC, so that everybody plays the same day.</summary>
static class Calendar
{
    /// <summary>A Monday, when the first theme began.</summary>
    static readonly DateTime beginning = new(2024, 1, 1, 0, 0, 0, DateTimeKind.Utc);

    /// <summary>How long after its end a date that was begun in time still counts.</summary>
    public static readonly TimeSpan Grace = TimeSpan.FromHours(2);

    /// <summary>How far the game's clock may be from ours.</summary>
    public static readonly TimeSpan ClockDifference = TimeSpan.FromMinutes(5);

    public static long ToEpoch(DateTime time) => (time.Ticks - DateTime.UnixEpoch.Ticks) / TimeSpan.TicksPerMillisecond;
    public static DateTime FromEpoch(long milliseconds) => DateTime.UnixEpoch.AddMilliseconds(milliseconds);

    public static DateTime Week(DateTime time) => time.Date.AddDays(-(((int)time.DayOfWeek + 6) % 7));

    /// <summary>Themes are numbered; a new one begins on Monday and on Friday. On a machine whose clock has stopped they are below 0.</summary>
    public static long Theme(DateTime time) => (Week(time) - beginning).Days / 7 * 2 + (time >= Week(time).AddDays(4) ? 1 : 0);
    public static DateTime ThemeStart(long theme) => beginning.AddDays((theme >> 1) * 7 + (theme & 1) * 4);
}
