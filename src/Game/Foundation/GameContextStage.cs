namespace Zelva.Game;

/// <summary>Stage and sound of a game. A tool that only needs the rules has no stage.</summary>
public static class GameContextStage
{
    extension(GameContext game)
    {
        public Stage Stage
        {
            get => game.Find<Stage>() ?? throw new InvalidOperationException("this game has no stage");
            set
            {
                game.Set(value);
                value.Entered = () => GameContext.Current = game;
            }
        }

        /// <summary>Plays sounds by name. Without a stage it is silent.</summary>
        public Audio Audio
        {
            get
            {
                if (game.Find<Stage>() is { } stage) return stage.Audio;
                if (game.Find<Audio>() is null) game.Set(new Audio(game.Content.PathOf("Sounds")));
                return game.Find<Audio>()!;
            }
        }
    }
}
