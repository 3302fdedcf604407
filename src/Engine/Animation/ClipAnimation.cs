namespace Zelva.Engine;

/// <summary>
/// Animation player: plays clips by name, one at a time, on game time. A cross-fade hides the jump when a clip is interrupted, and
/// leads to the rest pose after the last one.
/// </summary>
public sealed class ClipAnimation : Component, IPlayable
{
    /// <summary>Playback state of a clip.</summary>
    public sealed class State(AnimationClip clip)
    {
        public AnimationClip Clip { get; } = clip;
        public float Time { get; set; }

        /// <summary>Below 0 it plays backward.</summary>
        public float Speed { get; set; } = 1;
    }

    const float defaultMeltSeconds = .18f;

    readonly Dictionary<string, State> states = [];
    readonly Queue<State> queue = [];
    FigurePose pose, before;
    float melted = 1, meltSeconds = defaultMeltSeconds;

    /// <summary>Finds a clip that was not added, so that it can be made on first use.</summary>
    public Func<string, AnimationClip?>? FindClip { get; set; }

    public AnimationClip? DefaultClip { get; set; }
    public State? Current { get; private set; }
    public bool IsPlaying => Current is not null;

    /// <summary>Whether another clip is in the queue.</summary>
    public bool HasNext => queue.Count > 0;

    public ref readonly FigurePose Pose => ref pose;

    /// <summary>Raised at each event of the playing clip.</summary>
    public event Action<AnimationEvent>? Reached;

    public void Add(AnimationClip clip, string? name = null) => states[name ?? clip.Name] = new(clip);

    public State? this[string name]
    {
        get
        {
            if (states.TryGetValue(name, out var state)) return state;
            if (FindClip?.Invoke(name) is not { } clip)
            {
                Log.Warning($"there is no clip '{name}'");
                return null;
            }
            return states[name] = new(clip);
        }
    }

    /// <summary>Plays the clip from its start, and clears the queue.</summary>
    public State? Play(string name, float meltSeconds = defaultMeltSeconds)
    {
        queue.Clear();
        if (this[name] is { } state) Begin(state, meltSeconds);
        return Current;
    }

    public State? PlayQueued(string name)
    {
        if (Current is null) return Play(name);
        if (this[name] is { } state) queue.Enqueue(state);
        return Current;
    }

    public void Stop()
    {
        queue.Clear();
        CrossFade(defaultMeltSeconds);
        Current = null;
    }

    void Begin(State state, float seconds)
    {
        CrossFade(seconds);
        Current = state;
        (state.Time, state.Speed) = (0, Math.Abs(state.Speed));
    }

    void CrossFade(float seconds) => (before, melted, meltSeconds) = (pose, seconds > 0 ? 0 : 1, seconds);

    protected internal override void Update()
    {
        float step = Stage.Time.Delta;
        if (melted < 1) melted = Math.Min(1, melted + step / meltSeconds);
        if (Current is { } state)
        {
            float from = state.Time;
            state.Time += step * state.Speed;
            FireEvents(from, state.Time);
            bool backward = state.Speed < 0;
            if (Current == state && (backward ? state.Time <= 0 : state.Time >= state.Clip.Length))
            {
                float late = backward ? -state.Time : state.Time - state.Clip.Length;
                Current = null;
                if (queue.TryDequeue(out var next))
                {
                    // Clips begin and end at rest: no cross-fade is needed.
                    Current = next;
                    next.Time = late;
                    FireEvents(0, late);
                }
                else CrossFade(defaultMeltSeconds);
            }
        }
        Sample();
    }

    /// <summary>Fires the current clip's events between two times, the later one excluded.</summary>
    public void FireEvents(float from, float to)
    {
        if (Current is not { } state) return;
        if (from > to) (from, to) = (to, from);
        for (int i = 0; i < state.Clip.Events.Count && Current == state; i++)
            if (state.Clip.Events[i] is var it && it.Time >= from && it.Time < to) Reached?.Invoke(it);
    }

    /// <summary>Sets the pose for the current time at once.</summary>
    public void Sample()
    {
        var wanted = Current is { } state ? state.Clip.At(state.Time) : default;
        pose = melted >= 1 ? wanted : FigurePose.Lerp(before, wanted, melted * melted * (3 - 2 * melted));
    }
}
