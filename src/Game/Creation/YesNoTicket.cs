namespace Zelva.Game;

/// <summary>A yes-or-no question on a ticket. A click anywhere on it toggles the answer.</summary>
public sealed class YesNoTicket : GameButton
{
    readonly PanelLook look = new() { Keyline = false };
    Label question = null!, answer = null!;
    Picture sign = null!;
    GameObject value = null!;

    public YesNoTicket(Action toggle) : base(toggle) { }

    protected override void OnAwake()
    {
        var (top, bottom) = Owner.Area.Inset(8, 5, 8, 9).SplitTop(22);
        question = Owner.Place(top, new Label("", TextStyles.Caption.Centred().Label()));
        foreach (var (icon, side) in new[] { ("back", bottom.SplitLeft(28).Left), ("next", bottom.SplitRight(28).Right) })
            Owner.Place(side.Middle(24, 24), new Picture(SpriteCache.IconPath(icon)));
        value = new("Answer", Owner) { Bounds = bottom.Middle(88, bottom.Height) };
        sign = value.Place(value.Area.SplitLeft(34).Left.Middle(28, 28), new Picture());
        answer = value.Place(value.Area.Inset(38, 0, 0, 0), new Label("", TextStyles.Title.Label()));
    }

    public void Show(string text, bool isYes)
    {
        question.Text = text;
        Write(isYes);
    }

    public void ChangeYesNoControl(bool isYes)
    {
        Write(isYes);
        value.Scale = new(1, .2f);
        value.ScaleTo(1, .16f, Ease.OutBack);
    }

    void Write(bool isYes) => (sign.Name, answer.Text) = isYes
        ? ("Icons/accept", GameText.Updated("#yes"))
        : ("Icons/cancel", GameText.Updated("#no"));

    protected override void Draw(DrawContext context) => look.Draw(context.Canvas, Owner.Area);
}
