namespace Zelva.Backend;

public interface IMail
{
    void Send(string address, string subject, string text);
}

/// <summary>Saves each mail as a file that only this user can read: for a local game, and a server without a mail server.</summary>
public sealed class MailFolder(string folder) : IMail
{
    string[] Mails => Directory.Exists(folder) ? Directory.GetFiles(folder, "*.txt") : [];

    public void Send(string address, string subject, string text)
    {
        Directory.CreateDirectory(folder);
        DeleteOld();
        string name = $"{DateTime.UtcNow:yyyyMMdd-HHmmss}-{Guid.NewGuid():N}.txt";
        using var file = new StreamWriter(PrivateFile.Create(Path.Combine(folder, name)));
        file.Write($"To: {address}\nSubject: {subject}\n\n{text}\n");
    }

    /// <summary>Deletes mails older than a day: their codes have expired, but their addresses are still personal data.</summary>
    public void DeleteOld()
    {
        foreach (string mail in Mails) if (File.GetLastWriteTimeUtc(mail) < DateTime.UtcNow.AddDays(-1)) File.Delete(mail);
    }

    public void DeleteFor(Func<string, bool> isFor)
    {
        const string to = "To: ";
        foreach (string mail in Mails)
            if (File.ReadLines(mail).FirstOrDefault() is { } first && first.StartsWith(to) && isFor(first[to.Length..])) File.Delete(mail);
    }
}
