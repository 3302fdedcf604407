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
        // Their codes have long expired, and their addresses are nobody's business.
        foreach (string old in Directory.GetFiles(folder)) if (File.GetLastWriteTimeUtc(old) < DateTime.UtcNow.AddDays(-1)) File.Delete(old);
        using var file = new StreamWriter(PrivateFile.Create(Path.Combine(folder, $"{DateTime.UtcNow:yyyyMMdd-HHmmss}-{Guid.NewGuid():N}.txt")));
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
