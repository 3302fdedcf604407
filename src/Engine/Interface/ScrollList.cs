namespace Zelva.Engine;

/// <summary>Virtualized list of rows of one height: only visible rows exist, and are reused while scrolling.</summary>
public sealed class ScrollList : ScrollArea
{
    readonly List<GameObject> rows = [];
    readonly List<int> shown = [];
    int count;

    public required float RowHeight { get; init; }
    public float Gap { get; init; }
    public float Padding { get; init; }

    /// <summary>Extra space above the first row.</summary>
    public float Lead { get; init; }

    /// <summary>Creates an empty row. The list positions it.</summary>
    public required Func<GameObject, GameObject> MakeRow { get; init; }

    /// <summary>Fills a row with the item of an index.</summary>
    public required Action<GameObject, int> FillRow { get; init; }

    /// <summary>Number of rows. Setting it refills all of them.</summary>
    public int Count
    {
        get => count;
        set => Show(value, Offset.Y);
    }

    /// <summary>Refills the list, scrolled to an offset.</summary>
    public void Show(int count, float offset)
    {
        this.count = count;
        Content.Size = new(Owner.Size.X, Lead + Padding * 2 + Math.Max(0, count * (RowHeight + Gap) - Gap));
        for (int i = 0; i < shown.Count; i++) shown[i] = -1;
        Offset = new(0, offset);
        Arrange();
    }

    public void ScrollTo(int row) => Reveal(RowArea(row));

    Rect RowArea(int row) => new(Padding, Lead + Padding + row * (RowHeight + Gap), Owner.Size.X - 2 * Padding, RowHeight);

    protected internal override void Update()
    {
        base.Update();
        Arrange();
    }

    void Arrange()
    {
        float step = RowHeight + Gap;
        int needed = (int)MathF.Ceiling(Owner.Size.Y / step) + 1;
        int first = Math.Max(0, (int)((Offset.Y - Lead - Padding) / step));
        while (rows.Count < Math.Min(needed, count))
        {
            rows.Add(MakeRow(Content));
            shown.Add(-1);
        }
        for (int i = 0; i < rows.Count; i++)
        {
            // Row objects are reused in a ring, so scrolling by one row refills only one.
            int number = first + ((i - first) % rows.Count + rows.Count) % rows.Count;
            rows[i].SetActive(number < count);
            if (number >= count || shown[i] == number) continue;
            shown[i] = number;
            rows[i].Bounds = RowArea(number);
            FillRow(rows[i], number);
        }
    }
}
