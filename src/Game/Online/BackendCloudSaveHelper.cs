namespace Zelva.Game;

/// <summary>Uploads and downloads cloud saves.</summary>
sealed class BackendCloudSaveHelper(BackendRequests requests)
{
    const float longestUpload = 60;

    /// <summary>Text key of the reason why the last upload was rejected; null if it was not. The player then has no new copies.</summary>
    public string? Refusal { get; private set; }

    public void Reset() => Refusal = null;

    public bool CanUpload => requests.IsReady && GameState.Current!.online.hasFullAccount;

    public void UploadCloudSave(string filename, DataTree saveTree, SaveData saveData, Action<bool>? callback)
    {
        if (!CanUpload)
        {
            DebugUtils.Log("Not uploading cloud save file. The player is not online, logged in, or doesn't have a full account");
            callback?.Invoke(false);
            return;
        }
        var player = saveData.gameState.player;
        var record = new DataTree
        {
            ["fileData"] = saveTree.ToJson(), ["filename"] = filename, ["xp"] = player.GetXPTotal(), ["prestige"] = player.prestigeCount,
            ["timestamp"] = DateHelper.GetEpochTimestampFromDateTime(saveData.lastSaved),
        };
        requests.Send("UPLOAD_CLOUD_SAVE", record, answer =>
        {
            Refusal = answer.Error("ERROR") switch
            {
                "too-large" => "#cloudSaveTooLarge",
                "server-full" => "#cloudSaveServerFull",
                _ => null,
            };
            callback?.Invoke(BackendRequests.Note(answer, "Failed to upload cloud save.", "Uploaded cloud save"));
        }, longestUpload);
    }

    /// <summary>Only accounts with a password have cloud saves; others send no request.</summary>
    public void DownloadCloudSave(Action<bool, DataTree?>? callback)
    {
        if (!requests.Session.HasFullAccount)
        {
            callback?.Invoke(false, null);
            return;
        }
        requests.Send("DOWNLOAD_CLOUD_SAVE", new(), answer =>
        {
            var record = answer.Read(ReadRecord);
            DebugUtils.Log(record is null ? "Failed to get cloud save from server" : "Retrieved cloud save from server");
            callback?.Invoke(record is not null, record);
        });
    }

    static DataTree? ReadRecord(DataTree data) =>
        data["fileData"]?.AsString is null || data["filename"]?.AsString is null
        || data["xp"]?.AsInt64 is null || data["prestige"]?.AsInt64 is null || data["timestamp"]?.AsInt64 is null ? null : data;
}
