namespace Zelva.Engine;

/// <summary>Animated properties of a figure: the body carries the head. Sizes are relative to the whole.</summary>
public enum FigurePart { BodyX, BodyY, BodyTurn, BodyWide, BodyTall, HeadX, HeadY, HeadTurn, HeadTall }

/// <summary>Pose of a two-part figure: offsets in units, degrees clockwise, and sizes as difference from 1. All 0 is at rest.</summary>
[System.Runtime.CompilerServices.InlineArray(Parts)]
public struct FigurePose : IEquatable<FigurePose>
{
    internal const int Parts = 9;

    float first;

    public readonly float this[FigurePart part] => this[(int)part];

    public static FigurePose Lerp(in FigurePose from, in FigurePose to, float share)
    {
        var pose = new FigurePose();
        for (int part = 0; part < Parts; part++) pose[part] = float.Lerp(from[part], to[part], share);
        return pose;
    }

    public readonly bool Equals(FigurePose other) => ((ReadOnlySpan<float>)this).SequenceEqual(other);
    public override readonly bool Equals(object? other) => other is FigurePose pose && Equals(pose);
    public override readonly int GetHashCode() => first.GetHashCode();
}
