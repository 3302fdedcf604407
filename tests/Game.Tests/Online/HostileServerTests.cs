namespace Zelva.Game.Tests;

/// <summary>Somebody may recommend a server that harms the game.</summary>
public sealed class HostileServerTests : TownGame
{
    void ReadPost()
    {
        for (int page = 0; Menu.HasUnreadAnnouncements; page++)
        {
            Assert.True(page < 3000, "the post never ends");
            if (stage.Texts().Contains(Text("#no"))) Click("#no");
            else stage.ClickAt(216, 400);
            stage.Run(.3f);
        }
    }

    /// <summary>Opens all pages while answers have extreme numbers, texts and lists.</summary>
    [Theory, InlineData(1), InlineData(3), InlineData(6)]
    public void No_answer_stops_the_game(int seed)
    {
        now = FestivalDays.Of(2026, 3)[1].AddHours(58);
        State.UpdateXP(State.player.GetLevelXP(25));
        State.tutorial.SetAllTutorialsAsSeen();
        Online.CreateFullAccount("MartaQuill", "marta@example.org", "longenough", (_, _) => Online.UploadAvatar(true, true));
        WaitForAnswer(2);
        Online.SendGlobalHighscore(52000, null);
        var friend = new OnlineFriend { name = "Old_Norbert", character = State.player.avatar };
        Online.FindPlayerByName(friend.name, (_, id, _) => friend.id = id!);
        WaitForAnswer();
        Top.SaveGame("GameA");
        Top.SetNewSession();
        (Network.State, Network.Chance) = (FlakyTransport.ServiceState.Hostile, new(seed));
        foreach (var open in (Action[])
        [
            () => Go("MainMenu"), ReadPost,
            () => Menu.onlineLeaderboardInfo.Populate(OnlineHighscoreTableType.Global), () => Menu.onlineLeaderboardInfo.OKButtonClicked(),
            () => Menu.ViewRondivo(), () => Menu.ViewLoveRankLeaderboard(),
            () => Menu.ViewOnlinePlayerInDetail(friend.id, friend.name),
            () => stage.Root.GetInChildren<MainMenuOnlinePlayerDetailAwardScreen>()!.Populate(friend),
            () => Menu.ViewFriends(), () => Menu.Screen<MainMenuFriendsScreen>().ViewFriendRequestsClicked(),
            () => Menu.ViewFriendInDetail(friend), () => Menu.ViewHeartscope(),
            () => Menu.ViewClientOfTheDay(), () => Menu.ViewFestival(), () => Menu.ViewYayOrNay(),
            () => Go("Title"), () => Click("#play"),
        ])
        {
            now = now.AddMinutes(1);        // expires cached answers
            open();
            stage.Run(1);
        }
        Assert.Equal("MainMenu", Scene);
    }

    [Fact]
    public void The_menu_opens_whatever_is_given_and_however_often()
    {
        const string most = """{"item":"premiumTokens","amount":2147483647},{"item":"loveRank","amount":2147483647}""";
        Online.LogPlayerIn(null);
        WaitForAnswer();
        Network.Post = $$$"""{"new-rewards":[{"a":{"type":"freebie","rewards":[{{{most}}},{{{most}}}]} }]}""";
        Go("MainMenu");
        ReadPost();
        Assert.True(Menu.mainMenuRT.IsActive);
    }
}
