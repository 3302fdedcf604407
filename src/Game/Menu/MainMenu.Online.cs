namespace Zelva.Game;

// The other players' side of the menu.
partial class MainMenu
{
    MainMenuOnlineLeaderboardInfo? leaderboardInfo;

    /// <summary>Says in whichever screen why it has nothing to show.</summary>
    public MainMenuOnlineStatus onlineStatus { get; private set; } = null!;

    /// <summary>What a board's places win. It lies over the screen that opens it.</summary>
    public MainMenuOnlineLeaderboardInfo onlineLeaderboardInfo => leaderboardInfo ??= Overlay<MainMenuOnlineLeaderboardInfo>("Prizes", 5);

    void BuildOnline()
    {
        onlineStatus = canvas.Place(Rect.Around(Owner.Area.Centre, 380, 300), new MainMenuOnlineStatus());
        onlineStatus.Owner.SetActive(false);
    }

    public void ViewFriends() => Open<MainMenuFriendsScreen>();
    public void ViewFriendInDetail(OnlineFriend friend) => Open<MainMenuFriendDetailScreen>(screen => screen.Populate(friend));
    public void ViewOnlinePlayerInDetail(string id, string name) => Open<MainMenuOnlinePlayerDetailScreen>(screen => screen.Populate(id, name));

    public void ViewLoveRankLeaderboard()
    {
        if (!Screen<MainMenuLoveRankScreen>().Owner.ActiveSelf) Open<MainMenuLoveRankScreen>();
    }
}
