namespace Zelva.Game;

/// <summary>
/// The way to the game's servers. There are none yet: it says so at once, and whoever asked goes on without them.
/// </summary>
public sealed partial class BackendManager : ICloudSaves
{
    /// <summary>Told once, whether the servers can be reached.</summary>
    public event Action<bool>? Available;

    public bool IsLoggedIn => false;

    /// <summary>Minus one while nobody knows it.</summary>
    public int LoveRank { get; set; } = -1;

    /// <summary>Null until it has been fetched.</summary>
    public OnlineClientOfTheDayInfo? clientOfTheDay;

    public void Init() => Available?.Invoke(false);
    public void Reset() => LoveRank = -1;

    public void UploadCloudSave(string filename, DataTree saveTree, SaveData saveData, Action<bool>? callback)
    {
        DebugUtils.Log("Not uploading cloud save file. The player is not online, logged in, or doesn't have a full account");
        callback?.Invoke(false);
    }

    public void DownloadCloudSave(Action<bool, DataTree?> callback)
    {
        DebugUtils.Log("Failed to get cloud save from server");
        callback(false, null);
    }

    public void CheckForShopSales(Action<bool, BetterList<OnlineShopSale>?> callback)
    {
        DebugUtils.Log("Error checking for shop sales - NOT LOGGED IN");
        callback(false, null);
    }

    public static void ClearPlayerPrefs() { }
    public static void Disconnect() { }
}
