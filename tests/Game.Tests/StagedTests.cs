namespace Zelva.Game.Tests;

/// <summary>Gives each test an empty stage. The first error stops the test.</summary>
public abstract class StagedTests : IDisposable
{
    protected readonly Stage stage;

    protected StagedTests()
    {
        GameContext.Current = new();
        GameContext.Current.Stage = stage = new(GameContext.Current.Content) { Strict = true };
    }

    public virtual void Dispose()
    {
        stage.Dispose();
        GameContext.Current = new();
    }
}
