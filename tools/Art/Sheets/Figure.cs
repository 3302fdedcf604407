using SkiaSharp;
using Tint = (byte R, byte G, byte B);

namespace Zelva.Art;

/// Test figure in plain clothes, for heads and what they wear: pictures in the game's order under their tints, pupils cut by the eye's mask.
public sealed record Figure
{
    public bool Woman;
    public Tint Skin = (250, 205, 176), Hair = (158, 96, 66);
    public string Face = "face_01", Nose = "nose_01", Mouth = "mouth_f1", Brows = "brows_01", Eye = "eyes02_01";
    public string HairFront = "null", HairBack = "null", Beard = "null", Hat = "null", Glasses = "null", Earring = "null";
    public Tint ClothesTint = White, HatTint = White, GlassesTint = White, EarringTint = White;
    public int MouthNow = 1, BrowsNow = 1;
    public int? EyesNow;

    public static readonly Tint White = (255, 255, 255);
    static readonly Tint iris = (158, 96, 60), lips = (232, 128, 128);

    public void Draw(Sheet sheet, SKCanvas canvas)
    {
        void Put(string folder, string name, Tint tint)
        {
            if (name == "null") return;
            if (sheet.Get($"People/{folder}/{name}") is { } sprite) sprite.Draw(canvas, tint);
            else Console.Error.WriteLine($"no picture People/{folder}/{name}");
        }

        string body = Woman ? "body_02_female" : "body_01";
        Put("Hair", HairBack, Hair);
        foreach (string part in (string[])[body, body + "_near", body + "_far"]) Put("Body", part, Skin);
        Put(Woman ? "ClothesFemale" : "ClothesMale", Woman ? "clothing_inner_female28" : "clothing_inner_male01", ClothesTint);
        Put("Base", Face, Skin);

        string eyes = EyesNow is { } now ? $"{Eye[..7]}{now:00}" : Eye;
        Put("Eyes", eyes, White);
        if (sheet.Get($"People/Eyes/{eyes}_mask") is { } mask)
        {
            canvas.SaveLayer();
            foreach (var (name, x, y) in new[] { ("pupil_left", 216, 220), ("pupil_right", 289, 220) })
            {
                canvas.Save();
                canvas.Translate(x - 20, y - 22);      // the pivot is the pupil's centre
                Put("Eyes", name, iris);
                canvas.Restore();
            }
            using var cut = new SKPaint { BlendMode = SKBlendMode.DstIn };
            canvas.SaveLayer(cut);
            mask.Draw(canvas, White);
            canvas.Restore();
            canvas.Restore();
        }

        Put("Base", Nose, Skin);
        Put("Base", Beard, Hair);
        Put("Base", $"{Mouth}_{MouthNow:00}", Woman ? lips : Skin);
        Put("Base", $"{Brows}_{BrowsNow:00}", Hair);
        Put("Hair", HairFront, Hair);
        Put("Base", Earring, EarringTint);
        Put("Glasses", Glasses, GlassesTint);
        Put("Hats", Hat, HatTint);
    }
}
