namespace Zelva.Rules;

// Storage of the switches, for the debug screen.
partial class GameDebug
{
    /// <summary>Reference to a switch, which is stored as 1 or 0.</summary>
    public delegate ref bool Flag();

    /// <summary>Reference to a number.</summary>
    public delegate ref int Amount();

    const string prefix = "debug_", screenshotFolderKey = prefix + "screenshotFolder";

    /// <summary>All stored switches, in the order of the debug screen.</summary>
    public static readonly (string Name, Flag Value)[] Flags =
    [
        ("skipStartTutorial", () => ref skipStartTutorial),
        ("skipMainMenuProgression", () => ref skipMainMenuProgression),
        ("enableTutorials", () => ref enableTutorials),
        ("enableOnline", () => ref enableOnline),
        ("sendOnlineHighscores", () => ref sendOnlineHighscores),
        ("useCloudSaves", () => ref useCloudSaves),
        ("testPostDate", () => ref testPostDate),
        ("skipPreDateIntro", () => ref skipPreDateIntro),
        ("skipToPlayerResults", () => ref skipToPlayerResults),
        ("skipToCouplesFuture", () => ref skipToCouplesFuture),
    ];

    public static readonly (string Name, Amount Value)[] Amounts =
    [
        ("startingBonusCoinAmount", () => ref startingBonusCoinAmount),
        ("startingSpinTokenAmount", () => ref startingSpinTokenAmount),
        ("startingPremiumTokenAmount", () => ref startingPremiumTokenAmount),
        ("playerStartingLevel", () => ref playerStartingLevel),
    ];

    static Storage Storage => GameContext.Current.Storage;

    public static bool GetBool(string key, bool defaultValue) => GetInt(key, defaultValue ? 1 : 0) == 1;
    public static int GetInt(string key, int defaultValue) => Storage.GetInt(key, defaultValue);
    public static string GetString(string key, string defaultValue) => Storage.GetString(key, defaultValue);
    public static void SetBool(string key, bool value) => Storage.SetInt(key, value ? 1 : 0);
    public static void SetInt(string key, int value) => Storage.SetInt(key, value);
    public static void SetString(string key, string value) => Storage.SetString(key, value);

    /// <summary>Sets a switch and stores it.</summary>
    public static void Keep(string name, bool value)
    {
        Flags.First(flag => flag.Name == name).Value() = value;
        SetBool(prefix + name, value);
    }

    public static void Keep(string name, int value)
    {
        Amounts.First(amount => amount.Name == name).Value() = value;
        SetInt(prefix + name, value);
    }

    /// <summary>Loads the stored values.</summary>
    public static void Init()
    {
        if (hasStarted) return;
        foreach (var (name, value) in Flags) value() = GetBool(prefix + name, value());
        foreach (var (name, value) in Amounts) value() = GetInt(prefix + name, value());
        InitRuntimeDebug();
    }

    public static void InitRuntimeDebug()
    {
        if (!hasStarted) screenshotFolder = GetString(screenshotFolderKey, "");
    }

    /// <summary>Applies the switches to the running game.</summary>
    public static void Apply()
    {
        if (hasStarted || GameState.Current is not { } state) return;
        if (skipStartTutorial) state.progression.tutorialDatesDone = 3;
        if (skipMainMenuProgression && state.player.avatar is null) (state.player.avatar = new()).NewRandomCharacter();
        if (startingBonusCoinAmount > 0) state.player.AddCoins(startingBonusCoinAmount);
        if (startingSpinTokenAmount > 0) state.player.AddSpinTokens(startingSpinTokenAmount);
        if (startingPremiumTokenAmount > 0) state.player.AddPremiumTokens(startingPremiumTokenAmount);
    }

    public static void ResetToDefaults()
    {
        foreach (var (name, value) in Flags) value() = name is "enableTutorials" or "enableOnline" or "sendOnlineHighscores" or "useCloudSaves";
        (startingBonusCoinAmount, playerStartingLevel) = (0, 1);
    }

    /// <summary>Stores only the folder; <see cref="Keep(string, bool)"/> stores a switch.</summary>
    public static void Save()
    {
        ResetToDefaults();
        SetString(screenshotFolderKey, screenshotFolder ?? "");
    }
}
