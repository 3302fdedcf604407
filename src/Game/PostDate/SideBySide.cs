namespace Zelva.Game;

/// <summary>Two heads side by side, of which none may hide the other.</summary>
static class SideBySide
{
    /// <summary>Whose hat or hair would cover more of the other's face stands behind.</summary>
    public static bool IsFirstInFront(SpriteCache art, Character first, Character second, bool areFacing) => Cover(art, first, areFacing) < Cover(art, second, areFacing);

    /// <summary>How much of the other's face lies under somebody's hat and hair. Two who turn to each other show the right side of their pictures.</summary>
    static int Cover(SpriteCache art, Character who, bool areFacing)
    {
        const float coarse = .25f;
        var look = new FigureLook(who);
        float middle = CharacterVisualsBase.Frame.X / 2 + (areFacing ? 1 : -1) * CharacterVisualsBase.Embrace;
        var face = SKRect.Create(middle - 105, 130, 210, 210);
        int covered = 0;
        foreach (var part in new[] { look.Hat, look.HairFront, look.HairBack })
        {
            if (part.Picture is not { } picture || art.Get(picture, coarse) is not { Image: { } image } sprite) continue;
            using var pixels = SKBitmap.FromImage(image);
            var (across, down) = (pixels.Width / sprite.Place.Width, pixels.Height / sprite.Place.Height);
            var common = SKRect.Intersect(face, sprite.Place);
            for (float y = common.Top; y < common.Bottom; y += 5)
                for (float x = common.Left; x < common.Right; x += 5)
                    if (pixels.GetPixel((int)((x - sprite.Place.Left) * across), (int)((y - sprite.Place.Top) * down)).Alpha > 100) covered++;
        }
        return covered;
    }
}
