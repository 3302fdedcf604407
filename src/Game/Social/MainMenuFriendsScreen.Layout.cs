/*
 * Builds the theatre and shows it in one of four states: loading, nothing, error or list. All four
 * go through Show, which sets isOpen, refills the rows and switches the status group. The scroll
 * list makes its rows with MakeTier and fills them with FillTier, where UpdateItem turns a box's
 * index into a friend or a closed box. The rows read onlineFriendsList, sortByScore and isOpen
 * while being filled, so these must be up to date before Show runs.
 */
namespace Zelva.Game;

// Layout: theatre boxes in rows of two, and a parapet with the buttons in front.
partial class MainMenuFriendsScreen
{
    /// <summary>
    /// Upper edge of the parapet on the stage; the house of boxes ends here.
    /// </summary>
    const float parapet = 652;

    /// <summary>Rows shown even with few friends.</summary>
    const int fewestTiers = 3;

    static readonly Rect buttons = new(14, 676, 404, 66);

    ScrollList scrollRect = null!;
    GameObject statusRT = null!, loadingRT = null!, emptyBox = null!, onlineStatusParentRT = null!;
    GameObject requestsButton = null!, addFriendButton = null!;
    Notice statusText = null!;
    TicketButton sortButton = null!;
    Badge friendRequestNotification = null!;

    /// <summary>Whether friends are shown. Otherwise all boxes are closed.</summary>
    bool isOpen;

    protected override void OnAwake()
    {
        questions = new(this);
        Owner.Set(pen =>
        {
            pen.Strip(Wings.Scenery.Y, Wings.Scenery.Height, new(0xffffc49c), 0);
            // Starts 21 stripes to the left of x = 6, at -498, to cover the scenery beside the
            // stage.
            for (float x = 6 - 24 * 21; x < Wings.Scenery.Right; x += 24)
                pen.Box(x, Wings.Scenery.Y, 12, Wings.Scenery.Height, 0, new(0xffffb48e), 0);
        }, "Wallpaper");
        var house = new Rect(Wings.Scenery.X, UIMenuHeader.Height, Wings.Scenery.Width, parapet - UIMenuHeader.Height);
        var rows = new ScrollList { RowHeight = MainMenuFriendsItem.Height, Lead = 14, MakeRow = MakeTier, FillRow = FillTier };
        scrollRect = Owner.Place(house, rows, "House");

        // Placed between the house and the parapet, so that notices lie over the boxes but behind
        // the parapet.
        PlaceStatus();
        Owner.Set(pen =>
        {
            pen.Strip(parapet + 8, Wings.Scenery.Bottom, Palette.VelvetDeep);
            pen.Edge(parapet, 12);
        }, "Parapet");
        Owner.Place(new(0, 674, 432, 94), new Audience());
        // The text stays empty until ShowList sets it for the current order.
        var order = new TicketButton("", SwitchOrder) { Tone = Tone.Paper, TextSize = 18 };
        sortButton = Owner.Place(buttons with { Y = 682, Width = 66, Height = 56 }, order, "Sort");
        var requests = new TicketButton(Text("#friendRequests"), ViewFriendRequestsClicked) { Tone = Tone.Paper, TextSize = 19 };
        requestsButton = Owner.Place(new(90, 682, 132, 56), requests).Owner;
        friendRequestNotification = requestsButton.Place(new(126, 5, 6, 6), new Badge());
        addFriendButton = Owner.Place(new(232, 676, 186, 66), new TicketButton(Text("#addFriend"), AddFriendButtonClicked) { TextSize = 23 }).Owner;
    }

    void PlaceStatus()
    {
        var middle = new Rect(0, UIMenuHeader.Height, Owner.Size.X, parapet - UIMenuHeader.Height);
        statusRT = Owner.Group(middle, "Status");
        loadingRT = statusRT.Group(statusRT.Area.Middle(120, 120), "Loading");
        loadingRT.Place(loadingRT.Area, new Panel());
        loadingRT.Place(loadingRT.Area.Middle(80, 80), new LoadingIndicator());
        // Has the place of the first box in the top row: 14 from the left and 14 below the header.
        emptyBox = statusRT.Group(new(14, 14, 196, 178), "Empty box");
        // The curtains are dropped because this box doesn't react to the pointer.
        MainMenuFriendsItem.PlaceBox(emptyBox, out _, out _).Show("Date/cat", 78, 100, 92);
        emptyBox.Paint(new(-4, 146, 206, 54), static (pen, size) => MainMenuFriendsItem.Balcony(pen, 10, size.Width + 10));
        statusText = statusRT.Place(statusRT.Area, new Notice());
        onlineStatusParentRT = Owner.Group(middle, "Online status");
    }

    void SwitchOrder()
    {
        if (sortByScore) SortFriendsByName();
        else SortFriendsByScore();
    }

