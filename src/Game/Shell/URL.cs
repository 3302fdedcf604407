namespace Zelva.Game;

/// <summary>Web addresses that the game uses, set in content/Data/URL.json. An empty one hides its button.</summary>
public sealed class URL : DataAssetSingleton<URL>
{
    /// <summary>The remote configuration.</summary>
    public string configFile = "";

    /// <summary>The game's own page in the store.</summary>
    public string store = "";

    public string ostrevanStore = "", pellaquinStore = "", merchStore = "", privacyPolicy = "";

    public static URL Current => instance ?? new();

    public string StoreOf(bool isOstrevan) => isOstrevan ? ostrevanStore : pellaquinStore;
}
