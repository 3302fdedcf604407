namespace Zelva.Rules;

public static partial class DateHelper
{
    /// <summary>The two largest units: "2 days, 1 hour". Past times show zeros.</summary>
    public static string GetTimeRemainingString(TimeSpan timeRemaining)
    {
        if (timeRemaining < TimeSpan.Zero) timeRemaining = TimeSpan.Zero;
        string days = Amount(timeRemaining.Days, "#day"), hours = Amount(timeRemaining.Hours, "#hour");
        string minutes = Amount(timeRemaining.Minutes, "#minute"), seconds = Amount(timeRemaining.Seconds, "#second");
        return timeRemaining.TotalDays >= 1 ? $"{days}, {hours}" : timeRemaining.TotalHours >= 1 ? $"{hours}, {minutes}" : $"{minutes}, {seconds}";

        static string Amount(int number, string unit) => $"{number} {GameText.GetString(number == 1 ? unit : unit + "s")}";
    }

    /// <summary>Abbreviated: "2 days, 1h".</summary>
    public static string GetTimeRemainingStringShort(TimeSpan timeRemaining)
    {
        if (timeRemaining < TimeSpan.Zero) timeRemaining = TimeSpan.Zero;
        var (days, hours, minutes, seconds) = (timeRemaining.Days, timeRemaining.Hours, timeRemaining.Minutes, timeRemaining.Seconds);
        return timeRemaining.TotalDays >= 1 ? $"{days} {GameText.GetString(days == 1 ? "#dayShortest" : "#daysShortest")}, {Hours(hours)}"
            : timeRemaining.TotalHours >= 1 ? $"{Hours(hours)}, {Minutes(minutes)}"
            : $"{Minutes(minutes)}, {Seconds(seconds)}";
    }

    /// <summary>Shortest form, for clocks: "4h 0m", "9m 5s" or "5s".</summary>
    /// <param name="seconds">Whether to show seconds below one hour.</param>
    public static string GetClock(TimeSpan time, bool seconds = true) =>
        time.TotalHours >= 1 ? $"{Hours((int)time.TotalHours)} {Minutes(time.Minutes)}"
        : !seconds ? Minutes(time.Minutes)
        : time.Minutes > 0 ? $"{Minutes(time.Minutes)} {Seconds(time.Seconds)}"
        : Seconds(time.Seconds);

    public static string Hours(int hours) => hours + Unit("#hours");
    public static string Minutes(int minutes) => minutes + Unit("#minute");
    public static string Seconds(int seconds) => seconds + Unit("#seconds");

    /// <summary>Abbreviated unit to put after a number, with the space between them if the language has one.</summary>
    public static string Unit(string key) => Language.Current.BeforeUnit + GameText.GetString(key + "Shortest");
}
