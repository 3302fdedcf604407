using SkiaSharp;

namespace Zelva.People;

/// <summary>Renders letters of random couples, in the game's own screen.</summary>
static class LetterSheet
{
    const int columns = 6, rows = 4;

    /// <param name="part">Only letters with this in their picture, such as "vehicle_03"; empty for all.</param>
    public static void Photographs(int seed, string part, string file)
    {
        const int Width = 432, Height = 642;
        using var sheet = SKSurface.Create(new SKImageInfo(columns * Width, rows * Height));
        using var stage = ZelvaGame.Open(new MemoryStorage(), seed: seed);
        stage.Strict = true;
        stage.Run(1);
        for (int i = 0, tries = 0; i < columns * rows && tries < 20000; tries++)
        {
            // All moods, most of them happy.
            int wanted = (i * 7 % 12) switch { < 5 => 0, < 8 => 1, < 10 => 2, _ => 3 };
            var letter = Write();
            if (part == "" && (int)letter.mood != wanted) continue;
            if (part != "" && !HasPart(letter)) continue;
            var page = new GameObject("Page", stage.Persistent) { Bounds = stage.Persistent.Area };
            var screen = page.Add(new CouplesFutureScreen());
            screen.Populate(letter, false, new(0, 0, null));
            screen.Show();
            stage.Run(8);
            using var photograph = stage.Photograph(Width, Width * 16 / 9);
            sheet.Canvas.Save();
            sheet.Canvas.ClipRect(SKRect.Create(i % columns * Width, i / columns * Height, Width, Height));
            sheet.Canvas.DrawImage(photograph, i % columns * Width, i / columns * Height, Sprite.Smooth);
            sheet.Canvas.Restore();
            page.Destroy();
            stage.Run(.1f);
            i++;
        }
        Directory.CreateDirectory("out");
        using var whole = sheet.Snapshot();
        using var stream = File.Create(file);
        whole.Encode(SKEncodedImageFormat.Png, 90).SaveTo(stream);
        Console.WriteLine(Path.GetFullPath(file));

        bool HasPart(PostDateCoupleLetter letter)
        {
            var (behind, before) = CouplePhotograph.Layers(letter, stage.Sprites.Has);
            return before.Concat(behind).Any(name => name.Contains(part));
        }
    }

    static PostDateCoupleLetter Write()
    {
        var dice = GameContext.Current.Random;
        var client = CreateCharacters.CreateClient(-1);
        float score = dice.Range(-5, 19);
        var letter = new PostDateCoupleLetter();
        letter.MakeLetter(new(), client, new() { character = CreateCharacters.CreateGoodMatch(client, new()), clientScore = score, candidateScore = score });
        return letter;
    }
}
