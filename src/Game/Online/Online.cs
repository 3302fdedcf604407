namespace Zelva.Game;

/// <summary>The player's account, as this game knows it.</summary>
public sealed class Online
{
    /// <summary>Where the account is; null for the game's own service.</summary>
    public string? server;

    /// <summary>Empty until the first sign-in.</summary>
    public string? id;

    /// <summary>With a user name and a password, and so with a copy of the game on the server.</summary>
    public bool hasFullAccount;

    public string? username;
    public DateTime lastCheckedLeaderboardChanges;
    public DateTime lastUpdatedFriendAnalytics;
    public int lastFriendsCount;

    /// <summary>The last answer whose rewards are in this save.</summary>
    public string? lastAnswerId;

    /// <summary>Yay or nay that is still on its way.</summary>
    public UnsentVotes? unsentVotes;
    public UnsentEntry? unsentEntry;

    /// <summary>Earned in festivals, and not counted yet.</summary>
    public BetterList<FestivalScore> festivalScores = new();

    public bool HasId => !string.IsNullOrEmpty(id);
}
