/*
 * Links each part of a look to the field that holds its row number and to the table that the row
 * belongs to. The enum value of a part is its index in the table names, and RowOf maps the same
 * value to a field. Wardrobe categories are first turned into parts through WardrobeCategory; a
 * category without one becomes noFeature, which the methods treat differently. The remaining
 * methods build table names from the keys of clothes and accessories.
 */
namespace Zelva.Rules;

// The field and table of each part of a look.
partial class CharacterAppearance
{
    /// <summary>Table names by <see cref="AppearanceFeature"/>. "*" stands for "male" or "female".</summary>
    static readonly string[] tables =
    [
        "colour_eyes", "eyes", "colour_skin", "faces", "body", "noses", "mouths", "eyebrows", "colour_hair_*", "hairstyles_*",
        "facial_hair", "make_up", "clothing_inner_*", "clothing_outer_*", "accessories_body", "accessories_hair", "glasses",
        "earrings", "colour_clothes", "colour_clothes", "colour_clothes", "colour_clothes", "colour_clothes", "colour_clothes",
        "colour_lips", "accessories_clothing", "colour_clothes",
    ];

    /// <summary>
    /// Must stay below the table names, since static fields are initialised in the order of the
    /// text. "hairstyles_*" becomes "hairstyles_male" here, and names without a star are the same
    /// in both arrays.
    /// </summary>
    static readonly string[] tablesMale = tables.Select(name => name.Replace("*", "male")).ToArray();
    static readonly string[] tablesFemale = tables.Select(name => name.Replace("*", "female")).ToArray();

    /// <summary>
    /// No enum member has the value -1, so Enum.IsDefined rejects it and RowOf throws on it.
    /// </summary>
    const AppearanceFeature noFeature = (AppearanceFeature)(-1);

    /// <summary>A reference to the field of a part.</summary>
    ref int RowOf(AppearanceFeature feature)
    {
        // Returning a reference lets one switch serve both reading and writing. A new part needs a
        // case here and a table name at the same position as in the enum.
        switch (feature)
        {
            case AppearanceFeature.ColourEyes: return ref colour_eyes;
            case AppearanceFeature.Eyes: return ref eyes;
            case AppearanceFeature.ColourSkin: return ref colour_skin;
            case AppearanceFeature.Face: return ref face;
            case AppearanceFeature.Body: return ref body;
            case AppearanceFeature.Nose: return ref nose;
            case AppearanceFeature.Mouth: return ref mouth;
            case AppearanceFeature.Eyebrows: return ref eyebrows;
            case AppearanceFeature.ColourHair: return ref colour_hair;
            case AppearanceFeature.Hairstyle: return ref hairstyle;
            case AppearanceFeature.FacialHair: return ref facial_hair;
            case AppearanceFeature.MakeUp: return ref make_up;
            case AppearanceFeature.ClothingInner: return ref clothing_inner;
            case AppearanceFeature.ClothingOuter: return ref clothing_outer;
            case AppearanceFeature.AccessoriesBody: return ref accessories_body;
            case AppearanceFeature.AccessoriesHair: return ref accessories_hair;
            case AppearanceFeature.Glasses: return ref glasses;
            case AppearanceFeature.Earring: return ref earring;
            // The clothes' colours have separate fields although they all point into the one table
            // colour_clothes.
            case AppearanceFeature.ColourClothesOuter: return ref colour_clothes_outer;
            case AppearanceFeature.ColourClothesInner: return ref colour_clothes_inner;
            case AppearanceFeature.ColourBodyAccessory: return ref colour_body_accessory;
            case AppearanceFeature.ColourHairAccessory: return ref colour_hair_accessory;
            case AppearanceFeature.ColourGlasses: return ref colour_glasses;
            case AppearanceFeature.ColourEarring: return ref colour_earring;
            case AppearanceFeature.AccessoriesClothing: return ref accessories_clothing;
            case AppearanceFeature.ColourClothesAccessory: return ref colour_clothes_accessory;
            // The lips end up here too, since they have no field. Callers that go through all
            // parts must leave them out first, as RandomiseCharacterAssets and ownFeatures do.
            default: throw new ArgumentOutOfRangeException(nameof(feature), feature, "no field of a look");
        }
    }

    /// <summary>
    /// Gives noFeature instead of null, so callers can compare or pass it on without a null check.
    /// </summary>
    static AppearanceFeature GetFeatureForCategory(AppearanceCategory category) => WardrobeCategory.Of(category)?.Item ?? noFeature;

