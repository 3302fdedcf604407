using System.Numerics;

namespace Zelva.Engine;

/// <summary>Text input of one line or a paragraph, with cursor, selection and clipboard. Another component draws its frame.</summary>
public sealed class TextField(TextStyle style) : PointerTarget, IShowsText
{
    static readonly SKColor hintColor = new(0, 0, 0, 145), selectionColor = new(255, 197, 58, 150);

    string text = "";
    int cursor, anchor;
    Vector2 scrolled;
    double pressedAt = double.MinValue;
    bool isWorkedOn;
    RichText? laidOut, hint;
    (string, float) laidOutFor;
    (string, float) hintFor;
    readonly SKPaint paint = new() { IsAntialias = true };

    public event Action<string>? Changed;

    /// <summary>Raised when the editing ends.</summary>
    public event Action<string>? Done;

    public event Action? Entered;

    public int MaxLength { get; set; } = 64;

    /// <summary>Filter for allowed characters.</summary>
    public Func<char, bool> Allows { get; set; } = c => !char.IsControl(c);

    /// <summary>Shown while there is no text.</summary>
    public string Hint { get; set; } = "";
    public bool IsPassword { get; set; }

    /// <summary>Draws each character of a password. By default it is a dot.</summary>
    public Action<SKCanvas, SKRect>? PasswordSymbol { get; set; }
    public float Padding { get; set; } = 12;

    /// <summary>Whether long text wraps; otherwise it scrolls sideways.</summary>
    public bool Wraps { get; init; }

    /// <summary>Whether the first press selects the whole text, as most players replace it. The next one places the cursor.</summary>
    public bool SelectAllOnFocus { get; init; }

    public bool IsEditing { get; private set; }
    public override CursorShape Cursor => CursorShape.Text;
    public string ShownText => text.Length == 0 ? Hint : IsPassword ? Dots : text;

    public string Text
    {
        get => text;
        set
        {
            string kept = Allowed(value ?? "", MaxLength);
            if (kept == text) return;
            // Keeps the cursor if only letter case changes while the player types, as for an automatic capital.
            bool isPolished = IsEditing && kept.Equals(text, StringComparison.OrdinalIgnoreCase);
            text = kept;
            if (!isPolished) cursor = anchor = text.Length;
            Changed?.Invoke(text);
        }
    }

    /// <summary>Index of the cursor in the text.</summary>
    public int Place => cursor;

    public void SelectAll() => (anchor, cursor) = (0, text.Length);

    string Dots => new('•', text.Length);

    /// <summary>Text used for the layout.</summary>
    string Shown => !IsPassword ? text : PasswordSymbol is null ? Dots : new('m', text.Length);
    (int From, int To) Selection => (Math.Min(cursor, anchor), Math.Max(cursor, anchor));

    RichText Layout
    {
        get
        {
            var wanted = (Shown, Wraps ? Room.X : float.PositiveInfinity);
            if (laidOut is null || laidOutFor != wanted) laidOut = new(RichText.Escape(wanted.Item1), style with { Align = SKTextAlign.Left }, wanted.Item2);
            laidOutFor = wanted;
            return laidOut;
        }
    }

    Vector2 Room => new(Owner.Size.X - 2 * Padding, Owner.Size.Y - (Wraps ? Padding : 0));

    /// <summary>Upper left corner of the text: a line is centred, a paragraph begins at the top.</summary>
    Vector2 Origin => new(Padding, Wraps ? Padding / 2 : (Owner.Size.Y - Layout.Size.Height) / 2);

    protected internal override void OnSelected()
    {
        IsEditing = true;
        Stage.Keyboard.WantsText = true;
    }

    protected internal override void OnDeselected()
    {
        IsEditing = false;
        Stage.Keyboard.WantsText = isWorkedOn = false;
        anchor = cursor;
        Done?.Invoke(text);
    }

    protected override void OnDisabled()
    {
        if (Stage.Pointer.Selected == this) Stage.Pointer.Select(null);
    }

    /// <summary>A double click selects the whole text.</summary>
    protected internal override void OnPress()
    {
        double now = Stage.Time.RealNow;
        bool takesAll = now - pressedAt < .35 || SelectAllOnFocus && !isWorkedOn;
        if (takesAll) SelectAll();
        else Go(PlaceUnderPointer(), selecting: false);
        (pressedAt, isWorkedOn) = (now, true);
    }

    protected internal override void OnDrag(Vector2 by) => cursor = PlaceUnderPointer();
    public override bool TakesDrag(Vector2 way) => Math.Abs(way.X) > Math.Abs(way.Y);

    int PlaceUnderPointer()
    {
        var point = Owner.PointFromStage(Stage.Pointer.Position) - Origin + scrolled;
        return Layout.PlaceAt(new(point.X, Wraps ? point.Y : Layout.Size.Height / 2));
    }

    protected internal override void OnText(string typed)
    {
        isWorkedOn = true;
        Insert(typed);
    }

