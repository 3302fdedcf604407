namespace Zelva.Game;

public static class IconDrawing
{
    /// <summary>Icon centred at (x, y); size is its height.</summary>
    public static void DrawIcon(this SpriteCache art, SKCanvas canvas, string name, float x, float y, float size, float alpha = 1)
    {
        var natural = art.SizeOf(name);
        float width = size * natural.Width / natural.Height;
        art.Get(name, art.BaseScale * size / natural.Height)
            .Draw(canvas, SKRect.Create(x - width / 2, y - size / 2, width, size), alpha: alpha);
    }
}
