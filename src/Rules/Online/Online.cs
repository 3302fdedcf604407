namespace Zelva.Rules;

/// <summary>The player's account, as saved in the game.</summary>
public sealed class Online
{
    /// <summary>The account's server; null for the local service.</summary>
    public string? server;

    /// <summary>Empty until the first sign-in.</summary>
    public string? id;

    /// <summary>Has a user name and a password, and therefore cloud saves.</summary>
    public bool hasFullAccount;

    public string? username;
    public DateTime lastCheckedLeaderboardChanges;
    public DateTime lastUpdatedFriendAnalytics;
    public int lastFriendsCount;

    /// <summary>Hash of the last avatar received by the service.</summary>
    public string? sentAvatar;

    /// <summary>The last answer whose rewards are in this save.</summary>
    public string? lastAnswerId;

    /// <summary>Yay or Nay data still to be sent.</summary>
    public UnsentVotes? unsentVotes;
    public UnsentEntry? unsentEntry;

    /// <summary>Scores still to be sent.</summary>
    public BetterList<FestivalScore> festivalScores = new();
    public BetterList<DateScore> dateScores = new();

    public bool HasId => !string.IsNullOrEmpty(id);
}
