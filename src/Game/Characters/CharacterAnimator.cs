using System.Numerics;

namespace Zelva.Game;

/// <summary>
/// Animates a figure: blinks, eye movements, idles, and expressions from the table "expressions". It never uses the game's seeded
/// random numbers.
/// </summary>
public sealed class CharacterAnimator : Component
{
    enum EyesClosedState { Open, BlinkClosed, Closed }

    internal const int Mouths = 12, Eyebrows = 6;

    /// <summary>Numbers of eye pictures for expressions. A person's own eyes have lower numbers.</summary>
    internal const int ClosedEyes = 11, LastEyes = 16;

    // Pupil offsets for looking back, at the player, ahead, up and down.
    const float leftBack = -20, leftPlayer = -10, leftAhead = 0, rightBack = -7, rightPlayer = -1, rightAhead = 6, upward = 4, downward = -3;

    static readonly string[] idleDateAnimNames = ["characterAnim_idle01", "characterAnim_idle02", "characterAnim_idle03", "characterAnim_idle04"];
    static readonly string[] idlePlayerAnimNames = [.. idleDateAnimNames.Select(name => name + "_player")];

    public float minBlinkLength = .2f, maxBlinkLength = .35f, minTimeBetweenBlinks = 3, maxTimeBetweenBlinks = 5;

    /// <summary>Whether idles are more than breathing.</summary>
    public bool varyIdleAnimation = true;

    /// <summary>The expression between clips.</summary>
    public string restingExpression = "default player";

    /// <summary>Whether blinking, gaze and idles run.</summary>
    public bool animate;

    CharacterVisualsBase? visuals;
    EyesClosedState eyesClosedState;
    int currentOpenEyes = 1;
    float timeBetweenBlinks = .3f, blinkLength = .5f, blinkTimer;
    Vector2 leftTarget, rightTarget;
    bool playIdleAnimations = true;
    string[] idleAnims = idlePlayerAnimNames;

    static GameRandom Flair => GameContext.Current.Flair;
    static SpreadsheetTable ExpressionSheet => SpreadsheetDatabase.Instance.GetTable("expressions");

    ClipAnimation Animation => Owner.Get<ClipAnimation>()!;

    internal FigurePose Pose => Animation.Pose;

    public bool IsShut => eyesClosedState != EyesClosedState.Open;

    /// <summary>UI figures never blink, and move their eyes at once.</summary>
    bool IsUI => visuals is UICharacterVisuals;

    /// <summary>Binds to the figure and takes the first expression.</summary>
    public void Setup()
    {
        visuals = Owner.Get<CharacterVisualsBase>();
        Reset();
    }

    public void Reset()
    {
        DrawBlinks();
        idleAnims = idlePlayerAnimNames;
        ResetPupils();
        SnapPupilsIntoPosition();
        FacingForward();
        HeadForward();
        visuals?.SetArmPose(ArmPose.Rest);
        ResetExpression();
    }

    public void ResetExpression() => ChangeExpression(restingExpression);

    void DrawBlinks()
    {
        blinkLength = Flair.Range(minBlinkLength, maxBlinkLength);
        timeBetweenBlinks = Flair.Range(minTimeBetweenBlinks, maxTimeBetweenBlinks);
    }

    protected override void Update()
    {
        if (visuals is null) return;
        if (!animate)
        {
            SnapPupilsIntoPosition();
            return;
        }
        if (IsUI) SnapPupilsIntoPosition();
        else
        {
            blinkTimer += Stage.Time.Delta;
            if (eyesClosedState == EyesClosedState.Open && blinkTimer >= timeBetweenBlinks) BlinkClose();
            else if (eyesClosedState == EyesClosedState.BlinkClosed && blinkTimer >= blinkLength) BlinkOpen();
            GlidePupils();
        }
        if (playIdleAnimations && !IsUI) AnimateIdle(false);
    }

    // ---- body ----

