namespace Zelva.Game.Tests;

/// <summary>Fixture: a game with scripted answers from the service.</summary>
public abstract class OnlineGame : OpenGame
{
    private protected readonly ScriptedTransport transport = new();

    protected override IBackendTransport? Others => transport;

    protected void SignIn()
    {
        Online.LogPlayerIn(null);
        WaitForAnswer();
        Assert.True(Online.IsLoggedIn);
        transport.Asked.Clear();
    }

    /// <summary>The text that a callback passes on; a second call throws.</summary>
    protected string Hear(Action<Action<string>> ask)
    {
        string? heard = null;
        ask(text => heard = heard is null ? text : throw new InvalidOperationException($"answered twice: {heard}, {text}"));
        stage.RunUntil(() => heard is not null, 2 * Network.Latency + .1f);
        stage.Run(.1f);
        return heard ?? "nothing yet";
    }
}
