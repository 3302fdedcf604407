using Tint = (byte R, byte G, byte B);

namespace Zelva.Art;

/// Draws people at random from the game's own tables, so that a sheet shows whom the player will meet.
sealed class Looks(string tables, int seed)
{
    public static readonly string[] Types = ["edgy", "vintage", "hippy", "chic", "arty", "practical", "sporty", "glam", "geeky", "hipster"];
    static readonly Dictionary<string, List<string[]>> read = [];
    readonly Random dice = new(seed);

    List<string[]> Table(string name)
    {
        if (read.TryGetValue(name, out var rows)) return rows;
        string? file = Directory.EnumerateFiles(tables, name + ".csv", SearchOption.AllDirectories).FirstOrDefault();
        return read[name] = file == null ? [] : [.. File.ReadLines(file).Select(line => line.Split(','))];
    }

    /// A row drawn by the weights under `column`; `men` takes the second column of that type.
    string[] Draw(string table, string column, bool men = false, Func<string[], bool>? fits = null)
    {
        var rows = Table(table);
        int at = Array.IndexOf(rows[0], men ? column + " men" : column);
        if (at < 0) at = Array.IndexOf(rows[0], column);
        var open = rows.Skip(1).Where(r => fits == null || fits(r)).ToList();
        int Weight(string[] r) => at < 0 ? 1 : int.Parse(r[at]);
        int left = dice.Next(Math.Max(1, open.Sum(Weight)));
        return open.FirstOrDefault(r => (left -= Weight(r)) < 0) ?? open[0];
    }

    Tint Colour(string names)
    {
        string name = names.Split('/')[dice.Next(names.Split('/').Length)];
        return Named(name);
    }

    Tint Named(string name)
    {
        var row = Table("colour_clothes").First(r => r[0] == name);
        return (byte.Parse(row[1]), byte.Parse(row[2]), byte.Parse(row[3]));
    }

    static Tint Rgb(string text)
    {
        var n = text.Split('/').Select(byte.Parse).ToArray();
        return (n[0], n[1], n[2]);
    }

    static (Tint, float)? Veil(string text) => text == "null" ? null : (Rgb(text), byte.Parse(text.Split('/')[3]) / 255f);

    public Figure Someone(bool woman, string type)
    {
        string gender = woman ? "female" : "male", sex = woman ? "women" : "men";
        bool man = !woman;
        var skin = Draw("colour_skin", sex);
        var hair = Draw("hairstyles_" + gender, type);
        var inner = Draw("clothing_inner_" + gender, type);
        var outer = Draw("clothing_outer_" + gender, type);
        var refused = Table($"accessories_body_compatibility_{gender}").FirstOrDefault(r => r[0] == inner[0]) ?? [];
        var piece = Draw("accessories_body", type, man, r => !refused.Contains(r[0]) && (r[5] == "both" || r[5] == (woman ? "f" : "m")));
        var hats = Table("accessories_hair_compatibility").FirstOrDefault(r => r[0] == hair[1]) ?? [];
        var hat = Draw("accessories_hair", type, man, r => r[1] == "null" || hats.Contains(r[0]));
        var hatColours = Table($"accessories_hair_{gender}_colours").FirstOrDefault(r => r[0] == hat[0])?[1..].Where(c => c != "").ToArray() ?? [];
        var glasses = Draw("glasses", type, man);
        var earring = Draw("earrings", type, man);
        var makeUp = Draw("make_up", type);
        var innerColour = inner[2].Split('/')[dice.Next(inner[2].Split('/').Length)];

        // A clothing accessory comes as a pair of colours that fits the garment's.
        string pin = "null", pinDepth = "inner";
        Tint pinTint = Figure.White;
        var variants = Table(inner[0] + "_variants").Skip(1).Select(v => (Piece: v[1], Colours: Table(v[1] + "_colours")[int.Parse(v[2])])).Where(v => v.Colours[0] == innerColour).ToList();
        if (variants.Count > 0 && dice.Next(3) == 0)
        {
            var (name, colours) = variants[dice.Next(variants.Count)];
            var row = Table("accessories_clothing").First(r => r[0] == name);
            (pin, pinDepth, pinTint) = (row[1], row[3], Named(colours[1]));
        }

        return new Figure
        {
            Woman = woman, Skin = Rgb(skin[1]), Hair = Rgb(Draw("colour_hair_" + gender, type)[1]), Eyes = Rgb(Draw("colour_eyes", "")[1]),
            Lips = makeUp[4] != "null" && woman ? Rgb(makeUp[4]) : Rgb(Table("colour_lips")[Table("colour_skin").IndexOf(skin)][1]),
            Blusher = woman ? Veil(makeUp[2]) : null, Eyeshadow = woman ? Veil(makeUp[3]) : null,
            Face = Draw("faces", sex)[1], Nose = Draw("noses", sex)[1], Mouth = Draw("mouths", sex)[1], Brows = Draw("eyebrows", sex)[1], Eye = Draw("eyes", sex)[1], Body = Draw("body", sex)[1],
            HairFront = hair[1], HairBack = hair[2], HairOver = Table("hair_depth_override").Any(r => r[0] == hair[1]), Beard = woman ? "null" : Draw("facial_hair", type)[1],
            Inner = inner[1], InnerTint = Named(innerColour), Outer = outer[1], OuterTint = Colour(outer[2]),
            BodyPiece = piece[1], BodyPieceDepth = piece[2], BodyPieceTint = Colour(piece[3]), ClothesPiece = pin, ClothesPieceDepth = pinDepth, ClothesPieceTint = pinTint,
            Hat = hat[1], HatTint = hatColours.Length > 0 ? Named(hatColours[dice.Next(hatColours.Length)]) : Figure.White,
            Glasses = glasses[1], GlassesTint = Colour(glasses[2]), Earring = earring[1], EarringTint = Colour(earring[2]),
            MouthNow = dice.Next(3) == 0 ? 3 : dice.Next(1, 3),
        };
    }
}
