namespace Zelva.Engine;

/// <summary>Linear fade of a value to its target, timed in the mixer's frames.</summary>
struct Ramp(float value)
{
    public float Value { get; private set; } = value;
    public float Target { get; private set; } = value;
    float perFrame;

    public readonly bool Done => Value == Target;

    public void To(float to, double seconds)
    {
        Target = to;
        perFrame = (float)(Math.Abs(to - Value) / Math.Max(seconds * Mixer.Rate, 1));
        if (seconds <= 0) Value = to;
    }

    public void Advance(int frames) => Value += Math.Clamp(Target - Value, -perFrame * frames, perFrame * frames);
}
