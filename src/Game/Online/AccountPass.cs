namespace Zelva.Game;

/// <summary>A form of the account screen, drawn as a stage pass: heading, fields, and a button below.</summary>
public sealed class AccountPass : Component
{
    public const float Top = 214, Width = 380;
    const float firstRow = 70, apart = 70;

    readonly string title, action, hint;
    readonly Action done;
    float end = firstRow;

    /// <param name="hint">The host's hint.</param>
    public AccountPass(string title, string action, string hint, Action done) =>
        (this.title, this.action, this.hint, this.done) = (title, action, hint, done);

    public string Hint => GameText.GetString(hint);
    public List<TextField> Fields { get; } = [];
    public GameObject Sheet { get; private set; } = null!;
    public TicketButton Button { get; private set; } = null!;

    protected override void OnAwake()
    {
        Sheet = Owner.Place(new(26, Top, Width, 200), new Panel()).Owner;
        Sheet.Paint(new(160, 10, 60, 20), static (pen, size) =>
        {
            pen.Box(0, 0, size.Width, size.Height, 10, Palette.Ink, 0);
            pen.Box(20, -8, 20, 22, 6, Palette.Gold);
        }, "Clip");
        Sheet.Write(new(30, 34, Width - 60, 34), GameText.GetString(title), (TextStyles.Display(26) with { Color = Palette.RoseDeep }).Centred().Label());
        Button = Owner.Place(new(56, 0, 320, 72), new TicketButton(GameText.GetString(action), done) { TextSize = 28 });
        Close();
    }

    public TextField AddField(string caption, int longest, bool isSecret = false)
    {
        Sheet.Write(new(30, end, 320, 18), GameText.GetString(caption), TextStyles.Hint.Label());
        var room = Sheet.Group(new(26, end + 21, Width - 52, 42), caption);
        room.Add<TextFieldFace>();
        var field = room.Add(new TextField(TextStyles.Body with { Size = 16 })
        {
            MaxLength = longest, IsPassword = isSecret, PasswordSymbol = isSecret ? DrawHeart : null,
            Padding = TextFieldLook.Padding,
        });
        Fields.Add(field);
        end += apart;
        Close();
        return field;
    }

    /// <summary>Adds a row below the fields.</summary>
    public Rect AddRow(float height)
    {
        var row = new Rect(28, end + 4, Width - 56, height);
        end += height + 8;
        Close();
        return row;
    }

    /// <summary>Ends the form below its last row; the button follows.</summary>
    void Close()
    {
        Sheet.Bounds = new(26, Top, Width, end + 22);
        Button.Owner.Bounds = new(56, Sheet.Bounds.Bottom + 18, 320, 72);
    }

    public void Clear()
    {
        foreach (var field in Fields) field.Text = "";
    }

    static void DrawHeart(SKCanvas canvas, SKRect room)
    {
        canvas.Save();
        canvas.Translate(room.MidX, room.MidY + 1);
        canvas.Scale(.125f);
        canvas.DrawPath(heart, Pen.Fill(Palette.RoseDeep));
        canvas.Restore();
    }

    static readonly SKPath heart = SKPath.ParseSvgPathData(Pen.Heart);
}
