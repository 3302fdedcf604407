namespace Zelva.Backend;

public interface IMail
{
    void Send(string address, string subject, string text);
}

/// <summary>Saves each mail as a file that only this user can read: for a local game, and a server without a mail server.</summary>
public sealed class MailFolder(string folder) : IMail
{
    public void Send(string address, string subject, string text)
    {
        Directory.CreateDirectory(folder);
        string path = Path.Combine(folder, $"{DateTime.UtcNow:yyyyMMdd-HHmmss}-{Guid.NewGuid():N}.txt");
        var options = new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        using var file = new StreamWriter(path, options);
        file.Write($"To: {address}\nSubject: {subject}\n\n{text}\n");
    }

    public void DeleteFor(Func<string, bool> isFor)
    {
        const string to = "To: ";
        if (!Directory.Exists(folder)) return;
        foreach (string letter in Directory.GetFiles(folder))
            if (File.ReadLines(letter).FirstOrDefault() is { } first && first.StartsWith(to) && isFor(first[to.Length..])) File.Delete(letter);
    }
}
