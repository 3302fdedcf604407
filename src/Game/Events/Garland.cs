namespace Zelva.Game;

/// <summary>A cord across the scenery, decorated with the festival's icon. The icons glow and sway a little.</summary>
public sealed class Garland : Component
{
    const float bay = 194, drop = 30;

    readonly List<GameObject> signs = [];
    int festival = -1;

    protected override void OnAwake() => Owner.Paint(Wings.Scenery with { Y = 0, Height = drop + 10 }, (pen, size) =>
    {
        using var cord = new SKPathBuilder();
        cord.MoveTo(0, 0);
        for (float x = 0; x < size.Width; x += bay) cord.QuadTo(x + bay / 2, 2 * drop, x + bay, 0);
        using var path = cord.Detach();
        pen.Canvas.DrawPath(path, Pen.Stroke(Palette.Ink, 3));
    }, "Cord");

    public void Show(int index)
    {
        if (festival == index) return;
        festival = index;
        foreach (var old in signs) old.Destroy();
        signs.Clear();
        string icon = FestivalHelper.GetSpriteNameFromFestivalIndex(index);
        for (float x = Wings.Scenery.X, i = 0; x < Wings.Scenery.Right; x += bay / 2, i++)
        {
            float size = i % 2 == 0 ? 34 : 44;
            var sign = new GameObject("Sign", Owner) { Pivot = new(.5f, 0), Touchable = false };
            sign.Bounds = new(x - size / 2, i % 2 == 0 ? -2 : drop - 3, size, size + 8);
            sign.Paint(Rect.Around(new(size / 2, size / 2 + 8), size * 2.2f, size * 2.2f), static (pen, room) =>
                pen.Glow(room.Width / 2, room.Width / 2, room.Width / 2, new(0x80ffd076)), "Glow");
            sign.Paint(new(0, 0, size, 12), (pen, _) => pen.Line($"M{size / 2} 0V12", Palette.Ink, 3), "Thread");
            sign.Show(icon, size / 2, size / 2 + 8, size);
            sign.Rotation = -4;
            sign.TurnTo(4, 1.6f + .3f * (i % 3), Ease.InOutSine).Swing();
            signs.Add(sign);
        }
    }
}
