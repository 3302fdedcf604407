namespace Zelva.Game;

/// <summary>A scene for those who make the game.</summary>
/// <param name="Name">It is opened by.</param>
/// <param name="Purpose">One line about it.</param>
public sealed record StaffTool(string Name, string Purpose, Func<SceneRoot> Make);

/// <summary>
/// The way to the tools of those who make the game. All of them lie in the folder "Staff", which is left out of a published
/// game: there, the list is empty and nothing here does anything.
/// </summary>
public static partial class StaffTools
{
    public static IReadOnlyList<StaffTool> All { get; } = Collect();

    static StaffTool[] Collect()
    {
        var tools = new List<StaffTool>();
        AddAll(tools);
        return [.. tools];
    }

    /// <summary>The scene that this name opens, in any letter case; for an unknown one the first tool, which lists the others. Null where there are none.</summary>
    public static string? SceneFor(string name) =>
        (All.FirstOrDefault(tool => tool.Name.Equals(name, StringComparison.OrdinalIgnoreCase)) ?? All.FirstOrDefault())?.Name;

    static partial void AddAll(List<StaffTool> tools);

    /// <summary>Lets developers look into the running game.</summary>
    internal static void Join(Stage stage) => Attach(stage);

    static partial void Attach(Stage stage);
}
