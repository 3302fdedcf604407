namespace Zelva.Game;

// Menu screens about other players.
partial class MainMenu
{
    MainMenuOnlineLeaderboardInfo? leaderboardInfo;
    readonly AutomaticRetry retry = new();

    /// <summary>Tells why an online screen is empty.</summary>
    public MainMenuOnlineStatus onlineStatus { get; private set; } = null!;

    /// <summary>The prizes of a leaderboard, over the screen that opens them.</summary>
    public MainMenuOnlineLeaderboardInfo onlineLeaderboardInfo => leaderboardInfo ??= Overlay<MainMenuOnlineLeaderboardInfo>("Prizes", 5);

    void BuildOnline()
    {
        onlineStatus = canvas.Place(Rect.Around(Owner.Area.Centre, 380, 300), new MainMenuOnlineStatus());
        onlineStatus.Owner.SetActive(false);
    }

    /// <summary>Fills what the player sees once the service is found, so that nobody has to open an empty page again.</summary>
    protected override void Update()
    {
        // The account form over a page has its own way back, and closes into a filled menu.
        if (!hasBegun || !retry.IsDue() || Top.IsAccountOpen()) return;
        if (mainMenuRT.IsActive) buttonStateController.UpdateOnlineButtonInfo();
        else if (onlineStatus.Owner.IsActive && screenStackList is [.., var screen])
        {
            screen.Populate();
            screen.Show();
            // The host would begin anew, and a voting round would close the shop.
            if (!Top.IsZelvaMessageOpen() && !Top.IsShopOpen()) screen.OnShown();
        }
    }

    public void ViewFriends() => Open<MainMenuFriendsScreen>();
    public void ViewFriendInDetail(OnlineFriend friend) => Open<MainMenuFriendDetailScreen>(screen => screen.Populate(friend));
    public void ViewOnlinePlayerInDetail(string id, string name) => Open<MainMenuOnlinePlayerDetailScreen>(screen => screen.Populate(id, name));

    public void ViewLoveRankLeaderboard()
    {
        if (!Screen<MainMenuLoveRankScreen>().Owner.ActiveSelf) Open<MainMenuLoveRankScreen>();
    }
}
