namespace Zelva.Game.Tests;

public class LobbyQueueTests
{
    readonly GameState state = new() { player = new() };
    DateTime now = new(2026, 5, 1, 12, 0, 0, DateTimeKind.Utc);

    public LobbyQueueTests()
    {
        GameContext.Current = new() { UtcNow = () => now };
        SpreadsheetDatabase.Instance.Initialise();
        GameState.Set(state);
    }

    [Fact]
    public void Clients_come_every_half_hour_until_three_wait()
    {
        state.CheckForNewQueueClients();
        Assert.Equal(3, state.mainLobbyQueue.size);
        Assert.Null(state.AddMainQueueClient());

        state.RemoveMainQueueClient(state.mainLobbyQueue[1]);
        state.RemoveMainQueueClient(state.mainLobbyQueue[0]);
        now = now.AddMinutes(30);
        state.CheckForNewQueueClients();
        Assert.Equal(1, state.mainLobbyQueue.size);

        now = now.AddMinutes(65);
        state.CheckForNewQueueClients();
        Assert.Equal((3, now.AddMinutes(-5)), (state.mainLobbyQueue.size, state.nextMainLobbyClientDateTime));
    }

    [Fact]
    public void A_clock_set_back_keeps_nobody_away_for_longer()
    {
        state.CheckForNewQueueClients();
        state.RemoveMainQueueClient(state.mainLobbyQueue[0]);
        now = now.AddYears(-1);
        state.CheckForNewQueueClients();
        Assert.Equal((2, now.AddMinutes(30)), (state.mainLobbyQueue.size, state.nextMainLobbyClientDateTime));
    }

    [Fact]
    public void A_bought_client_starts_the_wait_again_unless_the_lobby_is_full()
    {
        state.nextMainLobbyClientDateTime = now.AddMinutes(10);
        state.AddMainQueueClient();
        Assert.Equal(now.AddMinutes(30), state.nextMainLobbyClientDateTime);
        state.AddMainQueueClient();
        now = now.AddMinutes(5);
        state.AddMainQueueClient();
        state.RemoveMainQueueClient(state.mainLobbyQueue[0]);
        Assert.Equal(now.AddMinutes(25), state.nextMainLobbyClientDateTime);
    }

    [Fact]
    public void The_last_five_who_left_are_remembered()
    {
        for (int type = 0; type < 7; type++) state.RemoveMainQueueClient(new() { outerTypeNumber = type });
        Assert.Equal([2, 3, 4, 5, 6], state.recentMainQueueList.Select(info => info.outerTypeNumber));
    }
}
