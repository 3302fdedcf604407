using System.Numerics;

namespace Zelva.Engine.Tests;

public class TweenTests
{
    [Fact]
    public void A_new_move_takes_over_from_where_the_old_one_is_and_only_it_completes()
    {
        using var stage = Empty.Stage();
        var card = stage.Put("card", new(0, 0, 0, 0));
        string done = "";
        card.MoveTo(new(100, 0), 1, Ease.Linear).Then(() => done += "old");
        card.FadeTo(0, 1);
        stage.Run(.5f);
        card.MoveTo(new(0, 0), 1, Ease.Linear).Then(() => done += "new");
        stage.Run(.5f);
        Assert.InRange(card.Position.X, 22, 28);
        Assert.Equal(0, card.Alpha);                                    // another property goes on beside it
        stage.Run(.6f);
        Assert.Equal((Vector2.Zero, "new"), (card.Position, done));
    }

    [Fact]
    public void A_swing_goes_there_and_back_until_cancelled()
    {
        using var stage = Empty.Stage();
        var it = stage.Put("it", default);
        it.ScaleTo(2, .5f, Ease.Linear).Swing();
        stage.Run(.5f);
        Assert.InRange(it.Scale.X, 1.9f, 2);
        stage.Run(.5f);
        Assert.InRange(it.Scale.X, 1, 1.1f);
        it.CancelTweens();
        var rest = it.Scale;
        stage.Run(.3f);
        Assert.Equal(rest, it.Scale);
    }

    [Fact]
    public void A_loop_is_as_smooth_after_days_as_on_the_first_evening()
    {
        using var stage = Empty.Stage();
        var it = stage.Put("it", default);
        it.Count("way", 0, 100, 100, way => it.Rotation = way, Ease.Linear).Loop();
        stage.Time.Scale = 1e6f;
        stage.Run(.6f);
        stage.Time.Scale = 1;
        float before = it.Rotation;
        stage.Run(.3f);
        Assert.InRange((it.Rotation - before + 100) % 100, .29f, .31f);
    }
}
