using System.Numerics;

namespace Zelva.Engine.Tests;

public class TweenTests
{
    [Fact]
    public void A_new_move_takes_over_from_where_the_old_one_is_and_only_it_completes()
    {
        using var stage = EmptyStage.Stage();
        var card = stage.Put("card", new(0, 0, 0, 0));
        string done = "";
        card.MoveTo(new(100, 0), 1, Ease.Linear).Then(() => done += "old");
        card.FadeTo(0, 1);
        stage.Run(.5f);
        card.MoveTo(new(0, 0), 1, Ease.Linear).Then(() => done += "new");
        stage.Run(.5f);
        Assert.InRange(card.Position.X, 22, 28);
        Assert.Equal(0, card.Alpha);                                    // tweens of other properties go on
        stage.Run(.6f);
        Assert.Equal((Vector2.Zero, "new"), (card.Position, done));
    }

    [Fact]
    public void A_swing_goes_there_and_back_until_cancelled()
    {
        using var stage = EmptyStage.Stage();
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
        using var stage = EmptyStage.Stage();
        var it = stage.Put("it", default);
        it.Count("way", 0, 100, 100, way => it.Rotation = way, Ease.Linear).Loop();
        stage.Time.Scale = 1e6f;
        stage.Run(.6f);
        stage.Time.Scale = 1;
        float before = it.Rotation;
        stage.Run(.3f);
        Assert.InRange((it.Rotation - before + 100) % 100, .29f, .31f);
    }

    [Fact]
    public void What_is_switched_off_on_its_way_has_arrived_and_does_not_spoil_what_comes_next()
    {
        using var stage = EmptyStage.Stage();
        var page = stage.Put("page", default);
        var card = new GameObject("card", page);
        bool done = false;
        card.MoveTo(new(100, 0), 1).Then(() => done = true);
        card.FadeTo(0, 1).After(.5f);
        stage.Run(.3f);
        page.SetActive(false);
        page.SetActive(true);               // too short to end the tween
        stage.Run(.1f);
        Assert.InRange(card.Position.X, 1, 99);
        page.SetActive(false);
        stage.Run(.1f);
        Assert.Equal((new Vector2(100, 0), 0, false), (card.Position, card.Alpha, done));

        card.Position = new(7, 0);
        card.ScaleTo(2, .5f);               // waits until it is active
        stage.Run(1);
        Assert.Equal(1, card.Scale.X);
        page.SetActive(true);
        stage.Run(.1f);
        Assert.Equal((new Vector2(7, 0), true), (card.Position, done));
        Assert.InRange(card.Scale.X, 1.01f, 1.99f);
    }
}
