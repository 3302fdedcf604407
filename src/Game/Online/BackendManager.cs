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

    /// <summary>Today's, once it has been fetched.</summary>
    public OnlineClientOfTheDayInfo? clientOfTheDay;

    public DateTime LastCheckedAnnouncements { get; private set; }

    public void Init() => Available?.Invoke(false);
    public void Reset() => (LoveRank, LastCheckedAnnouncements) = (-1, default);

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

    public void CheckForAnnouncements(int playerLevel, bool checkForLeaderboardChanges, Action<bool, OnlineAnnouncement?> callback)
    {
        DebugUtils.Log("Error checking for new announcements - NOT LOGGED IN");
        callback(false, null);
    }

    /// <param name="cached">The last answer will do.</param>
    public void GetFriendRequests(bool cached, Action<bool, BetterList<OnlineFriendRequest>?> callback) => callback(false, null);

    public void CheckForShopSales(Action<bool, BetterList<OnlineShopSale>?> callback)
    {
        DebugUtils.Log("Error checking for shop sales - NOT LOGGED IN");
        callback(false, null);
    }

    public static void ClearPlayerPrefs() { }
    public static void Disconnect() { }
}
