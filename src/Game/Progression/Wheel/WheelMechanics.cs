namespace Zelva.Game;

/// <summary>
/// How a wheel turns, slows down, and is held by the flapper at its top. All angles are degrees; a rising angle brings the
/// next segment up. The way from start to rest depends on the launch alone, never on the length of the frames.
/// </summary>
public sealed class WheelMechanics
{
    public const int Segments = 12;
    public const float Segment = 360f / Segments, StartAngle = Segment / 2;

    /// <summary>A peg stands at each border. It touches the flapper a little before the middle, and slips past a little behind it.</summary>
    const float touches = -2.5f, slips = 4.5f;

    const float slowest = 2, longestStep = .1f;

    // On a wheel of radius 200.
    const float pegRing = 152, flapperLength = 46;

    const float stiffness = 1100, damping = 20;

    float flapperSpeed;
    int way = 1;

    public float Angle { get; private set; } = StartAngle;

    /// <summary>In a second. The wheel loses as much of it as it turns.</summary>
    public float SpinVelocity { get; private set; }

    /// <summary>How far the flapper is bent; a wheel that goes up bends it to the left.</summary>
    public float FlapperAngle { get; private set; }

    /// <summary>The segment that came up with the last peg.</summary>
    public int Current { get; private set; }

    /// <summary>The last peg was too much for it, and the flapper pushes it back.</summary>
    public bool FallsBack => SpinVelocity == 0 && IsHeld;

    /// <summary>Neither the wheel nor the flapper moves.</summary>
    public bool IsAtRest => SpinVelocity == 0 && !FallsBack && FlapperAngle == 0;

    /// <summary>From the flapper to the nearest peg, in the direction of the spin.</summary>
    float PegOffset => way * Angle - Segment * MathF.Round(way * Angle / Segment);

    float PegsPassed => MathF.Floor((way * Angle - slips) / Segment);

    bool IsHeld => PegOffset is > touches + .01f and <= slips;

    /// <summary>Which segment stands at the top.</summary>
    public static int GetSegmentIndexFromRotation(float rotation) => (int)MathF.Floor((rotation % 360 + 360) % 360 / Segment) % Segments;

    /// <summary>The speed that brings a wheel from its start to a segment, after one or two rounds.</summary>
    /// <param name="rounds">2, or 1 for the segments far up the wheel: they would be long in coming.</param>
    /// <param name="aside">Where on the segment it ends: from -7, hardly there, to 20, nearly beyond.</param>
    public static float SpeedTo(int segment, int rounds, float aside) => Segment * segment + 360 * rounds + aside;

    public void Reset() => (Angle, SpinVelocity, FlapperAngle, flapperSpeed, way, Current) = (StartAngle, 0, 0, 0, 1, 0);

    public void Spin(float speed) => (SpinVelocity, way) = (speed, speed < 0 ? -1 : 1);

    public void TurnBy(float degrees) => Angle += degrees;

    /// <returns>Whether a peg has slipped past the flapper.</returns>
    public bool Step(float seconds)
    {
        // Somebody in a hurry lets a frame be worth much more than it lasts.
        bool slipped = false;
        for (; seconds > longestStep; seconds -= longestStep) slipped |= ShortStep(longestStep);
        return ShortStep(seconds) || slipped;
    }

    bool ShortStep(float seconds)
    {
        float passed = PegsPassed;
        if (MathF.Abs(SpinVelocity) > slowest)
        {
            float turn = SpinVelocity * seconds;
            Angle += turn;
            SpinVelocity -= turn;
        }
        else
        {
            SpinVelocity = 0;
            // A wheel that was too weak for the last peg is pushed back by the flapper.
            if (IsHeld) Angle -= way * Math.Max(.02f, (PegOffset - touches) * (1 - MathF.Exp(-9 * seconds)));
        }
        bool slipped = PegsPassed > passed;
        if (slipped) Current = GetSegmentIndexFromRotation(Angle);
        MoveFlapper(seconds, slipped);
        return slipped;
    }

    void MoveFlapper(float seconds, bool wasReleased)
    {
        if (wasReleased) (FlapperAngle, flapperSpeed) = (way * BentBy(slips), 0);
        for (float left = seconds; left > 0 && (FlapperAngle, flapperSpeed) != (0, 0); left -= 1 / 240f)
        {
            float step = Math.Min(left, 1 / 240f);
            flapperSpeed -= (stiffness * FlapperAngle + damping * flapperSpeed) * step;
            FlapperAngle += flapperSpeed * step;
            if (MathF.Abs(FlapperAngle) < .2f && MathF.Abs(flapperSpeed) < 8) (FlapperAngle, flapperSpeed) = (0, 0);
        }
        if (IsHeld && way * FlapperAngle < BentBy(PegOffset)) (FlapperAngle, flapperSpeed) = (way * BentBy(PegOffset), 0);
    }

    /// <summary>The peg pushes the flapper's tip aside.</summary>
    static float BentBy(float peg)
    {
        static float Aside(float at) => pegRing * MathF.Sin(at * MathF.PI / 180);
        return MathF.Atan((Aside(peg) - Aside(touches)) / flapperLength) * 180 / MathF.PI;
    }
}
