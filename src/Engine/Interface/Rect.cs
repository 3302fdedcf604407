using System.Numerics;

namespace Zelva.Engine;

/// <summary>A rectangle. Layouts are made by splitting a page's area into smaller ones.</summary>
public readonly record struct Rect(float X, float Y, float Width, float Height)
{
    public float Right => X + Width;
    public float Bottom => Y + Height;
    public Vector2 Centre => new(X + Width / 2, Y + Height / 2);
    public Vector2 Size => new(Width, Height);

    public static Rect From(SKRect rect) => new(rect.Left, rect.Top, rect.Width, rect.Height);
    public static Rect Around(Vector2 centre, float width, float height) => new(centre.X - width / 2, centre.Y - height / 2, width, height);

    public Rect Inset(float all) => Inset(all, all);
    public Rect Inset(float sides, float ends) => new(X + sides, Y + ends, Width - 2 * sides, Height - 2 * ends);
    public Rect Inset(float left, float top, float right, float bottom) => new(X + left, Y + top, Width - left - right, Height - top - bottom);
    public Rect Offset(float x, float y) => this with { X = X + x, Y = Y + y };

    public (Rect Top, Rect Others) SplitTop(float height, float gap = 0) =>
        (this with { Height = height }, new(X, Y + height + gap, Width, Height - height - gap));
    public (Rect Bottom, Rect Others) SplitBottom(float height, float gap = 0) =>
        (this with { Y = Bottom - height, Height = height }, this with { Height = Height - height - gap });
    public (Rect Left, Rect Others) SplitLeft(float width, float gap = 0) =>
        (this with { Width = width }, new(X + width + gap, Y, Width - width - gap, Height));
    public (Rect Right, Rect Others) SplitRight(float width, float gap = 0) =>
        (this with { X = Right - width, Width = width }, this with { Width = Width - width - gap });

    /// <summary>An area of this size in the middle.</summary>
    public Rect Middle(float width, float height) => Around(Centre, width, height);

    /// <summary>Equal columns, from left to right.</summary>
    public Rect[] Columns(int count, float gap = 0)
    {
        float width = (Width - gap * (count - 1)) / count;
        var (x, y, height) = (X, Y, Height);
        return [.. Enumerable.Range(0, count).Select(i => new Rect(x + i * (width + gap), y, width, height))];
    }

    /// <summary>Equal rows, from top to bottom.</summary>
    public Rect[] Rows(int count, float gap = 0)
    {
        float height = (Height - gap * (count - 1)) / count;
        var (x, y, width) = (X, Y, Width);
        return [.. Enumerable.Range(0, count).Select(i => new Rect(x, y + i * (height + gap), width, height))];
    }

    /// <summary>Rows of one height, taken one after the other.</summary>
    public RowCutter Rows(float height, float gap) => new(this, height, gap);

    /// <summary>Linear interpolation: 0 gives the first area, 1 the second.</summary>
    public static Rect Lerp(Rect from, Rect to, float t) =>
        new(float.Lerp(from.X, to.X, t), float.Lerp(from.Y, to.Y, t), float.Lerp(from.Width, to.Width, t), float.Lerp(from.Height, to.Height, t));

    public bool Contains(Vector2 point) => point.X >= X && point.Y >= Y && point.X < Right && point.Y < Bottom;

    public static implicit operator SKRect(Rect rect) => SKRect.Create(rect.X, rect.Y, rect.Width, rect.Height);
}

public sealed class RowCutter(Rect area, float height, float gap)
{
    float y = area.Y;

    public Rect Next(float? special = null)
    {
        var row = new Rect(area.X, y, area.Width, special ?? height);
        y += row.Height + gap;
        return row;
    }
}
