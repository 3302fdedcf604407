using SkiaSharp;

namespace Zelva.Art;

/// Check sheet: labelled pictures side by side.
public sealed class Sheet(string art)
{
    static readonly string[] Cards = ["#f7d6d0", "#cfe5ea", "#f6e3b8", "#dcd3ef", "#d3e8cd", "#f5cfdc"];
    readonly List<(Action<SKCanvas> Draw, string Label)> cells = [];
    readonly Dictionary<string, Sprite> sprites = [];

    public string Art => art;
    public int Columns = 6;
    public float Height = 440;
    public SKRect Crop = SKRect.Create(480, 640);

    public void Add(Action<SKCanvas> draw, string label = "") => cells.Add((draw, label));

    /// A picture by its path under the art folder, without ".svg"; null when there is none.
    public Sprite? Get(string path)
    {
        if (sprites.TryGetValue(path, out var found)) return found;
        string file = Path.Combine(art, path + ".svg");
        return File.Exists(file) ? sprites[path] = new Sprite(file) : null;
    }

    public static void Parts(Sheet sheet, string[] args)
    {
        foreach (string file in Directory.EnumerateFiles(sheet.Art, "*.svg", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
        {
            string path = Path.GetRelativePath(sheet.Art, file)[..^4].Replace('\\', '/');
            if (args.Any(a => !path.Contains(a, StringComparison.OrdinalIgnoreCase))) continue;
            var sprite = sheet.Get(path)!;
            sheet.Add(canvas =>
            {
                var (crop, size) = (sheet.Crop, sprite.Size);
                float k = Math.Min(crop.Width / size.Width, crop.Height / size.Height);
                canvas.Scale(k);
                sprite.Draw(canvas, (255, 255, 255));
            }, Path.GetFileName(path));
        }
        sheet.Height = 300;
    }

    public string Save(string name)
    {
        const float gap = 12;
        float k = Height / Crop.Height, w = Crop.Width * k;
        int rows = (cells.Count + Columns - 1) / Columns;
        using var bitmap = new SKBitmap((int)(Columns * (w + gap) + gap), (int)(rows * (Height + gap) + gap));
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear(SKColor.Parse("#fff8f2"));
        using var font = new SKFont(SKTypeface.Default, 13);
        for (int i = 0; i < cells.Count; i++)
        {
            var card = SKRect.Create(gap + i % Columns * (w + gap), gap + i / Columns * (Height + gap), w, Height);
            using var paint = new SKPaint { IsAntialias = true, Color = SKColor.Parse(Cards[(i + i / Columns) % Cards.Length]) };
            canvas.DrawRoundRect(card, 10, 10, paint);
            canvas.Save();
            canvas.ClipRect(card);
            canvas.Translate(card.Left, card.Top);
            canvas.Scale(k);
            canvas.Translate(-Crop.Left, -Crop.Top);
            cells[i].Draw(canvas);
            canvas.Restore();
            paint.Color = SKColor.Parse("#3d1f3b");
            canvas.DrawText(cells[i].Label, card.Left + 6, card.Bottom - 6, SKTextAlign.Left, font, paint);
        }
        string folder = Path.Combine(Path.GetTempPath(), "zelva-art");
        Directory.CreateDirectory(folder);
        string file = Path.Combine(folder, name + ".png");
        using var data = bitmap.Encode(SKEncodedImageFormat.Png, 100);
        File.WriteAllBytes(file, data.ToArray());
        return file;
    }
}
