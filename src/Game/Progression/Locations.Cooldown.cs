namespace Zelva.Game;

public sealed partial class Locations
{
    /// <summary>The venue's effect was used: it rests for the minutes that its level asks for.</summary>
    public void SetCooldownForLocation(string key, DateTime now)
    {
        if (GetLocationInfoByKey(key) is { } info) info.effectCooldownTime = now + GetCooldown(info);
    }

    public TimeSpan GetCooldown(LocationInfo info)
    {
        var table = SpreadsheetDatabase.Instance.GetTable("locations");
        int column = table.GetColumnIndexByName("cooldown 1") + Math.Max(info.cooldownLevel, 1) - 1;
        return TimeSpan.FromMinutes(ToolBox.StringToInt(table.GetCell(table.GetRowIndexByKey(info.key), column), 0));
    }
}
