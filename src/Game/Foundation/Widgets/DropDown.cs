namespace Zelva.Game;

/// <summary>Drop-down list. While open, it covers everything else on the stage.</summary>
public sealed class DropDown : Button, IShowsText
{
    const float rowHeight = 34, padding = 8;

    /// <summary>Seconds after which typing starts a new search.</summary>
    const double pause = 1;

    readonly DropDownLook look = new();
    GameObject? list;
    ScrollList? rows;
    string typed = "";
    double typedAt;
    int chosen;

    public DropDown(IReadOnlyList<string> choices, Action<int>? chose = null)
    {
        Choices = choices;
        Chose = chose;
        Clicked += () =>
        {
            if (list is null) Open();
            else Close();
        };
    }

    public IReadOnlyList<string> Choices { get; set; }
    public Action<int>? Chose { get; set; }
    public int LongestList { get; init; } = 6;

    /// <summary>Prefix of the selected text.</summary>
    public string Label { get; init; } = "";
    public string ShownText => Chosen < Choices.Count ? Choices[Chosen] : "";

    public int Chosen
    {
        get => chosen;
        set
        {
            if (chosen == value) return;
            chosen = value;
            if (list is not null) rows!.ScrollTo(value);
            Chose?.Invoke(value);
        }
    }

    /// <summary>Sets it without calling Chose.</summary>
    public void Show(int choice) => chosen = choice;

    void Open()
    {
        float height = Math.Min(Choices.Count, LongestList) * rowHeight + 2 * padding + 5;
        var under = Owner.PointToStage(new(0, Owner.Size.Y));
        float y = under.Y + height > Engine.Stage.Height - 8 ? Owner.PointToStage(default).Y - height : under.Y;
        list = new("Choices", Stage.Persistent) { Bounds = Stage.Persistent.Area, Depth = 1000 };
        list.Place(list.Area, new Dimmer(Close) { Strength = 0 });
        var sheet = new GameObject("Sheet", list) { Bounds = new(under.X, y, Owner.Size.X, height) };
        sheet.Add(new Panel { Keyline = false });
        rows = sheet.Place(new Rect(padding, padding, sheet.Size.X - 2 * padding, height - 2 * padding - 5), new ScrollList
        {
            RowHeight = rowHeight,
            MakeRow = on => new GameObject("Choice", on) { Size = new(10, rowHeight) }.Add(new Row(this)).Owner,
            FillRow = (row, number) => row.Get<Row>()!.Number = number,
        });
        rows.Count = Choices.Count;
        rows.ScrollTo(chosen);
    }

    void Close()
    {
        list?.Destroy();
        list = null;
    }

    /// <summary>Arrow keys and typed letters select without opening the list.</summary>
    protected override bool OnKey(KeyPress key)
    {
        if (key.Key == Key.Escape && list is not null)
        {
            Close();
            return true;
        }
        if (key is { Key: >= Key.A and <= Key.Z, Command: false })
        {
            if (Interactable && Choices.Count > 0) Seek((char)('a' + (key.Key - Key.A)));
            return true;
        }
        int way = key.Key switch { Key.Up => -1, Key.Down => 1, _ => 0 };
        if (way == 0) return base.OnKey(key);
        if (Interactable && Choices.Count > 0) Chosen = Math.Clamp(chosen + way, 0, Choices.Count - 1);
        return true;
    }

    /// <summary>Type-ahead: selects the next choice with a word that begins with the typed letters.</summary>
    void Seek(char letter)
    {
        bool goesOn = Stage.Time.RealNow - typedAt < pause && typed != letter.ToString();
        (typed, typedAt) = (goesOn ? typed + letter : letter.ToString(), Stage.Time.RealNow);
        for (int i = goesOn ? 0 : 1; i <= Choices.Count; i++)
        {
            int number = (chosen + i) % Choices.Count;
            if (!$" {Choices[number].Replace('_', ' ')}".Contains(" " + typed, StringComparison.OrdinalIgnoreCase)) continue;
            Chosen = number;
            return;
        }
    }

    protected override void OnDisabled()
    {
        Close();
        base.OnDisabled();
    }

    protected override void Draw(DrawContext context) => look.Draw(context.Canvas, Owner.Area, Label + ShownText, list is not null, this.Look());

    sealed class Row : Button, IShowsText
    {
        readonly DropDown of;
        readonly ListRowLook look = new();

        public Row(DropDown of)
        {
            this.of = of;
            Clicked += () =>
            {
                of.Close();
                of.Chosen = Number;
            };
        }

        public int Number { get; set; }
        public string ShownText => of.Choices[Number];

        protected override void Draw(DrawContext context) => look.Draw(context.Canvas, Owner.Area, ShownText, this.Look(Number == of.chosen));
    }
}
