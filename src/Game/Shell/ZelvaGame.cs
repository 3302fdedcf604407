namespace Zelva.Game;

/// <summary>The whole game on a new stage, ready at its title.</summary>
public static class ZelvaGame
{
    public static Stage Open(Storage storage, ContentFolder? content = null)
    {
        var game = new GameContext { Content = content ?? ContentFolder.Find(), Storage = storage };
        GameContext.Current = game;
        var stage = game.Stage = new Stage(game.Content);
        stage.Scenes.Register("Title", scene => scene.Root.Add<TitleScene>());
        stage.Scenes.Load("Title");
        return stage;
    }
}
