namespace Zelva.Game;

public enum OnlineFriendDateStatus { Unknown, Taken, NotTaken }

/// <summary>A friend, or the player's own entry in the same list.</summary>
public sealed class OnlineFriend
{
    public string id = "";
    public string name = "";

    /// <summary>The avatar, once it is loaded.</summary>
    public Character? character;

    /// <summary>Whether this player has taken them on a date today.</summary>
    public OnlineFriendDateStatus dailyDateStatus;

    public int globalScore;

    /// <summary>Players who have dated them today.</summary>
    public int numPlayersOnLeaderboard;
}
