namespace Zelva.Game;

public enum AnimationDirection { Reverse = -1, Toggle = 0, Forward = 1 }

/// <summary>Plays one clip forward or backward, and calls back at its end. The figure's own animation is paused meanwhile.</summary>
public sealed class AnimationPlayer : Component
{
    public bool enableAnimComponentOnComplete;
    public float playbackSpeed = 1;

    Action<string>? completed;
    ClipAnimation.State? state;
    AnimationDirection lastDirection = AnimationDirection.Forward;

    ClipAnimation Animation => Owner.Get<ClipAnimation>()!;

    public AnimationClip? Clip => state?.Clip;

    public void Play(AnimationDirection playDirection, Action<string>? animationCompleteCallback = null) =>
        Play("", playDirection, 0, animationCompleteCallback);

    /// <param name="clipName">Empty for the figure's default clip.</param>
    /// <param name="offset">Where to begin, as a share of the clip.</param>
    /// <param name="animationCompleteCallback">Called once with the clip's name; the next Play drops it.</param>
    public void Play(string clipName, AnimationDirection playDirection = AnimationDirection.Forward, float offset = 0,
        Action<string>? animationCompleteCallback = null)
    {
        if (playDirection == AnimationDirection.Toggle)
            playDirection = lastDirection == AnimationDirection.Forward ? AnimationDirection.Reverse : AnimationDirection.Forward;
        lastDirection = playDirection;
        completed = animationCompleteCallback;
        enableAnimComponentOnComplete = false;

        var animation = Animation;
        if (clipName == "") clipName = animation.DefaultClip?.Name ?? "";
        float before = animation[clipName]?.Time ?? 0;
        state = animation.Play(clipName, meltSeconds: 0);
        Enabled = true;
        animation.Enabled = false;
        if (state is null) return;

        float start = Math.Clamp(offset, 0, 1) * state.Clip.Length;
        state.Speed = Math.Abs(state.Speed) * (int)playDirection;
        // Backward: from where it stopped, or from the end if it never ran.
        state.Time = playDirection == AnimationDirection.Forward ? start : before > 0 ? before : state.Clip.Length - start;
        animation.Sample();
    }

    public void Stop() => Animation.Stop();

    /// <summary>Jumps to the last pose, and skips the events on the way.</summary>
    public void SkipToEnd()
    {
        if (state is null) return;
        state.Time = lastDirection == AnimationDirection.Forward ? state.Clip.Length : 0;
        Step(0);
    }

    protected override void Update() => Step(Stage.Time.Delta);

    void Step(float seconds)
    {
        if (state is null) return;
        var animation = Animation;
        bool ended = animation.Current != state;
        if (!ended)
        {
            float before = state.Time, step = seconds * state.Speed * playbackSpeed;
            state.Time = Math.Clamp(before + step, 0, state.Clip.Length);
            ended = lastDirection == AnimationDirection.Reverse ? state.Time <= 0 : state.Time >= state.Clip.Length;
            animation.FireEvents(before, state.Time);
        }
        animation.Sample();
        if (!ended) return;

        Enabled = false;
        if (enableAnimComponentOnComplete) animation.Enabled = true;
        var callback = completed;
        completed = null;
        callback?.Invoke(state.Clip.Name);
    }
}
