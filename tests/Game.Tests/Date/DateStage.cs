namespace Zelva.Game.Tests;

/// <summary>Fixture: a stage with a game, for parts of the dating screen.</summary>
public abstract class DateStage : IDisposable
{
    protected readonly Stage stage;
    protected readonly GameObject page;

    protected DateStage(string language = "en")
    {
        stage = ZelvaGame.Open(new MemoryStorage(), "Title", seed: 7, deviceLanguage: language);
        stage.Strict = true;
        stage.Run(.2f);
        stage.Scenes.Current!.Root.SetActive(false);
        GameState.Current!.progression.tutorialDatesDone = 3;
        page = new("Page", stage.Root) { Bounds = DateLayout.Page };
    }

    public void Dispose()
    {
        stage.Dispose();
        GameContext.Current = new();
    }
}
