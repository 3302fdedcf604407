namespace Zelva.Game;

/// <summary>
/// Privacy policy, from the first available source: the address in the settings, the player's server, or the copy that comes with
/// the game.
/// </summary>
public static class PrivacyPage
{
    /// <summary>Content folder of the policy. The game opens no other local pages.</summary>
    public const string Folder = "Privacy";

    public static string Address
    {
        get
        {
            if (URL.Current.privacyPolicy is { Length: > 0 } set) return set;
            var game = GameContext.Current;
            string page = SpreadsheetDatabase.Instance.CurrentLanguageCode + ".html";
            // A local server has a self-signed certificate, of which browsers warn.
            if (game.Find<IBackendTransport>()?.Home is { IsLoopback: false } home && Top.Instance.onlineManager.IsOnline)
                return new Uri(home, $"privacy/{page}").AbsoluteUri;
            return new Uri(Path.GetFullPath(game.Content.PathOf($"{Folder}/{page}"))).AbsoluteUri;
        }
    }

    public static void Open() => GameContext.Current.Stage.OpenUrl(Address);
}
