namespace Zelva.Game;

// Copies of the game, kept for players with a full account.
partial class BackendManager
{
    public void UploadCloudSave(string filename, DataTree saveTree, SaveData saveData, Action<bool>? callback)
    {
        DebugUtils.Log("Not uploading cloud save file. The player is not online, logged in, or doesn't have a full account");
        callback?.Invoke(false);
    }

    /// <summary>Hands over the record with "filename", "fileData", "xp", "prestige" and "timestamp".</summary>
    public void DownloadCloudSave(Action<bool, DataTree?>? callback)
    {
        DebugUtils.Log("Failed to get cloud save from server");
        callback?.Invoke(false, null);
    }
}
