using SkiaSharp;

namespace Zelva.People;

/// <summary>Renders people in random clothes that may go together, with every body and pose.</summary>
static class Wardrobe
{
    const int columns = 6, rows = 4, width = 400, height = 533;

    /// <summary>All poses that need no partner.</summary>
    static readonly ArmPose[] poses = [.. Enum.GetValues<ArmPose>().Where(pose => pose != ArmPose.Around)];

    static GameRandom Dice => GameContext.Current.Random;

    /// <summary>Creates a person whose clothes are all equally likely, unlike the game.</summary>
    static Character CreateRandomPerson(int number)
    {
        var who = Character.Create();
        who.NewSpecificCharacter(number % 2, Dice.Range(0, 10), 0, 1, createSimpleCharacter: true);
        var bodies = CharacterAppearance.GetSpreadsheetTableForCharacterAssets(AppearanceFeature.Body, who);
        var builds = CharacterAppearance.GetGenderAssetList(bodies, who, useProbability: false);
        who.Appearance.body = builds[number / 2 % builds.size];
        WearAny(AppearanceCategory.Hairstyle);
        WearAny(AppearanceCategory.InnerClothes);
        foreach (var category in (AppearanceCategory[])[AppearanceCategory.OuterClothes, AppearanceCategory.Earrings, AppearanceCategory.Glasses])
            if (Dice.Range(0, 2) == 0) WearAny(category);
            else Wear(category, 1);
        // Most wear an accessory, too.
        var variants = CharacterAppearance.GetSpreadsheetTableForInnerClothesVariants(who.genderNumber, who.Appearance.clothing_inner);
        if (variants.Length > 1 && Dice.Range(0, 3) > 0)
        {
            string accessory = variants.GetCell(Dice.Range(1, variants.Length), 1);
            who.Appearance.accessories_clothing = SpreadsheetDatabase.Instance.GetTable("accessories_clothing").GetRowIndexByKey(accessory);
        }
        who.Appearance.colour_clothes_accessory = Dice.Range(1, 20);
        foreach (var category in (AppearanceCategory[])[AppearanceCategory.BodyAccessory, AppearanceCategory.HairAccessory])
            if (CharacterAppearanceOptions.GetFitting(who, category) is { size: > 0 } fitting) Wear(category, fitting[Dice.Range(0, fitting.size)]);
        return who;
        void WearAny(AppearanceCategory category) =>
            Wear(category, Dice.Range(1, CharacterAppearance.GetSpreadsheetTableForCharacterAssets(category, who).Length));
        void Wear(AppearanceCategory category, int row) => CustomiseCharacterAppearance.UpdateCharacterForCategory(who, category, row, 1);
    }

    static string Describe(Character who, ArmPose pose)
    {
        var look = new FigureLook(who);
        return $"{pose} body {who.Appearance.body}: " + Portraits.NamesOf([look.HairFront, look.HairBack, look.Hat, .. look.Clothes]);
    }

    /// <summary>Renders sheets of 24 people at full size.</summary>
    /// <param name="part">Only people who wear this picture, such as "outer_male20"; empty for all.</param>
    public static void Sheets(int seed, int count, string part)
    {
        if (part != "" && Directory.GetFiles(GameContext.Current.Content.PathOf("Art/People"), $"*{part}*.svg", SearchOption.AllDirectories).Length == 0)
        {
            Console.Error.WriteLine($"There is no picture '{part}' in content/Art/People.");
            return;
        }
        Dice.Seed(seed);
        for (int sheet = 0; sheet < count; sheet++)
        {
            using var surface = SKSurface.Create(new SKImageInfo(columns * width, rows * height));
            surface.Canvas.Clear(new(0xffd0e5ea));
            for (int i = 0; i < columns * rows; i++)
            {
                var (who, pose) = (CreateRandomPerson(i + sheet * 3), poses[Dice.Range(0, poses.Length)]);
                for (int tries = 0; tries < 5000 && !Describe(who, pose).Contains(part); tries++) who = CreateRandomPerson(tries);
                if (!Describe(who, pose).Contains(part))
                {
                    Console.Error.WriteLine($"Nobody wears '{part}': is it in its table, with colours, and with hairstyles if it is a hat?");
                    return;
                }
                using var picture = Photograph(who, pose);
                surface.Canvas.DrawImage(picture, i % columns * width, i / columns * height, Sprite.Smooth);
                Console.WriteLine($"{sheet}: {i / columns + 1}.{i % columns + 1} {Describe(who, pose)}");
            }
            Save(surface, $"out/wardrobe{seed}-{sheet}.png");
        }
    }

