namespace Zelva.Rules;

/// <summary>Makes characters from a JSON definition, such as the guests of a festival.</summary>
public static class CharacterDefinitionHelper
{
    /// <summary>Items that a definition can list, by name.</summary>
    static readonly (string Name, AppearanceCategory Category, AppearanceCategory Colour)[] worn =
    [
        ("clothing_inner", AppearanceCategory.InnerClothes, AppearanceCategory.ColourClothesInner),
        ("clothing_outer", AppearanceCategory.OuterClothes, AppearanceCategory.ColourClothesOuter),
        ("clothing_accessory", AppearanceCategory.BodyAccessory, AppearanceCategory.ColourBodyAccessory),
        ("glasses", AppearanceCategory.Glasses, AppearanceCategory.ColourGlasses),
        ("earrings", AppearanceCategory.Earrings, AppearanceCategory.ColourEarrings),
        ("hairstyle", AppearanceCategory.Hairstyle, AppearanceCategory.ColourHair),
        ("hair_accessory", AppearanceCategory.HairAccessory, AppearanceCategory.ColourHairAccessory),
    ];

    static GameRandom Dice => GameContext.Current.Random;

    public static void RandomCharacterFromData(DataTree rootData, Character character, bool generateSimpleCharacter)
    {
        var (male, female) = (rootData["male"], rootData["female"]);
        bool isWoman = male is not null && female is not null ? !ToolBox.RandomBool() : female is not null;
        var definition = (isWoman ? female : male) ?? new DataTree();

        int type = definition["types"]?.AsArray is { Count: > 0 } types
            ? StringToStereoType(types[Dice.Range(0, types.Count)]?.AsString) : Dice.Range(0, 10);
        character.NewSpecificCharacter(isWoman ? 1 : 0, type, (int)Sexuality.Straight, 3, generateSimpleCharacter);

        var look = character.Appearance;
        if (PutOn("clothing_inner") | PutOn("clothing_outer"))      // accessories of the old clothes may not fit the new ones
            foreach (var part in new[] { AppearanceFeature.AccessoriesBody, AppearanceFeature.AccessoriesClothing, AppearanceFeature.ColourClothesAccessory })
                look.RandomiseCharacterAssets(part, character);
        foreach (string name in (string[])["clothing_accessory", "glasses", "earrings", "hairstyle"]) PutOn(name);
        int hatColour = look.colour_hair_accessory;
        PutOn("hair_accessory");
        if (!look.IsHairAndHairAccessoryCompatible(character)) (look.accessories_hair, look.colour_hair_accessory) = (1, hatColour);
        if (isWoman) Draw(definition["make_up"]?["choices"], AppearanceCategory.MakeUp);
        else Draw(definition["facial_hair"]?["choices"], AppearanceCategory.FacialHair);

        bool PutOn(string name)
        {
            if (definition[name] is not { } choice) return false;
            var (_, category, colour) = Array.Find(worn, part => part.Name == name);
            Draw(choice["choices"], category);
            Draw(choice["colors"], colour);
            return true;
        }

        void Draw(DataTree? keys, AppearanceCategory category)
        {
            if (keys?.AsArray is not { Count: > 0 }) return;
            var table = CharacterAppearance.GetSpreadsheetTableForCharacterAssets(category, character);
            look.SetAssetNumberForCategory(category, GetRandomAssetFromList(table, keys));
        }
    }

    /// <summary>How well a character's look follows a definition, in percent. An item and its colour count half each.</summary>
    public static int MatchPercent(Character character, DataTree? definition)
    {
        int asked = 0, met = 0;
        foreach (var (name, category, colourCategory) in worn)
        {
            if (definition?[name] is not { } choice) continue;
            Judge(choice["choices"], category);
            Judge(choice["colors"], colourCategory);
        }
        return asked == 0 ? 0 : met * 100 / asked;

        void Judge(DataTree? keys, AppearanceCategory category)
        {
            if (keys?.AsArray is not { Count: > 0 } choices) return;
            asked++;
            var table = CharacterAppearance.GetSpreadsheetTableForCharacterAssets(category, character);
            string key = table.GetCell(character.Appearance.GetAssetNumberForCategory(category), 0);
            if (choices.Any(wanted => wanted?.AsString == key)) met++;
        }
    }

    public static int StringToStereoType(string? str)
    {
        for (var type = StereoType.Edgy; type < StereoType.Hipster; type++)
            if (str == type.ToString().ToLowerInvariant()) return (int)type;
        return (int)StereoType.Hipster;
    }

    /// <summary>The row of a randomly chosen key; 0 if the table lacks it.</summary>
    public static int GetRandomAssetFromList(SpreadsheetTable table, DataTree assetOptions)
    {
        string key = assetOptions.Items[Dice.Range(0, assetOptions.Items.Count)]?.AsString ?? "";
        if (table.GetRowIndexByKey(key) is >= 0 and int row) return row;
        Log.Warning($"Failed to get asset {key} from table {table.name}");
        return 0;
    }
}
