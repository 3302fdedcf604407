/*
 * Builds the tabs for requests, search and friends once, in OnAwake, and later switches their
 * contents between states. Backend answers arrive at the Show methods, which fill pooled cards and
 * rows or change the search card. ShowTab leaves one tab active, and SetTable then fits the cat
 * and the desk to that tab. The list shownRequests mirrors the request cards on the table, so it
 * has to be cleared and filled together with their pool.
 */
using System.Numerics;

namespace Zelva.Game;

// Layout: a table full of letters, and a cat.
partial class MainMenuFriendRequests
{
    /// <summary>
    /// The steps include the gaps: a card of 184 plus 14 gives 198, and a row of 56 plus 8 gives
    /// 64.
    /// </summary>
    const float top = 136, cardStep = 198, rowStep = 64;

    /// <summary>Without and with the message field.</summary>
    const float shortCard = 206, longCard = 344;

    static readonly Rect cat = Rect.Around(new(356, 742), 104, 88), deskPlace = new(0, 428, 432, 330);

    readonly ItemPool<MainMenuFriendRequestItem> friendRequestItemPool = new();
    readonly ItemPool<MainMenuFriendManageItem> friendManageItemPool = new();
    /// <summary>
    /// The requests on the table in the order of their cards. Its count gives the place of the next
    /// card.
    /// </summary>
    readonly List<OnlineFriendRequest> shownRequests = [];
    GameObject requestsRT = null!, searchRT = null!, manageRT = null!, catRT = null!, edge = null!, desk = null!;
    GameObject requestsLoading = null!, searchOptionsRT = null!, searchLoading = null!;
    Notice requestsStatusText = null!, manageStatusText = null!;
    ScrollArea friendRequestsScrollRect = null!, manageScrollRect = null!;
    TicketButton requestsButton = null!, searchButton = null!, manageButton = null!;
    Label searchStatusText = null!;
    TextField searchNameInput = null!, searchMessageInput = null!;
    Postcard searchCard = null!;

    /// <summary>
    /// Makes the objects that the Show methods change, so it has to run before Populate.
    /// </summary>
    protected override void OnAwake()
    {
        (questions, searches) = (new(this), new(this));
        Owner.BlocksPointer = true;
        Owner.Set(PaintTable, "Table");
        desk = Owner.Place(deskPlace, new Picture("Post/desk")).Owner;
        var tabs = new Rect(14, 80, 404, 44).Columns(3, 8);
        requestsButton = Owner.Place(tabs[0], new TicketButton(Text("#friendRequests"), ShowRequests) { TextSize = 18 });
        searchButton = Owner.Place(tabs[1], new TicketButton(Text("#friendSearch"), ShowSearch) { TextSize = 18 });
        manageButton = Owner.Place(tabs[2], new TicketButton(Text("#modeFriends"), ShowManage) { TextSize = 18 });

        var page = new Rect(0, top, Owner.Size.X, Owner.Size.Y - top);
        requestsRT = Owner.Group(page, "Requests");
        friendRequestsScrollRect = requestsRT.Place(requestsRT.Area, new ScrollArea());
        requestsLoading = requestsRT.Place(new Rect(0, 100, page.Width, 200).Middle(80, 80), new LoadingIndicator()).Owner;
        requestsStatusText = requestsRT.Place(new(0, 0, page.Width, 400), new Notice());
        searchRT = Owner.Group(page, "Search");
        PlaceSearch();
        manageRT = Owner.Group(page, "Friends");
        manageScrollRect = manageRT.Place(manageRT.Area, new ScrollArea());
        manageStatusText = manageRT.Place(new(0, 0, page.Width, 400), new Notice());
        // Both pools pass this page to their items, which is how a press on a card or row gets
        // back here.
        friendRequestItemPool.Setup(friendRequestsScrollRect.Content, home => home.Place(default, new MainMenuFriendRequestItem(this)));
        friendManageItemPool.Setup(manageScrollRect.Content, home => home.Place(default, new MainMenuFriendManageItem(this)));

        edge = Owner.Group(Owner.Area, "Edge of the table");
        catRT = edge.Place(cat, new Picture("Date/cat")).Owner;
        // The cat overlaps the lower part of the page and must not take presses meant for what
        // lies there.
        catRT.Touchable = false;
    }

    static void PaintTable(Pen pen)
    {
        SKColor wood = new(0xffd97a49), gap = new(0xffb9582f);
        pen.Strip(Wings.Scenery.Y, Wings.Scenery.Height, wood, 0);
        for (int i = 0; i < 11; i++)
        {
            float y = Wings.Scenery.Y + 64 + i * 92;
            pen.Line($"M{Wings.Scenery.X} {y}H{Wings.Scenery.Right}", gap);
            // Shifts the joints of each plank by 173 against the one above, wrapping at 500, so
            // that they don't form one long line. Plank 3 starts at 519 % 500 = 19.
            for (float x = Wings.Scenery.X + i * 173 % 500; x < Wings.Scenery.Right; x += 500) pen.Line($"M{x} {y}v92", gap);
        }
    }

