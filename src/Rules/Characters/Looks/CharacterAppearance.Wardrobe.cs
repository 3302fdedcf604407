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

    /// <summary>All but the lips, whose colour the skin sets.</summary>
    static readonly AppearanceFeature[] ownFeatures =
        [.. Enum.GetValues<AppearanceFeature>().Where(feature => feature != AppearanceFeature.ColourLips)];

    /// <summary>Compares looks: 0 and 1 both mean nothing worn.</summary>
    public bool LooksLike(CharacterAppearance other) =>
        Array.TrueForAll(ownFeatures, feature => Math.Max(1, RowOf(feature)) == Math.Max(1, other.RowOf(feature)));

    /// <summary>Rows that a newer game may have at the end of a table. This one draws the first row instead.</summary>
    const int newerRows = 100;

    /// <summary>Whether the tables of this game or a newer one can have all its rows.</summary>
    public bool HasValidRows(int genderNumber)
    {
        foreach (var feature in ownFeatures)
        {
            int rows = GetSpreadsheetTableForCharacterAssets(feature, genderNumber).Length + newerRows;
            if (RowOf(feature) < 0 || RowOf(feature) >= rows) return false;
        }
        return true;
    }
}
