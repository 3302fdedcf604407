namespace Zelva.Art;

/// Finds the project's folder "content", wherever the tool is started.
static class Content
{
    public static readonly string Project = Find(), Folder = Path.Combine(Project, "content");

    static string Find()
    {
        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder != null; folder = folder.Parent)
            if (File.Exists(Path.Combine(folder.FullName, "Zelva.slnx"))) return folder.FullName;
        throw new DirectoryNotFoundException($"no project above {AppContext.BaseDirectory}");
    }
}
