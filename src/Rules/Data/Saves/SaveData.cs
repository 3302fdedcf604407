namespace Zelva.Rules;

/// <summary>Content of a save file.</summary>
[ProcessedBy(typeof(SaveDataProcessor))]
public sealed class SaveData
{
    public GameState gameState = null!;

    /// <summary>In UTC.</summary>
    public DateTime lastSaved;

    /// <summary>Build that wrote it.</summary>
    public string version = "0";
}
