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
        OpenHub();
        onWheelStateChanged?.Invoke(WheelState.Spinning);
        Stage.Audio.Play("wheel_start");
    }

    /// <summary>By hand, without a spin.</summary>
    internal void TurnBy(float degrees) => mechanics.TurnBy(degrees);

    protected override void Update()
    {
        spun |= SpinVelocity != 0;
        if (mechanics.Step(Stage.Time.Delta))
        {
            Click();
            CheckWheelPosition();
        }
        ShowMovement();
        if (start && spun && mechanics.IsAtRest) Report();
    }

    /// <summary>A fast wheel rattles lightly; each of the last pegs is heard by itself, lower and fuller.</summary>
    void Click()
    {
        float haste = Math.Clamp(MathF.Abs(SpinVelocity) / 600, 0, 1);
        Stage.Audio.Play("wheel_click", 1 - .5f * haste, .84f + .4f * MathF.Sqrt(haste));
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
