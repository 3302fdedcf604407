namespace Zelva.Rules;

public sealed partial class Locations
{
    /// <summary>The last cool-down level; each has a column in the table "locations".</summary>
    public const int CooldownLevels = 5;

    /// <summary>Starts the cool-down after a venue's effect was used.</summary>
    public void SetCooldownForLocation(string key, DateTime now)
    {
        if (GetLocationInfoByKey(key) is { } info) info.effectCooldownTime = now + GetCooldown(key, info.cooldownLevel);
    }

    public static TimeSpan GetCooldown(string key, int cooldownLevel)
    {
        var table = SpreadsheetDatabase.Instance.GetTable("locations");
        int column = table.GetColumnIndexByName("cooldown 1") + Math.Clamp(cooldownLevel, 1, CooldownLevels) - 1;
        return TimeSpan.FromMinutes(ToolBox.StringToInt(table.GetCell(table.GetRowIndexByKey(key), column), 0));
    }

    /// <summary>As "45m" or "1h 30m".</summary>
    public static string GetStringForTimespan(TimeSpan time) => DateHelper.GetClock(time, seconds: false);
}