    /// <summary>A large postcard with the name field in place of the address.</summary>
    void PlaceSearch()
    {
        searchCard = searchRT.Place(new(18, 14, 396, shortCard), new Postcard("knowing"));
        var card = searchCard.Owner;
        searchStatusText = card.Write(new(18, 18, 226, 100), "", TextStyles.Body with { Size = 17, Fit = .7f });
        searchNameInput = Field(card, new(18, 128, 296, 48), 40, Text("#userNameHint"));
        searchNameInput.Entered += SearchForPlayer;
        card.Place(new(326, 126, 50, 50), new RoundButton("search", SearchForPlayer) { Tone = Tone.Teal }, "Search for player");
        searchLoading = card.Place(Rect.Around(new(339, 56), 56, 56), new LoadingIndicator()).Owner;
        // Begins at 186 and its button ends at 318, so the options fit into the long card but not
        // into the short one of 206. ShowSearchResult changes both together.
        searchOptionsRT = card.Group(new(0, 186, 396, 150), "Search options");
        searchMessageInput = Field(searchOptionsRT, new(18, 6, 360, 48), 90, "");
        // Keeps out control characters, such as line breaks, and the angle brackets that tags are
        // written with.
        searchMessageInput.Allows = letter => !char.IsControl(letter) && letter is not ('<' or '>');
        searchOptionsRT.Place(new(88, 70, 220, 62), new TicketButton(Text("#sendFriendRequest"), SendFriendRequest) { Icon = "letter", TextSize = 22 });
    }

    static TextField Field(GameObject on, Rect place, int longest, string hint)
    {
        var room = on.Group(place, "Field");
        room.Add<TextFieldFace>();
        return room.Add(new TextField(TextStyles.Text(17)) { MaxLength = longest, Hint = hint });
    }

    #region Tabs

    public void ShowRequests() => ShowTab(requestsRT, requestsButton);
    public void ShowManage() => ShowTab(manageRT, manageButton);

    public void ShowSearch()
    {
        ShowTab(searchRT, searchButton);
        // Comes after ShowTab, because the field's group may be inactive until then.
        Stage.Pointer.Select(searchNameInput);
    }

    /// <summary>
    /// Compares by identity, so the tab and the button passed in must be a matching pair from the
    /// two arrays. SetTable comes last because it reads which tab is active.
    /// </summary>
    void ShowTab(GameObject tab, TicketButton button)
    {
        foreach (var it in new[] { requestsRT, searchRT, manageRT }) it.SetActive(it == tab);
        foreach (var it in new[] { requestsButton, searchButton, manageButton }) it.Tone = it == button ? Tone.Rose : Tone.Paper;
        SetTable();
    }

    /// <summary>Shows the cat, unless the visible notice has one. Moves the desk's picture below a long list.</summary>
    void SetTable()
    {
        // The && binds first: the search tab shows the cat in any case, the requests tab while its
        // notice is hidden, and the friends tab not at all.
        catRT.SetActive(searchRT.ActiveSelf || requestsRT.ActiveSelf && !requestsStatusText.Owner.ActiveSelf);
        float list = requestsRT.ActiveSelf ? friendRequestsScrollRect.Content.Size.Y
            : manageRT.ActiveSelf ? manageScrollRect.Content.Size.Y
            : 0;
        // The desk keeps its normal place at 428 until the list reaches it. One card makes a list
        // of 258, and 136 + 258 - 50 = 344 changes nothing; three cards make 654, which moves the
        // desk to 740.
        desk.Bounds = deskPlace with { Y = Math.Max(deskPlace.Y, top + list - 50) };
    }

    #endregion

    #region Requests

    void ShowRequestsLoading()
    {
        // The pool and shownRequests are emptied together; otherwise new cards would start below
        // an empty space and known requests would get no card.
        friendRequestItemPool.ResetPool();
        shownRequests.Clear();
        requestsStatusText.Hide();
        requestsLoading.SetActive(true);
        friendRequestsScrollRect.Content.Size = default;
    }

    /// <summary>
    /// A null list means that the read failed, an empty one that there are no requests. The failure
    /// text depends on whether the game is online, and its retry starts ReadRequests again.
    /// </summary>
    void ShowRequestList(BetterList<OnlineFriendRequest>? list)
    {
        requestsLoading.SetActive(false);
        if (list is null) requestsStatusText.OfferRetry(Text(Online.IsOnline ? "#friendRequestUnknownError" : "#friendsNoInternet"), ReadRequests);
        else if (list.Count == 0) requestsStatusText.Say(GameText.GetVariantOfDay("#friendNoRequests", GameContext.Current.UtcNow()));
        // Runs for an empty list, too, because it also sets the height of the content and calls
        // SetTable.
        AddRequests(list ?? []);
        friendRequestsScrollRect.Offset = Vector2.Zero;
    }

