namespace Zelva.Game;

public sealed partial class Locations
{
    /// <summary>The venue's effect was used: it rests for the minutes that its level asks for.</summary>
    public void SetCooldownForLocation(string key, DateTime now)
    {
        if (GetLocationInfoByKey(key) is not { } info) return;
        var table = SpreadsheetDatabase.Instance.GetTable("locations");
        int column = table.GetColumnIndexByName("cooldown 1") + Math.Max(info.cooldownLevel, 1) - 1;
        info.effectCooldownTime = now.AddMinutes(ToolBox.StringToInt(table.GetCell(table.GetRowIndexByKey(key), column), 0));
    }
}
