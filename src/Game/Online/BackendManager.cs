namespace Zelva.Game;

/// <summary>
/// The game's one way to the other players. Every operation answers once, on the game's thread, and whoever asked goes on
/// without them when there is no answer. There is nobody at the other end yet.
/// </summary>
public sealed partial class BackendManager : ICloudSaves
{
    /// <summary>Told once, whether the servers can be reached.</summary>
    public event Action<bool>? Available;

    /// <summary>Raised whenever the player has been signed in.</summary>
    public Action? onAuthenticated;

    public OnlineDailyBonus? dailyBonus;

    /// <summary>Today's, once it has been fetched.</summary>
    public OnlineClientOfTheDayInfo? clientOfTheDay;

    public OnlineFestivalInfo? festivalInfo;

    public readonly BetterList<OnlineFriend> onlineFriendList = [];
    public readonly BetterList<OnlineFriendRequest> onlineFriendRequestList = [];

    readonly OnlineFriend playersOnlinePlayer = new();

    /// <summary>Whether the service can be reached now.</summary>
    public bool IsOnline => false;

    public bool IsLoggedIn => false;

    /// <summary>Minus one while nobody knows it.</summary>
    public int LoveRank { get; private set; } = -1;

    public OnlineFestivalStatus FestivalStatus { get; private set; }
    public DateTime LastCheckedAnnouncements { get; private set; }

    /// <summary>The player's own entry, as it is now.</summary>
    public OnlineFriend PlayersOnlinePlayer => playersOnlinePlayer;

    public static string GetPlatformString() => "android";

    public void Init() => Available?.Invoke(false);
    public void Reset() => (LoveRank, LastCheckedAnnouncements) = (-1, default);

    #region Accounts

    /// <summary>Tells whether the player is signed in now, and whether for the first time.</summary>
    public void LogPlayerIn(Action<bool, bool>? callback) => callback?.Invoke(false, false);

    /// <summary>These two also tell the player's name.</summary>
    public void LogPlayerInWithPassword(string password, Action<bool, string>? callback) => callback?.Invoke(false, "");
    public void LogPlayerInWithUsernameAndPassword(string username, string password, Action<bool, string>? callback) => callback?.Invoke(false, "");

    public void CreateFullAccount(string username, string email, string password, Action<OnlineCreateAccountResult, string>? callback) =>
        callback?.Invoke(OnlineCreateAccountResult.UnknownError, "");

    public void SendPasswordRecovery(string email, Action<bool>? callback) => callback?.Invoke(false);
    public void ChangePasswordAfterPasswordReset(string token, string newPassword, Action<bool>? callback) => callback?.Invoke(false);

    public void LogOutOfPasswordAccount()
    {
        ClearPlayerPrefs();
        Disconnect();
    }

    /// <summary>The next start signs in afresh.</summary>
    public static void ClearPlayerPrefs() { }
    public static void Disconnect() { }

    #endregion
}
