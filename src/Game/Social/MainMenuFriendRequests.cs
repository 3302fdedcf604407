/*
 * Runs the friends' page: it reads the inbox, searches for players, sends and answers requests,
 * and removes friends. Populate has to be called at each opening, as it resets the state and
 * starts the first read; Update then repeats the read at intervals. Callbacks that just fill the
 * page first test whether their question is still wanted, while those that change friendships test
 * IsAlive, since their result matters after closing, too. Such changes reach the friends' screen
 * through didFriendsListChange and NoteChange.
 */
using System.Numerics;

namespace Zelva.Game;

/// <summary>Page over the friends' list, with three tabs: requests received, a search for players, and friends to remove.</summary>
public sealed partial class MainMenuFriendRequests : Component
{
    /// <summary>
    /// Stays one second above the time for which the backend caches the inbox, and follows that
    /// constant.
    /// </summary>
    const double secondsBetweenInboxReads = BackendFriends.SecondsInboxIsCached + 1;

    /// <summary>
    /// Finding a player and sending a request share searches, so a new search also drops the late
    /// answer to a sending.
    /// </summary>
    LatestOnly questions = null!, searches = null!;
    double nextInboxRead;
    /// <summary>
    /// Set when a search finds a player who can be asked, just before the send button appears. The
    /// request goes to this player even if the name field has been edited since.
    /// </summary>
    string? currentSearchFriendId;
    bool didFriendsListChange;

    static Top Top => Top.Instance;
    static BackendManager Online => Top.onlineManager;
    static string Text(string key) => GameText.GetString(key);
    static string DefaultMessage => Text("#friendRequestMessage02");

    public void Populate()
    {
        didFriendsListChange = false;
        Top.menuHeader.Populate(Back);
        ReadRequests();
        UpdateManageUI();
        // Comes before PrepareSearch, so that a late answer from the last visit can't replace the
        // instruction.
        searches.CancelAll();
        PrepareSearch();
    }

    void ReadRequests()
    {
        var isWanted = questions.Ask();
        ShowRequestsLoading();
        // Puts off the read in Update, which would otherwise soon repeat this one.
        nextInboxRead = Stage.Time.RealNow + secondsBetweenInboxReads;
        Online.GetFriendRequests((success, list) =>
        {
            if (isWanted()) ShowRequestList(success ? list : null);
        }, useCached: false);
    }

    /// <summary>Closes the list of friends, too, and reloads it if it has changed.</summary>
    public void Back()
    {
        questions.CancelAll();
        searches.CancelAll();
        Top.menuHeader.Populate(null);
        Owner.SetActive(false);
        // Looked up before the screen closes, while the page is still in place under its parents.
        var friends = Owner.GetInParents<MainMenuFriendsScreen>()!;
        Owner.GetInParents<MainMenu>()!.CloseCurrentScreen();
        if (didFriendsListChange) friends.Reload();
    }

    /// <summary>On a slow line, the player may have left the page before a friend was added or removed.</summary>
    void NoteChange()
    {
        didFriendsListChange = true;
        // Back has already tested the flag by then, so the reload has to start here.
        if (!Owner.ActiveSelf) Owner.GetInParents<MainMenuFriendsScreen>()!.Reload();
    }

    #region Requests

    /// <summary>Looks for new requests while the page is open, and keeps the cat at the lower edge of the window.</summary>
    protected override void Update()
    {
        // Runs in each frame, before the early return. The edge moves down by what the window
        // shows below the stage, 100 units for 100 more, but not past the scenery; a shorter view
        // moves it up.
        edge.Position = Owner.Area.Centre + new Vector2(0, Math.Min(Stage.Visible.Bottom, Wings.Scenery.Bottom) - Engine.Stage.Height);
        if (Stage.Time.RealNow < nextInboxRead) return;
        // Set before the call, so that a slow answer doesn't lead to a new read in each frame.
        nextInboxRead = Stage.Time.RealNow + secondsBetweenInboxReads;
        Online.GetFriendRequests((success, list) =>
        {
            // While the indicator is up, ReadRequests is still waiting and will fill the list
            // itself. A failed background read leaves the cards as they are.
            if (success && IsAlive && !requestsLoading.ActiveSelf) AddRequests(list!);
        }, useCached: false);
    }

