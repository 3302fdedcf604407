namespace Zelva.Game;

/// <summary>Shared behaviour of all buttons.</summary>
static class ButtonBehaviour
{
    public static ControlState Look(this Button button, bool selected = false) =>
        (button.IsHovered ? ControlState.Hover : 0) | (button.IsPressed ? ControlState.Pressed : 0)
        | (selected ? ControlState.Selected : 0) | (button.Interactable ? 0 : ControlState.Disabled);

    /// <summary>Shrinks the button while it is pressed, even in a paused game. Hovering does not interrupt the button's other tweens.</summary>
    public static void ShrinkWhilePressed(this Button button)
    {
        bool wasPressed = false;
        button.Changed += () =>
        {
            if (button.IsPressed == wasPressed) return;
            wasPressed = button.IsPressed;
            button.Owner.ScaleTo(wasPressed ? .95f : 1, .1f).On(ClockKind.Real);
        };
    }
}

/// <summary>Click and typing sounds.</summary>
public static class ButtonSounds
{
    public const string Click = "gui_click", Back = "gui_back", Key = "gui_type";

    public static void Play(Stage stage, string? sound)
    {
        if (sound is not null && stage.Audio.Has(sound)) stage.Audio.Play(sound);
    }
}
