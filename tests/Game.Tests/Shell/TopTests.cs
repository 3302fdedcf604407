/*
 * Opens a game with new storage and checks that it arrives at the title, with Play on show.
 */
namespace Zelva.Game.Tests;

public class TopTests
{
    [Fact]
    public void The_game_opens_at_its_title()
    {
        using var stage = ZelvaGame.Open(new MemoryStorage(), seed: 1);
        stage.Strict = true;
        stage.Run(1);
        Assert.True(stage.Shows("Play"));
        Assert.IsType<TitleSceneRoot>(Top.Instance.sceneRoot);
    }
}
