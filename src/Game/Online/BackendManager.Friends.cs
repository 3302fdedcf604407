namespace Zelva.Game;

// Friends, and other players.
partial class BackendManager
{
    /// <param name="useCached">The last answer will do.</param>
    public void GetFriendsList(Action<bool, BetterList<OnlineFriend>?>? callback, bool useCached) => callback?.Invoke(false, null);

    /// <param name="useCached">The last answer will do.</param>
    public void GetFriendRequests(Action<bool, BetterList<OnlineFriendRequest>?>? callback, bool useCached) => callback?.Invoke(false, null);

    public void SendFriendRequest(string playerId, string message, Action<OnlineFriendRequestResult>? callback) =>
        callback?.Invoke(OnlineFriendRequestResult.UnknownError);

    public void AcceptOrRejectFriendRequest(string playerId, string messageId, bool accept, Action<FriendRequestResult>? callback) =>
        callback?.Invoke(FriendRequestResult.UnknownError);

    public void RemoveFriend(string id, Action<bool>? callback) => callback?.Invoke(false);

    /// <summary>Tells id and name; a success without them means that nobody is called that.</summary>
    public void FindPlayerByName(string? name, Action<bool, string?, string?>? callback) => callback?.Invoke(false, null, null);

    public void GetOnlinePlayerInfo(string id, Action<bool, OnlinePlayerInfo?>? callback) => callback?.Invoke(false, null);
    public void GetOnlinePlayerAwardHistory(string id, bool loveRankOnly, Action<bool, OnlineAwardHistory?>? callback) => callback?.Invoke(false, null);

    /// <summary>The friend whose avatar this very object is.</summary>
    public OnlineFriend? GetOnlineFriendForCharacter(Character character) => onlineFriendList.FirstOrDefault(friend => friend.character == character);
}
