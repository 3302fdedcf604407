using System.Numerics;

namespace Zelva.Game;

/// <summary>
/// Wheel of twelve prizes, moved by <see cref="WheelMechanics"/>. Each peg that passes the flapper clicks and shows its prize in
/// the hub. At rest the wheel reports the result once.
/// </summary>
public sealed partial class WheelOfFortune : Component
{
    public enum WheelState { Idle, CanSpin, Spinning, Success, Fail }

    /// <summary>Called once for each wheel, when it stops.</summary>
    public Action<WheelOfFortuneSegmentData>? onGameComplete;
    public event Action<WheelState>? onWheelStateChanged;

    readonly WheelMechanics mechanics = new();
    bool start, spun;

    public WheelOfFortuneSetupDefinition? definition { get; private set; }
    public WheelOfFortuneSegmentData? currentSegmentData { get; private set; }
    public int currentSegmentIndex { get; private set; }
    public float SpinVelocity => mechanics.SpinVelocity;

    /// <summary>Point on the disc that the host watches.</summary>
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

    /// <param name="speed">In degrees a second, and also the total angle turned.</param>
    public void SpinWheel(float speed)
    {
        mechanics.Spin(speed);
        wheel.Enabled = false;
        foreach (var segment in segmentArray) segment.Dull();
        OpenHub();
        onWheelStateChanged?.Invoke(WheelState.Spinning);
        Stage.Audio.Play("wheel_start");
    }

    /// <summary>Whether the player can drag the wheel. Each spin and new wheel turns it off.</summary>
    public bool IsTurnedByHand { get => wheel.Enabled; set => wheel.Enabled = value; }

    /// <summary>Turns it without a spin.</summary>
    internal void TurnBy(float degrees) => mechanics.TurnBy(degrees);

    protected override void Update()
    {
        HideHint();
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

    /// <summary>Plays a light click for a fast wheel; the last pegs knock, with falling pitch.</summary>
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
        if (currentSegmentData is null) CheckWheelPosition();       // no peg was passed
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
