namespace Zelva.Game.Tests;

public sealed class WrongClockTests
{
    [Theory, InlineData(-40), InlineData(3)]
    public void A_game_goes_by_the_clock_of_its_server(int days)
    {
        using var server = new OpenServer(() => TestClock.Now.AddDays(days));
        using var stage = ZelvaGame.Open(new MemoryStorage(), seed: 1, transport: new HttpsTransport(server.Address));
        stage.Run(1);
        var online = Top.Instance.onlineManager;
        OnlineCharacterResult? today = null;
        online.LogPlayerIn((_, _) => online.GetClientOfTheDayData(result => today = result));
        stage.Run(.5f);
        Assert.Equal(OnlineCharacterResult.Success, today);
    }
}
