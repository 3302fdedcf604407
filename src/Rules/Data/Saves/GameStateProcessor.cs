using System.Globalization;

namespace Zelva.Rules;

/// <summary>Migrates saves from before venues had levels: each venue key becomes a venue of level 1.</summary>
public sealed class GameStateProcessor : DataProcessor
{
    public override void OnBeforeDeserialize(Type storageType, DataTree data)
    {
        if (data["locations"] is not null || data["progression"]?["unlockedLocations"]?.AsArray is not { } keys) return;

        var venues = DataTree.NewArray(keys.Count);
        foreach (var key in keys)
            venues.Add(new()
            {
                ["key"] = key,
                ["level"] = 1,
                ["xpForLevel"] = 0,
                ["effectCooldownTime"] = DateTime.MinValue.ToString("o", CultureInfo.InvariantCulture),
                ["cooldownLevel"] = 1,
            });
        data["locations"] = new() { ["locationInfoList"] = venues };
    }
}