    static Stage? stage;
    static CharacterVisuals figure = null!;

    static SKImage Photograph(Character who, ArmPose pose)
    {
        if (stage is null)
        {
            stage = new Stage(GameContext.Current.Content) { Strict = true };
            figure = stage.Persistent.Place(new Rect(0, 0, Stage.Width, Stage.Width * 4 / 3), new CharacterVisuals());
        }
        figure.GenerateCharacter(who);
        figure.RestingArms = pose;
        stage.Run(.05f);
        using var surface = SKSurface.Create(new SKImageInfo(width, height));
        surface.Canvas.Clear(SKColors.Transparent);
        stage.Draw(surface.Canvas, new Viewport(width, width * 16 / 9));
        return surface.Snapshot();
    }

    /// <summary>Finds small holes in figures where the background shows, and renders the most frequent ones enlarged.</summary>
    public static void Gaps(int seed, int people)
    {
        const int Largest = 90;
        Dice.Seed(seed);
        var found = new List<(int Pixels, SKPointI Where, Character Who, ArmPose Pose)>();
        for (int i = 0; i < people; i++)
        {
            var (who, pose) = (CreateRandomPerson(i), poses[i % poses.Length]);
            using var picture = Photograph(who, pose);
            using var bitmap = SKBitmap.FromImage(picture);
            foreach (var (pixels, where) in Openings(bitmap))
                if (pixels is > 2 and < Largest) found.Add((pixels, where, who, pose));
        }
        Console.WriteLine($"{found.Count} openings in {people} people");
        var places = found.GroupBy(it => (it.Pose, it.Who.genderNumber, it.Where.X / 24, it.Where.Y / 24)).OrderByDescending(group => group.Count()).ToList();
        foreach (var group in places.Take(40))
        {
            var (key, first) = (group.Key, group.First());
            string gender = key.genderNumber == 0 ? "men" : "women";
            Console.WriteLine($"{group.Count(),4} {gender} at {first.Where.X},{first.Where.Y}: {Describe(first.Who, key.Pose)}");
        }
        using var surface = SKSurface.Create(new SKImageInfo(columns * width, rows * height));
        surface.Canvas.Clear(SKColors.Magenta);
        int shown = 0;
        foreach (var one in places.Select(group => group.MaxBy(it => it.Pixels)).Take(columns * rows))
        {
            using var picture = Photograph(one.Who, one.Pose);
            var part = SKRect.Create(one.Where.X - 50, one.Where.Y - 62, 100, 133);
            surface.Canvas.DrawImage(picture, part, SKRect.Create(shown % columns * width, shown / columns * height, width, height), Sprite.Smooth);
            shown++;
        }
        Save(surface, $"out/gaps{seed}.png");
    }

    /// <summary>Finds transparent areas inside a figure.</summary>
    static List<(int Pixels, SKPointI Where)> Openings(SKBitmap bitmap)
    {
        var (clear, found, open) = (new bool[width * height], new List<(int, SKPointI)>(), new Stack<int>());
        for (int i = 0; i < clear.Length; i++) clear[i] = bitmap.GetPixel(i % width, i / width).Alpha < 100;
        for (int start = 0; start < clear.Length; start++)
        {
            if (!clear[start]) continue;
            var (size, reachesEdge) = (0, false);
            open.Push(start);
            clear[start] = false;
            while (open.TryPop(out int at))
            {
                size++;
                int x = at % width, y = at / width;
                if (x == 0 || y == 0 || x == width - 1 || y == height - 1) reachesEdge = true;
                foreach (int next in (int[])[x > 0 ? at - 1 : at, x < width - 1 ? at + 1 : at, y > 0 ? at - width : at, y < height - 1 ? at + width : at])
                    if (clear[next])
                    {
                        clear[next] = false;
                        open.Push(next);
                    }
            }
            if (!reachesEdge) found.Add((size, new(start % width, start / width)));
        }
        return found;
    }

    static void Save(SKSurface surface, string file)
    {
        Directory.CreateDirectory("out");
        using var whole = surface.Snapshot();
        using var png = whole.Encode(SKEncodedImageFormat.Png, 90);
        File.WriteAllBytes(file, png.ToArray());
        Console.WriteLine(Path.GetFullPath(file));
    }
}
