namespace Zelva.Staff;

/// <summary>A scene for those who make the game.</summary>
/// <param name="Name">It is opened by.</param>
/// <param name="Purpose">One line about it.</param>
public sealed record StaffTool(string Name, string Purpose, Func<SceneRoot> Make);

/// <summary>The way to the tools of those who make the game. The game itself knows nothing of them.</summary>
public static class StaffTools
{
    /// <summary>A new tool costs its class and one line here.</summary>
    public static IReadOnlyList<StaffTool> All { get; } =
    [
        new("Tools", "This list", () => new ToolList()),
        new("SaveFiles", "Writes one far-advanced game in its eight forms, to compare them", () => new SaveFileTesting()),
        new("IntensityMusic", "The music that changes with the tension, at six levels", () => new AudioTesting()),
        new("DateMusic", "The music of a date against its clock, with pauses that keep the beat", () => new AudioTestingFullTrack()),
        new("Wheel", "Grand wheels, one after the other, at any speed", () => new WheelOfPrizesTesting()),
        new("Bundles", "Which things to wear are unlocked together, and when", () => new AppearanceBundlesScene()),
        new("Accessories", "What goes with which hair and clothes, in which colours", () => new CharacterAccessoriesTesting()),
        new("AccessoryColours", "The pairs of colours in which something is worn on clothes", () => new ClothingAccessoriesSetup()),
        new("Costs", "What all things to wear would cost in coins", () => new AppearanceCosts()),
        new("Compatibility", "A client, a candidate, and what one thinks of the other", () => new CandidateCompatibilityTesting()),
        new("ClientOfTheDay", "Who comes on which day", () => new ClientOfTheDayScene()),
        new("Requests", "Asks the other players' side by hand: scores, friends, avatars", () => new BackendTesting()),
        new("Entries", "Fills the next yay-or-nay theme", () => new CharacterTesting()),
    ];

    /// <summary>The scene that this name opens, in any letter case; for an unknown one the first tool, which lists the others.</summary>
    public static string SceneFor(string name) => (All.FirstOrDefault(tool => tool.Name.Equals(name, StringComparison.OrdinalIgnoreCase)) ?? All[0]).Name;

    /// <summary>Brings the tools into a game that is being opened, and lets developers look into it.</summary>
    public static void Join(Stage stage)
    {
        foreach (var tool in All) stage.AddScene(tool.Name, tool.Make);
        GameDebug.Init();
        new GameObject("Staff", stage.Persistent) { Bounds = stage.Persistent.Area, Depth = 500, Clock = ClockKind.Real }.Add<StaffKeys>();
    }
}
