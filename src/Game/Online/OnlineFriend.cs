namespace Zelva.Game;

public enum OnlineFriendDateStatus { Unknown, Taken, NotTaken }

/// <summary>Another player whom this one knows, or the player's own entry beside them.</summary>
public sealed class OnlineFriend
{
    public string id = "";
    public string name = "";

    /// <summary>Their avatar, once it is known.</summary>
    public Character? character;

    /// <summary>Whether this player has taken them on a date today.</summary>
    public OnlineFriendDateStatus dailyDateStatus;

    public int globalScore;

    /// <summary>Players who have dated them today.</summary>
    public int numPlayersOnLeaderboard;
}
