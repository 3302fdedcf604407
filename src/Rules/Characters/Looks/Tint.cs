namespace Zelva.Rules;

/// <summary>The colour of a picture of a person.</summary>
public readonly record struct Tint(byte Red, byte Green, byte Blue, byte Alpha = 255)
{
    public static readonly Tint White = new(255, 255, 255);
}
