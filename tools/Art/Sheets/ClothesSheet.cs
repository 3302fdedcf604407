namespace Zelva.Art;

/// Clothes on plain bodies in changing colours, each with something under or over it.
static class ClothesSheet
{
    static readonly (byte, byte, byte)[] skins = [(255, 222, 203), (166, 108, 76), (232, 176, 136), (122, 76, 58)];
    static readonly (byte, byte, byte)[] dyes = [(90, 176, 196), (240, 110, 120), (250, 210, 100), (250, 250, 250), (110, 90, 140), (90, 160, 120), (250, 150, 90), (190, 120, 190), (90, 104, 160)];

    /// Arguments: texts that the path must hold, then first and last number, then "over" to wear it over changing inner clothes, "neck" or "big" for a closer look.
    public static void Compose(Sheet sheet, string[] args)
    {
        bool over = args.Contains("over"), close = args.Contains("neck"), big = args.Contains("big");
        int[] range = [.. args.Where(a => int.TryParse(a, out _)).Select(int.Parse)];
        string[] texts = [.. args.Where(a => a is not ("over" or "neck" or "big") && !a.StartsWith("at=") && !int.TryParse(a, out _))];
        string[] all = [.. Directory.EnumerateFiles(Path.Combine(sheet.Art, "People"), "*.svg", SearchOption.AllDirectories)
            .Select(f => Path.GetRelativePath(sheet.Art, f)[..^4].Replace('\\', '/')).Order(StringComparer.Ordinal)];
        if (texts.Contains("ties")) { texts = [.. texts.Where(t => t != "ties")]; all = [.. all.Where(a => !a.Contains("body_") && (!a.Contains("clothing") || a.EndsWith("female20") || a.EndsWith("_male02") || a.EndsWith("female28") || a.EndsWith("_male01")))]; }
        string[] inner = [.. all.Where(a => a.Contains("clothing_inner"))];
        int n = 0;
        foreach (string path in all.Where(a => texts.All(t => a.Contains(t, StringComparison.OrdinalIgnoreCase))))
        {
            string digits = string.Concat(path.Where(char.IsDigit));
            if (range.Length == 2 && (digits == "" || int.Parse(digits) < range[0] || int.Parse(digits) > range[1])) continue;
            bool woman = path.Contains("Female");
            int i = n++;
            string[] under = [.. inner.Where(a => a.Contains("Female") == woman)];
            sheet.Add(canvas =>
            {
                sheet.Get(woman ? "People/Body/body_02_female" : "People/Body/body_01")!.Draw(canvas, skins[i % skins.Length]);
                // Ties need a collar; the rest an open neck.
                string? known = !path.Contains("clothing_") ? (woman ? "clothing_inner_female" : "clothing_inner_male") + (path.Contains("body_") ? woman ? "28" : "01" : woman ? "20" : "02") : null;
                bool skin = new[] { "pearls", "choker", "pendant", "tattoo" }.Any(path.Contains);
                if (skin) sheet.Get(path)!.Draw(canvas, dyes[i % dyes.Length]);
                if (known != null) sheet.Get(inner.First(a => a.EndsWith(known)))!.Draw(canvas, dyes[(i + 4) % dyes.Length]);
                if (skin) return;
                if (over) sheet.Get(under[i * 7 % under.Length])!.Draw(canvas, dyes[(i + 4) % dyes.Length]);
                sheet.Get(path)!.Draw(canvas, dyes[i % dyes.Length]);
                sheet.Get(woman ? "People/Base/face_01" : "People/Base/face_02")?.Draw(canvas, skins[i % skins.Length]);
            }, Path.GetFileName(path));
        }
        sheet.Crop = SkiaSharp.SKRect.Create(70, 290, 340, 350);
        // at=140,500,100,80 looks at that place only
        if (args.FirstOrDefault(a => a.StartsWith("at=")) is { } place)
        {
            float[] r = [.. place[3..].Split(',').Select(float.Parse)];
            sheet.Crop = SkiaSharp.SKRect.Create(r[0], r[1], r[2], r[3]);
        }
        if (close) sheet.Crop = SkiaSharp.SKRect.Create(130, 315, 220, 130);
        sheet.Height = close ? 260 : big ? 900 : 440;
        sheet.Columns = 4;
    }
}