    #region States

    void ShowLoading()
    {
        Show(list: false, loading: true);
        // The fade waits for the indicator's patience, so that a quick answer can come first.
        TweenHelper.TweenAlpha(loadingRT, 0, 1, .15f).After(LoadingIndicator.patience);
        emptyBox.SetActive(false);
        statusText.Hide();
        // ShowNothing hides both buttons and neither ShowError nor ShowList brings them back, so
        // loading has to come in between.
        requestsButton.SetActive(true);
        addFriendButton.SetActive(true);
        // Shows the requests known so far.
        ShowRequestCount(Online.onlineFriendRequestList.Count);
    }

    void Show(bool list, bool loading)
    {
        // Has to be set before FillHouse, which reads it for the number of rows and again for each
        // box.
        isOpen = list;
        FillHouse();
        sortButton.Owner.SetActive(list);
        statusRT.SetActive(!list);
        loadingRT.SetActive(loading);
    }

    /// <summary>Makes room for the online status.</summary>
    void ShowNothing()
    {
        Show(list: false, loading: false);
        requestsButton.SetActive(false);
        addFriendButton.SetActive(false);
    }

    void ShowError()
    {
        Show(list: false, loading: false);
        // ShowList may have turned the notice's cat off. The empty box needs no change, as
        // ShowLoading has hidden it.
        statusText.HasCat = true;
        statusText.OfferRetry(Text("#friendsLoadError"), Populate);
    }

    /// <summary>
    /// Expects the friends to be sorted already. The sort button shows the order a press would
    /// bring: the name text while sorted by score, the trophy while sorted by name.
    /// </summary>
    void ShowList()
    {
        bool hasFriends = onlineFriendsList.Count > 0;
        Show(hasFriends, loading: false);
        emptyBox.SetActive(!hasFriends);
        if (!hasFriends)
        {
            statusText.HasCat = false;          // the cat sits in the box
            statusText.Say(Text("#friendsNoFriends"));
        }
        (sortButton.Text, sortButton.Icon) = sortByScore ? (Text("#sortByName"), null) : ("", "trophy_gold");
    }

    /// <summary>Fills the list once the screen is visible.</summary>
    void FillHouse()
    {
        // Two friends share a row, rounded up: 7 friends need (7 + 1) / 2 = 4 rows, while 4
        // friends need 2 and still get the fewest, 3.
        int tiers = isOpen ? Math.Max(fewestTiers, (onlineFriendsList.Count + 1) / 2) : fewestTiers;
        // Does nothing while the list is inactive, so it has to be called again once the screen is
        // shown.
        if (scrollRect.Owner.IsActive) scrollRect.Show(tiers, 0);
    }

    /// <summary>
    /// No requests give an empty sign, 9 gives "9" and 10 gives "9+".
    /// </summary>
    void ShowRequestCount(int count) => friendRequestNotification.Sign = count == 0 ? "" : count > 9 ? "9+" : count.ToString();

    #endregion

    #region Rows

    static GameObject MakeTier(GameObject parent)
    {
        var tier = new GameObject("Tier", parent) { Bounds = new(0, 0, Wings.Scenery.Width, MainMenuFriendsItem.Height) };
        // Closed boxes beside the two open ones, for wide windows.
        foreach (int place in new[] { -2, -1, 2, 3 }) tier.Place(Box(place), new Picture("Social/box_closed"));
        // The left box is made first, and FillTier counts on that order.
        for (int side = 0; side < 2; side++) tier.Place(Box(side), new MainMenuFriendsItem(isLeft: side == 0));
        return tier;

        // Converts from the stage to the row, which starts at the scenery's left edge. Places 0
        // and 1 lie at 14 and 222 on the stage; MainMenuFriendsItem holds the same two numbers for
        // its balcony, so they must change together.
        static Rect Box(int place) => new(-Wings.Scenery.X + 14 + place * 208, 0, 196, 178);
    }

    void FillTier(GameObject tier, int number)
    {
        // Row 2 holds the friends 4 and 5, counted from 0.
        int index = number * 2;
        foreach (var item in tier.GetAllInChildren<MainMenuFriendsItem>()) UpdateItem(item, index++);
    }

    /// <summary>Closes the boxes without a friend.</summary>
    void UpdateItem(MainMenuFriendsItem item, int itemIndex)
    {
        // Also covers the right box of the last row when the number of friends is odd. While
        // isOpen is false, friends still in the list stay out of sight.
        if (!isOpen || itemIndex >= onlineFriendsList.Count)
        {
            item.Clear();
            return;
        }
        var friend = onlineFriendsList[itemIndex];
        // The rank is the place in the list as now sorted, counted from 1.
        item.Populate(friend, itemIndex + 1, sortByScore, IsPlayer(friend));
    }

    #endregion
}
