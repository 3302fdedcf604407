using System.Numerics;

namespace Zelva.Game;

/// <summary>Shows each part of a look from where it is seen best: how near the figures in the cells stand, and how far aside.</summary>
public sealed class CustomiseCharacterAppearanceCharacterPositioner
{
    public sealed record PositionInfo(AppearanceCategory category, float scale = 1, Vector2 position = default);

    /// <summary>Shown like another category.</summary>
    public sealed record LinkedInfo(AppearanceCategory category, AppearanceCategory parentCategory);

    static readonly PositionInfo[] positionInfo =
    [
        new(AppearanceCategory.InnerClothes),
        new(AppearanceCategory.Hairstyle, 1.33f, new(0, 0)),
        new(AppearanceCategory.HairAccessory, 1.28f, new(0, 4)),
        new(AppearanceCategory.Face, 1.75f, new(0, 0)),
        new(AppearanceCategory.Eyes, 3, new(-8, -77)),
        new(AppearanceCategory.FacialHair, 1.6f, new(-10, -24)),    // beside the price
        new(AppearanceCategory.MakeUp, 2.1f, new(-14, -54)),
        new(AppearanceCategory.Nose, 3.2f, new(-9, -128)),
        new(AppearanceCategory.Mouth, 3.2f, new(-11, -142)),
        new(AppearanceCategory.Earrings, 3, new(63, -117)),
    ];

    static readonly LinkedInfo[] linkedInfo =
    [
        new(AppearanceCategory.OuterClothes, AppearanceCategory.InnerClothes),
        new(AppearanceCategory.BodyAccessory, AppearanceCategory.InnerClothes),
        new(AppearanceCategory.ColourClothesInner, AppearanceCategory.InnerClothes),
        new(AppearanceCategory.ColourClothesOuter, AppearanceCategory.InnerClothes),
        new(AppearanceCategory.ColourBodyAccessory, AppearanceCategory.InnerClothes),
        new(AppearanceCategory.ColourHair, AppearanceCategory.Hairstyle),
        new(AppearanceCategory.ColourHairAccessory, AppearanceCategory.HairAccessory),
        new(AppearanceCategory.SkinColour, AppearanceCategory.Face),
        new(AppearanceCategory.Glasses, AppearanceCategory.Face),
        new(AppearanceCategory.ColourGlasses, AppearanceCategory.Glasses),
        new(AppearanceCategory.Eyebrows, AppearanceCategory.Eyes),
        new(AppearanceCategory.ColourEyes, AppearanceCategory.Eyes),
        new(AppearanceCategory.ColourEarrings, AppearanceCategory.Earrings),
    ];

    public PositionInfo? GetInfoForCategory(AppearanceCategory category)
    {
        var shownAs = category;
        while (Array.Find(linkedInfo, link => link.category == shownAs) is { parentCategory: not AppearanceCategory.Unknown } link) shownAs = link.parentCategory;
        var found = Array.Find(positionInfo, info => info.category == shownAs);
        if (found is null) Log.Warning($"No positioning info set up for category {category}");
        return found;
    }
}
