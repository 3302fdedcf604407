namespace Zelva.SoakTest;

// Visits to the menu's pages, and the way back.
partial class SimulatedPlayer
{
    /// <summary>Buttons that would change the language or the player.</summary>
    readonly HashSet<string> forbidden = [];

    bool isShopping;

    /// <summary>The shop is left to its own visit.</summary>
    bool MayPress(Button button) => !forbidden.Contains((button as IShowsText)?.ShownText ?? "") && (isShopping || button != Top.menuHeader.shopButton);

    static readonly string[] places =
    [
        "#modeYayOrNay", "#missions", "#modeFriends", "#prizeWheel", "#heartscope", "#modeClientOfTheDay", "#shop",
        "festival", "love rank", "stars", "avatar", "settings",
    ];

    IEnumerable<string> TodaysPlaces() => album is not null ? places : places.Where((_, i) => (i + today) % 4 == 0);

    /// <summary>Presses some buttons on a page.</summary>
    void Visit(string place)
    {
        if (WayTo(place) is not { IsActive: true } way || way.GetInParents<Button>() is { Interactable: false }) return;
        isShopping = place == "#shop";
        stage.Click(way);
        stage.Run(1.2f);
        Count(place);
        Photograph(place);
        if (place == "#modeFriends") MeetFriends();
        else if (place == "#modeClientOfTheDay") MeetClientOfTheDay();
        else if (place == "#modeYayOrNay") Vote();
        for (int i = 0; i < 12; i++)
        {
            if (!monkey.PressSomething()) guest.GoOn();
            stage.Run(.5f);
            if (i % 4 == 3) Photograph($"{place} {i + 1}");
        }
        GoHome();
    }

    /// <summary>Accepts all requests, and plays a friend's date.</summary>
    void MeetFriends()
    {
        var online = Top.onlineManager;
        online.GetFriendRequests((_, requests) =>
        {
            foreach (var request in requests ?? []) online.AcceptOrRejectFriendRequest(request.playerId, request.messageId, true, null);
        }, false);
        stage.Run(1);
        var friends = stage.Root.GetAllInChildren<MainMenuFriendsItem>().Where(friend => friend.Owner.IsActive).ToList();
        if (friends.Count == 0 || !Press(friends[today % friends.Count].Owner)) return;
        Photograph("friend");
        if (!stage.Shows(Text("#findThemADate")) || !Press(null, Text("#findThemADate"))) return;
        Count("date with a friend");
        GoToDate();
        ComeHomeFromDate();
    }

    GameObject? WayTo(string place) => place switch
    {
        "festival" => stage.Root.GetInChildren<MainMenuFestivalBanner>()?.Owner,
        "love rank" => Menu?.Owner.Find("Love rank board"),
        "stars" => Menu?.profile.Owner.Find("Star bank"),
        "avatar" => Menu?.profile.Owner.Find("Edit avatar"),
        "settings" => Top.menuHeader.settingsButton.Owner,
        "#shop" => Top.menuHeader.shopButton.Owner,
        _ => stage.Root.GetAllInChildren<IShowsText>().Where(shown => shown.ShownText == Text(place))
            .Select(shown => ((Component)shown).Owner).LastOrDefault(owner => owner.IsActive),
    };

    bool IsHome => Menu is { mainMenuRT.IsActive: true, IsAlive: true } menu && !IsCovered
        && !Top.levelUpScreen.Owner.IsActive && menu.CanReloadScene() && !Top.tutorialController.Owner.IsActive;

    /// <summary>Returns to the menu: by the back button, or by playing on to the end.</summary>
    void GoHome()
    {
        double end = stage.Time.RealNow + longestDate;
        int quiet = 0;
        while (quiet < 3)
        {
            if (stage.Time.RealNow > end) throw new TimeoutException($"the menu does not open. On the screen: {guest.ScreenText}");
            if (IsHome) quiet++;
            else
            {
                quiet = 0;
                GoOn();
            }
            stage.Run(.3f);
        }
    }

    /// <summary>Presses the next sensible thing, or a random one if stuck on a screen.</summary>
    void GoOn()
    {
        if (Top.loadingScreen.Owner.IsActive)
        {
            stage.Run(.3f);
            return;
        }
        string sight = guest.ScreenText;
        (sameSight, lastSight) = (sight == lastSight ? sameSight + 1 : 0, sight);
        var back = Top.menuHeader.backButton.Owner;
        bool canGoBack = back.IsActive && !Top.IsZelvaMessageOpen() && IsFree(back);
        if (sameSight > 12 && !Top.IsShopOpen()) monkey.PressSomething();
        else if (canGoBack && Top.IsShopOpen()) stage.Click(back);
        else if (guest.GoOn()) return;
        else if (canGoBack && Top.sceneRoot is MainMenuSceneRoot) stage.Click(back);
        else if (Top.sceneRoot is not DatingSceneRoot) monkey.PressSomething();
        stage.Run(.3f);
    }

    bool IsFree(GameObject button)
    {
        stage.Pointer.Move(button.StageCentre);
        return stage.Pointer.Under == button;
    }
}
