using System.Text;

namespace Zelva.Rules;

/// <summary>
/// Saves and loads the game. A failed write throws and leaves the old file intact; an unreadable file counts as no save. The
/// previous save is kept beside each file as a backup.
/// </summary>
public static partial class SaveHelper
{
    const string pointerFile = "lastSave", firstSave = "GameA";
    const string ending = ".txt", previousEnding = ".previous", damagedEnding = ".damaged", replacedEnding = ".replaced";

    static Storage Storage => GameContext.Current.Storage;

    public static bool DoesFileExist(string fileName) =>
        IsSaveName(fileName) && Storage.FileNames.Any(file => file == fileName + ending || file == fileName + previousEnding);

    /// <summary>Checks names from the server or a file, as they become paths: only letters, digits, "-" and "_".</summary>
    static bool IsSaveName(string? name) => name is { Length: > 0 and < 100 }
        && !name.Equals(pointerFile, StringComparison.OrdinalIgnoreCase)
        && name.All(c => char.IsAsciiLetterOrDigit(c) || c is '-' or '_');

    /// <param name="state">Default: the running game.</param>
    public static SaveData MakeSaveData(GameState? state = null) => new()
    {
        gameState = state ?? GameState.Current!,
        lastSaved = GameContext.Current.UtcNow(),
        version = CurrentBundleVersion.version,
    };

    public static void SaveGame(string fileName, bool uploadToCloud) => SaveGame(fileName, MakeSaveData(), uploadToCloud);

    public static void SaveGame(string fileName, SaveData saveData, bool uploadToCloud)
    {
        new DataSerializer { KeepUnknown = true }.TrySerialize(saveData, out var tree);
        byte[] content = BinaryTreePrinter.ToBinary(DataTreeStringStore.ConvertToStringStore(tree));
        if (uploadToCloud) QueueCloudSave(fileName, content);

        Storage.WriteFile(fileName + ending, content, fileName + SetAside.GetValueOrDefault(fileName, previousEnding));
        SetAside.Remove(fileName);
        if (ReadLastSaveName() != fileName) SaveLastSaveFile(fileName);
    }

    /// <summary>
    /// Save files that the running game did not come from, with the ending under which its next save keeps them. As the backup, they
    /// would be overwritten by the save after that.
    /// </summary>
    sealed class SetAsideFiles : Dictionary<string, string>;

    static SetAsideFiles SetAside => GameContext.Current.Get<SetAsideFiles>();

    static int isWarm;

    /// <summary>
    /// Warm-up: the first saves of a program are several times slower, so they are made while nothing waits for them. Call it on a
    /// thread of its own, in parallel to loading.
    /// </summary>
    public static void WarmUp(Storage player)
    {
        if (Interlocked.Exchange(ref isWarm, 1) == 0) WarmUpSerializer();
        try
        {
            player.WriteFile("warm-up", [0]);
            player.DeleteFile("warm-up");
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { Log.Warning($"the player's folder cannot be written: {error}"); }
    }

    static void WarmUpSerializer()
    {
        using var own = new GameContext().Enter();
        var state = new GameState { player = new() { avatar = new() } };
        state.player.avatar.AddAppearanceData();
        state.player.avatar.AddPersonalityData();
        for (int i = 0; i < 8; i++) state.createdCharacters.Add(state.player.avatar);
        // After about thirty calls the runtime compiles the code again, optimized.
        for (int i = 0; i < 40; i++)
        {
            SaveGame("warm" + i % 2, new() { gameState = state, version = CurrentBundleVersion.version }, false);
            LoadGame("warm" + i % 2, out _);
        }
    }

    public static bool LoadGame(string fileName, out SaveData? saveData) => LoadGame(fileName, out saveData, out _);

    /// <param name="isPrevious">True if the save is damaged or cannot be read, and the backup was loaded.</param>
    public static bool LoadGame(string fileName, out SaveData? saveData, out bool isPrevious)
    {
        (saveData, isPrevious) = (null, false);
        if (!IsSaveName(fileName)) return false;
        saveData = ReadSave(fileName + ending);
        if (saveData is not null) return true;
        saveData = ReadSave(fileName + previousEnding);
        if (saveData is null) return false;

        // Without the file, a save was interrupted between its two steps: no loss.
        isPrevious = Storage.FileNames.Contains(fileName + ending);
        if (isPrevious) SetAside[fileName] = damagedEnding;
        return true;
    }

    static SaveData? ReadSave(string file)
    {
        try { return Storage.ReadFile(file) is { } bytes ? Read(() => ParseFile(bytes)) ?? Read(() => DataTree.ParseJson(bytes)) : null; }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"Could not read the save {file}: {error}");
            return null;
        }
    }

    // JSON text begins with "{", which is no type of node, so it gives null.
    static DataTree? ParseFile(byte[] content) =>
        BinaryTreeParser.Parse(content) is { } root ? DataTreeStringStore.ConvertFromStringStore(root) : null;

    /// <summary>Reads a save; null if it is incomplete. Damaged data may throw anywhere, even during migration.</summary>
    static SaveData? Read(Func<DataTree?> parse)
    {
        try
        {
            SaveData? save = null;
            var result = new DataSerializer { IgnoreNulls = true, KeepUnknown = true }.TryDeserialize(parse(), ref save);
            if (result.Failed || save?.gameState?.player is null) return null;
            SaveRepair.Sanitize(save.gameState);
            return save;
        }
        catch (Exception error)
        {
            Log.Info($"Not a save: {error.Message}");
            return null;
        }
    }

    /// <summary>Stores which save to load next time.</summary>
    public static void SaveLastSaveFile(string filename) =>
        Storage.WriteFile(pointerFile + ending, Encoding.UTF8.GetBytes(new DataTree { ["lastSave"] = filename }.ToJson()));

    public static string GetLastSaveFile() => ReadLastSaveName() ?? NewestSave() ?? firstSave;

    static string? ReadLastSaveName()
    {
        try
        {
            string? name = Storage.ReadFile(pointerFile + ending) is { } content ? DataTree.ParseJson(content)?["lastSave"]?.AsString : null;
            return IsSaveName(name) ? name : null;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { return null; }
    }

    /// <summary>Used if the saved name is missing.</summary>
    static string? NewestSave() => Storage.FileNames.Where(file => file.EndsWith(ending) || file.EndsWith(previousEnding))
        .Select(file => (Name: file[..file.LastIndexOf('.')], File: file)).Where(found => IsSaveName(found.Name))
        .Select(found => (found.Name, Save: ReadSave(found.File))).Where(found => found.Save is not null)
        .OrderBy(found => found.Save!.lastSaved).LastOrDefault().Name;
}
