/*
 * Loads the player's friends from the online service and shows them sorted, with the player among
 * them. Populate turns away players who are offline or lack a full account, then sends two
 * requests: the friends list decides when the screen counts as loaded, while the friend requests
 * only bring a count. The list passes through ShowFriends into onlineFriendsList, which sorting
 * and the tutorial read too. Since the answer may come before or after Show, both paths end in
 * Explain.
 */
namespace Zelva.Game;

/// <summary>The player and their friends, in the boxes of a theatre. The menu fills it while loading.</summary>
public sealed partial class MainMenuFriendsScreen : MainMenuScreenBase
{
    const double secondsBetweenRequests = 15;

    readonly BetterList<OnlineFriend> onlineFriendsList = [];
    LatestOnly questions = null!;
    DateTime lastFriendRequestTime;
    bool sortByScore = true;
    MainMenuFriendRequests? friendRequestsScreen;

    static Top Top => Top.Instance;
    static BackendManager Online => Top.onlineManager;
    static Online Account => GameState.Current!.online;
    static DateTime Now => GameContext.Current.UtcNow();
    static string Text(string key) => GameText.GetString(key);

    public override void Populate()
    {
        Loaded = false;
        ShowLoading();
        var isWanted = questions.Ask();
        bool isOffline = Menu.onlineStatus.ShowOffline(Text("#friendsNoInternet"));
        if (isOffline || !Account.hasFullAccount)
        {
            if (!isOffline) Menu.onlineStatus.ShowCreateAccount(Text("#friendsCreateAccount"));
            Menu.onlineStatus.MoveTo(onlineStatusParentRT);
            ShowNothing();
            Loaded = true;
            return;
        }
        // Loaded becomes true after a failure too, so that an error also ends the loading. A
        // dropped answer leaves it alone.
        Online.GetFriendsList((success, list) =>
        {
            if (!isWanted()) return;
            ShowFriends(success ? list : null);
            Loaded = true;
        }, useCached: HasJustAsked);
        Online.GetFriendRequests((success, requests) =>
        {
            if (success && isWanted()) ShowRequestCount(requests!.Count);
        }, useCached: false);
    }

    bool HasJustAsked => DateHelper.IsRecent(lastFriendRequestTime, TimeSpan.FromSeconds(secondsBetweenRequests));

    /// <param name="list">Null if the request failed.</param>
    void ShowFriends(BetterList<OnlineFriend>? list)
    {
        if (list is null)
        {
            ShowError();
            return;
        }
        // Only a fresh load moves the time stamp. Loaded at 12:00:00 and reopened at 12:00:10 from
        // the cache, the list is requested anew at 12:00:16; stamping cached answers would put
        // that off with each visit.
        if (!HasJustAsked) lastFriendRequestTime = Now;
        SendFriendAnalytics(list.Count);
        onlineFriendsList.Clear();
        // Without friends the list stays empty, lacking even the player. Explain relies on that
        // and leaves out the tutorial.
        if (list.Count > 0)
        {
            Account.lastFriendsCount = list.Count;
            onlineFriendsList.Add(Online.PlayersOnlinePlayer);
            foreach (var friend in list) onlineFriendsList.Add(friend);
            onlineFriendsList.Sort(SortFriends);
        }
        ShowList();
        if (Owner.IsActive) Explain();
    }

    /// <summary>Loads the list again, however recent it is.</summary>
    public void Reload()
    {
        // The default date lies far in the past, so HasJustAsked turns false and Populate goes
        // round the cache.
        lastFriendRequestTime = default;
        Populate();
    }

    public override void Show()
    {
        Top.menuHeader.Populate(Back);
        friendRequestsScreen?.Owner.SetActive(false);
        FillHouse();
        Explain();
    }

    void Explain()
    {
        if (onlineFriendsList.Count == 0) return;
        Top.Zelva.SetCustomSubjectGender(onlineFriendsList[0].character?.GetGender() ?? Gender.Male);
        Top.ShowTutorial("#tutFriendChallenge01");
    }

    /// <summary>Once a day.</summary>
    static void SendFriendAnalytics(int friendCount)
    {
        // Compares UTC days, not hours: 23:59 and 00:01 send twice. After a clock is set back,
        // nothing is sent until it passes the stored day.
        if (Now.Date <= Account.lastUpdatedFriendAnalytics.Date) return;
        Analytics.Send("Number of Friends", ("amount", friendCount));
        Account.lastUpdatedFriendAnalytics = Now;
    }

    #region Sorting

    public void SortFriendsByName() => SortBy(score: false);
    public void SortFriendsByScore() => SortBy(score: true);

    void SortBy(bool score)
    {
        sortByScore = score;
        onlineFriendsList.Sort(SortFriends);
        ShowList();
    }

    /// <summary>Among equals the player comes first, and friends without an avatar last.</summary>
    int SortFriends(OnlineFriend a, OnlineFriend b)
    {
        // Swapped operands put high scores first. By name, the order starts at 0 for everyone, so
        // the rank decides before the name does. With 900 for one friend and 500 for both the
        // player and another friend, the result is 900, player, friend.
        int order = sortByScore ? b.globalScore.CompareTo(a.globalScore) : 0;
        if (order == 0) order = Rank(a).CompareTo(Rank(b));
        return order != 0 ? order : ToolBox.CompareNames(a.name, b.name);

        static int Rank(OnlineFriend friend) => friend.character is null ? 2 : IsPlayer(friend) ? 0 : 1;
    }

    static bool IsPlayer(OnlineFriend friend) => friend.character is { characterType: CharacterType.Player };

    #endregion

    public void ViewFriend(OnlineFriend friend) => Menu.ViewFriendInDetail(friend);

    public void AddFriendButtonClicked() => OpenRequests().ShowSearch();
    public void ViewFriendRequestsClicked() => OpenRequests().ShowRequests();

    MainMenuFriendRequests OpenRequests()
    {
        friendRequestsScreen ??= Owner.Place(Owner.Area, new MainMenuFriendRequests());
        friendRequestsScreen.Owner.SetActive(true);
        friendRequestsScreen.Populate();
        return friendRequestsScreen;
    }
}
