namespace Zelva.Game;

/// <summary>What a save file holds.</summary>
[ProcessedBy(typeof(SaveDataProcessor))]
public sealed class SaveData
{
    public GameState gameState = null!;

    /// <summary>In universal time.</summary>
    public DateTime lastSaved;

    /// <summary>Of the build that saved.</summary>
    public string version = "0";
}
