namespace Zelva.Game.Tests;

/// <summary>A server that is lost in the middle of each page's requests, and comes back.</summary>
public sealed class LostServerTests : OpenGame
{
    OpenServer? server;

    public LostServerTests()
    {
        State.progression.UnlockSystem(ProgressionSystem.Online);
        State.tutorial.SetAllTutorialsAsSeen();
        Online.CreateFullAccount("AdaHill", "a@example.org", "longenough", (_, _) => Online.UploadAvatar(true, true));
        stage.Run(.5f);
        Assert.True(State.online.hasFullAccount);
        Go("MainMenu");
    }

    protected override IBackendTransport? Others => new HttpsTransport((server ??= new(() => now)).Address);

    public override void Dispose()
    {
        base.Dispose();
        server!.Dispose();
    }

    [Fact]
    public void Every_page_outlives_its_server_and_finds_it_again()
    {
        foreach (var (page, open, shown) in new (string, Action, string)[]
        {
            ("board", Menu.ViewRondivo, Text("#boardNameMain")),
            ("love rank", Menu.ViewLoveRankLeaderboard, "CheckmateMo"),
            ("prizes", () => Menu.onlineLeaderboardInfo.Populate(OnlineHighscoreTableType.Global), "1st"),
            ("friends", Menu.ViewFriends, Text("#friendsNoFriends")),
            ("player", () => Menu.ViewOnlinePlayerInDetail(State.online.id!, "AdaHill"), Text("#bestScore")),
            ("friend", () => Menu.ViewFriendInDetail(Online.PlayersOnlinePlayer), Text("#findThemADate")),
        })
        {
            server!.IsDown = true;
            open();
            Assert.True(stage.RunUntil(() => !Online.IsOnline && !IsLoading, 15), $"{page} waits for ever");
            stage.Save($"out/lost-{page}.png");
            GoBack();
            Assert.True(stage.Shows(Text("#modeRegular")), page);

            server.IsDown = false;
            now = now.AddMinutes(1);
            stage.Run(BackendClient.SecondsBetweenProbes + 1);
            open();
            Assert.True(stage.RunUntil(() => stage.Shows(shown), 5), $"{page}: {string.Join(" | ", stage.Texts())}");
            GoBack();
        }
    }

    void GoBack()
    {
        if (Menu.onlineLeaderboardInfo.Owner.ActiveSelf) Menu.onlineLeaderboardInfo.OKButtonClicked();
        while (stage.Root.Find("Back") is { IsActive: true } back)
        {
            stage.Click(back);
            stage.Run(.3f);
        }
    }
}
