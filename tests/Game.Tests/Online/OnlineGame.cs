namespace Zelva.Game.Tests;

/// <summary>A game whose other players say what the test has written down.</summary>
public abstract class OnlineGame : OpenGame
{
    private protected readonly ScriptedTransport line = new();

    protected override IBackendTransport? Others => line;

    protected void SignIn()
    {
        Online.LogPlayerIn(null);
        stage.Run(.1f);
        Assert.True(Online.IsLoggedIn);
        line.Asked.Clear();
    }

    /// <summary>What the one call of a callback says; a second call is a mistake.</summary>
    protected string Hear(Action<Action<string>> ask)
    {
        string? heard = null;
        ask(text => heard = heard is null ? text : throw new InvalidOperationException($"answered twice: {heard}, {text}"));
        stage.Run(.1f);
        return heard ?? "nothing yet";
    }
}
