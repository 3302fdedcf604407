namespace Zelva.Game.Tests;

/// <summary>Checks the appearance tables: all pictures and colours exist, and each type and gender has items to wear.</summary>
sealed class LooksContentCheck : IContentCheck
{
    /// <summary>Table, first weight column, and number of them: 2 for men and women, 10 for the types, 20 for the types of each gender.</summary>
    static readonly (string Table, int First, int Count)[] weighted =
    [
        ("colour_skin", 2, 2), ("eyes", 3, 2), ("faces", 3, 2), ("body", 3, 2), ("noses", 3, 2), ("mouths", 3, 2), ("eyebrows", 5, 2),
        ("colour_hair_male", 4, 10), ("colour_hair_female", 4, 10), ("hairstyles_male", 6, 10), ("hairstyles_female", 6, 10),
        ("facial_hair", 7, 10), ("make_up", 8, 10), ("clothing_inner_male", 6, 10), ("clothing_inner_female", 6, 10),
        ("clothing_outer_male", 7, 10), ("clothing_outer_female", 7, 10), ("accessories_body", 8, 20), ("accessories_clothing", 6, 20),
        ("accessories_hair", 6, 20), ("glasses", 8, 20), ("earrings", 8, 20), ("colour_clothes", 4, 20),
    ];

    /// <summary>Table, column of the picture's name, folders that must have it.</summary>
    static readonly (string Table, int Column, string Folders)[] pictured =
    [
        ("eyes", 1, "Eyes"), ("faces", 1, "Base"), ("noses", 1, "Base"), ("body", 1, "Body"), ("facial_hair", 1, "Base"),
        ("hairstyles_male", 1, "Hair"), ("hairstyles_male", 2, "Hair"),
        ("hairstyles_female", 1, "Hair"), ("hairstyles_female", 2, "Hair"),
        ("clothing_inner_male", 1, "ClothesMale"), ("clothing_inner_female", 1, "ClothesFemale"),
        ("clothing_outer_male", 1, "OuterMale"), ("clothing_outer_female", 1, "OuterFemale"),
        ("accessories_clothing", 1, "ClothesMale ClothesFemale"),
        ("accessories_hair", 1, "Hats"), ("glasses", 1, "Glasses"), ("earrings", 1, "Base"),
    ];

    /// <summary>Columns of items' colours.</summary>
    static readonly (string Table, int Column)[] coloured =
    [
        ("clothing_inner_male", 2), ("clothing_inner_female", 2), ("clothing_outer_male", 2), ("clothing_outer_female", 2),
        ("glasses", 2), ("earrings", 2), ("accessories_body", 3),
    ];

    /// <summary>The last rows of release 2.14. Looks are saved and sent as row numbers, so these rows and all before them never move.</summary>
    static readonly (string Table, int Row, string Key)[] lastRows =
    [
        ("colour_skin", 12, "skin_12"), ("colour_eyes", 10, "violet"), ("colour_hair_male", 16, "blue"), ("colour_hair_female", 16, "blue"),
        ("colour_clothes", 24, "brown"), ("eyes", 20, "eyes02_10"), ("faces", 13, "face_13"), ("body", 8, "body_02_female_round"),
        ("noses", 10, "nose_10"), ("mouths", 8, "mouth_f4"), ("eyebrows", 8, "brows_08"), ("hairstyles_male", 88, "f16_10"),
        ("hairstyles_female", 135, "m32_4"), ("facial_hair", 28, "#facialHair28"), ("make_up", 13, "#makeUp13"),
        ("clothing_inner_male", 31, "clothing_inner_male31"), ("clothing_inner_female", 32, "clothing_inner_female32"),
        ("clothing_outer_male", 21, "clothing_outer_male21"), ("clothing_outer_female", 21, "clothing_outer_female21"),
        ("accessories_body", 21, "body_statement"), ("accessories_clothing", 16, "star_16"), ("accessories_hair", 31, "hat_30"),
        ("glasses", 18, "glasses_17"), ("earrings", 18, "earring_17"),
    ];

    public void Check(ContentReport content)
    {
        foreach (var (table, row, key) in lastRows)
            if (content.Database.GetTable(table).GetRowIndexByKey(key) != row)
                content.Add($"{table}: '{key}' belongs in row {row}. New rows go to the end and none is removed, or saved looks change");
        foreach (var (table, first, count) in weighted)
        {
            int[] sums = new int[count];
            foreach (var row in content.Rows(table))
                for (int i = 0; i < count; i++) sums[i] += row.Integer(first + i, 0, 99);
            if (sums.Contains(0)) content.Add($"{table}: nothing for column {first + Array.IndexOf(sums, 0)}");
        }
        CheckPictures(content);
        CheckColours(content);
        CheckCompanions(content);
        CheckVariants(content);
    }

    static void CheckPictures(ContentReport content)
    {
        void Need(CheckedRow row, string folder, string name)
        {
            if (name != "null" && !content.Content.Has($"Art/People/{folder}/{name}.svg")) row.Add($"no picture Art/People/{folder}/{name}.svg");
        }

        foreach (var (table, column, folders) in pictured)
            foreach (var row in content.Rows(table))
                foreach (string folder in folders.Split(' ')) Need(row, folder, row[column]);
        foreach (var row in content.Rows("accessories_body"))
        {
            if (row[5] != "f") Need(row, "ClothesMale", row[1]);
            if (row[5] != "m") Need(row, "ClothesFemale", row[1]);
        }
        foreach (var row in content.Rows("eyes")) Need(row, "Eyes", row[1] + "_mask");
        foreach (var row in content.Rows("mouths"))
            for (int i = 1; i <= 12; i++) Need(row, "Base", $"{row[1]}_{i:00}");
        foreach (var row in content.Rows("eyebrows"))
            for (int i = 1; i <= 6; i++) Need(row, "Base", $"{row[1]}_{i:00}");
        foreach (var row in content.Rows("expressions"))
            foreach (string stem in (string[])["eyes01_", "eyes02_"])
                if (int.TryParse(row[3], out int eyes)) Need(row, "Eyes", $"{stem}{eyes:00}");
    }

