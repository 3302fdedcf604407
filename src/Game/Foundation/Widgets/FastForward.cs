namespace Zelva.Game;

/// <summary>Fast-forward: a click on the background speeds an animation up three times, a second one nine times.</summary>
public sealed class FastForward : Component
{
    const float faster = 3, fastest = 9;

    public Action? onStart;

    public bool IsOn { get; private set; }

    /// <summary>Covers all of its parent.</summary>
    public static FastForward Create(GameObject parent, int depth = 0) =>
        new GameObject("Hurry", parent) { Bounds = parent.Area, Depth = depth }.Add<FastForward>();

    protected override void OnAwake() => Owner.Place(Owner.Area, new Dimmer(Start) { Strength = 0, AcceptsEarlyClicks = true });

    public void Start()
    {
        if (Stage.Time.Scale == 0) return;      // stays paused
        Stage.Time.Scale = IsOn ? fastest : faster;
        IsOn = true;
        onStart?.Invoke();
    }

    public void Stop()
    {
        if (IsOn && Stage.Time.Scale > 0) Stage.Time.Scale = 1;
        IsOn = false;
    }

    protected override void OnDisabled() => Stop();
}
