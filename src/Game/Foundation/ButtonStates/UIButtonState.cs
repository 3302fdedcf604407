namespace Zelva.Game;

/// <summary>What the game says of a button. Highlighted is the chosen one among tabs and choices.</summary>
public enum UIButtonBaseState { Normal, Highlighted, Disabled }

/// <summary>What the player is doing with it.</summary>
public enum UIButtonInputState { None, Pressed, Hovered }

public enum UIButtonHighlightBehaviour { None, OnClick, Explicit }

/// <summary>What the player's machine must have for an entry to count.</summary>
public enum UIButtonPlatformCondition { TouchOnly, PointerOnly, DpadOnly, TouchAndPointer, TouchAndDpad, PointerAndDpad, TouchAndPointerAndDpad }

/// <summary>For lists whose entries say in words what they are: whoever shows them needs no numbers.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class ToStringArrayAttribute : Attribute;

/// <summary>One row of a style: when it holds.</summary>
public abstract record UIButtonState(UIButtonBaseState state, UIButtonInputState inputState)
{
    public UIButtonPlatformCondition platformCondition { get; init; } = UIButtonPlatformCondition.TouchAndPointer;
    public string name => ToString();

    public sealed override string ToString() => $"{state}/{inputState}/{platformCondition}";
}

/// <summary>Without a sprite, the parent style's is asked for.</summary>
public sealed record UIButtonStateSprite(UIButtonBaseState state, UIButtonInputState inputState, string? sprite) : UIButtonState(state, inputState);

public sealed record UIButtonStateColor(UIButtonBaseState state, UIButtonInputState inputState, SKColor color) : UIButtonState(state, inputState);

public sealed record UIButtonStateScale(UIButtonBaseState state, UIButtonInputState inputState, System.Numerics.Vector2 scale) : UIButtonState(state, inputState)
{
    public float animationDuration { get; init; } = .1f;
}
