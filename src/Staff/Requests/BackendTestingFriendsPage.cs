/*
 * Fetches friends, answers incoming friend requests and sends new ones. Incoming requests reach
 * friendRequestsList in two ways, both through TakeRequests: ListenForRequests polls quietly, and
 * CheckForFriendRequests runs after each fetch of friends. ShowRequest draws the request at
 * friendRequestIndex and has to follow each change of the list or the index. The search works
 * apart from this and keeps its one result in currentSearchFriendData until it is asked to be a
 * friend or another search begins.
 */
namespace Zelva.Staff;

/// <summary>Friends list and friend requests.</summary>
public sealed class BackendTestingFriendsPage(BackendTesting scene) : Component
{
    const int longestInbox = 50;
    const float secondsBetweenInboxReads = 10;

    /// <summary>
    /// Id is what requests need, Name is for people. Also holds the search result, and is read by
    /// the leaderboard page.
    /// </summary>
    public sealed record FriendData(string Id, string Name);
    sealed record FriendRequestMessage(string MessageId, string PlayerId, string Name, string Message);

    /// <summary>
    /// Grows in TakeRequests and shrinks in AnswerRequest, with at most one entry per sender. New
    /// entries go to the end.
    /// </summary>
    readonly List<FriendRequestMessage> friendRequestsList = [];
    SearchList<FriendData> friendsList = null!;
    Label searchStatusText = null!, noRequests = null!, friendRequestNameText = null!, friendRequestMessageText = null!;
    TicketButton sendFriendRequestButton = null!, friendRequestLeftButton = null!, friendRequestRightButton = null!;
    GameObject friendRequests = null!;
    /// <summary>
    /// Null while no player is found, and the button that needs it is then hidden.
    /// </summary>
    FriendData? currentSearchFriendData;
    int friendRequestIndex;

    /// <summary>
    /// Empty before the first fetch, during one and after a failed one.
    /// </summary>
    public IReadOnlyList<FriendData> Friends { get; private set; } = [];

    protected override void OnAwake()
    {
        var (top, others) = Owner.Area.SplitTop(92, gap: 12);
        var (bottom, list) = others.SplitBottom(170, gap: 12);
        var rows = top.Rows(height: 42, gap: 8);
        var (right, left) = rows.Next().SplitRight(110, gap: 8);
        var playerNameSearchInput = Owner.Field(left, "A player's name");
        Owner.Press(right, "Search", () => SearchForPlayer(playerNameSearchInput.Text), isMain: true);
        (right, left) = rows.Next().SplitRight(200, gap: 8);
        searchStatusText = Owner.Caption(left, "No search", TextStyles.Body);
        sendFriendRequestButton = Owner.Press(right, "Ask to be friends", SendFriendRequest);
        sendFriendRequestButton.Owner.SetActive(false);

        var (get, friends) = list.SplitTop(40, gap: 8);
        Owner.Press(get, "Get friends and requests", GetFriends);
        friendsList = Owner.Place(friends, new SearchList<FriendData>(friend => $"{friend.Name}\n{friend.Id}", CopyId)
        {
            Hint = "Friends", Nothing = "Nobody, or not fetched yet.",
        });

        // Shares its place with the group below; ShowRequest makes one of the two visible.
        noRequests = Owner.Caption(bottom, "Nobody has asked to be friends.", TextStyles.Body.Centred());
        friendRequests = Owner.Group(bottom, "Requests");
        friendRequests.Add(new Panel { Keyline = false });
        BuildRequests(friendRequests.Area.Inset(14, 12));
        ShowRequest();
        scene.Run(ListenForRequests());      // on every page
    }

    void BuildRequests(Rect area)
    {
        var (name, others) = area.SplitTop(28, gap: 2);
        var (buttons, words) = others.SplitBottom(42, gap: 8);
        friendRequestNameText = friendRequests.Caption(name, "", TextStyles.Title);
        friendRequestMessageText = friendRequests.Write(words, "", TextStyles.Body with { MaxLines = 2, Fit = .7f });
        friendRequestLeftButton = friendRequests.Press(buttons.SplitLeft(46).Left, "<", () => Scroll(-1));
        friendRequestRightButton = friendRequests.Press(buttons.SplitRight(46).Right, ">", () => Scroll(1));
        // Leaves 54 free on either side: 46 for the arrow button and a gap of 8.
        var halves = buttons.Inset(54, 0).Columns(2, gap: 8);
        friendRequests.Press(halves[0], "Accept", () => AnswerRequest(accept: true), isMain: true);
        friendRequests.Press(halves[1], "Decline", () => AnswerRequest(accept: false));
    }

    void GetFriends()
    {
        // Cleared first, so that a failure does not leave old friends that look newly fetched.
        friendsList.Items = Friends = [];
        // Both outcomes go on to read the inbox, so a failed friends list does not hold back the
        // requests.
        scene.Ask("GET_PLAYER_FRIENDS", new(), "Error retrieving friends... \n ", "Friends retrieved...", data =>
        {
            var friends = data["friendsList"]?.AsObject ?? [];
            // The answer is an object keyed by friend id: { "a1": { "displayName": "Ann" } } gives
            // the id "a1" and the name "Ann". A missing name becomes empty.
            Friends = [.. friends.Select(friend => new FriendData(friend.Key, friend.Value?["displayName"]?.AsString ?? ""))];
            friendsList.Items = Friends;
            CheckForFriendRequests();
        }, failed: CheckForFriendRequests);
    }

