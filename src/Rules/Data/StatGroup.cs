namespace Zelva.Rules;

/// <summary>Named counters. The first value fixes a counter's type, int or float; values of the other type are rejected.</summary>
public sealed class StatGroup
{
    [Saved] readonly Dictionary<string, object> statDict = [];

    public void UpdateStat(string statID, int amount)
    {
        if (!statDict.TryGetValue(statID, out var value)) statDict[statID] = amount;
        else if (value is int count) statDict[statID] = unchecked(count + amount);
        else Log.Error($"Trying to update int stat with incorrect value. Type is {value.GetType()}");
    }

    public void UpdateStat(string statID, float amount)
    {
        if (!statDict.TryGetValue(statID, out var value)) statDict[statID] = amount;
        else if (value is float sum) statDict[statID] = sum + amount;
        else Log.Error($"Trying to update float stat with incorrect value. Type is {value.GetType()}");
    }

    public int GetIntStat(string statID)
    {
        if (!statDict.TryGetValue(statID, out var value)) return 0;
        if (value is int count) return count;
        Log.Error($"Trying to get int stat of the wrong type. Type is {value.GetType()}");
        return 0;
    }

    public float GetFloatStat(string statID)
    {
        if (!statDict.TryGetValue(statID, out var value)) return 0;
        if (value is float sum) return sum;
        Log.Error($"Trying to get float stat of the wrong type. Type is {value.GetType()}");
        return 0;
    }

    public void RemoveStat(string statID) => statDict.Remove(statID);
    public void Clear() => statDict.Clear();
}
