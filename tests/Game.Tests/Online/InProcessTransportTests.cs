using Zelva.Backend;

namespace Zelva.Game.Tests;

public sealed class InProcessTransportTests
{
    /// <summary>On a full disk, everything that writes nothing still works.</summary>
    [Fact]
    public async Task A_request_that_fails_takes_no_other_with_it()
    {
        bool isDiskFull = false;
        var settings = new ServiceSettings { IsNearlyFull = () => isDiskFull ? throw new IOException("full") : false };
        using var town = new InProcessTransport(Store.InMemory, ContentFolder.Find(), settings);
        var now = new DateTime(2026, 3, 4);
        string device = new('d', 32);
        string? arrived = await town.Ask(null, $$$"""{"kind":"authenticateDevice","attributes":{"deviceId":"{{{device}}}","displayName":"Anna"}}""", now);
        string token = BackendAnswer.Parse(arrived)!.Data["token"]!.Text;

        isDiskFull = true;
        const string score = """{"kind":"GLOBAL_SCORE","attributes":{"SCORE":200}}""", connect = """{"kind":"connect"}""";
        string?[] answers = await town.Ask(token, [score, connect], now);
        Assert.Null(answers[0]);
        Assert.Contains("userId", answers[1]);
    }
}
