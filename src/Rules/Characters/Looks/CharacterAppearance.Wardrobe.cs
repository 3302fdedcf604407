using static Zelva.Rules.AppearanceCategory;

namespace Zelva.Rules;

// Copies, compares and checks looks.
partial class CharacterAppearance
{
    static readonly AppearanceCategory[] clothingCategories =
    [
        InnerClothes, OuterClothes, Earrings, Glasses, BodyAccessory,
        HairAccessory, ClothingAccessory, ColourClothesInner, ColourClothesOuter,
        ColourBodyAccessory, ColourHairAccessory, ColourGlasses, ColourEarrings,
        ColourClothingAccessory,
    ];

    /// <summary>Copies the clothes, accessories and colours of another look.</summary>
    public void CopyClothesFrom(CharacterAppearance other)
    {
        foreach (var category in clothingCategories) SetAssetNumberForCategory(category, other.GetAssetNumberForCategory(category));
    }

    /// <summary>Compares looks: 0 and 1 both mean nothing worn.</summary>
    public bool LooksLike(CharacterAppearance other) =>
        Array.TrueForAll(Enum.GetValues<AppearanceFeature>(), feature => feature == AppearanceFeature.ColourLips || Math.Max(1, RowOf(feature)) == Math.Max(1, other.RowOf(feature)));

    /// <summary>Rows that a newer game may have at the end of a table. This one draws the first row instead.</summary>
    const int newerRows = 100;

    /// <summary>Whether the tables of this game or a newer one can have all its rows.</summary>
    public bool HasValidRows(int genderNumber)
    {
        foreach (var feature in Enum.GetValues<AppearanceFeature>())
            if (feature != AppearanceFeature.ColourLips && (RowOf(feature) < 0 || RowOf(feature) >= GetSpreadsheetTableForCharacterAssets(feature, genderNumber).Length + newerRows))
                return false;
        return true;
    }
}