    static void CheckColours(ContentReport content)
    {
        var names = content.Rows("colour_clothes", "red", "green", "blue").Select(row => row.Key).ToList();
        if (names.FirstOrDefault() != "white" || names.IndexOf("black") != 2) content.Add("colour_clothes: row 1 is white, row 3 black");
        foreach (string needed in (string[])["gold", "silver"])
            if (!names.Contains(needed)) content.Add($"colour_clothes: no {needed}");
        foreach (var row in content.Rows("colour_clothes", "red", "green", "blue"))
            foreach (string channel in (string[])["red", "green", "blue"]) row.Integer(channel, 0, 255);

        // The avatar editor names them.
        content.NeedText([.. content.Rows("colour_hair_female").Select((_, i) => $"#hairColour{i + 1}")]);
        content.NeedText([.. content.Rows("colour_eyes").Select((_, i) => $"#eyeColour{i + 1}")]);

        foreach (var (table, column) in coloured)
            foreach (var row in content.Rows(table))
            {
                foreach (string name in row[column].Split('/'))
                    if (!names.Contains(name)) row.Add($"there is no colour '{name}'");
                // Random people wear items with a single colour undyed.
                if (!row[column].Contains('/') && row[column] != "white") row.Add("the only colour must be white");
            }
        foreach (string table in (string[])["accessories_hair_male_colours", "accessories_hair_female_colours"])
            foreach (var row in content.Rows(table))
                foreach (string name in row.Values)
                    if (!names.Contains(name)) row.Add($"there is no colour '{name}'");
    }

    static void CheckCompanions(ContentReport content)
    {
        void SameRows(string one, string other)
        {
            bool areSame = content.Rows(one).Select(row => row.Key).SequenceEqual(content.Rows(other).Select(row => row.Key));
            if (!areSame) content.Add($"{other}: not the rows of {one}");
        }
        SameRows("accessories_hair", "accessories_hair_male_colours");
        SameRows("accessories_hair", "accessories_hair_female_colours");
        SameRows("clothing_inner_male", "accessories_body_compatibility_male");
        SameRows("clothing_inner_female", "accessories_body_compatibility_female");
        if (content.Rows("colour_lips").Count() != content.Rows("colour_skin").Count()) content.Add("colour_lips: a row for every colour of skin");

        KeysExist(content, "accessories_hair_compatibility", "accessories_hair");
        KeysExist(content, "accessories_body_compatibility_male", "accessories_body");
        KeysExist(content, "accessories_body_compatibility_female", "accessories_body");
        var fits = content.Rows("accessories_hair_compatibility").Select(row => row.Key).ToHashSet();
        var worn = content.Rows("accessories_hair_compatibility").SelectMany(row => row.Values).ToHashSet();
        var dyed = content.Rows("accessories_hair_male_colours").Concat(content.Rows("accessories_hair_female_colours"))
            .Where(row => row.Length > 1).Select(row => row.Key).ToHashSet();
        foreach (var hat in content.Rows("accessories_hair", "sprite").Where(hat => hat["sprite"] != "null"))
        {
            if (!worn.Contains(hat.Key)) hat.Add("fits no hairstyle of accessories_hair_compatibility, so nobody can wear it");
            if (!dyed.Contains(hat.Key))
                hat.Add("has no colour in accessories_hair_male_colours or accessories_hair_female_colours, so nobody can wear it");
        }
        foreach (string table in (string[])["hairstyles_male", "hairstyles_female"])
            foreach (var row in content.Rows(table, "hair_short filename"))
            {
                if (!fits.Contains(row[1])) row.Add($"accessories_hair_compatibility does not know {row[1]}");
                row.OneOf("length", "short", "long");
            }
        foreach (string table in (string[])["facial_hair", "make_up"])
            foreach (var row in content.Rows(table)) row.HasText();
    }

    static void KeysExist(ContentReport content, string table, string items)
    {
        var keys = content.Rows(items).Select(row => row.Key).ToHashSet();
        foreach (var row in content.Rows(table))
            foreach (string key in row.Values)
                if (!keys.Contains(key)) row.Add($"there is no '{key}' in {items}");
    }

    static void CheckVariants(ContentReport content)
    {
        foreach (string items in (string[])["clothing_inner_male", "clothing_inner_female"])
            foreach (var item in content.Rows(items).Where(item => content.Database.DoesTableExist(item.Key + "_variants")))
                foreach (var variant in content.Rows(item.Key + "_variants"))
                {
                    if (!content.Database.DoesTableExist(variant[1] + "_colours"))
                    {
                        variant.Add($"no table {variant[1]}_colours");
                        continue;
                    }
                    var pairs = content.Database.GetTable(variant[1] + "_colours");
                    int pair = variant.Integer(2, 1, pairs.Length - 1);
                    if (variant.Key != $"a{variant[1][^2..]}_{pair}") variant.Add($"should be a{variant[1][^2..]}_{pair}");
                    if (!item[2].Split('/').Contains(pairs.GetCell(pair, 0))) variant.Add($"{item.Key} cannot be had in {pairs.GetCell(pair, 0)}");
                }
    }
}
