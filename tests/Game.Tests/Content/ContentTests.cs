namespace Zelva.Game.Tests;

public class ContentTests
{
    /// <summary>Reads all content with the game's own readers and lists every mistake at once.</summary>
    [Fact]
    public void All_content_is_sound()
    {
        GameContext.Current = new();
        var report = new ContentReport();
        var checks = typeof(IContentCheck).Assembly.GetTypes()
            .Where(type => type is { IsClass: true, IsAbstract: false } && type.IsAssignableTo(typeof(IContentCheck)));
        foreach (var type in checks)
            report.Try(type.Name, () => ((IContentCheck)Activator.CreateInstance(type)!).Check(report));

        Assert.True(report.Mistakes.Count == 0, $"{report.Mistakes.Count} mistakes in the content:\n" + string.Join('\n', report.Mistakes));
    }
}
