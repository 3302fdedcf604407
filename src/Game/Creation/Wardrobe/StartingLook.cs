namespace Zelva.Game;

/// <summary>One panel of the mirror, with a look to choose.</summary>
public sealed class StartingLook : GameButton
{
    const float radius = 56, frameWidth = 9;

    readonly DrawingCache<bool> frame = new(static (pen, size, isSelected) =>
    {
        var tone = isSelected ? Tone.Gold : Tone.Velvet;
        if (isSelected) pen.Halo(0, 0, size.Width, size.Height, radius, 8);
        pen.Box(0, 0, size.Width, size.Height, radius, tone.Face);
        pen.Canvas.DrawRoundRect(4, 4, size.Width - 8, size.Height - 8, radius - 4, radius - 4, Pen.Stroke(tone.Glint, 2));
    });
    readonly RoundButtonLook tick = new() { Icon = "accept", Tone = Tone.Rose };

    UICharacterVisuals visuals = null!;

    public StartingLook(Action clicked) : base(clicked) => Sound = "gui_item_select";

    public Character? Who { get; private set; }

    public new bool IsSelected
    {
        get => base.IsSelected;
        set
        {
            base.IsSelected = value;
            if (Who is not null) Pose();
        }
    }

    protected override void OnAwake()
    {
        var glass = new GameObject("Glass", Owner) { Bounds = Owner.Area.Inset(frameWidth), Clip = radius - frameWidth, Touchable = false };
        glass.Paint((pen, size) =>
        {
            pen.Canvas.DrawRect(0, 0, size.Width, size.Height, Pen.Fill(new(0xffffe3d6)));
            pen.Rays(size.Width / 2, size.Height * .42f, size.Height, 16, new(0xffffd0c6));
        });
        float wide = glass.Size.X * 1.55f, high = wide * 4 / 3;
        visuals = glass.Place(new((glass.Size.X - wide) / 2, glass.Size.Y - high + 6, wide, high), new UICharacterVisuals());
        glass.Paint((pen, size) =>
        {
            var (w, h) = (size.Width, size.Height);
            pen.Line($"M{w * .12f} {h * .3f}L{w * .36f} {h * .09f}M{w * .12f} {h * .37f}l9 -8", SKColors.White.WithAlpha(150), 6);
        });
        Owner.Outline(glass.Bounds, radius - frameWidth).Touchable = false;
    }

    public void Show(Character who)
    {
        Who = who;
        visuals.GenerateCharacter(who);
        Pose();
    }

    /// <summary>The chosen person smiles.</summary>
    void Pose()
    {
        visuals.RestingArms = IsSelected ? ArmPose.Greet : ArmPose.Rest;
        visuals.Animator.ChangeExpression(IsSelected ? "happy player" : "default player");
    }

    protected override void Draw(DrawContext context) => frame.Draw(context.Canvas, Owner.Area, IsSelected);

    protected override void DrawOver(DrawContext context)
    {
        if (IsSelected) tick.Draw(context.Canvas, SKRect.Create(Owner.Size.X - 38, 4, 36, 36), 0, Stage.Sprites);
    }
}
