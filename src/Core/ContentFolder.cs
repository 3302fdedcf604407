namespace Zelva.Core;

/// <summary>The game's data files, named by their path below "content".</summary>
public sealed class ContentFolder(string root)
{
    public string Root { get; } = root;

    /// <summary>The project's own folder in a development build, so that changes need no rebuild; else the copy beside the program.</summary>
    public static ContentFolder Find()
    {
        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder is not null; folder = folder.Parent)
            if (Directory.Exists(Path.Combine(folder.FullName, "content", "Fonts")))
                return new(Path.Combine(folder.FullName, "content"));
        return new(Path.Combine(AppContext.BaseDirectory, "content"));
    }

    public string PathOf(string name) => Path.Combine(Root, name);
    public bool Has(string name) => File.Exists(PathOf(name));
    public byte[]? ReadBytes(string name) => Has(name) ? File.ReadAllBytes(PathOf(name)) : null;
    public string? ReadText(string name) => Has(name) ? File.ReadAllText(PathOf(name)) : null;
}