    /// <summary>Adds cards for new requests at the end, so that none moves under the pointer.</summary>
    void AddRequests(BetterList<OnlineFriendRequest> list)
    {
        // Except also drops duplicates within the new list; what counts as the same request
        // depends on the equality of OnlineFriendRequest. A request that is missing from the new
        // list keeps its card, so an answered one stays with its stamp.
        foreach (var request in list.Except(shownRequests).ToArray())
        {
            int i = shownRequests.Count;
            var item = friendRequestItemPool.GetItemFromPool();
            item.Owner.SetActive(true);
            item.Owner.Bounds = new(18, 14 + i * cardStep, 396, 184);
            // The tilt repeats after three cards, so that neighbours never lean alike.
            item.Owner.Rotation = (i % 3) switch { 0 => -1.6f, 1 => 1.3f, _ => -.7f };
            item.Populate(request, i);
            shownRequests.Add(request);
        }
        // A background read may bring the first request while the notice about an empty inbox is
        // still up.
        if (shownRequests.Count > 0) requestsStatusText.Hide();
        friendRequestsScrollRect.Content.Size = new(friendRequestsScrollRect.Owner.Size.X, shownRequests.Count * cardStep + 60);
        SetTable();
    }

    /// <summary>The cat dodges a stamp.</summary>
    public void Duck()
    {
        // Starts again from the resting place, so that two stamps in quick succession can't leave
        // the cat displaced. It drops by 60 in .12 seconds, waits for .5 and comes back up.
        catRT.CancelTweens();
        catRT.Position = cat.Centre;
        catRT.MoveTo(cat.Centre + new Vector2(0, 60), .12f, Ease.OutCubic).Then(() => catRT.MoveTo(cat.Centre, .5f, Ease.OutBack).After(.5f));
    }

    #endregion

    #region Search

    void PrepareSearch()
    {
        (searchNameInput.Text, searchMessageInput.Text) = ("", DefaultMessage);
        ShowSearchResult(Text("#friendRequestInstruction01"));
    }

    void ShowSearching()
    {
        ShowSearchResult(Text("#searching"));
        // Has to follow ShowSearchResult, which turns the indicator off.
        searchLoading.SetActive(true);
    }

    /// <summary>
    /// Puts the whole search card into a plain state: new text, no indicator, no stamp, and the
    /// options and card height that go with canBeAsked. Callers that want an indicator or a stamp
    /// set it afterwards.
    /// </summary>
    void ShowSearchResult(string text, bool canBeAsked = false)
    {
        searchStatusText.Text = text;
        searchLoading.SetActive(false);
        searchOptionsRT.SetActive(canBeAsked);
        searchCard.Owner.Bounds = searchCard.Owner.Bounds with { Height = canBeAsked ? longCard : shortCard };
        searchCard.HasStamp = false;
    }

    /// <summary>
    /// Leaves the text and the card's height alone until the answer comes; hiding the options also
    /// prevents sending twice.
    /// </summary>
    void ShowSending()
    {
        searchOptionsRT.SetActive(false);
        searchLoading.SetActive(true);
        searchCard.Stamp();
    }

    /// <summary>Keeps the typed text for another try.</summary>
    void ShowSent(OnlineFriendRequestResult result)
    {
        ShowSearchResult(Text(result switch
        {
            OnlineFriendRequestResult.Success => "#friendRequestSent",
            OnlineFriendRequestResult.AlreadySent => "#friendRequestAlreadySent",
            _ => "#friendRequestSendError",
        }));
        // ShowSearchResult has just removed the stamp put on by ShowSending, so it comes back only
        // if the request went out.
        searchCard.HasStamp = result == OnlineFriendRequestResult.Success;
    }

    #endregion

    void ShowManageList(OnlineFriend[] friends)
    {
        // Refills the list from the first row. Populate also ends the waiting state of a reused
        // row, which brings its remove button back after a failed removal.
        friendManageItemPool.ResetPool();
        if (friends.Length == 0) manageStatusText.Say(Text("#friendsNoFriends"));
        else manageStatusText.Hide();
        for (int i = 0; i < friends.Length; i++)
        {
            var item = friendManageItemPool.GetItemFromPool();
            item.Owner.SetActive(true);
            item.Owner.Bounds = new(18, 14 + i * rowStep, 396, 56);
            item.Populate(friends[i]);
        }
        // Set before the offset below, which is then fitted to the new height.
        manageScrollRect.Content.Size = new(manageScrollRect.Owner.Size.X, friends.Length * rowStep + 60);
        manageScrollRect.Offset = manageScrollRect.Offset;      // scrolls back if the list shrank
        SetTable();
    }
}