    protected internal override bool OnKey(KeyPress key)
    {
        if (OperatingSystem.IsMacOS()) key = key.FromMac();
        switch (key.Key)
        {
            case Key.Left or Key.Right when cursor != anchor && !key.Shift: Go(key.Key == Key.Left ? Selection.From : Selection.To, false); break;
            case Key.Left: Go(key.Command ? WordBefore(cursor) : Before(cursor), key.Shift); break;
            case Key.Right: Go(key.Command ? WordAfter(cursor) : After(cursor), key.Shift); break;
            case Key.Home: Go(0, key.Shift); break;
            case Key.End: Go(text.Length, key.Shift); break;
            case Key.Up or Key.Down when Wraps: Go(PlaceInNextLine(key.Key == Key.Up ? -1 : 1), key.Shift); break;
            case Key.Backspace: Erase(key.Command ? WordBefore(cursor) : Before(cursor)); break;
            case Key.Delete: Erase(key.Command ? WordAfter(cursor) : After(cursor)); break;
            case Key.A when key.Command: SelectAll(); break;
            case Key.C or Key.X when key.Command && !IsPassword && cursor != anchor:
                Stage.WriteClipboard(text[Selection.From..Selection.To]);
                if (key.Key == Key.X) Insert("");
                break;
            case Key.V when key.Command: Insert(Stage.ReadClipboard()); break;
            case Key.Enter or Key.Escape:
                Stage.Pointer.Select(null);
                if (key.Key == Key.Enter) Entered?.Invoke();
                break;
            default: return false;
        }
        return true;
    }

    // Never puts the cursor inside a surrogate pair, such as an emoji.
    int Before(int place) => Math.Max(0, place - (place > 1 && char.IsLowSurrogate(text[place - 1]) ? 2 : 1));
    int After(int place) => Math.Min(text.Length, place + (place < text.Length && char.IsHighSurrogate(text[place]) ? 2 : 1));

    int PlaceInNextLine(int way)
    {
        var at = Layout.CursorAt(cursor);
        float y = at.MidY + way * at.Height;
        return y < 0 ? 0 : y > Layout.Size.Height ? text.Length : Layout.PlaceAt(new(at.Left, y));
    }

    int WordBefore(int place)
    {
        while (place > 0 && text[place - 1] == ' ') place--;
        while (place > 0 && text[place - 1] != ' ') place--;
        return place;
    }

    int WordAfter(int place)
    {
        while (place < text.Length && text[place] != ' ') place++;
        while (place < text.Length && text[place] == ' ') place++;
        return place;
    }

    void Go(int place, bool selecting)
    {
        cursor = place;
        if (!selecting) anchor = cursor;
    }

    void Erase(int to)
    {
        if (cursor == anchor) anchor = to;
        Insert("");
    }

    /// <summary>Drops forbidden characters, excess length and half surrogate pairs.</summary>
    string Allowed(string typed, int room)
    {
        string allowed = new([.. typed.Where(Allows).Take(Math.Max(0, room))]);
        return allowed is [.., var last] && char.IsHighSurrogate(last) ? allowed[..^1] : allowed;
    }

    void Insert(string typed)
    {
        var (from, to) = Selection;
        string allowed = Allowed(typed, MaxLength - (text.Length - (to - from)));
        string old = text;
        text = text[..from] + allowed + text[to..];
        cursor = anchor = from + allowed.Length;
        if (text != old) Changed?.Invoke(text);
    }

    RichText HintLayout(float room)
    {
        if (hint is null || hintFor != (Hint, room))
        {
            hintFor = (Hint, room);
            hint = new(RichText.Escape(Hint), (style with { Color = hintColor, Align = SKTextAlign.Left }).Label(), room);
        }
        return hint;
    }

    protected internal override void Draw(DrawContext context)
    {
        var (canvas, room, origin) = (context.Canvas, Room, Origin);
        var at = Layout.CursorAt(IsEditing ? cursor : 0);      // unfocused: shows the beginning
        if (Wraps) scrolled.Y = Math.Clamp(scrolled.Y, Math.Max(0, at.Bottom - room.Y), at.Top);
        else scrolled.X = Math.Clamp(scrolled.X, Math.Max(0, at.Left - room.X + 2), Math.Max(0, at.Left));
        int saved = canvas.Save();
        canvas.ClipRect(SKRect.Create(Padding - 2, Wraps ? 4 : 0, room.X + 4, Owner.Size.Y - (Wraps ? 8 : 0)));
        canvas.Translate(origin.X - scrolled.X, origin.Y - scrolled.Y);
        if (cursor != anchor)
        {
            paint.Color = selectionColor;
            SKRect from = Layout.CursorAt(Selection.From), to = Layout.CursorAt(Selection.To);
            for (float y = from.Top; y <= to.Top + .5f; y += from.Height)
            {
                float left = y < from.Top + .5f ? from.Left : 0, right = y > to.Top - .5f ? to.Left : room.X;
                canvas.DrawRect(new(left, y, right, y + from.Height), paint);
            }
        }
        if (IsPassword && PasswordSymbol is not null)
        {
            for (int i = 0; i < text.Length; i++) PasswordSymbol(canvas, new(Layout.CursorAt(i).Left, 0, Layout.CursorAt(i + 1).Left, Layout.Size.Height));
        }
        else if (text.Length > 0) Layout.Draw(canvas, 0, 0);
        if (text.Length == 0) HintLayout(room.X).Draw(canvas, 0, 0);
        if (IsEditing && Stage.Time.RealNow % 1 < .55)
        {
            paint.Color = style.Color;
            canvas.DrawRect(SKRect.Create(Math.Min(at.Left, Wraps ? room.X : at.Left), at.Top + 2, 2, at.Height - 4), paint);
        }
        canvas.RestoreToCount(saved);
    }
}
