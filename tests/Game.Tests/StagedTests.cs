namespace Zelva.Game.Tests;

/// <summary>A new game on an empty stage for each test; the first mistake stops it.</summary>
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
