namespace Zelva.Art;

/// The project's folder "content", wherever the tool is started from.
static class Content
{
    public static readonly string Folder = Find();

    static string Find()
    {
        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder != null; folder = folder.Parent)
            if (File.Exists(Path.Combine(folder.FullName, "Zelva.slnx"))) return Path.Combine(folder.FullName, "content");
        throw new DirectoryNotFoundException($"no project above {AppContext.BaseDirectory}");
    }
}
