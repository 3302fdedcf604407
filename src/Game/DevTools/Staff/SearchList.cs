namespace Zelva.Game;

/// <summary>
/// A long list with a field to search it: each word typed must occur somewhere. The arrow keys move through it, Enter or a
/// click chooses.
/// </summary>
/// <param name="text">What a row says; more after a line break is shown smaller.</param>
public sealed class SearchList<T>(Func<T, string> text, Action<T>? chosen = null) : Component where T : notnull
{
    const float field = 36, gap = 8, bar = 14, badge = 24;

    readonly List<T> found = [];
    IReadOnlyList<T> items = [];
    TextField search = null!;
    ScrollList list = null!;
    int marked;
    bool wasTyping, hasChosen;

    public float RowHeight { get; init; } = 44;
    public string Hint { get; init; } = "Search";

    /// <summary>Icons at the end of a row, each on a disc of its colour.</summary>
    public Func<T, IEnumerable<(string Icon, SKColor Disc)>>? Badges { get; init; }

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

    /// <summary>What was chosen last.</summary>
    public T? Chosen { get; private set; }

    /// <summary>What the search has left, in its order.</summary>
    public IReadOnlyList<T> Found => found;

    protected override void OnAwake()
    {
        var (top, others) = Owner.Area.SplitTop(field, gap);
        var (right, rows) = others.SplitRight(bar, 4);
        search = Owner.Field(top, Hint, changed: _ => Filter());
        list = Owner.Place(rows, new ScrollList
        {
            RowHeight = RowHeight,
            MakeRow = on => new GameObject("Row", on) { Size = new(rows.Width, RowHeight) }.Add(new Row(this)).Owner,
            FillRow = (row, number) => row.Get<Row>()!.Fill(number),
        });
        Owner.Place(right, new ScrollBar(list));
        Filter();
    }

    protected override void OnEnabled() => Stage.Keyboard.Unused += Hear;
    protected override void OnDisabled() => Stage.Keyboard.Unused -= Hear;

    /// <summary>What is typed next searches.</summary>
    public void Focus() => Stage.Pointer.Select(search);

    /// <summary>The field keeps Enter to itself: whoever has typed enough chooses with it.</summary>
    protected override void Update()
    {
        if (wasTyping && Stage.Keyboard.WasPressed(Key.Enter) && found.Count > 0) Choose(marked);
        wasTyping = search.IsEditing;
    }

    void Filter()
    {
        if (list is null) return;
        string[] words = search.Text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        found.Clear();
        found.AddRange(items.Where(item => words.All(word => text(item).Contains(word, StringComparison.OrdinalIgnoreCase))));
        marked = 0;
        list.Count = found.Count;
        list.Offset = default;
    }

    void Hear(KeyPress press)
    {
        if (found.Count == 0 || Stage.Pointer.Selected is not null && !IsMine(Stage.Pointer.Selected)) return;
        int page = Math.Max(1, (int)(list.Owner.Size.Y / RowHeight) - 1);
        int way = press.Key switch { Key.Up => -1, Key.Down => 1, Key.PageUp => -page, Key.PageDown => page, _ => 0 };
        if (way != 0)
        {
            marked = Math.Clamp(marked + way, 0, found.Count - 1);
            list.ScrollTo(marked);
        }
        else if (press is { Key: Key.Enter, Repeat: false }) Choose(marked);
    }

    string TextOf(T item) => text(item);

    bool IsMine(PointerTarget target) => target.Owner.GetInParents<SearchList<T>>() == this;

    void Choose(int number)
    {
        marked = number;
        (Chosen, hasChosen) = (found[number], true);
        chosen?.Invoke(Chosen);
    }

    sealed class Row : Button, IShowsText
    {
        readonly SearchList<T> of;
        readonly ListRowLook look = new();
        Label detail = null!;
        (string Icon, SKColor Disc)[] badges = [];
        int number;
        string title = "";

        public Row(SearchList<T> of)
        {
            this.of = of;
            Clicked += () => of.Choose(number);
        }

        public string ShownText => title;

        protected override void OnAwake() => detail = Owner.Write(new(12, Owner.Size.Y / 2, Owner.Size.X - 24, Owner.Size.Y / 2 - 2), "", Lettering.Hint.Label());

        public void Fill(int number)
        {
            this.number = number;
            string[] lines = of.TextOf(of.found[number]).Split('\n', 2);
            badges = [.. of.Badges?.Invoke(of.found[number]) ?? []];
            title = RichText.Escape(lines[0]);
            detail.Text = lines.Length > 1 ? RichText.Escape(lines[1]) : "";
        }

        protected override void Draw(Brush brush)
        {
            bool isMarked = number == of.marked;
            var area = detail.Text == "" ? Owner.Area : Owner.Area.SplitTop(Owner.Size.Y * .56f).Top;
            if (isMarked) brush.Canvas.DrawRoundRect(Owner.Area.Inset(1), 8, 8, Pen.Stroke(Palette.Rose, 2));
            look.Draw(brush.Canvas, area with { Width = area.Width - badges.Length * badge }, title, this.Look(of.hasChosen && of.found[number].Equals(of.Chosen)));
            for (int i = 0; i < badges.Length; i++)
            {
                float x = Owner.Size.X - (badges.Length - i - .5f) * badge - 4, y = Owner.Size.Y / 2;
                brush.Canvas.DrawCircle(x, y, badge / 2 - 1, Pen.Fill(badges[i].Disc));
                Stage.Art.DrawIcon(brush.Canvas, Art.IconPath(badges[i].Icon), x, y, badge - 7);
            }
        }
    }
}
