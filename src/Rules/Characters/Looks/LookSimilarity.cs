namespace Zelva.Rules;

/// <summary>Similarity of two looks, by what stands out: hair, beard, glasses, hat and top.</summary>
public static class LookSimilarity
{
    /// <summary>From this score on, two people are too similar to tell apart.</summary>
    public const int TooSimilar = 4;

    public static int Between(FigureLook one, FigureLook other) => BetweenHeads(one, other) + Worn(Top(one), Top(other));

    /// <summary>Similarity without clothes. Men and women share some haircuts, hats and glasses.</summary>
    public static int BetweenHeads(FigureLook one, FigureLook other)
    {
        int sum = 0;
        if (one.HairFront.Picture == other.HairFront.Picture) sum += 2;          // or both are bald
        if (IsNear(one.HairColour, other.HairColour)) sum++;
        if (Same(one.FacialHair, other.FacialHair)) sum += 2;
        if (Same(one.Glasses, other.Glasses)) sum++;
        return sum + Worn(one.Hat, other.Hat);
    }

    static int Worn(FigureLayer one, FigureLayer other) => !Same(one, other) ? 0 : IsNear(one.Tint, other.Tint) ? 2 : 1;

    static FigureLayer Top(FigureLook look) => look.Clothes.LastOrDefault(layer => layer.Slot is FigureSlot.OuterClothes or FigureSlot.InnerClothes);

    static bool Same(FigureLayer one, FigureLayer other) => one.Picture is not null && one.Picture == other.Picture;

    static bool IsNear(Tint one, Tint other) =>
        Math.Abs(one.Red - other.Red) + Math.Abs(one.Green - other.Green) + Math.Abs(one.Blue - other.Blue) < 90;
}
