namespace Zelva.Game;

/// <summary>The character's head with an expression, and its name.</summary>
public sealed class CharacterExpressionPickerButton : GameButton, IShowsText
{
    const float head = 64;

    static readonly TextStyle names = (TextStyles.Caption with { Size = 13.5f, Color = SKColors.White }).Centred().Label(.65f);

    readonly DrawingCache<bool> frame = new(static (pen, size, isSelected) =>
    {
        float r = head / 2, x = size.Width / 2;
        pen.Canvas.DrawCircle(x, r + 2, r, Pen.Stroke(Palette.Ink, 3));
        if (!isSelected) return;
        pen.Canvas.DrawCircle(x, r + 2, r + 1, Pen.Stroke(Palette.Ink, 8));
        pen.Canvas.DrawCircle(x, r + 2, r + 1, Pen.Stroke(Palette.Gold, 5));
    });

    UICharacterVisuals face = null!;
    Label nameText = null!;

    public CharacterExpressionPickerButton(CharacterExpressionPicker picker) : base(null)
    {
        Sound = "gui_item_select";
        Clicked += () => picker.ChangeExpression(this);
    }

    public string expression { get; private set; } = "";
    public string ShownText => nameText.Text;

    protected override void OnAwake()
    {
        face = RoundPortrait.Place(Owner, new(Owner.Size.X / 2 - head / 2, 2, head, head));
        nameText = Owner.Write(new(0, head + 5, Owner.Size.X, 20), "", names);
    }

    public void Populate(Character character, string displayName, string expressionName)
    {
        (nameText.Text, expression) = (displayName, expressionName);
        face.GenerateCharacter(character);
        face.Animator.ChangeExpression(expressionName);
    }

    protected override void Draw(DrawContext context)
    {
        nameText.Color = IsSelected ? Palette.GoldLight : SKColors.White;
        var pen = new Pen(context.Canvas);
        pen.Disc(Owner.Size.X / 2, head / 2 + 2, head / 2, IsSelected ? Palette.RoseLight : Palette.Blush, 0);
    }

    protected override void DrawOver(DrawContext context) => frame.Draw(context.Canvas, Owner.Area, IsSelected);
}
