namespace Zelva.Game;

/// <summary>Photograph of a couple in a gilt frame, a little askew. Cached as an image.</summary>
public sealed class WeddingPhotograph : Component
{
    const float cord = 16;

    string? record;

    /// <param name="turn">In degrees.</param>
    public static WeddingPhotograph Hang(GameObject on, float x, float y, float width, float turn)
    {
        // A clear margin keeps rotated edges smooth.
        var place = new Rect(x - 4, y - cord - 4, width + 8, width * .78f + cord + 12);
        return new GameObject("Photograph", on) { Bounds = place, Touchable = false, Rotation = turn }.Add<WeddingPhotograph>();
    }

    public void Show(Character left, Character right)
    {
        Owner.DestroyChildren();
        Owner.CacheAsImage = false;
        float width = Owner.Size.X - 8, height = width * .78f;
        Owner.Paint(new Rect(4, 4, width, height + cord + 4), (pen, size) =>
        {
            pen.Line($"M{width * .3f} {cord + 2}L{width / 2} 4L{width * .7f} {cord + 2}", Palette.Ink, 2);
            pen.Box(0, cord + 3, width, height, 6, Palette.Ink.WithAlpha(60), 0);
            pen.Box(0, cord, width, height, 5, Palette.GoldDeep);
            pen.Glint(6, width - 6, cord + 3.5f, Palette.Gold, 2.5f);
            pen.Box(7, cord + 7, width - 14, height - 14, 2, new(0xffffe6d0), 2);
        }, "Frame");
        var inside = new GameObject("Inside", Owner) { Bounds = new(12, 4 + cord + 8, width - 16, height - 16), Clip = 2 };
        inside.Paint(inside.Area, (pen, size) => pen.Rays(size.Width / 2, size.Height, 120, 14, Palette.Blush));
        Add(left, .29f, 3, "happy player", mirrored: false);
        Add(right, .71f, -4, "laughing player", mirrored: true);
        Owner.CacheAsImage = true;

        void Add(Character who, float across, float lean, string face, bool mirrored)
        {
            var figure = inside.Place(StageFloor.Figure(inside.Size.X * across, height * 1.42f, height * 1.42f), new UICharacterVisuals());
            figure.GenerateCharacter(who);
            figure.Animator.ChangeExpression(face);
            figure.Lean(lean, mirrored);
        }
    }

    /// <summary>The newest couple comes first.</summary>
    public static void ShowLatest(params WeddingPhotograph[] wall)
    {
        string record = Couples.Record;
        if (wall.All(photograph => photograph.record == record)) return;
        foreach (var photograph in wall) photograph.record = record;
        foreach (var (photograph, couple) in wall.Zip(Couples.Latest(wall.Length))) photograph.Show(couple.Left, couple.Right);
    }
}
