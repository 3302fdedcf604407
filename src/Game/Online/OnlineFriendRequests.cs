namespace Zelva.Game;

/// <summary>Another player asks to be a friend.</summary>
public sealed class OnlineFriendRequest
{
    public string messageId = "", playerId = "", name = "", message = "";
}

/// <summary>What came of a request that another player has received, or of one received from them.</summary>
public enum FriendRequestResult { NotSent, Pending, Accepted, Declined, PlayerDeleted, UnknownError }

/// <summary>What came of sending one.</summary>
public enum OnlineFriendRequestResult { UnknownError, Success, AlreadySent }
