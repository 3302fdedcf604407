namespace Zelva.Game.Tests;

public sealed class LobbyTests : OpenGame
{
    public LobbyTests()
    {
        State.UpdateXP(1000);
        State.tutorial.SetMessageSeen("#tutLobby01");
    }

    static BetterList<Character> Queue => State.mainLobbyQueue;

    [Fact]
    public void Whoever_is_picked_speaks_and_comes_along()
    {
        stage.Scenes.Register("Dating", _ => { });
        State.progression.unlockedSystems = ProgressionSystem.Lobby;
        Go("Lobby");
        Assert.True(stage.Says("#zelvaChooseClient"));
        Assert.False(stage.Shows(Text("#newClient")));
        var client = Queue[2];
        stage.Click(client.firstName);
        stage.Run(1);
        Assert.False(stage.Says("#zelvaChooseClient"));
        Assert.True(stage.Shows(client.GetDisplayName()));

        Click("#continue");
        Assert.Same(client, Top.CurrentClient);
        stage.Run(4);
        Assert.Equal(("Dating", 2, 2), (Scene, Queue.Count, SavedGame().mainLobbyQueue.Count));
        Assert.DoesNotContain(client, Queue);
    }

    [Fact]
    public void Sending_somebody_away_costs_coins_and_a_new_client_a_pearl()
    {
        Go("Lobby");
        (State.player.coins, State.player.pearls) = (99, 0);
        var client = Queue[2];
        stage.Click(client.firstName);
        stage.Run(1);
        Click("#sendAway");
        stage.Run(1);
        Assert.Equal(3, Queue.Count);
        Assert.True(stage.Says("#zelvaNotEnoughCoins01"));
        stage.ClickAt(216, 700);
        stage.Run(1);
        Assert.Equal(216, stage.Scenes.Current!.Camera.Centre.X);       // centred again

        State.player.coins = 100;
        stage.Click(client.firstName);
        stage.Run(.15f);        // before the introduction
        Click("#sendAway");
        stage.Run(2);
        Assert.Equal((0u, 2), (State.player.coins, Queue.Count));
        Assert.Equal((0u, 2), (SavedGame().player.coins, SavedGame().mainLobbyQueue.Count));
        Assert.DoesNotContain(client, Queue);

        Click("#newClient");
        stage.Run(1);
        Assert.Equal(2, Queue.Count);
        Click("#goToShop");
        stage.Run(1);
        Assert.False(stage.Says("#zelvaChooseClient"));
        Top.menuHeader.BackButtonClicked();
        stage.Run(1);
        Assert.True(stage.Says("#zelvaChooseClient"));
        State.player.pearls = 1;
        Click("#newClient");
        stage.Run(2);
        Assert.Equal((0u, 3), (State.player.pearls, Queue.Count));
        Assert.Equal((0u, 3), (SavedGame().player.pearls, SavedGame().mainLobbyQueue.Count));
        Assert.True(stage.Shows(Queue[2].GetDisplayName()));
    }

    [Fact]
    public void Somebody_can_be_sent_away_while_the_others_make_room_for_a_new_client()
    {
        Go("Lobby");
        State.RemoveMainQueueClient(Queue[2]);
        Go("Lobby");
        State.player.coins = 100;
        stage.Click(Queue[0].firstName);
        stage.Run(1);
        now = now.AddHours(1);
        Assert.True(stage.RunUntil(() => Queue.Count == 3));
        Click("#sendAway");
        stage.Run(1);
        Assert.Equal(2, Queue.Count);
    }

    [Fact]
    public void Whoever_has_taken_everybody_along_hears_once_how_the_lobby_fills_again()
    {
        Go("Lobby");
        while (Queue.Count > 0) State.RemoveMainQueueClient(Queue[0]);
        foreach (bool isFirst in new[] { true, false })
        {
            Go("Lobby");
            Assert.Equal(isFirst, stage.Says("#tutLobby02"));
            stage.ClickAt(216, 700);
        }
    }

    [Fact]
    public void However_fast_somebody_picks_and_lets_go_the_buttons_are_right()
    {
        Go("MainMenu");
        State.RemoveMainQueueClient(Queue[0]);
        Go("Lobby");
        foreach (float pause in new[] { .1f, .1f, .3f })
        {
            stage.Click(Queue[0].firstName);
            stage.Run(pause);
            stage.ClickAt(216, 240);        // deselects
            stage.Run(pause);
        }
        stage.Run(1);
        Assert.Equal((true, false), (stage.Shows(Text("#newClient")), stage.Shows(Text("#sendAway"))));

        // The third client comes with time, and the hint returns.
        now = now.AddMinutes(31);
        stage.Run(2);
        Assert.True(stage.Shows(Text("#pickAClient")));
    }

    [Fact]
    public void Words_stay_with_whoever_says_them_when_others_come()
    {
        Go("MainMenu");
        while (Queue.Count > 1) State.RemoveMainQueueClient(Queue[0]);
        Go("Lobby");
        stage.Click(Queue[0].firstName);
        stage.Run(1);
        now = now.AddMinutes(31);
        stage.Run(2.5f);
        Assert.Equal(2, Queue.Count);
        var words = stage.Scenes.Current!.Interface.GetAllInChildren<Bubble>().Last(it => it.Owner.IsActive).Owner;
        Assert.InRange(words.StageCentre.X, 100, 190);      // the first of two is on the left
    }

    [Fact]
    public void The_clock_waits_for_an_advert_and_then_nobody_comes_twice()
    {
        Go("MainMenu");
        State.RemoveMainQueueClient(Queue[0]);
        Go("Lobby");
        Click("#freeClient");
        now = now.AddHours(1);
        stage.Run(3);
        Assert.Equal(2, Queue.Count);
        Assert.True(stage.RunUntil(() => State.stats.GetIntStatValue("rewardedAdsWatched", "analytics") == 1, 12));
        stage.Run(2);
        Assert.Equal(3, Queue.Count);
    }

    [Fact]
    public void Leaving_an_advert_early_earns_nothing_and_the_clock_goes_on()
    {
        Go("MainMenu");
        State.RemoveMainQueueClient(Queue[0]);
        Go("Lobby");
        Click("#freeClient");
        stage.Run(2);
        stage.Click(stage.Root.Find("Close advert")!);
        stage.Run(2);
        Assert.Equal(2, Queue.Count);
        now = now.AddMinutes(30);
        stage.Run(1.1f);
        Assert.Equal(3, Queue.Count);
        stage.Run(1);
        Assert.False(stage.Shows(Text("#newClient")));
    }
}
