using System.Numerics;

namespace Zelva.Game;

/// <summary>Thought bubble with an answer or question marks. A click opens the drawer; the dice choose at random.</summary>
public sealed class ThoughtBubble : GameButton, IShowsText
{
    static readonly (float X, float Y, float R)[] puffs =
        [(.14f, .5f, 32), (.34f, .3f, 36), (.62f, .28f, 38), (.86f, .48f, 34), (.68f, .72f, 36), (.36f, .72f, 36), (.5f, .5f, 44)];

    static readonly TextStyle nothing = TextStyles.Display(40).Centred(),
        something = (TextStyles.Text(17) with { Font = TextStyles.ExtraBold, Leading = 1.1f, Fit = .7f, MaxLines = 4 }).Centred();

    readonly Action random;
    Label label = null!;

    public ThoughtBubble(Action open, Action random) : base(open)
    {
        this.random = random;
        Sound = null;
    }

    public Vector2 Home { get; private set; }
    public bool IsEmpty { get; private set; } = true;
    public string ShownText => label.Text;

    protected override void OnAwake()
    {
        Home = Owner.Position;
        Owner.Paint((pen, size) =>
        {
            pen.Disc(8, size.Height - 4, 10, Palette.Paper);
            pen.Disc(-9, size.Height + 12, 6, Palette.Paper);
            foreach (var (grow, colour) in new[] { (2.5f, Palette.Ink), (0f, Palette.Paper) })
                foreach (var (x, y, r) in puffs) pen.Canvas.DrawCircle(x * size.Width, y * size.Height, r + grow, Pen.Fill(colour));
        }).Touchable = false;
        label = Owner.Write(new(14, 25, 132, 66), "", nothing);
        Owner.Place(new(150, 32, 48, 48), new RoundButton("random", random) { Tone = Tone.Teal }, "Random");
    }

    public void Show(string? answer)
    {
        IsEmpty = answer is null;
        string text = answer is null ? GameText.GetString("#questionMarks") : ToolBox.UpperCaseFirst(answer);
        if (text == label.Text) return;
        (label.Text, label.Style) = (text, IsEmpty ? nothing : something);
        label.Owner.Scale = new(.7f);
        label.Owner.ScaleTo(1, .25f, Ease.OutBack);
    }
}

/// <summary>A card in the drawer. The one under the pointer is pulled out a little.</summary>
public sealed class CustomiseCharacterSearchOptionItem(CustomiseCharacterSearchScreenBase screen) : PointerTarget
{
    const float hoverRise = 7;

    readonly DrawingCache<bool> drawingCache = new(static (pen, size, isHovered) =>
    {
        pen.Box(0, 0, size.Width, 70, 10, isHovered ? Palette.GoldLight : Palette.Paper);
        pen.Line($"M14 36H{size.Width - 14}", isHovered ? Palette.GoldDeep : Palette.Blush, 2);
        pen.Disc(20, 20, 5.5f, isHovered ? Palette.GoldDeep : Palette.RoseDeep, 0);
    });

    Label displayText = null!;
    string key = "";
    bool isUnderPointer;
    float rise;

    bool IsHovered => isUnderPointer && screen.PointerHasMoved;

    public override CursorShape Cursor => CursorShape.Hand;

    protected override void OnAwake()
    {
        var style = (TextStyles.Text(17) with { Font = TextStyles.ExtraBold }).Label(.7f);
        displayText = Owner.Write(new(38, 5, 320, 30), "", style);
    }

    public void Populate(string key, string display)
    {
        (this.key, displayText.Text) = (key, display);
        rise = IsHovered ? hoverRise : 0;
    }

    protected override void OnEnter() => isUnderPointer = true;
    protected override void OnExit() => isUnderPointer = false;
    protected override void OnClick() => screen.ItemSelected(key);

    protected override void Update()
    {
        rise += ((IsHovered ? hoverRise : 0) - rise) * (1 - MathF.Exp(-22 * Stage.Time.RealDelta));
        displayText.Owner.Position = displayText.Owner.Position with { Y = 20 - rise };
    }

    protected override void Draw(DrawContext context) => drawingCache.Draw(context.Canvas, Owner.Area.Offset(0, -rise), IsHovered);
}

/// <summary>A tab that stands out of the drawer. The chosen one is a little higher.</summary>
public sealed class DrawerTab(string text, Action clicked) : GameButton(clicked), IShowsText
{
    readonly DrawingCache<(string Text, bool IsChosen)> drawingCache = new(static (pen, size, tab) =>
    {
        var tone = tab.IsChosen ? Tone.Rose : Tone.Paper;
        float top = tab.IsChosen ? 0 : 8;
        pen.Box(0, top, size.Width, size.Height + 10, 12, tone.Face);
        pen.Glint(12, size.Width - 12, top + 5, tone.Glint);
        pen.Label(tab.Text, tone.Write(TextStyles.Display(19)), new(8, top, size.Width - 8, 48));
    });

    public string Text { get; set; } = text;
    public string ShownText => Text;

    protected override void Draw(DrawContext context) => drawingCache.Draw(context.Canvas, Owner.Area, (Text, IsSelected));
}

/// <summary>The drawer's label, which opens it.</summary>
public sealed class DrawerHandle(string text, Action clicked) : GameButton(clicked), IShowsText
{
    readonly DrawingCache<bool> drawingCache = new((pen, size, _) =>
    {
        pen.Disc(-6, size.Height / 2, 4, Palette.GoldDeep, 2);
        pen.Disc(size.Width + 6, size.Height / 2, 4, Palette.GoldDeep, 2);
        pen.Box(0, 0, size.Width, size.Height, 8, Palette.Gold);
        pen.Box(8, 7, size.Width - 16, size.Height - 14, 4, Palette.Paper);
        pen.Label(text, TextStyles.Title, new(14, 7, size.Width - 14, size.Height - 7));
    });

    public string ShownText => text;

    protected override void Draw(DrawContext context) => drawingCache.Draw(context.Canvas, Owner.Area, true);
}

/// <summary>A card for one of the ten outer types.</summary>
public sealed class TypeCard(int type, Action clicked) : GameButton(clicked), IShowsText
{
    readonly PanelLook look = new() { Keyline = false };

    public string ShownText => UITypeInfoPopup.NameOf(type);

    protected override void OnAwake()
    {
        float middle = Owner.Size.Y / 2 - 2;
        Owner.Show(UITypeInfoPopup.IconOf(type), 32, middle, 38);
        Owner.Write(new(60, middle - 14, Owner.Size.X - 68, 28), ShownText, (TextStyles.Title with { Size = 19 }).Label());
    }

    protected override void Draw(DrawContext context) => look.Draw(context.Canvas, Owner.Area);
}