    public void AcceptOrRejectFriendRequest(MainMenuFriendRequestItem item, OnlineFriendRequest request, bool accept) =>
        Online.AcceptOrRejectFriendRequest(request.playerId, request.messageId, accept, result =>
        {
            if (!IsAlive) return;
            item.ShowResult(request, result);
            if (result != FriendRequestResult.Accepted) return;
            NoteChange();
            // Accepting adds a friend, so the list is read anew. UpdateManageUI takes it from
            // Online.onlineFriendList, which is why the callback ignores its second argument.
            Online.GetFriendsList((success, _) =>
            {
                if (success && IsAlive) UpdateManageUI();
            }, useCached: false);
        });

    #endregion

    #region Search

    public void SearchForPlayer()
    {
        string name = searchNameInput.Text.Trim();
        // Asked before the name is checked, so that an empty name or the player's own also drops a
        // search still running.
        var isWanted = searches.Ask();
        if (name == "" || string.Equals(name, GameState.Current!.online.username, StringComparison.OrdinalIgnoreCase))
        {
            // Hides the player found before.
            ShowSearchResult(Text("#friendRequestInstruction01"));
            return;
        }
        ShowSearching();
        Online.FindPlayerByName(name, (success, id, displayName) =>
        {
            if (!isWanted()) return;
            if (!success) ShowSearchResult(Text("#searchError"));
            else if (string.IsNullOrEmpty(id)) ShowSearchResult(Text("#friendPlayerDoesntExist"));
            else if (ToolBox.Find(Online.onlineFriendList, friend => friend.id == id) is not null)
                ShowSearchResult(GameText.Fill("#friendAlreadyInList", ("friendName", displayName)));
            else
            {
                currentSearchFriendId = id;
                ShowSearchResult(GameText.Fill("#friendFoundPlayer", ("friendName", displayName)), canBeAsked: true);
            }
        });
    }

    /// <summary>Sends the request. A rude message is replaced by the default one.</summary>
    public void SendFriendRequest()
    {
        string message = searchMessageInput.Text.Trim();
        // Both an empty message and a rude one become the default.
        if (message == "" || BannedWords.Instance.AreIn(message)) message = DefaultMessage;
        ShowSending();
        var isWanted = searches.Ask();
        Online.SendFriendRequest(currentSearchFriendId!, message, result =>
        {
            if (isWanted()) ShowSent(result);
        });
    }

    #endregion

    #region Friends

    public void UpdateManageUI()
    {
        var byName = Comparer<string>.Create(ToolBox.CompareNames);
        // Sorts into a new array, leaving the backend's list in its order.
        ShowManageList([.. Online.onlineFriendList.OrderBy(friend => friend.name, byName)]);
    }

    public void RemoveFriend(MainMenuFriendManageItem item, OnlineFriend friend)
    {
        const string key = "#zelvaRemoveFriend";
        Top.Zelva.otherPlayer = friend.name;
        Top.Zelva.ShowMessage(key, Text(key), new() { position = ZelvaMessageScreenPosition.MiddleCenter });
        Top.Zelva.ShowButtons(Text("#yes"), () =>
        {
            // Set after a yes; a no has no action and leaves the row unchanged.
            item.IsWaiting = true;
            Online.RemoveFriend(friend.id, success =>
            {
                if (!IsAlive) return;
                if (success) NoteChange();
                // Runs after a failure, too, because refilling the rows takes this one out of its
                // waiting state.
                UpdateManageUI();
            });
        }, Text("#no"), null);
    }

    #endregion
}