    public void SetAnimate(bool shouldAnimate)
    {
        animate = shouldAnimate;
        if (animate) return;
        Animation.Stop();
        visuals?.SetArmPose(ArmPose.Rest);
    }

    public void SetPlayIdleAnimations(bool play)
    {
        playIdleAnimations = play;
        if (!play) Animation.Stop();
        else if (!Animation.IsPlaying) AnimateIdle(true);
    }

    public void IdleAtPlayer(bool lookAtPlayerDuringIdle)
    {
        if (lookAtPlayerDuringIdle) LookAtPlayer();
        else LookForwards();
        idleAnims = lookAtPlayerDuringIdle ? idlePlayerAnimNames : idleDateAnimNames;
    }

    public void FadeToIdle() => Animation.Play(idleAnims[0], .2f);

    /// <summary>Keeps one idle clip queued, so that the figure never stands still.</summary>
    void AnimateIdle(bool firstIdle)
    {
        var animation = Animation;
        if (firstIdle || !animation.IsPlaying)
        {
            // Random start and speed, so that figures do not breathe in step.
            if (animation.Play(idleAnims[0], .5f) is not { } state) return;
            state.Speed = Flair.Range(.9f, 1.1f);
            state.Time = Flair.Range(0, state.Clip.Length);
        }
        if (animation.HasNext) return;
        bool calm = !varyIdleAnimation || Flair.Range(0, 10) < 8;
        animation.PlayQueued(idleAnims[calm ? 0 : Flair.Range(1, idleAnims.Length)]);
    }

    public void FacingForward() => Turn(body: false);
    public void FacingBackward() => Turn(body: true);
    public void HeadForward() => Turn(head: false);
    public void HeadBackward() => Turn(head: true);

    void Turn(bool? body = null, bool? head = null)
    {
        if (visuals is null) return;
        visuals.IsBodyTurned = body ?? visuals.IsBodyTurned;
        visuals.IsHeadTurned = head ?? visuals.IsHeadTurned;
    }

    // ---- face ----

    /// <summary>Shows the expression of that name, such as "happy player".</summary>
    public void ChangeExpression(string expressionName) => Apply(ExpressionSheet.GetRowByKey(expressionName), expressionName);

    public void ChangeExpression(int expressionNumber) => Apply(ExpressionSheet.GetRowByIndex(expressionNumber), $"number {expressionNumber}");

    void Apply(SpreadsheetTableRow? expression, string name)
    {
        if (expression is null)
        {
            Log.Warning($"there is no expression '{name}'");
            return;
        }
        string Cell(int column) => expression.GetValueFromColumnIndex(column);

        if (int.TryParse(Cell(1), out int mouth)) ChangeMouth(mouth);
        else DefaultMouth();
        if (int.TryParse(Cell(2), out int brows)) ChangeEyebrows(brows);
        else DefaultEyebrows();
        Look(Cell(4));

        // Last, because every change of the gaze opens the eyes.
        if (int.TryParse(Cell(3), out int eyes)) ChangeEyes(eyes);
        else if (Cell(3) == "closed") CloseEyes();
        else DefaultEyes();
    }

    void Look(string where)
    {
        switch (where)
        {
            case "player": LookAtPlayer(); break;
            case "forward": LookForwards(); break;
            case "backward": LookBackwards(); break;
            case "forwardUp": LookForwardsUp(); break;
            case "backwardUp": LookBackwardsUp(); break;
            case "straightUp": LookStraightUp(); break;
            case "forwardDown": LookForwardsDown(); break;
            case "backwardDown": LookBackwardsDown(); break;
            case "straightDown": LookStraightDown(); break;
            case "eyescrossed": CrossEyed(); break;
            case "eyescrazy": CrazyEyed(); break;
            default: SnapPlayer(); break;
        }
    }

