namespace Zelva.Game;

/// <summary>What is kept about players, and where they can read it: whatever the settings name, else the server they play on, else the copy that comes with the game.</summary>
public static class PrivacyPage
{
    /// <summary>In the content. The only pages of this machine that the game opens.</summary>
    public const string Folder = "Privacy";

    public static string Address
    {
        get
        {
            if (URL.Current.privacyPolicy is { Length: > 0 } set) return set;
            var game = GameContext.Current;
            string page = SpreadsheetDatabase.Instance.CurrentLanguageCode + ".html";
            // A server on this machine signs for itself, and a browser would warn of it.
            return game.Find<IBackendTransport>() is HttpsTransport { Home: { IsLoopback: false } home } && Top.Instance.onlineManager.IsOnline ? new Uri(home, $"privacy/{page}").AbsoluteUri
                : new Uri(Path.GetFullPath(game.Content.PathOf($"{Folder}/{page}"))).AbsoluteUri;
        }
    }

    public static void Open() => GameContext.Current.Stage.OpenUrl(Address);
}