    void CopyId(FriendData friend)
    {
        Stage.WriteClipboard(friend.Id);
        scene.Report($"The id of {friend.Name} is in the clipboard");
    }

    #region Incoming requests

    /// <summary>Polls the inbox for new requests.</summary>
    IEnumerator<Wait?> ListenForRequests()
    {
        while (true)
        {
            // Counts real time, so a game whose time scale is 0 does not stop the polling. The
            // wait comes before the first read as well.
            yield return Wait.RealSeconds(secondsBetweenInboxReads);
            // Uses Send rather than Ask, which would show a line at every poll. Rounds before the
            // sign-in send nothing.
            if (scene.Backend.IsSignedIn) scene.Backend.Send("inbox", new() { ["count"] = longestInbox }, answer =>
            {
                if (!TakeRequests(answer.Data)) return;
                scene.Report("New Friend Requests!");
                // Jumps to the newest request, which is last in the list.
                friendRequestIndex = friendRequestsList.Count - 1;
                ShowRequest();
            });
        }
    }

    /// <summary>
    /// Unlike the poll, this reports its outcome and stays at the current request.
    /// </summary>
    void CheckForFriendRequests() => scene.Ask("inbox", new() { ["count"] = longestInbox },
        "Error checking friend requests... \n ", "Checked for friend requests", data =>
        {
            TakeRequests(data);
            ShowRequest();
        });

    /// <summary>Adds one per sender. True if any was new.</summary>
    bool TakeRequests(DataTree inbox)
    {
        int before = friendRequestsList.Count;
        foreach (var message in inbox["messages"]?.AsArray ?? [])
        {
            // Messages without data or a sender are passed over, as there would be nobody to
            // answer.
            if (message?["data"] is not { } data || data["senderId"]?.AsString is not { } sender) continue;
            // The inbox can return the same messages at each read. Matching by sender keeps them
            // from piling up; of two messages from one sender, the first stays.
            if (friendRequestsList.Any(known => known.PlayerId == sender)) continue;
            friendRequestsList.Add(new(message["messageId"]?.AsString ?? "", sender,
                data["displayName"]?.AsString ?? "", data["message"]?.AsString ?? ""));
        }
        return friendRequestsList.Count > before;
    }

    void Scroll(int way)
    {
        // Wraps at both ends. With 3 requests, going left from 0 gives (0 - 1 + 3) % 3 = 2, and
        // going right from 2 gives 6 % 3 = 0. Adding the count keeps the remainder from being
        // negative. The list must not be empty, which holds because the arrows are hidden below
        // two requests.
        friendRequestIndex = (friendRequestIndex + way + friendRequestsList.Count) % friendRequestsList.Count;
        ShowRequest();
    }

    void ShowRequest()
    {
        bool some = friendRequestsList.Count > 0;
        friendRequests.SetActive(some);
        noRequests.Owner.SetActive(!some);
        if (!some) return;
        // Answering the last of 3 requests leaves the index at 2 with 2 entries; this moves it to
        // 1.
        friendRequestIndex = Math.Clamp(friendRequestIndex, 0, friendRequestsList.Count - 1);
        // The name and message were written by another player, so they are escaped before they go
        // into the labels.
        var request = friendRequestsList[friendRequestIndex];
        (friendRequestNameText.Text, friendRequestMessageText.Text) = (RichText.Escape(request.Name), RichText.Escape(request.Message));
        friendRequestLeftButton.Owner.SetActive(friendRequestsList.Count > 1);
        friendRequestRightButton.Owner.SetActive(friendRequestsList.Count > 1);
    }

    void AnswerRequest(bool accept)
    {
        // Kept in a local, as the ids are still needed for the answer after the entry has left the
        // list.
        var request = friendRequestsList[friendRequestIndex];
        friendRequestsList.RemoveAt(friendRequestIndex);
        ShowRequest();
        scene.Ask(accept ? "ACCEPT_FRIEND_REQUEST" : "DECLINE_FRIEND_REQUEST",
            new() { ["userId"] = request.PlayerId, ["messageId"] = request.MessageId },
            "Error sending accept / decline friend request...",
            $"{(accept ? "Accepted" : "Declined")} friend request for {request.PlayerId}");
        GetFriends();
    }

    #endregion

    #region Outgoing requests

    void SearchForPlayer(string name)
    {
        // Forgets the last result before anything else, so that the button cannot ask the player
        // of an earlier search. An empty name stops after that.
        currentSearchFriendData = null;
        sendFriendRequestButton.Owner.SetActive(false);
        if (name == "") return;
        scene.Ask("FIND_PLAYERS", new() { ["displayName"] = name }, "Error searching for players... \n ", "Player search complete...", data =>
        {
            // Takes the first match and ignores the others. The stored name is the one typed, not
            // one from the answer.
            if (data["playerList"]?.AsArray?.FirstOrDefault()?["Id"]?.AsString is { } id) currentSearchFriendData = new(id, name);
            sendFriendRequestButton.Owner.SetActive(currentSearchFriendData is not null);
            searchStatusText.Text = currentSearchFriendData is null ? "No player found!" : "Player found!";
        }, failed: () => searchStatusText.Text = "Search error!");
    }

    /// <summary>
    /// Relies on a search result being there: the button is visible only after a search that found
    /// somebody.
    /// </summary>
    void SendFriendRequest() => scene.Ask("FRIEND_REQUEST",
        new() { ["player_id"] = currentSearchFriendData!.Id, ["message"] = "Please be my Rondivo friend!" },
        "Error sending friend request... \n ", "Friend request sent");

    #endregion
}
