namespace Zelva.Rules;

/// <summary>Cloud saves: uploads the latest save, at most every two minutes except when the player leaves.</summary>
public static partial class SaveHelper
{
    public const float minutesBetweenCloudSaves = 2;
    const int daysWithReplaced = 7;

    /// <summary>The first version whose saves keep what only newer ones know.</summary>
    const string firstToKeepUnknown = "2.14";

    /// <summary>Pending upload and time of the last one.</summary>
    sealed class CloudQueue
    {
        public (string FileName, byte[] Content)? pending;
        public DateTime lastUpload;
    }

    static CloudQueue Queue => GameContext.Current.Get<CloudQueue>();

    /// <summary>Queues a copy of the file's content, as the game state changes while it waits. A newer save replaces it.</summary>
    static void QueueCloudSave(string fileName, byte[] content)
    {
        Queue.pending = (fileName, content);
        Log.Info($"Pending cloud save upload at {GameContext.Current.UtcNow().ToLocalTime()}");
        UploadCloudSave(false);
    }

    /// <summary>Uploads the pending copy; false if none is due. When offline, the copy is dropped.</summary>
    public static bool UploadCloudSave(bool forceUpload)
    {
        if (Queue.pending is not var (fileName, content)) return false;
        if (!forceUpload && DateHelper.IsRecent(Queue.lastUpload, TimeSpan.FromMinutes(minutesBetweenCloudSaves))) return false;

        Queue.pending = null;
        Queue.lastUpload = GameContext.Current.UtcNow();
        if (GameContext.Current.Find<ICloudSaves>() is { TakesCloudSaves: true } cloud && ParseFile(content) is { } tree && Read(() => tree) is { } saveData)
            cloud.UploadCloudSave(fileName, tree, saveData, null);
        return true;
    }

    /// <summary>
    /// Whether the cloud save replaces the local one: it has more progress, or the same and is newer. One from an older build does only
    /// if that build kept what newer ones had saved.
    /// </summary>
    public static bool CompareCloudSaveToSaveData(DataTree cloudRecord, SaveData? saveData, out SaveData? cloudSaveData, out string? cloudFilename)
    {
        (cloudSaveData, cloudFilename) = (null, null);
        if (cloudRecord["filename"]?.AsString is not { } filename || !IsSaveName(filename) ||
            cloudRecord["xp"]?.AsInt64 is not { } xp || cloudRecord["prestige"]?.AsInt64 is not { } prestige ||
            cloudRecord["timestamp"]?.AsInt64 is not { } timestamp || cloudRecord["fileData"]?.AsString is not { } fileData) return false;

        if (!IsAhead(prestige, xp, DateHelper.GetDateTimeFromEpochTimestamp(timestamp)))
        {
            Log.Info("Cloud save is the same as local file. Using local file.");
            return false;
        }
        Log.Info(saveData is null ? "No local save exists. Loading cloud save data." : "Cloud save is newer! Loading it instead of local save.");

        if (Read(() => DataTree.ParseJson(fileData)) is not { gameState.player: var player } loaded) return false;
        if (saveData is not null && IsOlder(saveData.version) && IsOlder(firstToKeepUnknown)) return false;
        // The record only saves reading older games. It may claim more than the game holds.
        if (!IsAhead(player.prestigeCount, player.GetXPTotal(), loaded.lastSaved)) return false;
        (cloudSaveData, cloudFilename) = (loaded, filename);
        return true;

        bool IsOlder(string version) => CurrentBundleVersion.CompareVersionNumber(loaded.version, version) < 0;

        bool IsAhead(long prestige, long xp, DateTime saved)
        {
            if (saveData is not { gameState.player: var local }) return true;
            // Times in the future come from a wrong clock, and are ignored.
            if (saved > GameContext.Current.UtcNow().AddDays(1)) saved = default;
            return (prestige, xp, saved).CompareTo((local.prestigeCount, local.GetXPTotal(), saveData.lastSaved)) > 0;
        }
    }

    /// <summary>
    /// Call it when a cloud save replaces the local one: the next save then keeps the local one for a week, under a name with the time.
    /// After playing on two computers at once, it has what the cloud save lacks; and a harmful server could send anything.
    /// </summary>
    public static void KeepReplaced(string fileName)
    {
        if (!DoesFileExist(fileName)) return;
        var now = new DateTimeOffset(GameContext.Current.UtcNow());
        string kept = fileName + replacedEnding;
        long oldest = now.AddDays(-daysWithReplaced).ToUnixTimeSeconds();
        try
        {
            foreach (string file in Storage.FileNames)
            {
                if (!file.StartsWith(kept) || !long.TryParse(file[kept.Length..], out long seconds)) continue;
                if (seconds < oldest) Storage.DeleteFile(file);
            }
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { Log.Warning($"a replaced save cannot be deleted: {error}"); }
        SetAside[fileName] = replacedEnding + now.ToUnixTimeSeconds();
    }
}
