using SkiaSharp;
using Tint = (byte R, byte G, byte B);

namespace Zelva.Art;

/// A person put together as the game does it: pictures in layer order under their tints, pupils cut by the eye's mask.
public sealed record Figure
{
    public bool Woman;
    public Tint Skin = (250, 205, 176), Hair = (158, 96, 66), Eyes = (158, 96, 60), Lips = (232, 128, 128);
    public string Face = "face_01", Nose = "nose_01", Mouth = "mouth_f1", Brows = "brows_01", Eye = "eyes02_01";
    public string HairFront = "null", HairBack = "null", Beard = "null", Body = "";
    public string Inner = "null", Outer = "null", BodyPiece = "null", BodyPieceDepth = "skin", ClothesPiece = "null", ClothesPieceDepth = "inner", Hat = "null", Glasses = "null", Earring = "null";
    public Tint InnerTint = White, OuterTint = White, BodyPieceTint = White, ClothesPieceTint = White, HatTint = White, GlassesTint = White, EarringTint = White;
    public (Tint Tint, float Strength)? Blusher, Eyeshadow;
    public bool HairOver;                     // front hair above glasses and earrings
    public int MouthNow = 1, BrowsNow = 1;
    public int? EyesNow;
    public (int Left, int Right, int Y) Gaze = (-10, -1, 0);

    public static readonly Tint White = (255, 255, 255);

    public void Draw(Sheet sheet, SKCanvas canvas)
    {
        string clothes = Woman ? "ClothesFemale" : "ClothesMale";
        void Put(string folder, string name, Tint tint, float alpha = 1)
        {
            if (name is "null" or "") return;
            if (sheet.Get($"People/{folder}/{name}") is { } sprite) sprite.Draw(canvas, tint, alpha);
            else Console.Error.WriteLine($"no picture People/{folder}/{name}");
        }
        void Wear(string depth) { if (BodyPieceDepth == depth) Put(clothes, BodyPiece, BodyPieceTint); }
        void Pin(string depth) { if (ClothesPieceDepth == depth) Put(clothes, ClothesPiece, ClothesPieceTint); }

        Put("Hair", HairBack, Hair);
        Put("Body", Body != "" ? Body : Woman ? "body_02_female" : "body_01", Skin);
        Wear("skin");
        Put(clothes, Inner, InnerTint);
        Pin("inner");
        Wear("inner");
        Put(Woman ? "OuterFemale" : "OuterMale", Outer, OuterTint);
        Wear("outer");
        Pin("outer");
        Put("Base", Face, Skin);
        if (Blusher is { } b) Put("Base", "blusher", b.Tint, b.Strength);
        if (Eyeshadow is { } e) Put("Base", "eyeshadow", e.Tint, e.Strength);

        string eyes = EyesNow is { } now ? $"{Eye[..7]}{now:00}" : Eye;
        Put("Eyes", eyes, White);
        if (sheet.Get($"People/Eyes/{eyes}_mask") is { } mask)
        {
            canvas.SaveLayer();
            foreach (var (name, x, y) in new[] { ("pupil_left", 226 + Gaze.Left, 220 + Gaze.Y), ("pupil_right", 290 + Gaze.Right, 220 + Gaze.Y) })
            {
                canvas.Save();
                canvas.Translate(x - 20, y - 22);      // the pivot is the pupil's centre
                Put("Eyes", name, Eyes);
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
        Put("Base", $"{Mouth}_{MouthNow:00}", Woman ? Lips : Skin);
        Put("Base", $"{Brows}_{BrowsNow:00}", Hair);
        if (!HairOver) Put("Hair", HairFront, Hair);
        Put("Base", Earring, EarringTint);
        Put("Glasses", Glasses, GlassesTint);
        if (HairOver) Put("Hair", HairFront, Hair);
        Put("Hats", Hat, HatTint);
    }
}
