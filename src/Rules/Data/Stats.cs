namespace Zelva.Rules;

/// <summary>
/// Saved statistics of the player. The master group counts for ever; missions, festivals and analytics have groups of their own. An
/// absent or empty group name means the master group.
/// </summary>
public sealed class Stats
{
    const string masterGroupName = "master";

    public event Action<StatGroup, string>? onMasterGroupStatChanged;
    public event Action<string, StatGroup, string>? onGroupStatChanged;

    [Saved] readonly Dictionary<string, StatGroup> statGroupDict = new() { [masterGroupName] = new() };

    public StatGroup MasterStatGroup => GetStatGroup(masterGroupName);

    /// <summary>Gets or creates a group.</summary>
    public StatGroup GetStatGroup(string? groupName)
    {
        string name = NameOf(groupName);
        if (!statGroupDict.TryGetValue(name, out var group)) statGroupDict[name] = group = new();
        return group;
    }

    public void UpdateStat(string statID, string groupName = "") => UpdateStat(statID, 1, groupName);

    public void UpdateStat(string statID, int amount, string groupName = "")
    {
        GetStatGroup(groupName).UpdateStat(statID, amount);
        TellChange(statID, groupName);
    }

    public void UpdateStat(string statID, float amount, string groupName = "")
    {
        GetStatGroup(groupName).UpdateStat(statID, amount);
        TellChange(statID, groupName);
    }

    public int GetIntStatValue(string statID, string groupName = "") =>
        statGroupDict.GetValueOrDefault(NameOf(groupName))?.GetIntStat(statID) ?? 0;

    public float GetFloatStatValue(string statID, string groupName = "") =>
        statGroupDict.GetValueOrDefault(NameOf(groupName))?.GetFloatStat(statID) ?? 0;

    public void ClearStatGroup(string groupName) => GetStatGroup(groupName).Clear();

    /// <summary>Removes and returns the group. The master group is only returned.</summary>
    public StatGroup DetachStatGroup(string groupName)
    {
        var group = GetStatGroup(groupName);
        if (!string.IsNullOrEmpty(groupName)) statGroupDict.Remove(groupName);
        return group;
    }

    static string NameOf(string? groupName) => string.IsNullOrEmpty(groupName) ? masterGroupName : groupName;

    void TellChange(string statID, string groupName)
    {
        var group = GetStatGroup(groupName);
        if (NameOf(groupName) == masterGroupName) onMasterGroupStatChanged?.Invoke(group, statID);
        else onGroupStatChanged?.Invoke(groupName, group, statID);
    }
}
