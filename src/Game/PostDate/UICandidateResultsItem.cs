namespace Zelva.Game;

/// <summary>A place in the ranking: number, face, name, and with the pointer over it how well the two suit each other.</summary>
public sealed class UICandidateResultsItem : Button, IShowsText
{
    readonly record struct Shown(string Number, string Name, SKColor Backing, bool IsChosen);
    readonly Sketch<Shown> sketch = new(Draw);

    FramedPortrait portrait = null!;
    Label compatibilityText = null!;
    MatchedCharacterData? data;

    public int Number { get; set; }
    public SKColor headerBackingColor { get; set; } = Palette.Paper;

    /// <summary>Wears the ring of the player's choice.</summary>
    public bool IsChosen { get; set; }
    public string ShownText { get; private set; } = "";
    public override CursorShape Cursor => CursorShape.Arrow;

    protected override void OnAwake()
    {
        portrait = Owner.Place(new(44, 4, Owner.Size.Y - 4, Owner.Size.Y - 13), new FramedPortrait());
        compatibilityText = Owner.Place(new(126, Owner.Size.Y - 30, 110, 18), new Label("", Lettering.Hint));
        Changed += () =>
        {
            if (IsHovered) ShowCompatibility();
            else HideCompatibility();
        };
    }

    public void Populate(MatchedCharacterData data, int number)
    {
        (this.data, Number, IsChosen, headerBackingColor) = (data, number, false, Palette.Paper);
        ShownText = ToolBox.AsTyped(data.character.GetDisplayName());
        portrait.Show(data.character);
        HideCompatibility();
    }

    public void ShowCompatibility()
    {
        if (data is null) return;
        compatibilityText.Text = data.GetCompatibilityScore() + "%";
        compatibilityText.Owner.SetActive(true);
    }

    public void HideCompatibility() => compatibilityText.Owner.SetActive(false);

    protected override void Draw(Brush brush) => sketch.Draw(brush.Canvas, Owner.Area, new(Number.ToString(), ShownText, headerBackingColor, IsChosen));

    static void Draw(Pen pen, SKSize size, Shown s)
    {
        float h = size.Height - 5;
        if (s.IsChosen) pen.Box(-4, -4, size.Width + 8, size.Height + 8, 20, Palette.GoldLight);
        pen.Box(0, 5, size.Width, h, 16, Palette.PaperDeep);
        pen.Box(0, 0, size.Width, h, 16, s.Backing);
        pen.Label(s.Number, Lettering.Display(26) with { Color = Palette.RoseDeep }, SKRect.Create(6, 0, 36, h));
        var name = new RichText(s.Name, Lettering.Display(17) with { MaxLines = 2, Fit = .6f, Leading = 1 }, 120, h - 18);
        name.Draw(pen.Canvas, 126, (h - name.Size.Height) / 2 - 5);
    }
}
