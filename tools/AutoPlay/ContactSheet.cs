namespace Zelva.AutoPlay;

/// <summary>Contact sheet: many thumbnails on a few large images.</summary>
public sealed class ContactSheet(string name, int width, int columns, int rows)
{
    readonly List<(SKImage Picture, string Title)> pictures = [];
    int pages;

    public void Add(SKImage picture, string title = "")
    {
        pictures.Add((picture, title));
        if (pictures.Count == columns * rows) Finish();
    }

    public void Finish()
    {
        if (pictures.Count == 0) return;
        int height = pictures.Max(it => it.Picture.Height * width / it.Picture.Width);
        int across = Math.Min(columns, pictures.Count), down = (pictures.Count + columns - 1) / columns;
        using var surface = SKSurface.Create(new SKImageInfo(across * width, down * height));
        using var font = new SKFont(SKTypeface.Default, 15);
        using var ink = new SKPaint { Color = SKColors.White, IsAntialias = true };
        using var ground = new SKPaint { Color = SKColors.Black.WithAlpha(170) };
        for (int i = 0; i < pictures.Count; i++)
        {
            var (picture, title) = pictures[i];
            float x = i % columns * width, y = i / columns * height;
            var place = SKRect.Create(x, y, width, picture.Height * width / (float)picture.Width);
            surface.Canvas.DrawImage(picture, place, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
            picture.Dispose();
            if (title == "") continue;
            surface.Canvas.DrawRect(x, y, font.MeasureText(title) + 8, 20, ground);
            surface.Canvas.DrawText(title, x + 4, y + 15, SKTextAlign.Left, font, ink);
        }
        pictures.Clear();
        using var image = surface.Snapshot();
        using var png = image.Encode(SKEncodedImageFormat.Png, 90);
        string file = ++pages == 1 ? name + ".png" : $"{name}-{pages}.png";
        File.WriteAllBytes(file, png.ToArray());
        Console.WriteLine(file);
    }
}