    /// <summary>
    /// A category without a part reads as row 1, the same as nothing worn, instead of reaching the
    /// exception in RowOf.
    /// </summary>
    public int GetAssetNumberForCategory(AppearanceCategory category) =>
        GetFeatureForCategory(category) is var feature && feature != noFeature ? RowOf(feature) : 1;

    /// <summary>
    /// Throws for a category without a part, unlike the getter. The row is stored without a range
    /// check; HasValidRows can test the look afterwards.
    /// </summary>
    public void SetAssetNumberForCategory(AppearanceCategory category, int row) => RowOf(GetFeatureForCategory(category)) = row;

    /// <summary>
    /// Any gender number but 0 selects the female tables. An undefined part gives a warning and a
    /// new table instead of an exception, so callers get a table object either way.
    /// </summary>
    public static SpreadsheetTable GetSpreadsheetTableForCharacterAssets(AppearanceFeature feature, int genderNumber)
    {
        if (Enum.IsDefined(feature))
            return SpreadsheetDatabase.Instance.GetTable((genderNumber == 0 ? tablesMale : tablesFemale)[(int)feature]);
        Log.Warning("Error with character asset number");
        return new();
    }

    public static SpreadsheetTable GetSpreadsheetTableForCharacterAssets(AppearanceFeature feature, Character character) =>
        GetSpreadsheetTableForCharacterAssets(feature, character.genderNumber);

    /// <summary>
    /// A category without a part passes noFeature on, which ends in the warning and the new table.
    /// </summary>
    public static SpreadsheetTable GetSpreadsheetTableForCharacterAssets(AppearanceCategory category, int genderNumber) =>
        GetSpreadsheetTableForCharacterAssets(GetFeatureForCategory(category), genderNumber);

    public static SpreadsheetTable GetSpreadsheetTableForCharacterAssets(AppearanceCategory category, Character character) =>
        GetSpreadsheetTableForCharacterAssets(category, character.genderNumber);

    /// <summary>The accessories for these inner clothes, with their colours. Most clothes have none.</summary>
    public static SpreadsheetTable GetSpreadsheetTableForInnerClothesVariants(int genderNumber, int innerClothesNumber)
    {
        var clothes = GetSpreadsheetTableForCharacterAssets(AppearanceFeature.ClothingInner, genderNumber);
        // The key of the clothes in cell 0 forms the table name: "shirt" would lead to
        // "shirt_variants".
        string table = clothes.GetCell(innerClothesNumber, 0) + "_variants";
        var database = SpreadsheetDatabase.Instance;
        // Asks whether the table exists before fetching it, because a missing one is normal here.
        // Callers then get the database's shared empty table and must not change it.
        return database.DoesTableExist(table) ? database.GetTable(table) : database.emptyTable;
    }

    public static SpreadsheetTable GetSpreadsheetTableForInnerClothesVariants(Character character, int innerClothesNumber) =>
        GetSpreadsheetTableForInnerClothesVariants(character.genderNumber, innerClothesNumber);

    public static SpreadsheetTable GetSpreadsheetTableForClothingAccessoryColours(int accessoryNumber)
    {
        // Gender 0 serves for everyone, because the name accessories_clothing has no star and is
        // the same for both genders.
        var accessories = GetSpreadsheetTableForCharacterAssets(AppearanceFeature.AccessoriesClothing, 0);
        return GetSpreadsheetTableForClothingAccessoryColours(accessories.GetCell(accessoryNumber, 0));
    }

    /// <summary>
    /// Joins the name in the same way as for variants but does not ask whether the table exists, so
    /// the key should be one of an accessory that has colour pairs.
    /// </summary>
    public static SpreadsheetTable GetSpreadsheetTableForClothingAccessoryColours(string accessoryKey) =>
        SpreadsheetDatabase.Instance.GetTable(accessoryKey + "_colours");

    /// <summary>Body accessories that do not fit: a row for each of the inner clothes.</summary>
    public static SpreadsheetTable GetSpreadsheetTableForBodyCompatibility(int genderNumber) => SpreadsheetDatabase.Instance.GetTable(
        genderNumber == 0 ? "accessories_body_compatibility_male" : "accessories_body_compatibility_female");

    /// <summary>
    /// A category that WardrobeCategory does not know gives false, since the pattern does not match
    /// null.
    /// </summary>
    public static bool DoMaleAndFemalesUseDifferentTables(AppearanceCategory category) => WardrobeCategory.Of(category) is { ByGender: true };
}
