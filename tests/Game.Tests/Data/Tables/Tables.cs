namespace Zelva.Game.Tests;

/// <summary>Fixture: a new game on this thread that reads the test's tables instead of the game's.</summary>
sealed class Tables : IDisposable
{
    readonly string root = Directory.CreateTempSubdirectory("zelva-tables").FullName;
    readonly List<string> log = [];

    /// <summary>Each file is a path below "TextFiles" and its lines.</summary>
    public Tables(params (string path, string text)[] files)
    {
        foreach (var (path, text) in files)
        {
            string file = Path.Combine(root, "TextFiles", path + ".csv");
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            File.WriteAllText(file, text);
        }
        GameContext.Current = new() { Content = new(root) };
        Log.Listener = (_, message) => log.Add(message);
        SpreadsheetDatabase.Instance.Initialise();
    }

    public IReadOnlyList<string> Logged => log;

    public void Dispose()
    {
        Log.Listener = null;
        GameContext.Current = new();
        Directory.Delete(root, true);
    }
}
