namespace Zelva.Engine;

public enum InputKind
{
    PointerMoved, PointerPressed, PointerReleased, PointerLeft, Wheel,
    KeyDown, KeyUp, Text,
    FocusGained, FocusLost, Minimised, Restored, Resized,
    Quit,
}

public enum PointerButton { None, Left, Middle, Right, Other }

/// <summary>The keys that the interface handles. Others are only read as <see cref="InputKind.Text"/>.</summary>
public enum Key
{
    Other, Escape, Enter, Tab, Space, Backspace, Delete, Left, Right, Up, Down, Home, End, PageUp, PageDown,
    A, B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S, T, U, V, W, X, Y, Z,
    D0, D1, D2, D3, D4, D5, D6, D7, D8, D9,
    F1, F2, F3, F4, F5, F6, F7, F8, F9, F10, F11, F12,
}

[Flags]
public enum KeyModifiers
{
    None = 0, Shift = 1, Alt = 2,

    /// <summary>Modifier of shortcuts such as copy and paste: Control, or Command on a Mac.</summary>
    Command = 4,
}

/// <summary>Event from the player or the desktop. Its kind decides which fields are set.</summary>
/// <param name="Position">Pointer position, in pixels of the window.</param>
/// <param name="Wheel">Notches: up and right are positive.</param>
/// <param name="Repeat">Whether a held key repeats.</param>
public readonly record struct InputEvent(
    InputKind Kind,
    SKPoint Position = default,
    PointerButton Button = PointerButton.None,
    SKPoint Wheel = default,
    Key Key = Key.Other,
    KeyModifiers Modifiers = KeyModifiers.None,
    bool Repeat = false,
    string Text = "");
