namespace Zelva.Staff;

/// <summary>
/// Searchable list. Each word typed must occur in a row's text. The arrow keys move the cursor; Enter or a click selects. Check
/// boxes are at the end of a row: a click or the box's number on the keyboard toggles one, a right click the first.
/// </summary>
/// <param name="text">Text of a row; all after a line break is smaller.</param>
public sealed class SearchList<T>(Func<T, string> text, Action<T>? chosen = null) : Component where T : notnull
{
    const float field = 36, gap = 8, bar = 14;

    readonly List<T> found = [];
    IReadOnlyList<T> items = [];
    TextField search = null!;
    ScrollList list = null!;
    Label nothing = null!;
    int marked;
    bool wasTyping, hasChosen;

    public float RowHeight { get; init; } = 44;

    /// <summary>Number of columns.</summary>
    public int Columns { get; init; } = 1;
    public string Hint { get; init; } = "Search";

    /// <summary>Shown while there are no items.</summary>
    public string Nothing { get; init; } = "Nothing here yet.";

    /// <summary>More search terms of a row.</summary>
    public Func<T, string>? Tags { get; init; }

    /// <summary>Icons at the end of a row, each on a coloured disc.</summary>
    public Func<T, IEnumerable<(string Icon, SKColor Disc)>>? Badges { get; init; }

    /// <summary>Check boxes, labelled by a letter.</summary>
    public SearchListCheckBox<T>[] CheckBoxes { get; init; } = [];

    /// <summary>Colour sample before the text.</summary>
    public Func<T, SKColor>? Colour { get; init; }

    /// <summary>Colour of the sample's lower half.</summary>
    public Func<T, SKColor>? SecondColour { get; init; }

    /// <summary>Draws a character above the text, on an area that may exceed the row.</summary>
    public (Rect Place, Action<T, UICharacterVisuals> Draw)? Figure { get; set; }

    /// <summary>Setting clears the selection.</summary>
    public IReadOnlyList<T> Items
    {
        get => items;
        set
        {
            items = value;
            (Chosen, hasChosen) = (default, false);
            Filter();
        }
    }

    /// <summary>Selected item.</summary>
    public T? Chosen { get; private set; }

    /// <summary>Search results, in order.</summary>
    public IReadOnlyList<T> Found => found;

    /// <summary>Updates the items, without scrolling.</summary>
    public void Refresh(IReadOnlyList<T>? changed = null)
    {
        items = changed ?? items;
        var (row, offset) = (marked, list.Offset.Y);
        Filter();
        marked = Math.Clamp(row, 0, Math.Max(0, found.Count - 1));
        list.Show(list.Count, offset);
    }

    /// <summary>Selects an item like a click, and scrolls to it.</summary>
    public void Choose(T item)
    {
        if (found.IndexOf(item) is not (>= 0 and var number)) return;
        ChooseRow(number);
        list.ScrollTo(number / Columns);
    }

    protected override void OnAwake()
    {
        var (top, others) = Owner.Area.SplitTop(field, gap);
        var (right, rows) = others.SplitRight(bar, 4);
        search = Owner.Field(top, Hint, changed: _ => Filter());
        list = Owner.Place(rows, new ScrollList { RowHeight = RowHeight, MakeRow = on => MakeRow(on, rows.Width), FillRow = FillRow });
        Owner.Place(right, new ScrollBar(list));
        nothing = Owner.Write(rows.SplitTop(Math.Min(90, rows.Height)).Top, "", TextStyles.Hint.Centred());
        Filter();
    }

    GameObject MakeRow(GameObject on, float width)
    {
        var row = new GameObject("Row", on) { Size = new(width, RowHeight) };
        foreach (var cell in row.Area.Columns(Columns)) row.Place(cell, new SearchListRow<T>(this));
        return row;
    }

    void FillRow(GameObject row, int number)
    {
        for (int i = 0; i < Columns; i++)
        {
            var cell = row.Children[i];
            cell.SetActive(number * Columns + i < found.Count);
            if (cell.IsActive) cell.Get<SearchListRow<T>>()!.Fill(number * Columns + i);
        }
    }

    protected override void OnEnabled() => Stage.Keyboard.Unused += OnUnusedKey;
    protected override void OnDisabled() => Stage.Keyboard.Unused -= OnUnusedKey;

    /// <summary>Focuses the search field.</summary>
    public void Focus() => Stage.Pointer.Select(search);

    /// <summary>Enter selects a row even while the search field has the focus.</summary>
    protected override void Update()
    {
        if (wasTyping && Stage.Keyboard.WasPressed(Key.Enter) && found.Count > 0) ChooseRow(marked);
        wasTyping = search.IsEditing;
    }

    void Filter()
    {
        if (list is null) return;
        string[] words = search.Text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        found.Clear();
        found.AddRange(words.Length == 0 ? items : items.Where(HasAllWords));
        marked = 0;
        nothing.Text = found.Count > 0 ? "" : items.Count == 0 ? Nothing : "Nothing is called that.";
        list.Count = (found.Count + Columns - 1) / Columns;
        list.Offset = default;

        bool HasAllWords(T item)
        {
            string written = $"{text(item)}\n{Tags?.Invoke(item)}";
            return words.All(word => written.Contains(word, StringComparison.OrdinalIgnoreCase));
        }
    }

    void OnUnusedKey(KeyPress press)
    {
        if (found.Count == 0 || Stage.Pointer.Selected is not null && !IsMine(Stage.Pointer.Selected)) return;
        int page = Math.Max(1, (int)(list.Owner.Size.Y / RowHeight) - 1) * Columns, aside = Columns > 1 ? 1 : 0;
        int way = press.Key switch
        {
            Key.Up => -Columns,
            Key.Down => Columns,
            Key.PageUp => -page,
            Key.PageDown => page,
            Key.Left => -aside,
            Key.Right => aside,
            _ => 0,
        };
        if (way != 0)
        {
            marked = Math.Clamp(marked + way, 0, found.Count - 1);
            list.ScrollTo(marked / Columns);
        }
        else if (press.Repeat) return;
        else if (press.Key == Key.Enter) ChooseRow(marked);
        else if (press.Key - Key.D1 is >= 0 and var tick && tick < CheckBoxes.Length) Toggle(marked, tick);
    }

    bool IsMine(PointerTarget target) => target.Owner.GetInParents<SearchList<T>>() == this;

    internal string TextOf(T item) => text(item);
    internal bool IsMarked(int number) => number == marked;
    internal bool IsChosen(int number) => hasChosen && found[number].Equals(Chosen);

    internal void ChooseRow(int number)
    {
        marked = number;
        (Chosen, hasChosen) = (found[number], true);
        chosen?.Invoke(Chosen);
    }

    internal void Toggle(int number, int tick)
    {
        marked = number;
        CheckBoxes[tick].Toggle(found[number], !CheckBoxes[tick].IsOn(found[number]));
    }
}

/// <summary>Check box of a row.</summary>
public sealed record SearchListCheckBox<T>(string Letter, Func<T, bool> IsOn, Action<T, bool> Toggle);
