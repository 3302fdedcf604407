namespace Zelva.Rules;

/// <summary>The hair and eye colours that a character prefers.</summary>
public static class PhysicalPreferencesHelper
{
    public static void CreatePreferences(Character character)
    {
        HairColourPreference(character);
        EyePreference(character);
    }

    public static void HairColourPreference(Character character)
    {
        var table = SpreadsheetDatabase.Instance.GetTable(LikesMen(character) ? "colour_hair_male" : "colour_hair_female");
        character.Personality.hairColourPreference = CharacterAppearance.RandomStereotypePreference(table, character);
    }

    public static void EyePreference(Character character) => character.Personality.eyeColourPreference =
        GameContext.Current.Random.Range(1, SeededCharacters.CountRows(SpreadsheetDatabase.Instance.GetTable("colour_eyes")));

    /// <summary>"short" or "long".</summary>
    public static string HairLengthPreference(Character character)
    {
        var table = SpreadsheetDatabase.Instance.GetTable(LikesMen(character) ? "hairstyles_male" : "hairstyles_female");
        return table.GetCell(CharacterAppearance.RandomStereotypePreference(table, character), 5);
    }

    static bool LikesMen(Character character) => character.GetLikesGender() switch
    {
        LikesGender.Men => true,
        LikesGender.Women => false,
        _ => ToolBox.RandomBool(),
    };
}
