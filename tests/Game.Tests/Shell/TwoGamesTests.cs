/*
 * Opens two games on one thread and advances them in turn, to show that clicks, scenes and posted
 * work stay with their own game.
 */
namespace Zelva.Game.Tests;

/// <summary>Two games on one thread: each click belongs to the game in which it is made.</summary>
public sealed class TwoGamesTests
{
    [Fact]
    public void Two_games_are_played_on_one_thread_and_one_hears_from_another()
    {
        using var first = ZelvaGame.Open(new MemoryStorage(), seed: 1);
        // Must be read before the second game opens, because opening a game makes it the current
        // one.
        var firstGame = GameContext.Current;
        using var second = ZelvaGame.Open(new MemoryStorage(), seed: 2, deviceLanguage: "es");
        (first.Strict, second.Strict) = (true, true);
        first.Run(6);
        second.Run(6);
        Assert.Contains("Play", first.Texts());

        first.Click("Play");
        first.Run(8);
        Assert.Equal("MainMenu", first.Scenes.Current?.Name);
        Assert.Equal("Title", second.Scenes.Current?.Name);

        string? text = null;
        Exception? homeless = null;
        var other = new Thread(() =>
        {
            homeless = Record.Exception(() => GameContext.Current);
            // Posted work waits until its own game runs: running the second leaves text null, and
            // running the first fills it with the first game's language.
            first.Post(() => text = GameContext.Current == firstGame ? GameText.GetString("#play") : "another game");
        });
        other.Start();
        other.Join();
        Assert.IsType<InvalidOperationException>(homeless);
        second.Run(.1f);
        Assert.Null(text);
        first.Run(.1f);
        Assert.Equal("Play", text);
    }
}
