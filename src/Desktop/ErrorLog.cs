namespace Zelva.Desktop;

/// <summary>
/// Log of unhandled exceptions, in a file beside the saves, for player support. It has types and stack traces; messages are left
/// out, as they may contain names.
/// </summary>
sealed class ErrorLog(string folder)
{
    const string name = "errors.log";
    const int longest = 200_000;

    readonly Lock gate = new();
    string last = "";

    public void Write(Exception error)
    {
        string text = Describe(error);
        lock (gate)
        {
            if (text == last) return;               // it repeats in every frame
            last = text;
            try
            {
                var file = new FileInfo(Path.Combine(folder, name));
                if (file is { Exists: true, Length: > longest }) file.Delete();
                File.AppendAllText(file.FullName, $"{DateTime.UtcNow:u} version {Zelva.Rules.CurrentBundleVersion.version}\n{text}\n");
            }
            catch (Exception trouble) when (trouble is IOException or UnauthorizedAccessException) { }
        }
    }

    static string Describe(Exception error)
    {
        var lines = new List<string>();
        for (var it = error; it is not null; it = it.InnerException)
        {
            lines.Add(it.GetType().FullName!);
            // Methods only: file paths may contain a user's name.
            lines.AddRange((it.StackTrace ?? "").Split('\n', StringSplitOptions.RemoveEmptyEntries).Select(line => line.Split(" in ")[0].TrimEnd()));
        }
        return string.Join("\n", lines);
    }
}
