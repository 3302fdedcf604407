using System.Numerics;

namespace Zelva.Rules;

/// <summary>A picture and its tint. A layer without a picture stands for nothing worn.</summary>
/// <param name="IsFlat">Whether the tint fills it, as in silhouettes.</param>
/// <param name="IsUnderHat">Whether it is clipped below the hat.</param>
public readonly record struct FigureLayer(string? Picture, Tint Tint, FigureSlot Slot = FigureSlot.Body, bool IsFlat = false, bool IsUnderHat = false)
{
    public static readonly FigureLayer Nothing = new(null, Tint.White);
}

/// <summary>
/// The pictures and colours of a character's look, read from the tables. Looks of other players or game versions may have unknown
/// rows: these count as row 1.
/// </summary>
public sealed class FigureLook
{
    const string plainTop = "People/ClothesFemale/clothing_inner_female28";

    /// <summary>Brightness of the grey pictures of hair and brows.</summary>
    const float hairTone = .85f, browTone = .53f;

    readonly Character character;
    readonly CharacterAppearance look;

    public bool IsMan { get; }

    public FigureLayer HairBack { get; }
    public FigureLayer HairFront { get; }
    public FigureLayer FacialHair { get; }

    /// <summary>Whether hair covers glasses and earrings.</summary>
    public bool IsHairOverGlasses { get; }

    public FigureLayer Body { get; }

    /// <summary>Name of the body's build.</summary>
    public string Build { get; }
    public FigureLayer Face { get; }
    public FigureLayer Nose { get; }
    public FigureLayer Blusher { get; } = FigureLayer.Nothing;
    public FigureLayer Eyeshadow { get; } = FigureLayer.Nothing;
    public FigureLayer Earring { get; }
    public FigureLayer Glasses { get; }
    public FigureLayer Hat { get; }

    /// <summary>Whether a real hat is worn, not a band or a flower.</summary>
    public bool WearsHat { get; }

    /// <summary>From the skin outward.</summary>
    public IReadOnlyList<FigureLayer> Clothes { get; }

    /// <summary>Clothes that stay on a naked figure: a plain top for women.</summary>
    public IReadOnlyList<FigureLayer> Underclothes { get; }

    public Tint HairColour { get; }
    public Tint BrowColour { get; }
    public Tint EyeColour { get; }
    public Tint LipColour { get; }

    /// <summary>Picture names without folder; mouths and brows also without number.</summary>
    public string Eyes { get; }
    public string MouthStem { get; }
    public string BrowsStem { get; }

    /// <summary>Number in the eyes' picture name.</summary>
    public int EyesNumber { get; }

    public FigureLook(Character character)
    {
        this.character = character;
        look = character.Appearance;
        IsMan = character.genderNumber == 0;

        var skin = Colour(Cell(AppearanceCategory.SkinColour, RowOrFirst(look.colour_skin)));
        var hair = Colour(Cell(AppearanceCategory.ColourHair, RowOrFirst(look.colour_hair)));
        HairColour = EnsureContrast(hair, skin, hairTone);
        BrowColour = EnsureContrast(hair, skin, browTone);
        HairFront = Layer(FigureSlot.HairFront, "Hair", Cell(AppearanceCategory.Hairstyle, look.hairstyle), HairColour);
        HairBack = Layer(FigureSlot.HairBack, "Hair", Cell(AppearanceCategory.Hairstyle, look.hairstyle, 2), HairColour);
        FacialHair = Layer(FigureSlot.FacialHair, "Base", Cell(AppearanceCategory.FacialHair, look.facial_hair), HairColour);
        IsHairOverGlasses = SpreadsheetDatabase.Instance.GetTable("hair_depth_override")
            .GetRowIndexByKey(Cell(AppearanceCategory.Hairstyle, look.hairstyle)) > 0;

        Eyes = Cell(AppearanceCategory.Eyes, RowOrFirst(look.eyes));
        EyesNumber = Eyes.Length > 2 ? ToolBox.StringToInt(Eyes[^2..], 1) : 1;
        EyeColour = Colour(Cell(AppearanceCategory.ColourEyes, RowOrFirst(look.colour_eyes)));
        MouthStem = Cell(AppearanceCategory.Mouth, RowOrFirst(look.mouth));
        BrowsStem = Cell(AppearanceCategory.Eyebrows, RowOrFirst(look.eyebrows));

        Face = Layer(FigureSlot.Face, "Base", Cell(AppearanceCategory.Face, RowOrFirst(look.face)), skin);
        Nose = Layer(FigureSlot.Nose, "Base", Cell(AppearanceCategory.Nose, RowOrFirst(look.nose)), skin);
        var bodies = CharacterAppearance.GetSpreadsheetTableForCharacterAssets(AppearanceFeature.Body, character);
        Body = Layer(FigureSlot.Body, "Body", Cell(bodies, RowOrFirst(look.body), 1), skin);
        Build = Cell(bodies, RowOrFirst(look.body), 2);
        LipColour = skin;
        if (!IsMan)
        {
            int makeUp = RowOrFirst(look.make_up);
            Blusher = Veil(FigureSlot.Blusher, "blusher", Cell(AppearanceCategory.MakeUp, makeUp, 2));
            Eyeshadow = Veil(FigureSlot.Eyeshadow, "eyeshadow", Cell(AppearanceCategory.MakeUp, makeUp, 3));
            string lips = Cell(AppearanceCategory.MakeUp, makeUp, 4);
            LipColour = Colour(lips != "null" ? lips : Cell(SpreadsheetDatabase.Instance.GetTable("colour_lips"), RowOrFirst(look.colour_skin), 1));
        }

        Clothes = Dress();
        Underclothes = IsMan ? [] : [new(plainTop, ClothesColour(look.colour_clothes_inner), FigureSlot.InnerClothes)];
        Earring = Worn(FigureSlot.Earring, "Base", AppearanceCategory.Earrings, look.earring, look.colour_earring);
        Glasses = Worn(FigureSlot.Glasses, "Glasses", AppearanceCategory.Glasses, look.glasses, look.colour_glasses);
        Hat = Worn(FigureSlot.Hat, "Hats", AppearanceCategory.HairAccessory, look.accessories_hair, look.colour_hair_accessory);
        WearsHat = Hat.Picture is not null && Cell(AppearanceCategory.HairAccessory, look.accessories_hair, 3) == "hat";
    }

