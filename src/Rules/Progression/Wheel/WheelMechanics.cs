namespace Zelva.Rules;

/// <summary>
/// Physics of the wheel: it turns, slows down, and is held by the flapper at its top. Angles are in degrees; a rising angle brings
/// up the next segment. The distance depends only on the initial speed, not on the frame rate.
/// </summary>
public sealed class WheelMechanics
{
    public const int Segments = 12;
    public const float Segment = 360f / Segments, StartAngle = Segment / 2;

    /// <summary>Angles from the flapper at which a peg, one on each segment border, touches it and slips past.</summary>
    const float touches = -2.5f, slips = 4.5f;

    const float slowest = 2, longestStep = .1f;

    // On a wheel of radius 200.
    const float pegRing = 152, flapperLength = 46;

    const float stiffness = 1100, damping = 20;

    float flapperSpeed;
    int way = 1;

    public float Angle { get; private set; } = StartAngle;

    /// <summary>Degrees a second. It falls by 1 with each degree turned, so it is also the distance left.</summary>
    public float SpinVelocity { get; private set; }

    /// <summary>Bend of the flapper; a rising wheel angle bends it to the left.</summary>
    public float FlapperAngle { get; private set; }

    /// <summary>Segment at the top since the last peg.</summary>
    public int Current { get; private set; }

    /// <summary>Whether the wheel was too slow for a peg and is pushed back.</summary>
    public bool FallsBack => SpinVelocity == 0 && IsHeld;

    /// <summary>Whether wheel and flapper stand still.</summary>
    public bool IsAtRest => SpinVelocity == 0 && !FallsBack && FlapperAngle == 0;

    /// <summary>Angle from flapper to nearest peg, in the spin's direction.</summary>
    float PegOffset => way * Angle - Segment * MathF.Round(way * Angle / Segment);

    float PegsPassed => MathF.Floor((way * Angle - slips) / Segment);

    bool IsHeld => PegOffset is > touches + .01f and <= slips;

    /// <summary>Index of the segment at the top.</summary>
    public static int GetSegmentIndexFromRotation(float rotation) => (int)MathF.Floor((rotation % 360 + 360) % 360 / Segment) % Segments;

    /// <summary>The speed that brings a wheel from its start to a segment, after one or two rounds.</summary>
    /// <param name="rounds">2, or 1 for high segments, which would otherwise take long.</param>
    /// <param name="aside">Offset on the segment in degrees, from -7 (start) to 20 (end).</param>
    public static float SpeedTo(int segment, int rounds, float aside) => Segment * segment + 360 * rounds + aside;

    public void Reset() => (Angle, SpinVelocity, FlapperAngle, flapperSpeed, way, Current) = (StartAngle, 0, 0, 0, 1, 0);

    public void Spin(float speed) => (SpinVelocity, way) = (speed, speed < 0 ? -1 : 1);

    public void TurnBy(float degrees) => Angle += degrees;

    /// <returns>Whether a peg has slipped past the flapper.</returns>
    public bool Step(float seconds)
    {
        // Fast-forward makes a frame much longer, so it is split.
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
            // The flapper pushes a wheel back that was too slow for the last peg.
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

    /// <summary>Bend angle for a peg at this position.</summary>
    static float BentBy(float peg)
    {
        static float Aside(float at) => pegRing * MathF.Sin(at * MathF.PI / 180);
        return MathF.Atan((Aside(peg) - Aside(touches)) / flapperLength) * 180 / MathF.PI;
    }
}
