namespace Zelva.Staff;

/// <summary>Developer tool, which is a scene.</summary>
/// <param name="Name">Scene name.</param>
/// <param name="Purpose">Description.</param>
public sealed record StaffTool(string Name, string Purpose, Func<SceneRoot> Make);

/// <summary>Registry of the developer tools. The game itself does not depend on them.</summary>
public static class StaffTools
{
    /// <summary>Add a line for each new tool.</summary>
    public static IReadOnlyList<StaffTool> All { get; } =
    [
        new("Tools", "This list", () => new ToolList()),
        new("SaveFiles", "Writes one far-advanced save in its eight formats, to compare them", () => new SaveFileTesting()),
        new("IntensityMusic", "Adaptive music at its six levels of intensity", () => new AudioTesting()),
        new("DateMusic", "The music of a date against its clock, with pauses that keep the beat", () => new AudioTestingFullTrack()),
        new("Wheel", "Grand wheels, at any speed", () => new WheelOfPrizesTesting()),
        new("Bundles", "Bundles of clothes that are unlocked together, and when", () => new AppearanceBundlesScene()),
        new("Accessories", "Compatible accessories for hair and clothes, and their colours", () => new CharacterAccessoriesTesting()),
        new("AccessoryColours", "Colour pairs of clothes and their accessories", () => new ClothingAccessoriesSetup()),
        new("Costs", "Total cost of all clothes in coins", () => new AppearanceCosts()),
        new("Compatibility", "A client's score for a candidate, in all its parts", () => new CandidateCompatibilityTesting()),
        new("ClientOfTheDay", "Editor for the clients of the day", () => new ClientOfTheDayScene()),
        new("Requests", "Sends requests to the service by hand: scores, friends, avatars", () => new BackendTesting()),
        new("Entries", "Enters characters for the next yay-or-nay theme", () => new CharacterTesting()),
    ];

    /// <summary>Name of the tool's scene, in any letter case. An unknown name gives the first tool, which lists the others.</summary>
    public static string SceneFor(string name) => (All.FirstOrDefault(tool => tool.Name.Equals(name, StringComparison.OrdinalIgnoreCase)) ?? All[0]).Name;

    /// <summary>Adds the tools and the developers' shortcuts to a game before it starts.</summary>
    public static void Join(Stage stage)
    {
        foreach (var tool in All) stage.AddScene(tool.Name, tool.Make);
        GameDebug.Init();
        new GameObject("Staff", stage.Persistent) { Bounds = stage.Persistent.Area, Depth = 500, Clock = ClockKind.Real }.Add<DebugShortcuts>();
    }
}
