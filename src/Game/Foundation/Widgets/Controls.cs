namespace Zelva.Game;

/// <summary>Draws the <see cref="Toggle"/> on the same object.</summary>
public sealed class ToggleFace : Component
{
    Toggle toggle = null!;
    float shown;

    protected override void OnAwake()
    {
        toggle = Owner.Get<Toggle>()!;
        shown = toggle.IsOn ? 1 : 0;
    }

    protected override void Update()
    {
        float step = Stage.Time.RealDelta / .12f;
        shown = Math.Clamp(shown + (toggle.IsOn ? step : -step), 0, 1);
    }

    protected override void Draw(DrawContext context) => ToggleLook.Draw(context.Canvas, Owner.Area, shown, toggle.Look());
}

/// <summary>Background of the <see cref="TextField"/> on the same object; add it first.</summary>
public sealed class TextFieldFace : Component
{
    readonly TextFieldLook look = new();
    string? typed;

    /// <summary>Whether the text is invalid.</summary>
    public bool Wrong { get => look.Wrong; set => look.Wrong = value; }

    protected override void Update()
    {
        if (Owner.Get<TextField>() is not { } field || field.Text == typed) return;
        if (typed is not null && field.IsEditing) ButtonSounds.Play(Stage, ButtonSounds.Key);
        typed = field.Text;
    }

    protected override void Draw(DrawContext context)
    {
        var field = Owner.Get<TextField>();
        look.Draw(context.Canvas, Owner.Area, (field is { IsEditing: true } ? ControlState.Selected : 0)
            | (field is not null && Stage.Pointer.Hovered == field ? ControlState.Hover : 0));
    }
}

/// <summary>Scroll bar of a <see cref="ScrollArea"/>; hidden when there is nothing to scroll.</summary>
public sealed class ScrollBar(ScrollArea area) : PointerTarget
{
    bool pressed;

    public override bool Contains(System.Numerics.Vector2 local) => area.Room != default && base.Contains(local);
    public override bool TakesDrag(System.Numerics.Vector2 way) => true;

    protected override void OnPress()
    {
        pressed = true;
        Follow();
    }

    protected override void OnRelease(bool inside) => pressed = false;
    protected override void OnDrag(System.Numerics.Vector2 by) => Follow();

    void Follow()
    {
        float view = area.Owner.Size.Y / area.Content.Size.Y, length = Math.Max(28, Owner.Size.Y * view);
        float y = Owner.PointFromStage(Stage.Pointer.Position).Y;
        area.Share = new(0, Math.Clamp((y - length / 2) / Math.Max(1, Owner.Size.Y - length), 0, 1));
    }

    protected override void Draw(DrawContext context)
    {
        if (area.Room == default) return;
        ScrollBarLook.Draw(context.Canvas, Owner.Area, area.Owner.Size.Y / area.Content.Size.Y, Math.Clamp(area.Share.Y, 0, 1),
            pressed ? ControlState.Pressed : Stage.Pointer.Hovered == this ? ControlState.Hover : 0);
    }
}
