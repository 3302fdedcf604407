namespace Zelva.Engine;

/// <summary>A long list of rows of one height. Only those in view exist; they are filled anew as they come round.</summary>
public sealed class ScrollList : ScrollArea
{
    readonly List<GameObject> rows = [];
    readonly List<int> shown = [];
    int count;

    public required float RowHeight { get; init; }
    public float Gap { get; init; }
    public float Padding { get; init; }

    /// <summary>Room above the first row, besides the padding.</summary>
    public float Lead { get; init; }

    /// <summary>Makes an empty row; it gets its place from the list.</summary>
    public required Func<GameObject, GameObject> MakeRow { get; init; }

    /// <summary>Puts the content of a number into a row.</summary>
    public required Action<GameObject, int> FillRow { get; init; }

    /// <summary>How many rows the list has. Setting it fills all rows anew.</summary>
    public int Count
    {
        get => count;
        set => Show(value, Offset.Y);
    }

    /// <summary>Fills the list anew, scrolled to a place.</summary>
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
            // Each row object serves every so-many-th row, so scrolling by one fills only one anew.
            int number = first + ((i - first) % rows.Count + rows.Count) % rows.Count;
            rows[i].SetActive(number < count);
            if (number >= count || shown[i] == number) continue;
            shown[i] = number;
            rows[i].Bounds = RowArea(number);
            FillRow(rows[i], number);
        }
    }
}
