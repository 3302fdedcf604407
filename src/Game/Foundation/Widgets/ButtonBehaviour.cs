namespace Zelva.Game;

/// <summary>What all of the game's buttons do alike.</summary>
static class ButtonBehaviour
{
    public static PartState Look(this Button button, bool selected = false) =>
        (button.IsHovered ? PartState.Hover : 0) | (button.IsPressed ? PartState.Pressed : 0)
        | (selected ? PartState.Selected : 0) | (button.Interactable ? 0 : PartState.Disabled);

    /// <summary>A button gives way under the finger, also while the game stands still.</summary>
    public static void Press(this Button button)
    {
        float scale = button.IsPressed ? .95f : 1;
        if (button.Owner.Scale.X != scale) button.Owner.ScaleTo(scale, .1f).On(ClockKind.Real);
    }
}

/// <summary>The sounds under a finger.</summary>
public static class ButtonSounds
{
    public const string Click = "gui_click", Back = "gui_back", Key = "gui_type";

    public static void Play(Stage stage, string? sound)
    {
        if (sound is not null && stage.Audio.Has(sound)) stage.Audio.Play(sound);
    }
}
