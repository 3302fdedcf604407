namespace Zelva.Engine.Tests;

public sealed class LogTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory().FullName;
    string Path => System.IO.Path.Combine(folder, "errors.log");

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void The_players_log_file_tells_what_happened_but_no_names_messages_or_paths()
    {
        LogLine line;
        try { File.ReadAllText("/home/anna/save"); throw new InvalidOperationException(); }
        catch (IOException error)
        {
            var address = new Uri("https://anna.example.org");
            var letter = new InvalidOperationException("Dear Anna", error);
            line = Line($"{"Anna"} and {3} others wrote '{address}' to {"boards":public}: {error}; {letter:trace}");
        }
        Assert.Contains("Dear Anna", line.Text);
        Assert.StartsWith("… and 3 others wrote '…' to boards: " +
            "DirectoryNotFoundException 0x80070003; InvalidOperationException 0x80131509, by ", line.PublicText);
        Assert.Contains("at System.IO.File.ReadAllText", line.PublicText);
        Assert.DoesNotMatch("(?i)anna|/", line.PublicText);

        static LogLine Line(LogLine line) => line;
    }

    [Fact]
    public void The_log_file_keeps_the_newest_entries_below_its_limit_and_does_not_repeat_itself()
    {
        var file = new LogFile(Path, "2.14");
        Parallel.For(0, 3000, i => file.Write($"{i} {new string('x', 100)}"));
        for (int i = 0; i < 1000; i++) file.Write("the last word");
        Assert.InRange(new FileInfo(Path).Length, LogFile.MaxBytes / 2, LogFile.MaxBytes);
        string[] lines = File.ReadAllLines(Path);
        Assert.All(lines, line => Assert.Matches("^20.*Z 2.14 ", line));
        Assert.Single(lines, line => line.EndsWith("the last word"));
    }

    [Fact]
    public void What_cannot_be_written_now_is_written_later()
    {
        Directory.CreateDirectory(Path);
        using (var file = new LogFile(Path, "2.14"))
        {
            file.Write("disk full");
            Directory.Delete(Path);
        }
        Assert.EndsWith(" disk full", Assert.Single(File.ReadAllLines(Path)));
    }
}
