namespace Zelva.Game;

/// <summary>People made by a written definition, such as the guests of a themed evening.</summary>
public static class CharacterDefinitionHelper
{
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
        bool changed = Set("clothing_inner", AppearanceCategory.InnerClothes, AppearanceCategory.ColourClothesInner, ref look.clothing_inner, ref look.colour_clothes_inner);
        changed |= Set("clothing_outer", AppearanceCategory.OuterClothes, AppearanceCategory.ColourClothesOuter, ref look.clothing_outer, ref look.colour_clothes_outer);
        if (changed)      // what is worn on the old clothes may not go with the new ones
            foreach (var worn in new[] { AppearanceFeature.AccessoriesBody, AppearanceFeature.AccessoriesClothing, AppearanceFeature.ColourClothesAccessory })
                look.RandomiseCharacterAssets(worn, character);

        Set("clothing_accessory", AppearanceCategory.BodyAccessory, AppearanceCategory.ColourBodyAccessory, ref look.accessories_body, ref look.colour_body_accessory);
        Set("glasses", AppearanceCategory.Glasses, AppearanceCategory.ColourGlasses, ref look.glasses, ref look.colour_glasses);
        Set("earrings", AppearanceCategory.Earrings, AppearanceCategory.ColourEarrings, ref look.earring, ref look.colour_earring);
        Set("hairstyle", AppearanceCategory.Hairstyle, AppearanceCategory.ColourHair, ref look.hairstyle, ref look.colour_hair);
        int hatColour = look.colour_hair_accessory;
        Set("hair_accessory", AppearanceCategory.HairAccessory, AppearanceCategory.ColourHairAccessory, ref look.accessories_hair, ref hatColour);
        if (look.IsHairAndHairAccessoryCompatible(character)) look.colour_hair_accessory = hatColour;
        else look.accessories_hair = 1;

        int noColour = 0;
        if (isWoman) Set("make_up", AppearanceCategory.MakeUp, AppearanceCategory.Unknown, ref look.make_up, ref noColour);
        else Set("facial_hair", AppearanceCategory.FacialHair, AppearanceCategory.Unknown, ref look.facial_hair, ref noColour);

        bool Set(string name, AppearanceCategory category, AppearanceCategory colourCategory, ref int item, ref int colour)
        {
            if (definition[name] is not { } choice) return false;
            if (Draw(choice["choices"], category) is >= 0 and int newItem) item = newItem;
            if (colourCategory != AppearanceCategory.Unknown && Draw(choice["colors"], colourCategory) is >= 0 and int newColour) colour = newColour;
            return true;
        }

        int Draw(DataTree? keys, AppearanceCategory category) => keys?.AsArray is { Count: > 0 }
            ? GetRandomAssetFromList(CharacterAppearance.GetSpreadsheetTableForCharacterAssets(category, character), keys) : -1;
    }

    /// <summary>How much of a definition somebody has taken to heart, in percent. The right thing in the wrong colour is half of it.</summary>
    public static int Follows(Character character, DataTree? definition)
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
            string key = CharacterAppearance.GetSpreadsheetTableForCharacterAssets(category, character).GetCell(character.Appearance.GetAssetNumberForCategory(category), 0);
            if (choices.Any(wanted => wanted?.AsString == key)) met++;
        }
    }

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

    public static int StringToStereoType(string? str)
    {
        for (var type = StereoType.Edgy; type < StereoType.Hipster; type++)
            if (str == type.ToString().ToLowerInvariant()) return (int)type;
        return (int)StereoType.Hipster;
    }

    /// <summary>The row of one of the keys; 0 for a key that the table lacks.</summary>
    public static int GetRandomAssetFromList(SpreadsheetTable table, DataTree assetOptions)
    {
        string key = assetOptions.Items[Dice.Range(0, assetOptions.Items.Count)]?.AsString ?? "";
        if (table.GetRowIndexByKey(key) is >= 0 and int row) return row;
        Log.Warning($"Failed to get asset {key} from table {table.name}");
        return 0;
    }
}
