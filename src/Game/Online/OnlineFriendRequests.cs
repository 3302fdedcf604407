namespace Zelva.Game;

/// <summary>Friend request from another player.</summary>
public sealed class OnlineFriendRequest
{
    public string messageId = "", playerId = "", name = "", message = "";
}

/// <summary>State of a friend request, sent or received.</summary>
public enum FriendRequestResult { NotSent, Pending, Accepted, Declined, PlayerDeleted, UnknownError }

/// <summary>Result of sending one.</summary>
public enum OnlineFriendRequestResult { UnknownError, Success, AlreadySent }
