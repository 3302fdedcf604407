namespace Zelva.Game;

/// <summary>
/// Common coroutines, and a persistent object that runs them for code without a component. Methods that return a handle start at
/// once; the handle stops the routine.
/// </summary>
public sealed class CoroutineUtils : AutoSingletonBehaviour<CoroutineUtils>
{
    static RunningRoutine Start(IEnumerator<Wait?> steps) => instance.Run(steps);

    public static IEnumerator<Wait?> WaitForGameSecondsCoroutine(float time) { yield return Wait.GameSeconds(time); }
    public static RunningRoutine WaitForGameSeconds(float time) => Start(WaitForGameSecondsCoroutine(time));

    static IEnumerator<Wait?> WaitForRealSecondsCoroutine(float time) { yield return Wait.RealSeconds(time); }
    public static RunningRoutine WaitForRealSeconds(float time) => Start(WaitForRealSecondsCoroutine(time));

    /// <summary>Waits. A press anywhere ends it early and calls <paramref name="skippedFunc"/>.</summary>
    public static IEnumerator<Wait?> WaitForSecondsOrTapCoroutine(float time, bool skip, Action skippedFunc)
    {
        var stage = GameContext.Current.Stage;
        for (float passed = 0; passed < time && !skip;)
        {
            passed += stage.Time.Delta;
            if (stage.Pointer.WasPressed)
            {
                skip = true;
                skippedFunc();
            }
            yield return null;
        }
    }
    public static RunningRoutine WaitForSecondsOrTap(float time, bool skip, Action skippedFunc) =>
        Start(WaitForSecondsOrTapCoroutine(time, skip, skippedFunc));

    public static IEnumerator<Wait?> AfterGameSeconds(float time, Action? fn)
    {
        yield return WaitForGameSeconds(time);
        fn?.Invoke();
    }
    public static RunningRoutine AfterGameSecondsCoroutine(float time, Action? fn) => Start(AfterGameSeconds(time, fn));

    public static IEnumerator<Wait?> AfterSeconds(float time, Action? fn)
    {
        yield return Wait.GameSeconds(time);
        fn?.Invoke();
    }
    public static RunningRoutine AfterSecondsCoroutine(float time, Action? fn) => Start(AfterSeconds(time, fn));

    public static IEnumerator<Wait?> AfterRealSeconds(float time, Action? fn)
    {
        yield return WaitForRealSeconds(time);
        fn?.Invoke();
    }
    public static RunningRoutine AfterRealSecondsCoroutine(float time, Action? fn) => Start(AfterRealSeconds(time, fn));

    public static IEnumerator<Wait?> OnNextFrame(Action fn)
    {
        yield return null;
        fn();
    }
    public static RunningRoutine OnNextFrameCoroutine(Action fn) => Start(OnNextFrame(fn));

    public static IEnumerator<Wait?> WaitForFixedUpdates(int numberOfUpdates, Action fn)
    {
        for (int i = 0; i < numberOfUpdates; i++) yield return Wait.FixedStep;
        fn();
    }
    public static RunningRoutine WaitForFixedUpdatesCoroutine(int numberOfUpdates, Action fn) => Start(WaitForFixedUpdates(numberOfUpdates, fn));
    public static RunningRoutine WaitForFixedUpdateCoroutine(Action fn) => WaitForFixedUpdatesCoroutine(1, fn);

    public static IEnumerator<Wait?> WhenTrue(Func<bool> fn, Action act)
    {
        yield return Wait.Until(fn);
        act();
    }
    public static RunningRoutine WhenTrueCoroutine(Func<bool> fn, Action act) => Start(WhenTrue(fn, act));

    public static IEnumerator<Wait?> UntilTrue(Func<bool> fn) { yield return Wait.Until(fn); }

    public static IEnumerator<Wait?> WhileAnimating(IPlayable? animation) =>
        UntilTrue(() => animation is null or Component { IsAlive: false } || !animation.IsPlaying);
    public static RunningRoutine WhileAnimatingCoroutine(IPlayable? animation) => Start(WhileAnimating(animation));

    public static IEnumerator<Wait?> WhenNotAnimating(IPlayable anim, Action fn) => WhenTrue(() => !anim.IsPlaying, fn);
    public static RunningRoutine WhenNotAnimatingCoroutine(IPlayable anim, Action fn) => Start(WhenNotAnimating(anim, fn));

    /// <summary>Eases a value in real time, reported every frame; the goal is last.</summary>
    public static IEnumerator<Wait?> EaseValueWithAction(Action<float> result, float startValue, float goalValue, float duration,
        EasingMode mode, EasingType type)
    {
        var time = GameContext.Current.Stage.Time;
        double start = time.RealNow;
        for (float value = startValue; startValue < goalValue ? value < goalValue : value > goalValue;)
        {
            // Some curves turn back at the end and never reach the goal.
            if (time.RealNow - start >= duration) break;
            value = Easing.EaseValue((float)((time.RealNow - start) / duration), startValue, goalValue, mode, type);
            result(value);
            yield return null;
        }
        result(goalValue);
    }
}

/// <summary>Does nothing but run routines.</summary>
sealed class RoutineRunner : Component;