    public void ChangeMouth(int mouthNumber) => visuals?.ChangeMouth($"{visuals.DefaultMouth}_{Math.Clamp(mouthNumber, 1, Mouths):00}");
    public void DefaultMouth() => ChangeMouth(1);
    public void ChangeEyebrows(int eyebrowsNumber) =>
        visuals?.ChangeEyebrows($"{visuals.DefaultEyebrows}_{Math.Clamp(eyebrowsNumber, 1, Eyebrows):00}");
    public void DefaultEyebrows() => ChangeEyebrows(1);

    public void ChangeEyes(int eyesNumber)
    {
        // A mere glance does not delay the next blink.
        if (IsShut || eyesNumber == ClosedEyes) blinkTimer = 0;
        eyesClosedState = EyesClosedState.Open;
        if (visuals?.character is not { } character) return;
        if (eyesNumber != ClosedEyes) currentOpenEyes = eyesNumber;
        visuals.ChangeEyes(EyesOf(character, eyesNumber), eyesNumber != ClosedEyes);
    }

    /// <summary>Eye picture's name.</summary>
    internal static string EyesOf(Character who, int number) => $"{(who.GetGender() == Gender.Male ? "eyes01" : "eyes02")}_{number:00}";

    public void DefaultEyes() => ChangeEyes(visuals?.DefaultEyesNumber ?? 1);
    public void OpenEyes() => DefaultEyes();

    /// <param name="blinking">Whether they open again by themselves. Otherwise they stay shut until changed.</param>
    public void CloseEyes(bool blinking = false)
    {
        ChangeEyes(ClosedEyes);
        eyesClosedState = blinking ? EyesClosedState.BlinkClosed : EyesClosedState.Closed;
    }

    public void BlinkClose() => CloseEyes(true);

    public void BlinkOpen()
    {
        ChangeEyes(currentOpenEyes);
        DrawBlinks();
    }

    // ---- gaze ----

    public void LookForwards() => Look(leftAhead, rightAhead, 0);
    public void LookBackwards() => Look(leftBack, rightBack, 0);
    public void LookForwardsUp() => Look(leftAhead, rightAhead, upward);
    public void LookForwardsDown() => Look(leftAhead, rightAhead, downward);
    public void LookBackwardsUp() => Look(leftBack, rightBack, upward);
    public void LookBackwardsDown() => Look(leftBack, rightBack, downward);
    public void LookStraightUp() => Look(leftPlayer, rightPlayer, upward);
    public void LookStraightDown() => Look(leftPlayer, rightPlayer, downward);
    public void LookAtPlayer() => Look(leftPlayer, rightPlayer, 0);
    public void CrossEyed() => Look(leftAhead, rightBack, 0);
    public void CrazyEyed() => Look(leftBack, rightAhead, 0);

    void Look(float left, float right, float up)
    {
        DefaultEyes();
        Aim(left, right, up);
    }

    void Aim(float left, float right, float up)
    {
        (leftTarget, rightTarget) = (new(left, up), new(right, up));
        if (!animate) SnapPupilsIntoPosition();
    }

    /// <summary>Looks at the player, without opening the eyes.</summary>
    public void ResetPupils() => Aim(leftPlayer, rightPlayer, 0);

    public void SnapPlayer()
    {
        LookAtPlayer();
        SnapPupilsIntoPosition();
    }

    public void SnapPupilsIntoPosition()
    {
        if (visuals is not null) (visuals.LeftPupil, visuals.RightPupil) = (leftTarget, rightTarget);
    }

    /// <summary>Moves pupils a fifth of the way per 1/60 s, at any frame rate.</summary>
    void GlidePupils()
    {
        float share = 1 - MathF.Pow(.8f, Stage.Time.Delta * 60);
        visuals!.LeftPupil = Glide(visuals.LeftPupil, leftTarget, share);
        visuals.RightPupil = Glide(visuals.RightPupil, rightTarget, share);
    }

    static Vector2 Glide(Vector2 from, Vector2 to, float share) => Vector2.Distance(from, to) < .2f ? to : Vector2.Lerp(from, to, share);
}
