namespace Zelva.Game.Tests;

// The same two players, only by clicks.
partial class OtherPlayersTests
{
    /// <summary>Controls one of the two games.</summary>
    static AutoPlayer At(Player player)
    {
        player.Stage.Run(.1f);
        return new(player.Stage, _ => { });
    }

    static string Text(string key) => GameText.GetString(key);

    static AutoPlayer OpenMenu(Player player)
    {
        var guest = At(player);
        GameState.Current!.progression.UnlockSystem(ProgressionSystem.Online);
        GameState.Current.tutorial.SetAllTutorialsAsSeen();
        Top.Instance.ChangeScene("MainMenu", false);
        guest.PlayUntil(() => player.Stage.Shows(Text("#modeFriends")) && !Top.Instance.loadingScreen.Owner.IsActive, "the way to friends");
        return guest;
    }

    static void Ask(Player player, string name)
    {
        var guest = OpenMenu(player);
        guest.Click("#modeFriends");
        guest.Click("#addFriend");
        player.Stage.Type(name);                // the field is selected
        player.Stage.Click(player.Stage.Root.Find("Search for player")!);
        player.Stage.Run(.5f);
        guest.Click("#sendFriendRequest");
        player.Stage.Run(.5f);
        Assert.True(player.Stage.Shows(Text("#friendRequestSent")));
    }

    static void Accept(Player player, string name)
    {
        var guest = OpenMenu(player);
        guest.Click("#modeFriends");
        guest.Click("#friendRequests");
        player.Stage.Run(.5f);
        Assert.True(player.Stage.Shows(name));
        // Residents write to newcomers, too.
        bool IsFromThem(MainMenuFriendRequestItem it) => it.Owner.GetAllInChildren<Label>().Any(label => label.Text == name);
        var card = player.Stage.Root.GetAllInChildren<MainMenuFriendRequestItem>().Single(IsFromThem);
        player.Stage.Click(card.Owner.GetAllInChildren<TicketButton>().First().Owner);
        player.Stage.Run(.5f);
        Assert.True(player.Stage.Shows(Text("#friendRequestAccepted")));
    }

    static void Date(Player player, string name)
    {
        var guest = OpenMenu(player);
        guest.Click("#modeFriends");
        guest.PlayUntil(() => player.Stage.Shows(name) && !Top.Instance.IsZelvaMessageOpen(), name);
        player.Stage.Click(name);
        player.Stage.Run(1);
        guest.Click("#findThemADate");
        guest.PlayUntil(() => player.Stage.Shows(Text("#dateMatch")), "the date");
        string[] dated = [.. new[] { "#friendTakenOnDate", "#friendTakenOnDatea" }.Select(key => GameText.Fill(key, ("playerName", name)))];
        guest.PlayUntil(() => dated.Any(player.Stage.Shows), "the friend's page");
    }

    [Theory, InlineData(false), InlineData(true)]
    public void Two_players_click_their_way_to_each_others_dates_and_read_about_them_tomorrow(bool onServer)
    {
        if (onServer) server = new(() => now);
        using Player ann = new(this, "AnnaBell", 1), ben = new(this, "BenCole", 2);
        Ask(ann, "bencole");
        Accept(ben, "AnnaBell");
        Date(ann, "BenCole");
        Date(ben, "AnnaBell");

        now = now.AddDays(1);
        foreach (var (player, friend) in new[] { (ann, "BenCole"), (ben, "AnnaBell") })
        {
            var guest = At(player);
            guest.PlayUntil(() => player.Stage.Texts().Any(text => text.Contains(friend)) && IsReadingNews, $"news from {friend}");
            guest.PlayUntil(() => player.Stage.Shows(Text("#yes")), "an offer to see how it went");
            guest.Click("#yes");
            guest.PlayUntil(() => player.Stage.Shows(Text("#modeFriends")), "the menu");
        }
    }

    static MainMenu Menu => ((MainMenuSceneRoot)Top.Instance.sceneRoot!).mainMenu;
    static bool IsReadingNews => Menu.Owner.GetInChildren<MainMenuAnnouncementsScreen>() is { Owner.IsActive: true };
}
