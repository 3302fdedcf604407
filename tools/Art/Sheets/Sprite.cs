using System.Text;
using SkiaSharp;
using Svg.Skia;

namespace Zelva.Art;

/// A picture as the game draws it: the tint multiplies everything but the group "plain".
public sealed class Sprite
{
    readonly SKSvg rest, plain;

    public Sprite(string file)
    {
        string svg = File.ReadAllText(file);
        int at = svg.LastIndexOf("<g id=\"plain\">", StringComparison.Ordinal);
        rest = Read(at < 0 ? svg : svg[..at] + "</svg>");
        int body = svg.IndexOf('>') + 1, defs = svg.IndexOf("</defs>", StringComparison.Ordinal);
        plain = Read(at < 0 ? "<svg xmlns=\"http://www.w3.org/2000/svg\"/>" : svg[..(defs < 0 ? body : defs + 7)] + svg[at..]);
        Size = SvgSize(svg);
    }

    public SKRect Size { get; }

    static SKRect SvgSize(string svg)
    {
        int from = svg.IndexOf("viewBox=\"", StringComparison.Ordinal) + 9;
        var n = svg[from..svg.IndexOf('"', from)].Split(' ').Select(float.Parse).ToArray();
        return SKRect.Create(n[0], n[1], n[2], n[3]);
    }

    static SKSvg Read(string svg)
    {
        var made = new SKSvg();
        made.Load(new MemoryStream(Encoding.UTF8.GetBytes(svg)));
        return made;
    }

    public void Draw(SKCanvas canvas, (byte R, byte G, byte B) tint)
    {
        using var paint = new SKPaint { ColorFilter = SKColorFilter.CreateBlendMode(new SKColor(tint.R, tint.G, tint.B), SKBlendMode.Modulate) };
        if (rest.Picture != null) canvas.DrawPicture(rest.Picture, paint);
        if (plain.Picture != null) canvas.DrawPicture(plain.Picture);
    }
}
