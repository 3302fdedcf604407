namespace Zelva.Engine.Tests;

public class RoutineTests
{
    sealed class Actor : Component;

    static (Stage, Actor) Scene()
    {
        var stage = EmptyStage.Stage();
        return (stage, stage.Put("actor", default).Add<Actor>());
    }

    [Theory]
    [InlineData(.016f)]
    [InlineData(.033f)]
    [InlineData(.1f)]
    public void Twenty_waits_of_a_tenth_last_two_seconds_at_any_frame_rate(float frame)
    {
        var (stage, actor) = Scene();
        double end = 0;
        IEnumerator<Wait?> Steps()
        {
            for (int i = 0; i < 20; i++) yield return Wait.Seconds(.1f);
            end = stage.Time.Now;
        }
        actor.Run(Steps());
        while (end == 0) stage.Advance(frame);
        Assert.InRange(end, 1.999, 2 + frame);
    }

    [Fact]
    public void A_hitch_is_forgotten_but_not_what_a_calm_page_takes_for_a_frame()
    {
        using var stage = EmptyStage.Stage();
        double Count(float seconds)
        {
            double before = stage.Time.RealNow;
            stage.Advance(seconds);
            return stage.Time.RealNow - before;
        }
        Assert.Equal(.1, Count(5), .001);
        stage.Run(2);
        Assert.Equal(.25, Count(.25f), .001);
        stage.Wake();
        Assert.Equal(.1, Count(.25f), .001);
    }

    [Fact]
    public void Real_seconds_pass_while_the_game_stands_still()
    {
        var (stage, actor) = Scene();
        var told = new List<string>();
        IEnumerator<Wait?> Say(Wait wait, string what)
        {
            yield return wait;
            told.Add(what);
        }
        stage.Time.Scale = 0;
        actor.Run(Say(Wait.GameSeconds(.2f), "game"));
        actor.Run(Say(Wait.RealSeconds(.2f), "real"));
        stage.Run(1);
        Assert.Equal(["real"], told);
        stage.Time.Scale = 3;
        stage.Run(.1f);
        Assert.Equal(["real", "game"], told);
    }

    [Fact]
    public void Steps_within_steps_run_in_order_and_the_first_at_once()
    {
        var (stage, actor) = Scene();
        string told = "";
        IEnumerator<Wait?> Inner()
        {
            told += "b";
            yield return Wait.Frame;
            told += "c";
        }
        IEnumerator<Wait?> Outer()
        {
            told += "a";
            yield return Wait.For(Inner());
            told += "d";
            yield return actor.Run(Inner());
            told += "e";
            yield return Wait.FixedStep;
            told += "f";
        }
        actor.Run(Outer());
        Assert.Equal("ab", told);
        stage.Advance(.001f);
        Assert.Equal("abcdb", told);
        stage.Advance(.001f);
        stage.Advance(.001f);
        Assert.Equal("abcdbce", told);
        stage.Advance(.02f);
        Assert.Equal("abcdbcef", told);
    }

    [Fact]
    public void A_routine_ends_with_its_object_and_a_late_stop_harms_no_other()
    {
        var (stage, actor) = Scene();
        int steps = 0;
        IEnumerator<Wait?> Count()
        {
            for (;; steps++) yield return null;
        }
        IEnumerator<Wait?> Short() { yield break; }

        var ended = actor.Run(Short());
        var going = actor.Run(Count());
        ended.Stop();
        stage.Advance(.01f);
        Assert.Equal(1, steps);
        actor.Owner.SetActive(false);
        actor.Owner.SetActive(true);
        stage.Advance(.01f);
        Assert.Equal(1, steps);
        Assert.False(going.IsRunning);
    }

    [Fact]
    public void Whoever_switches_off_their_own_object_ends_the_step_with_all_they_know()
    {
        var (stage, actor) = Scene();
        string told = "";
        IEnumerator<Wait?> Leave()
        {
            string name = $"Zelva {stage.Time.Frame}";
            try
            {
                yield return null;
                actor.Owner.SetActive(false);
                told += name;
                yield return null;
                told += ", back again";
            }
            finally { told += ", gone"; }
        }
        actor.Run(Leave());
        for (int i = 0; i < 3; i++) stage.Advance(.01f);
        Assert.Equal("Zelva 0, gone", told);
    }
}
