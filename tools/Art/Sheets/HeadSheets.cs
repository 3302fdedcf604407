using SkiaSharp;
using Tint = (byte R, byte G, byte B);

namespace Zelva.Art;

/// Check sheets of heads and everything worn on them.
static class HeadSheets
{
    static readonly Tint[] Skins = [(255, 222, 203), (250, 205, 176), (232, 176, 136), (214, 158, 112), (166, 108, 76), (122, 76, 58)];
    static readonly Tint[] Hairs =
    [
        (84, 68, 96), (112, 76, 68), (158, 96, 66), (226, 118, 62),
        (248, 204, 112), (196, 192, 206), (244, 122, 160), (196, 158, 120),
    ];
    static readonly Tint[] Cloths =
    [
        (250, 250, 250), (240, 110, 120), (90, 190, 230), (250, 210, 100), (110, 90, 120),
        (90, 160, 140), (250, 150, 90), (190, 120, 190), (90, 104, 160),
    ];

    /// Number of the back hair for each front hair.
    static readonly int[] WomensBacks = [1, 2, 3, 4, 5, 6, 7, 8, 10, 4, 10, 2, 8, 7, 2, 10, 13, 13, 4, 4, 7, 2, 1, 4];
    static readonly int[] MensBacks =
        [1, 2, 3, 4, 5, 1, 1, 7, 2, 1, 8, 10, 11, 1, 1, 1, 1, 1, 7, 1, 1, 1, 1, 14, 1, 1, 1, 1, 1, 1, 1, 1, 1];

    /// Each front hair with its number of back hair: `hair f 7` or `hair m 12 hat_01`; without a number all.
    public static void Hair(Sheet sheet, string[] args)
    {
        bool woman = args.FirstOrDefault() != "m";
        string stem = woman ? "hair_f" : "hair_m";
        var numbers = args.Skip(1).Where(a => int.TryParse(a, out _)).Select(int.Parse).ToArray();
        int[] backs = woman ? WomensBacks : MensBacks;
        foreach (int n in numbers.Length > 0 ? numbers : Enumerable.Range(1, backs.Length))
        {
            var who = Someone(woman, n) with
            {
                HairFront = $"{stem}{n:00}_front", HairBack = $"{stem}{backs[n - 1]:00}_back",
                Hat = args.FirstOrDefault(a => a.StartsWith("hat")) ?? "null", Glasses = args.FirstOrDefault(a => a.StartsWith("glasses")) ?? "null",
                Earring = args.FirstOrDefault(a => a.StartsWith("earring")) ?? "null",
                Beard = args.FirstOrDefault(a => a.StartsWith("beard") || a.StartsWith("moust")) ?? "null",
            };
            sheet.Add(c => who.Draw(sheet, c), $"{stem}{n:00}");
        }
        if (args.Contains("close")) sheet.Crop = SKRect.Create(60, 0, 360, 480);
        sheet.Columns = numbers.Length is > 0 and < 6 ? numbers.Length : 6;
        sheet.Height = numbers.Length is > 0 and < 6 ? 760 : 440;
    }

    /// Faces: every head, nose, eye shape, mouth, brow in turn. `faces f`, `faces m`.
    public static void Faces(Sheet sheet, string[] args)
    {
        bool woman = args.FirstOrDefault() != "m";
        int[] heads = woman ? [1, 6, 7, 8, 3, 9, 12, 13, 11] : [2, 4, 5, 10, 3, 9, 11, 12, 13];
        string[] brows = woman ? ["brows_01", "brows_06", "brows_03", "brows_08"] : ["brows_02", "brows_05", "brows_04", "brows_07"];
        for (int i = 0; i < 30; i++)
        {
            var who = Someone(woman, i) with
            {
                Face = $"face_{heads[i % heads.Length]:00}", Nose = $"nose_{i % 10 + 1:00}", Eye = $"eyes0{(woman ? 2 : 1)}_{i * 3 % 10 + 1:00}",
                Mouth = (woman ? "mouth_f" : "mouth_m") + (i * 3 % 4 + 1), Brows = brows[i % 4],
                MouthNow = i < 12 ? i + 1 : 1, BrowsNow = i < 12 ? i % 6 + 1 : 1,
                EyesNow = i switch { 3 => 12, 4 => 15, 7 => 13, 8 => 14, 11 => 11, _ => null },
                HairFront = woman ? "hair_f03_front" : "hair_m05_front", HairBack = woman ? "hair_f12_back" : "hair_m05_back",
            };
            sheet.Add(c => who.Draw(sheet, c), $"{who.Face} {who.Nose[5..]} {who.Eye[4..]} {who.Mouth[6..]}");
        }
        sheet.Crop = SKRect.Create(105, 55, 260, 300);
        sheet.Height = 340;
    }

