using System.Numerics;
using static Zelva.Rules.AppearanceCategory;

namespace Zelva.Game;

/// <summary>Zoom and offset of the figures on the cards, so that each part of a look is seen best.</summary>
public sealed class CustomiseCharacterAppearanceCharacterPositioner
{
    public sealed record PositionInfo(AppearanceCategory category, float scale = 1, Vector2 position = default);

    /// <summary>Shown like another category.</summary>
    public sealed record LinkedInfo(AppearanceCategory category, AppearanceCategory parentCategory);

    static readonly PositionInfo[] positionInfo =
    [
        new(InnerClothes),
        new(Hairstyle, 1.33f, new(0, 0)),
        new(HairAccessory, 1.28f, new(0, 4)),
        new(Face, 1.75f, new(0, 0)),
        new(Eyes, 3, new(-8, -77)),
        new(FacialHair, 1.6f, new(-10, -24)),    // beside the price
        new(MakeUp, 2.1f, new(-14, -54)),
        new(Nose, 3.2f, new(-9, -128)),
        new(Mouth, 3.2f, new(-11, -142)),
        new(Earrings, 3, new(63, -117)),
    ];

    static readonly LinkedInfo[] linkedInfo =
    [
        new(OuterClothes, InnerClothes),
        new(BodyAccessory, InnerClothes),
        new(ColourClothesInner, InnerClothes),
        new(ColourClothesOuter, InnerClothes),
        new(ColourBodyAccessory, InnerClothes),
        new(ColourHair, Hairstyle),
        new(ColourHairAccessory, HairAccessory),
        new(SkinColour, Face),
        new(Glasses, Face),
        new(ColourGlasses, Glasses),
        new(Eyebrows, Eyes),
        new(ColourEyes, Eyes),
        new(ColourEarrings, Earrings),
    ];

    public PositionInfo? GetInfoForCategory(AppearanceCategory category)
    {
        var shownAs = category;
        while (Array.Find(linkedInfo, link => link.category == shownAs) is { parentCategory: not Unknown } link) shownAs = link.parentCategory;
        var found = Array.Find(positionInfo, info => info.category == shownAs);
        if (found is null) Log.Warning($"No positioning info set up for category {category}");
        return found;
    }
}
