namespace Zelva.Game.Tests;

public class AlertSequenceTests
{
    [Fact]
    public void One_that_goes_in_the_middle_of_its_turn_holds_up_nobody()
    {
        using var stage = ZelvaGame.Open(new MemoryStorage(), seed: 1);
        stage.Run(.5f);
        var page = new GameObject("Page", stage.Persistent);
        GameObject first = Add(), second = Add();
        page.Add<AlertSequence>();
        stage.Run(.2f);
        Assert.True(first.Scale.X > 1);
        first.SetActive(false);
        Assert.True(stage.RunUntil(() => second.Scale.X > 1.1f, atMost: 3));

        GameObject Add() => page.Place(new Rect(0, 0, 6, 6), new Badge { Sign = "!", IsAlert = true }).Owner;
    }
}