    /// Everything worn on the head, one by one: `worn hat`, `worn glasses`, `worn earring`, `worn beard`, `worn moustache`; a hair's
    /// name puts it on that hair.
    public static void Worn(Sheet sheet, string[] args)
    {
        string what = args.FirstOrDefault() ?? "hat", folder = what switch { "hat" => "Hats", "glasses" => "Glasses", _ => "Base" };
        string hair = args.Skip(1).FirstOrDefault() ?? "";
        int i = 0;
        foreach (string file in Directory.EnumerateFiles(Path.Combine(sheet.Art, "People", folder), what + "_*.svg").Order(StringComparer.Ordinal))
        {
            string name = Path.GetFileNameWithoutExtension(file);
            bool woman = hair != "" ? hair.StartsWith("hair_f") : what is not ("beard" or "moustache") && i % 2 == 0;
            var who = Someone(woman, ++i) with
            {
                Hat = what == "hat" ? name : "null",
                Glasses = what == "glasses" ? name : "null",
                Earring = what == "earring" ? name : "null",
                Beard = what is "beard" or "moustache" ? name : "null",
                HairFront = hair != "" ? hair + "_front" : woman ? "hair_f19_front" : "hair_m07_front",
                HairBack = hair != "" ? hair + "_back" : woman ? "hair_f04_back" : "hair_m01_back",
            };
            if (what is "beard" or "moustache") who = who with { Face = new[] { "face_02", "face_04", "face_05", "face_03" }[i % 4], MouthNow = i % 4 + 1 };
            sheet.Add(c => who.Draw(sheet, c), name);
        }
        sheet.Crop = what == "earring" ? SKRect.Create(110, 190, 100, 150) : SKRect.Create(40, 0, 400, 460);
    }

    /// The 24 pairs of hair and hat, out of all that the tables allow, where most of the hair at the back shows beside or over the hat.
    /// The game itself cuts off the front hair there.
    public static void Hats(Sheet sheet, string[] args)
    {
        // Without bands, flowers and clips, which show the hair.
        string[] hats =
        [
            "hat_01", "hat_02", "hat_03", "hat_04", "hat_05", "hat_11", "hat_15", "hat_17", "hat_18", "hat_20", "hat_21", "hat_25", "hat_30",
        ];
        string tables = Path.Combine(Content.Folder, "TextFiles", "Character_Data");
        var fitting = RowsOf("accessories_hair_compatibility").ToDictionary(cells => cells[0], cells => hats.Intersect(cells).ToArray());
        var styles = RowsOf("hairstyles_female").Concat(RowsOf("hairstyles_male")).Select(cells => (Front: cells[1], Back: cells[2])).Distinct();
        var pairs = new List<(int Shown, string Front, string Back, string Hat)>();
        foreach (var (front, back) in styles)
            foreach (string hat in fitting.GetValueOrDefault(front) ?? [])
            {
                using var bitmap = new SKBitmap(480, 140);      // the head above the brow
                using var canvas = new SKCanvas(bitmap);
                sheet.Get($"People/Hair/{UnderHat(back)}")?.Draw(canvas, Figure.White);
                using var cut = new SKPaint { BlendMode = SKBlendMode.DstOut };
                canvas.SaveLayer(cut);
                sheet.Get($"People/Hats/{hat}")!.Draw(canvas, Figure.White);
                canvas.Restore();
                pairs.Add((bitmap.Pixels.Count(p => p.Alpha > 60), front, back, hat));
            }
        Console.WriteLine($"{pairs.Count} pairs, {pairs.Count(pair => pair.Shown > 12)} with hair beside the hat");
        int skipped = args.Select(a => int.TryParse(a, out int n) ? n : 0).Sum();
        var shownMost = pairs.OrderByDescending(pair => pair.Shown).DistinctBy(pair => (pair.Hat, pair.Back, pair.Shown / 40));
        foreach (var (shown, front, back, hat) in shownMost.Skip(skipped).Take(24))
        {
            var who = Someone(front.StartsWith("hair_f"), shown) with { HairFront = front, HairBack = UnderHat(back), Hat = hat };
            sheet.Add(c => who.Draw(sheet, c), $"{front[5..8]} {back.Replace("hair_", "").Replace("_back", "")} {hat} {shown}");
        }
        sheet.Crop = SKRect.Create(40, 0, 400, 400);

        string UnderHat(string hair) => sheet.Get($"People/Hair/{hair}_hat") is null ? hair : hair + "_hat";

        IEnumerable<string[]> RowsOf(string table) =>
            File.ReadLines(Path.Combine(tables, table + ".csv")).Skip(1).Select(line => line.Split(','));
    }

    public static Figure Someone(bool woman, int n) => new()
    {
        Woman = woman, Skin = Skins[n * 5 % 6], Hair = Hairs[n * 3 % 8],
        Face = woman ? "face_01" : "face_02", Nose = woman ? "nose_01" : "nose_02", Mouth = woman ? "mouth_f1" : "mouth_m1",
        Brows = woman ? "brows_01" : "brows_02", Eye = woman ? "eyes02_01" : "eyes01_01",
        ClothesTint = Cloths[n % 9], HatTint = Cloths[(n + 3) % 9], GlassesTint = Cloths[(n + 5) % 9], EarringTint = (255, 210, 90),
    };
}
