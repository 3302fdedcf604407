namespace Zelva.Game;

/// <summary>Cloud saves: uploads the latest save, at most every two minutes except when the player leaves.</summary>
public static partial class SaveHelper
{
    public const float minutesBetweenCloudSaves = 2;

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
    /// Whether the cloud save replaces the local one: it has more progress, or the same and is newer. One from an older build never
    /// does.
    /// </summary>
    public static bool CompareCloudSaveToSaveData(DataTree cloudRecord, SaveData? saveData, out SaveData? cloudSaveData, out string? cloudFilename)
    {
        (cloudSaveData, cloudFilename) = (null, null);
        if (cloudRecord["filename"]?.AsString is not { } filename || !IsSaveName(filename) ||
            cloudRecord["xp"]?.AsInt64 is not { } xp || cloudRecord["prestige"]?.AsInt64 is not { } prestige ||
            cloudRecord["timestamp"]?.AsInt64 is not { } timestamp || cloudRecord["fileData"]?.AsString is not { } fileData) return false;

        if (saveData is null)
        {
            Log.Info("No local save exists. Loading cloud save data.");
        }
        else
        {
            var player = saveData.gameState.player;
            var saved = DateHelper.GetDateTimeFromEpochTimestamp(timestamp);
            // Timestamps in the future come from a wrong clock, and are ignored.
            if (saved > GameContext.Current.UtcNow().AddDays(1)) saved = default;
            var cloud = (prestige, xp, saved);
            if (cloud.CompareTo((player.prestigeCount, player.GetXPTotal(), saveData.lastSaved)) <= 0)
            {
                Log.Info("Cloud save is the same as local file. Using local file.");
                return false;
            }
            Log.Info("Cloud save is newer! Loading it instead of local save.");
        }

        if (Read(() => DataTree.ParseJson(fileData)) is not { } loaded ||
            (saveData is not null && CurrentBundleVersion.CompareVersionNumber(loaded.version, saveData.version) < 0)) return false;
        // The record may claim more XP than the save.
        if (saveData is not null && Progress(loaded).CompareTo(Progress(saveData)) < 0) return false;
        (cloudSaveData, cloudFilename) = (loaded, filename);
        return true;
    }

    static (int, long) Progress(SaveData save) => (save.gameState.player.prestigeCount, (long)save.gameState.player.GetXPTotal());
}
