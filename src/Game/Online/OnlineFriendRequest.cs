namespace Zelva.Game;

/// <summary>Another player asks to be a friend.</summary>
public sealed record OnlineFriendRequest(string UserId, string MessageId, string DisplayName);
