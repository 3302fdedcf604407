namespace Zelva.Game;

/// <summary>Depth order of two people, so that no face is covered.</summary>
static class FaceOverlap
{
    /// <summary>Whether the first covers less of the other's face with hat and hair.</summary>
    public static bool IsFirstInFront(SpriteCache art, Character first, Character second, bool areFacing) =>
        Cover(art, first, areFacing) < Cover(art, second, areFacing);

    /// <summary>
    /// Counts sampled points of the other's face that a person's hat and hair cover. If they face each other, the right side
    /// counts.
    /// </summary>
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
