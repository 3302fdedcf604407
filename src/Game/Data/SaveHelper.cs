using System.Text;

namespace Zelva.Game;

/// <summary>
/// Writes the game to a file and reads it back. A file that cannot be written raises an error and leaves the old one as
/// it was; one that cannot be read, however broken, is simply no save. Beside each lies the one before it, in case.
/// </summary>
public static partial class SaveHelper
{
    const string pointerFile = "lastSave", firstSave = "GameA", ending = ".txt", previousEnding = ".previous", damagedEnding = ".damaged";

    static Storage Storage => GameContext.Current.Storage;

    public static bool DoesFileExist(string fileName) =>
        IsSaveName(fileName) && Storage.FileNames.Any(file => file == fileName + ending || file == fileName + previousEnding);

    /// <summary>Names may come from the server or from a file and become paths: only letters, digits, "-" and "_".</summary>
    static bool IsSaveName(string? name) => name is { Length: > 0 and < 100 }
        && !name.Equals(pointerFile, StringComparison.OrdinalIgnoreCase)
        && name.All(c => char.IsAsciiLetterOrDigit(c) || c is '-' or '_');

    public static SaveData MakeSaveData() => new()
    {
        gameState = GameState.Current!,
        lastSaved = GameContext.Current.UtcNow(),
        version = CurrentBundleVersion.version,
    };

    public static void SaveGame(string fileName, bool uploadToCloud) => SaveGame(fileName, MakeSaveData(), uploadToCloud);

    public static void SaveGame(string fileName, SaveData saveData, bool uploadToCloud)
    {
        new DataSerializer().TrySerialize(saveData, out var tree);
        byte[] content = BinaryTreePrinter.ToBinary(DataTreeStringStore.ConvertToStringStore(tree));
        if (uploadToCloud) OfferToCloud(fileName, content);

        Storage.WriteFile(fileName + ending, content, fileName + previousEnding);
        if (NotedSave() != fileName) SaveLastSaveFile(fileName);
    }

    static int isWarm;

    /// <summary>
    /// The first saves of a program take several times as long as the next ones, so they are made before anybody waits for
    /// one. To be done on a thread of its own, beside the loading of everything else.
    /// </summary>
    public static void WarmUp(Storage player)
    {
        if (Interlocked.Exchange(ref isWarm, 1) == 0) SaveForNobody();
        try
        {
            player.WriteFile("warm-up", [0]);
            player.DeleteFile("warm-up");
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { Log.Warning($"the player's folder cannot be written: {error.Message}"); }
    }

    static void SaveForNobody()
    {
        GameContext.Current = new();
        var state = new GameState { player = new() { avatar = new() } };
        state.player.avatar.AddAppearanceData();
        state.player.avatar.AddPersonalityData();
        for (int i = 0; i < 8; i++) state.createdCharacters.Add(state.player.avatar);
        // After some thirty rounds the runtime compiles what it has seen once more, and well.
        for (int i = 0; i < 40; i++)
        {
            SaveGame("warm" + i % 2, new() { gameState = state, version = CurrentBundleVersion.version }, false);
            LoadGame("warm" + i % 2, out _);
        }
        GameContext.CurrentOrNull = null;           // the thread goes on to other work, which carries no game
    }

    public static bool LoadGame(string fileName, out SaveData? saveData) => LoadGame(fileName, out saveData, out _);

    /// <param name="isPrevious">The save was damaged: it is set aside, and this is the one before it.</param>
    public static bool LoadGame(string fileName, out SaveData? saveData, out bool isPrevious)
    {
        (saveData, isPrevious) = (null, false);
        if (!IsSaveName(fileName)) return false;
        saveData = ReadSave(fileName + ending, out byte[]? damaged);
        if (saveData is not null) return true;
        saveData = ReadSave(fileName + previousEnding, out _);
        if (saveData is null) return false;
        if (damaged is null) return true;           // ended between the two steps of a save: nothing is lost

        isPrevious = true;
        try
        {
            Storage.WriteFile(fileName + damagedEnding, damaged);
            Storage.DeleteFile(fileName + ending);  // or the next save would keep it as the good one before it
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { Log.Error($"a damaged save was not set aside: {error.Message}"); }
        return true;
    }

    /// <param name="content">What lies there, if anything.</param>
    static SaveData? ReadSave(string file, out byte[]? content)
    {
        content = null;
        try { content = Storage.ReadFile(file); }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { Log.Error($"Could not read the save {file}: {error.Message}"); }
        return content is { } bytes ? Read(() => ParseFile(bytes)) ?? Read(() => DataTree.ParseJson(bytes)) : null;
    }

    // JSON text begins with "{", which is no kind of node: it gives no tree here.
    static DataTree? ParseFile(byte[] content) =>
        BinaryTreeParser.Parse(content) is { } root ? DataTreeStringStore.ConvertFromStringStore(root) : null;

    /// <summary>Null for anything that does not hold a whole game. Damaged data may fail anywhere, also while it is brought up to date.</summary>
    static SaveData? Read(Func<DataTree?> parse)
    {
        try
        {
            SaveData? save = null;
            var result = new DataSerializer { IgnoreNulls = true }.TryDeserialize(parse(), ref save);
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

    /// <summary>Notes which save to go on with next time.</summary>
    public static void SaveLastSaveFile(string filename) =>
        Storage.WriteFile(pointerFile + ending, Encoding.UTF8.GetBytes(new DataTree { ["lastSave"] = filename }.ToJson()));

    public static string GetLastSaveFile() => NotedSave() ?? NewestSave() ?? firstSave;

    static string? NotedSave()
    {
        try
        {
            string? name = Storage.ReadFile(pointerFile + ending) is { } content ? DataTree.ParseJson(content)?["lastSave"]?.AsString : null;
            return IsSaveName(name) ? name : null;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { return null; }
    }

    /// <summary>For a folder that has lost its note.</summary>
    static string? NewestSave() => Storage.FileNames.Where(file => file.EndsWith(ending) || file.EndsWith(previousEnding))
        .Select(file => (Name: file[..file.LastIndexOf('.')], File: file)).Where(found => IsSaveName(found.Name))
        .Select(found => (found.Name, Save: ReadSave(found.File, out _))).Where(found => found.Save is not null)
        .OrderBy(found => found.Save!.lastSaved).LastOrDefault().Name;
}
