using System.Numerics;

namespace Zelva.Game;

/// <summary>
/// The wheel of twelve prizes. It turns by its <see cref="WheelMechanics"/>; each peg that slips past the flapper clicks and
/// puts the prize at the top into the hub. When all is at rest it tells, once, where it has stopped.
/// </summary>
public sealed partial class WheelOfFortune : Component
{
    public enum WheelState { Idle, CanSpin, Spinning, Success, Fail }

    /// <summary>Told once for each wheel, when it has come to rest.</summary>
    public Action<WheelOfFortuneSegmentData>? onGameComplete;
    public event Action<WheelState>? onWheelStateChanged;

    readonly WheelMechanics mechanics = new();
    bool start, spun;

    public WheelOfFortuneSetupDefinition? definition { get; private set; }
    public WheelOfFortuneSegmentData? currentSegmentData { get; private set; }
    public int currentSegmentIndex { get; private set; }
    public float SpinVelocity => mechanics.SpinVelocity;

    /// <summary>A point of the turning disc, on the stage.</summary>
    public Vector2 Marker => pivot.PointToStage(new(Frame / 2, 70));

    public void Populate(WheelOfFortuneSetupDefinition definition)
    {
        Owner.SetActive(true);
        this.definition = definition;
        mechanics.Reset();
        (start, spun, currentSegmentData, currentSegmentIndex) = (true, false, null, 0);
        wheel.Enabled = false;
        FillWheelSegments(definition);
        ShowMovement();
        onWheelStateChanged?.Invoke(WheelState.Idle);
    }

    public void MakeSpinnable() => onWheelStateChanged?.Invoke(WheelState.CanSpin);

    /// <param name="speed">In degrees a second; the wheel turns by as many in all.</param>
    public void SpinWheel(float speed)
    {
        mechanics.Spin(speed);
        wheel.Enabled = false;
        foreach (var segment in segmentArray) segment.Dull();
        OpenHub();
        onWheelStateChanged?.Invoke(WheelState.Spinning);
        Stage.Audio.Play("wheel_start");
    }

    /// <summary>Whether a hand can turn and fling it. Goes off with every spin and every new wheel.</summary>
    public bool IsTurnedByHand { get => wheel.Enabled; set => wheel.Enabled = value; }

    /// <summary>By hand, without a spin.</summary>
    internal void TurnBy(float degrees) => mechanics.TurnBy(degrees);

    protected override void Update()
    {
        LetZelvaGo();
        spun |= SpinVelocity != 0;
        bool fellBack = mechanics.FallsBack;
        if (mechanics.Step(Stage.Time.Delta))
        {
            Click();
            CheckWheelPosition();
        }
        if (mechanics.FallsBack && !fellBack) Stage.Audio.Play("wheel_knock", .4f, .6f);
        ShowMovement();
        if (start && spun && mechanics.IsAtRest) Report();
    }

    /// <summary>A fast wheel rattles lightly; each of the last pegs knocks by itself, lower and lower.</summary>
    void Click()
    {
        float speed = MathF.Abs(SpinVelocity);
        if (speed < 150) Stage.Audio.Play("wheel_knock", .7f + .3f * (1 - speed / 150), .82f + .3f * speed / 150);
        else Stage.Audio.Play("wheel_click", Math.Clamp(1.2f - speed / 1000, .4f, 1), .9f + speed / 2500);
    }

    void CheckWheelPosition()
    {
        currentSegmentIndex = mechanics.Current;
        currentSegmentData = segmentArray[currentSegmentIndex].segmentData;
        ShowInHub(currentSegmentData);
    }

    void Report()
    {
        start = false;
        if (currentSegmentData is null) CheckWheelPosition();       // too weak for a single peg
        if (currentSegmentData is not { } won) return;
        bool isGood = won.segmentType >= WheelOfFortuneSegmentType.Good;
        onWheelStateChanged?.Invoke(isGood ? WheelState.Success : WheelState.Fail);
        Stage.Audio.Play(won.segmentType switch
        {
            WheelOfFortuneSegmentType.Good => "wheel_result_success",
            WheelOfFortuneSegmentType.Fabulous => "wheel_result_fabulous",
            WheelOfFortuneSegmentType.Jackpot => "wheel_result_jackpot",
            _ => "gui_wheel_outcome_fail",
        });
        if (won.segmentType == WheelOfFortuneSegmentType.Jackpot) segmentArray[currentSegmentIndex].Sparkle();
        onGameComplete?.Invoke(won);
    }
}
