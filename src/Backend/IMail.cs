namespace Zelva.Backend;

public interface IMail
{
    void Send(string address, string subject, string text);
}

/// <summary>Saves each mail as a file that only this user can read: for a local game, and a server without a mail server.</summary>
public sealed class MailFolder(string folder) : IMail
{
    string[] Letters => Directory.Exists(folder) ? Directory.GetFiles(folder, "*.txt") : [];

    public void Send(string address, string subject, string text)
    {
        Directory.CreateDirectory(folder);
        DeleteOld();
        using var file = new StreamWriter(PrivateFile.Create(Path.Combine(folder, $"{DateTime.UtcNow:yyyyMMdd-HHmmss}-{Guid.NewGuid():N}.txt")));
        file.Write($"To: {address}\nSubject: {subject}\n\n{text}\n");
    }

    /// <summary>Deletes mails of yesterday: their codes have expired, but their addresses are still personal data.</summary>
    public void DeleteOld()
    {
        foreach (string letter in Letters) if (File.GetLastWriteTimeUtc(letter) < DateTime.UtcNow.AddDays(-1)) File.Delete(letter);
    }

    public void DeleteFor(Func<string, bool> isFor)
    {
        const string to = "To: ";
        foreach (string letter in Letters)
            if (File.ReadLines(letter).FirstOrDefault() is { } first && first.StartsWith(to) && isFor(first[to.Length..])) File.Delete(letter);
    }
}
