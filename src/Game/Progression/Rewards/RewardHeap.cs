using System.Numerics;

namespace Zelva.Game;

/// <summary>Heap of reward icons, centred on its object. They fly to their counter one after the other.</summary>
public sealed class RewardHeap : Component
{
    public const int Most = 14;

    const float apart = 47, above = 39, height = 72, stagger = .05f, flight = .6f, arrivedScale = .36f;

    readonly List<GameObject> pieces = [];

    /// <summary>Fills the heap with copies of a picture, at most <see cref="Most"/>.</summary>
    public void Fill(string picture, int amount) =>
        Fill(Math.Min(amount, Most), (_, unit) => Owner.Show(picture, 0, 0, height * unit).Owner);

    /// <param name="make">Creates an icon by index and scale; small heaps have larger ones.</param>
    public void Fill(int count, Func<int, float, GameObject> make)
    {
        Clear();
        float unit = count switch { 1 => 2, <= 3 => 1.6f, <= 6 => 1.25f, _ => 1 };
        int[] rows = GetRows(count);
        for (int row = 0; row < rows.Length; row++)
            for (int i = 0; i < rows[row]; i++)
            {
                var piece = make(pieces.Count, unit);
                float x = (i - (rows[row] - 1) / 2f) * apart, y = ((rows.Length - 1) / 2f - row) * above + (count > 3 ? i * 13 % 8 : 0);
                piece.Position = Owner.Size / 2 + new Vector2(x, y) * unit;
                piece.Rotation = (i * 53 + row * 31) % 50 - 25;
                piece.Scale = Vector2.Zero;
                pieces.Add(piece);
            }
    }

    /// <summary>Icons in each row, from the lowest up: one fewer than below, and the rest on top.</summary>
    static int[] GetRows(int count)
    {
        int width = 1;
        while (width * (width + 1) / 2 < count) width++;
        var rows = new List<int>();
        for (int left = count; left > 0; left -= width--) rows.Add(Math.Min(left, width));
        return [.. rows];
    }

    public void Clear()
    {
        foreach (var piece in pieces) piece.Destroy();
        pieces.Clear();
    }

    /// <summary>Lowest row first.</summary>
    public Tween Grow()
    {
        for (int i = 0; i < pieces.Count; i++) pieces[i].ScaleTo(1, .3f, Ease.OutBack).After(i * .015f);
        return pieces[^1].ScaleTo(1, .3f, Ease.OutBack).After(pieces.Count * .015f);
    }

    /// <summary>Throws the icons along a curve, the highest first. They are drawn in front of <paramref name="target"/>.</summary>
    /// <param name="landed">Called at each landing: arrived and total number.</param>
    public IEnumerator<Wait?> FlyTo(GameObject target, Vector2 place, Action<int, int> landed)
    {
        int arrived = 0, all = pieces.Count;
        for (int i = all - 1; i >= 0; i--)
        {
            var piece = pieces[i];
            piece.Clock = ClockKind.Game;
            piece.SetParent(target, keepPlace: true);
            Vector2 from = piece.Position, over = new(from.X + (place.X - from.X) * .35f, place.Y + (from.Y - place.Y) * .28f);
            piece.ScaleTo(arrivedScale, flight, Ease.InQuad).After((all - 1 - i) * stagger);
            piece.Animate("flight", flight, Ease.InQuad, t => piece.Position = Vector2.Lerp(Vector2.Lerp(from, over, t), Vector2.Lerp(over, place, t), t))
                .After((all - 1 - i) * stagger).Then(() =>
                {
                    piece.Destroy();
                    arrived++;
                    if (IsRunning) landed(arrived, all);      // the screen may be closed by now
                });
        }
        pieces.Clear();
        yield return Wait.Until(() => arrived == all);
    }

    protected override void OnDisabled() => Clear();
}
