namespace Zelva.Game;

/// <summary>A character from the previous theme, with a medal that shows its rank.</summary>
public sealed class MainMenuYayOrNayPreviousCharacter : Component
{
    /// <summary>Distance between two characters, and the scale of those beside the middle one.</summary>
    public const float Apart = 174, Beside = .7f;

    UICharacterVisuals characterVisuals = null!;
    Label positionText = null!;

    public Character character { get; private set; } = null!;
    public string dressedBy { get; private set; } = "";

    protected override void OnAwake()
    {
        (Owner.Size, Owner.Pivot) = (new(318, 424), new(.5f, 1));
        characterVisuals = Owner.Place(Owner.Area, new UICharacterVisuals());
        var medal = Owner.Paint(Rect.Around(new(Owner.Size.X / 2, Owner.Size.Y + 2), 74, 74), static (pen, _) =>
        {
            pen.Disc(37, 40, 33, Palette.GoldDeep);
            pen.Disc(37, 36, 33, Palette.Gold);
            pen.Canvas.DrawCircle(37, 36, 27, Pen.Stroke(Palette.GoldDeep, 2));
        }, "Place");
        positionText = medal.Write(new(8, 12, 58, 48), "", TextStyles.Display(26).Centred().Label(.5f));
    }

    public void Populate(Character character, string expression, long position, string dressedBy)
    {
        (this.character, this.dressedBy) = (character, dressedBy);
        characterVisuals.GenerateCharacter(character);
        characterVisuals.Animator.ChangeExpression(expression);
        positionText.Text = ToolBox.GetNumberAsOrdinal((int)position);
    }
}
