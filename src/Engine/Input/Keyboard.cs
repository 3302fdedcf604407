namespace Zelva.Engine;

/// <summary>Keyboard input. The selected target gets it first; keys it ignores go to <see cref="Unused"/>.</summary>
public sealed class Keyboard(Stage stage)
{
    readonly HashSet<Key> down = [], pressed = [];

    public event Action<KeyPress>? Unused;

    /// <summary>Whether a text field is selected and needs text input.</summary>
    public bool WantsText { get; set; }

    public bool IsDown(Key key) => down.Contains(key);
    public bool WasPressed(Key key) => pressed.Contains(key);

    public void Press(KeyPress press)
    {
        down.Add(press.Key);
        if (!press.Repeat) pressed.Add(press.Key);
        if (stage.Pointer.Selected is { IsRunning: true } selected && selected.OnKey(press)) return;
        Unused?.Invoke(press);
    }

    public void Release(Key key) => down.Remove(key);

    /// <summary>For a window that lost focus, which gets no more key releases.</summary>
    public void ReleaseAll() => down.Clear();

    public void Type(string text)
    {
        if (stage.Pointer.Selected is { IsRunning: true } selected) selected.OnText(text);
    }

    internal void EndFrame() => pressed.Clear();
}

/// <param name="Repeat">Whether a held key repeats.</param>
public readonly record struct KeyPress(Key Key, KeyModifiers Modifiers = KeyModifiers.None, bool Repeat = false)
{
    public bool Shift => (Modifiers & KeyModifiers.Shift) != 0;
    public bool Alt => (Modifiers & KeyModifiers.Alt) != 0;
    public bool Command => (Modifiers & KeyModifiers.Command) != 0;

    /// <summary>Translates Mac shortcuts for text: Option moves by words, and Command to the ends.</summary>
    public KeyPress FromMac() => this switch
    {
        { Key: Key.Left or Key.Up, Command: true } => this with { Key = Key.Home },
        { Key: Key.Right or Key.Down, Command: true } => this with { Key = Key.End },
        { Key: Key.Left or Key.Right or Key.Backspace or Key.Delete, Alt: true } => this with { Modifiers = Modifiers | KeyModifiers.Command },
        _ => this,
    };
}
