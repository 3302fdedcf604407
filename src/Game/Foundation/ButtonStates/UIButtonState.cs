using System.Numerics;

namespace Zelva.Game;

/// <summary>State that the game gives a button. Highlighted marks the selected tab or choice.</summary>
public enum UIButtonBaseState { Normal, Highlighted, Disabled }

/// <summary>Pointer state of a button.</summary>
public enum UIButtonInputState { None, Pressed, Hovered }

public enum UIButtonHighlightBehaviour { None, OnClick, Explicit }

/// <summary>Input devices for which a style entry applies.</summary>
public enum UIButtonPlatformCondition
{
    TouchOnly, PointerOnly, DpadOnly, TouchAndPointer, TouchAndDpad, PointerAndDpad, TouchAndPointerAndDpad,
}

/// <summary>Marks an array whose entries an editor shows by name, not by index.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class ToStringArrayAttribute : Attribute;

/// <summary>Style entry, with its condition.</summary>
public abstract record UIButtonState(UIButtonBaseState state, UIButtonInputState inputState)
{
    public UIButtonPlatformCondition platformCondition { get; init; } = UIButtonPlatformCondition.TouchAndPointer;
    public string name => ToString();

    public sealed override string ToString() => $"{state}/{inputState}/{platformCondition}";
}

/// <summary>A null sprite means the parent style's.</summary>
public sealed record UIButtonStateSprite(UIButtonBaseState state, UIButtonInputState inputState, string? sprite)
    : UIButtonState(state, inputState);

public sealed record UIButtonStateColor(UIButtonBaseState state, UIButtonInputState inputState, SKColor color)
    : UIButtonState(state, inputState);

public sealed record UIButtonStateScale(UIButtonBaseState state, UIButtonInputState inputState, Vector2 scale)
    : UIButtonState(state, inputState)
{
    public float animationDuration { get; init; } = .1f;
}
