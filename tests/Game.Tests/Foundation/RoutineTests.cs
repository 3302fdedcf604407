namespace Zelva.Game.Tests;

public sealed class RoutineTests : StagedTests
{
    [Fact]
    public void Calls_come_on_their_own_clock()
    {
        var heard = new List<string>();
        stage.Time.Scale = 0;
        CoroutineUtils.AfterGameSecondsCoroutine(.1f, () => heard.Add("game"));
        CoroutineUtils.AfterRealSecondsCoroutine(.1f, () => heard.Add("real"));
        CoroutineUtils.WaitForFixedUpdatesCoroutine(0, () => heard.Add("at once"));
        stage.Run(.5f);
        Assert.Equal(["at once", "real"], heard);
        stage.Time.Scale = 1;
        stage.Run(.2f);
        Assert.Equal("game", heard[^1]);
    }

    [Fact]
    public void A_tap_cuts_a_wait_short_and_the_end_of_time_calls_nobody()
    {
        int taps = 0;
        var tapped = CoroutineUtils.WaitForSecondsOrTap(5, false, () => taps++);
        stage.Run(.1f);
        stage.ClickAt(10, 10);
        Assert.Equal((1, false), (taps, tapped.IsRunning));
        var untouched = CoroutineUtils.WaitForSecondsOrTap(.2f, false, () => taps++);
        stage.Run(.3f);
        Assert.Equal((1, false), (taps, untouched.IsRunning));
    }

    [Fact]
    public void An_eased_value_ends_on_its_goal_with_every_curve()
    {
        foreach (var type in Enum.GetValues<EasingType>())
            foreach (var mode in Enum.GetValues<EasingMode>())
            {
                var values = new List<float>();
                var running = CoroutineUtils.instance.Run(CoroutineUtils.EaseValueWithAction(values.Add, 1, 0, .2f, mode, type));
                stage.Run(.3f);
                Assert.False(running.IsRunning);
                Assert.Equal(0, values[^1]);
            }
    }

    static IEnumerator<Wait?> Steps(int frames)
    {
        for (; frames > 0; frames--) yield return null;
    }

    [Fact]
    public void Routines_can_be_killed_one_by_one_or_all_at_once()
    {
        var (brief, lasting, other) = (new Routine(Steps(0)), new Routine(Steps(99)), new Routine(Steps(99)));
        Assert.Equal((false, true), (brief.isRunning, brief.handle is null));
        lasting.Kill();
        lasting.Kill();
        Assert.True(other.isRunning);
        Routine.KillAllRoutines();
        Assert.False(other.isRunning);
    }

    [Fact]
    public void The_machine_tells_of_changes_only()
    {
        var heard = new List<string>();
        var machine = new FSM { stateChangeDel = (from, to) => heard.Add($"{from}>{to}") };
        Assert.Equal("", machine.currentState);
        machine.AddState("idle", null);
        machine.AddState("walk", delta => heard.Add($"{delta}"));
        foreach (string state in (string[])["idle", "walk", "nowhere"]) machine.SetState(state);
        machine.Update(2);
        machine.enabled = false;
        machine.Update(3);
        Assert.Equal(["idle>walk", "2"], heard);
    }

    sealed class Lonely : AutoSingletonBehaviour<Lonely>;

    [Fact]
    public void A_singleton_makes_itself_once_and_comes_again_after_its_end()
    {
        Assert.False(Lonely.hasInstance);
        var first = Lonely.instance;
        var second = stage.Persistent.Place(default, new Lonely());
        stage.Advance(.01f);
        Assert.Equal((first, false, "_Singletons"), (Lonely.instance, second.IsAlive, first.Owner.Parent?.Name));
        first.Destroy();
        stage.Advance(.01f);
        Assert.False(Lonely.hasInstance);
        Assert.NotEqual(first, Lonely.instance);
    }
}