    FigureLayer[] Dress()
    {
        string folder = IsMan ? "ClothesMale" : "ClothesFemale";
        var inner = Worn(FigureSlot.InnerClothes, folder, AppearanceCategory.InnerClothes,
            look.clothing_inner, look.colour_clothes_inner);
        var outer = Worn(FigureSlot.OuterClothes, IsMan ? "OuterMale" : "OuterFemale", AppearanceCategory.OuterClothes,
            look.clothing_outer, look.colour_clothes_outer);
        if (!IsMan && inner.Picture is null && outer.Picture is null) inner = new(plainTop, FavouriteColour(), FigureSlot.InnerClothes);

        var onClothes = Worn(FigureSlot.ClothingAccessory, folder, AppearanceCategory.ClothingAccessory,
            look.accessories_clothing, look.colour_clothes_accessory);
        var onBody = Worn(FigureSlot.BodyAccessory, folder, AppearanceCategory.BodyAccessory,
            look.accessories_body, look.colour_body_accessory);
        string pinned = onClothes.Picture is null ? "" : Cell(AppearanceCategory.ClothingAccessory, look.accessories_clothing, 3);
        string hung = onBody.Picture is null ? "" : Cell(AppearanceCategory.BodyAccessory, look.accessories_body, 2);

        bool isPinnedOutside = pinned == "outer";
        List<FigureLayer> layers = [inner, outer];
        if (!isPinnedOutside) layers.Insert(1, onClothes);
        if (hung == "skin") layers.Insert(0, onBody);
        else if (hung == "inner") layers.Insert(layers.Count - 1, onBody);
        if (isPinnedOutside) layers.Add(onClothes);
        if (hung is not ("skin" or "inner")) layers.Add(onBody);
        return [.. layers.Where(layer => layer.Picture is not null)];
    }

    /// <summary>The favourite colour of clothes of the character's outer type.</summary>
    Tint FavouriteColour()
    {
        var colours = CharacterTables.Instance.GetReader(AppearanceFeature.ColourClothesInner, character.genderNumber);
        int type = Math.Clamp(character.outerTypeNumber, 0, 9);
        return ClothesColour(Enumerable.Range(1, colours.Table.Length - 1).MaxBy(row => colours.GetProbability(row, type)));
    }

    FigureLayer Worn(FigureSlot slot, string folder, AppearanceCategory category, int number, int colour) =>
        Layer(slot, folder, Cell(category, number), ClothesColour(colour));

    static FigureLayer Layer(FigureSlot slot, string folder, string name, Tint tint) =>
        name is "null" or "" ? FigureLayer.Nothing : new($"People/{folder}/{name}", tint, slot);

    static FigureLayer Veil(FigureSlot slot, string name, string tint) =>
        tint == "null" ? FigureLayer.Nothing : new("People/Base/" + name, Colour(tint), slot);

    /// <summary>Row of a part that everybody has: 0 does not mean "nothing" here, but row 1.</summary>
    static int RowOrFirst(int row) => row == 0 ? 1 : row;

    string Cell(AppearanceCategory category, int row, int column = 1) =>
        Cell(CharacterAppearance.GetSpreadsheetTableForCharacterAssets(category, character), row, column);

    static string Cell(SpreadsheetTable table, int row, int column) =>
        row == 0 ? "null" : table.GetCell(row < 0 || row >= table.Length ? 1 : row, column);

    /// <summary>The colour of a clothes colour's row.</summary>
    public static Tint ClothesColour(int row)
    {
        var colours = SpreadsheetDatabase.Instance.GetTable("colour_clothes");
        int real = row < 1 || row >= colours.Length ? 1 : row;
        byte Channel(int column) => (byte)ToolBox.StringToInt(colours.GetCell(real, column), 255);
        return new(Channel(1), Channel(2), Channel(3));
    }

    /// <summary>Makes the hair slightly darker or lighter if its colour is too close to the skin's.</summary>
    static Tint EnsureContrast(Tint hair, Tint skin, float tone)
    {
        for (float step = 0; step < .5f; step += .04f)
            foreach (float light in (float[])[1 - step, 1 + step])
            {
                var shade = new Vector3(hair.Red, hair.Green, hair.Blue) * light;
                bool isHue = Math.Max(shade.X, Math.Max(shade.Y, shade.Z)) <= 255;      // clipped channels change the hue
                if (isHue && Vector3.Distance(shade * tone, new(skin.Red, skin.Green, skin.Blue)) > 45)
                    return new((byte)shade.X, (byte)shade.Y, (byte)shade.Z);
            }
        return hair;
    }

    /// <summary>Parses "red/green/blue", with an optional alpha.</summary>
    static Tint Colour(string text)
    {
        byte[] parts = [.. text.Split('/').Select(part => (byte)ToolBox.StringToInt(part, 255))];
        return parts.Length < 3 ? Tint.White : new(parts[0], parts[1], parts[2], parts.Length > 3 ? parts[3] : (byte)255);
    }
}
