namespace Zelva.Game;

// Which table each part of a look points into.
partial class CharacterAppearance
{
    /// <summary>By <see cref="AppearanceFeature"/>. A name with two forms has one table for men and one for women.</summary>
    static readonly string[] tables =
    [
        "colour_eyes", "eyes", "colour_skin", "faces", "body", "noses", "mouths", "eyebrows", "colour_hair_*", "hairstyles_*",
        "facial_hair", "make_up", "clothing_inner_*", "clothing_outer_*", "accessories_body", "accessories_hair", "glasses",
        "earrings", "colour_clothes", "colour_clothes", "colour_clothes", "colour_clothes", "colour_clothes", "colour_clothes",
        "colour_lips", "accessories_clothing", "colour_clothes",
    ];

    static readonly string[] tablesMale = tables.Select(name => name.Replace("*", "male")).ToArray();
    static readonly string[] tablesFemale = tables.Select(name => name.Replace("*", "female")).ToArray();

    public int GetAssetNumberForCategory(AppearanceCategory category) => category switch
    {
        AppearanceCategory.SkinColour => colour_skin,
        AppearanceCategory.Face => face,
        AppearanceCategory.Nose => nose,
        AppearanceCategory.Mouth => mouth,
        AppearanceCategory.Eyes => eyes,
        AppearanceCategory.Eyebrows => eyebrows,
        AppearanceCategory.Hairstyle => hairstyle,
        AppearanceCategory.FacialHair => facial_hair,
        AppearanceCategory.MakeUp => make_up,
        AppearanceCategory.InnerClothes => clothing_inner,
        AppearanceCategory.OuterClothes => clothing_outer,
        AppearanceCategory.Earrings => earring,
        AppearanceCategory.Glasses => glasses,
        AppearanceCategory.BodyAccessory => accessories_body,
        AppearanceCategory.HairAccessory => accessories_hair,
        AppearanceCategory.ClothingAccessory => accessories_clothing,
        AppearanceCategory.ColourEyes => colour_eyes,
        AppearanceCategory.ColourHair => colour_hair,
        AppearanceCategory.ColourClothesInner => colour_clothes_inner,
        AppearanceCategory.ColourClothesOuter => colour_clothes_outer,
        AppearanceCategory.ColourBodyAccessory => colour_body_accessory,
        AppearanceCategory.ColourHairAccessory => colour_hair_accessory,
        AppearanceCategory.ColourGlasses => colour_glasses,
        AppearanceCategory.ColourEarrings => colour_earring,
        AppearanceCategory.ColourClothingAccessory => colour_clothes_accessory,
        _ => 1,
    };

    static AppearanceFeature GetFeatureForCategory(AppearanceCategory category) => category switch
    {
        AppearanceCategory.SkinColour => AppearanceFeature.ColourSkin,
        AppearanceCategory.Face => AppearanceFeature.Face,
        AppearanceCategory.Nose => AppearanceFeature.Nose,
        AppearanceCategory.Mouth => AppearanceFeature.Mouth,
        AppearanceCategory.Eyes => AppearanceFeature.Eyes,
        AppearanceCategory.Eyebrows => AppearanceFeature.Eyebrows,
        AppearanceCategory.Hairstyle => AppearanceFeature.Hairstyle,
        AppearanceCategory.FacialHair => AppearanceFeature.FacialHair,
        AppearanceCategory.MakeUp => AppearanceFeature.MakeUp,
        AppearanceCategory.InnerClothes => AppearanceFeature.ClothingInner,
        AppearanceCategory.OuterClothes => AppearanceFeature.ClothingOuter,
        AppearanceCategory.Earrings => AppearanceFeature.Earring,
        AppearanceCategory.Glasses => AppearanceFeature.Glasses,
        AppearanceCategory.BodyAccessory => AppearanceFeature.AccessoriesBody,
        AppearanceCategory.HairAccessory => AppearanceFeature.AccessoriesHair,
        AppearanceCategory.ClothingAccessory => AppearanceFeature.AccessoriesClothing,
        AppearanceCategory.ColourEyes => AppearanceFeature.ColourEyes,
        AppearanceCategory.ColourHair => AppearanceFeature.ColourHair,
        >= AppearanceCategory.ColourClothesInner and <= AppearanceCategory.ColourEarrings
            or AppearanceCategory.ColourClothingAccessory => AppearanceFeature.ColourClothesOuter,
        _ => (AppearanceFeature)(-1),
    };

    public static SpreadsheetTable GetSpreadsheetTableForCharacterAssets(AppearanceFeature feature, int genderNumber)
    {
        if (Enum.IsDefined(feature))
            return SpreadsheetDatabase.Instance.GetTable((genderNumber == 0 ? tablesMale : tablesFemale)[(int)feature]);
        Log.Warning("Error with character asset number");
        return new();
    }

    public static SpreadsheetTable GetSpreadsheetTableForCharacterAssets(AppearanceFeature feature, Character character) =>
        GetSpreadsheetTableForCharacterAssets(feature, character.genderNumber);

    public static SpreadsheetTable GetSpreadsheetTableForCharacterAssets(AppearanceCategory category, int genderNumber) =>
        GetSpreadsheetTableForCharacterAssets(GetFeatureForCategory(category), genderNumber);

    public static SpreadsheetTable GetSpreadsheetTableForCharacterAssets(AppearanceCategory category, Character character) =>
        GetSpreadsheetTableForCharacterAssets(category, character.genderNumber);

    /// <summary>What can be worn on these inner clothes, and in which colours. Most clothes carry nothing.</summary>
    public static SpreadsheetTable GetSpreadsheetTableForInnerClothesVariants(int genderNumber, int innerClothesNumber)
    {
        string table = GetSpreadsheetTableForCharacterAssets(AppearanceFeature.ClothingInner, genderNumber).GetCell(innerClothesNumber, 0) + "_variants";
        var database = SpreadsheetDatabase.Instance;
        return database.DoesTableExist(table) ? database.GetTable(table) : database.emptyTable;
    }

    public static SpreadsheetTable GetSpreadsheetTableForInnerClothesVariants(Character character, int innerClothesNumber) =>
        GetSpreadsheetTableForInnerClothesVariants(character.genderNumber, innerClothesNumber);

    public static SpreadsheetTable GetSpreadsheetTableForClothingAccessoryColours(int accessoryNumber) =>
        GetSpreadsheetTableForClothingAccessoryColours(GetSpreadsheetTableForCharacterAssets(AppearanceFeature.AccessoriesClothing, 0).GetCell(accessoryNumber, 0));

    public static SpreadsheetTable GetSpreadsheetTableForClothingAccessoryColours(string accessoryKey) =>
        SpreadsheetDatabase.Instance.GetTable(accessoryKey + "_colours");

    public static bool DoMaleAndFemalesUseDifferentTables(AppearanceCategory category) =>
        category is AppearanceCategory.Hairstyle or AppearanceCategory.InnerClothes or AppearanceCategory.OuterClothes;

    /// <summary>"231/182/150" as a colour.</summary>
    public static SKColorF StringToColor(string colorString)
    {
        int[] parts = colorString.Split('/').Select(part => ToolBox.StringToInt(part, 0)).ToArray();
        return parts.Length < 3 ? ToolBox.MakeColorRGB(255, 255, 255) : ToolBox.MakeColorRGB(parts[0], parts[1], parts[2]);
    }
}
