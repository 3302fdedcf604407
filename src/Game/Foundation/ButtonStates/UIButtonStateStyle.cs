namespace Zelva.Game;

/// <summary>
/// Style sheet for picture buttons: their look in each state. It sits on the buttons' common parent and overrides parts of its own
/// parent style. In each list the first matching entry wins.
/// </summary>
public sealed class UIButtonStateStyle : Component
{
    public UIButtonStateStyle? parentStyle;
    public UIButtonHighlightBehaviour highlightBehaviour;
    [ToStringArray] public UIButtonStateColor[] colorStates = [];
    [ToStringArray] public UIButtonStateSprite[] spriteStates = [];
    [ToStringArray] public UIButtonStateScale[] scaleStates = [];

    public void UpdateButtonFromStateController(UIButtonBaseState state, UIButtonInputState inputState, Button button, bool animate)
    {
        if (FindBestSpriteState(state, inputState) is { } sprite) UpdateButtonImageSprite(button, sprite);
        if (FindBestColorState(state, inputState) is { } color) UpdateButtonImageColor(button, color, animate);
        if (FindBestScaleState(state, inputState) is { } scale) UpdateButtonScale(button, scale, animate);
    }

    public UIButtonStateSprite? FindBestSpriteState(UIButtonBaseState state, UIButtonInputState inputState)
    {
        if (Nearest(style => style.spriteStates.Length > 0) is not { } its) return null;
        return its.GetSpriteState(state, inputState)
            ?? its.GetSpriteState(state, default)
            ?? its.GetSpriteState(default, default);
    }

    public UIButtonStateColor? FindBestColorState(UIButtonBaseState state, UIButtonInputState inputState)
    {
        if (Nearest(style => style.colorStates.Length > 0) is not { } its) return null;
        return its.GetColorState(state, inputState)
            ?? its.GetColorState(state, default)
            ?? its.GetColorState(default, default);
    }

    /// <summary>Uses the normal state's scale for a press if the selected state has none.</summary>
    public UIButtonStateScale? FindBestScaleState(UIButtonBaseState state, UIButtonInputState inputState)
    {
        if (Nearest(style => style.scaleStates.Length > 0) is not { } its) return null;
        return its.GetScaleState(state, inputState)
            ?? its.GetScaleState(state, default)
            ?? its.GetScaleState(default, inputState)
            ?? its.GetScaleState(default, default);
    }

    public UIButtonStateSprite? GetSpriteState(UIButtonBaseState state, UIButtonInputState inputState) =>
        GetStateInfoFromArray(spriteStates, state, inputState) is { sprite: not null } own
            ? own
            : parentStyle?.GetSpriteState(state, inputState);

    public UIButtonStateColor? GetColorState(UIButtonBaseState state, UIButtonInputState inputState) =>
        GetStateInfoFromArray(colorStates, state, inputState) ?? parentStyle?.GetColorState(state, inputState);

    public UIButtonStateScale? GetScaleState(UIButtonBaseState state, UIButtonInputState inputState) =>
        GetStateInfoFromArray(scaleStates, state, inputState) ?? parentStyle?.GetScaleState(state, inputState);

    public static T? GetStateInfoFromArray<T>(T[] array, UIButtonBaseState state, UIButtonInputState inputState) where T : UIButtonState =>
        Array.Find(array, entry => entry.state == state && entry.inputState == inputState && CheckPlatformCondition(entry.platformCondition));

    /// <summary>Whether it applies to a desktop, whose mouse also counts as touch.</summary>
    public static bool CheckPlatformCondition(UIButtonPlatformCondition platformCondition) =>
        Enum.IsDefined(platformCondition) && platformCondition != UIButtonPlatformCondition.DpadOnly;

    public static void UpdateButtonImageSprite(Button button, UIButtonStateSprite spriteState)
    {
        if (button.Owner.Get<Picture>() is { } image) image.Name = spriteState.sprite;
    }

    public static void UpdateButtonImageColor(Button button, UIButtonStateColor colorState, bool animate)
    {
        if (button.Owner.Get<Picture>() is not { } image) return;
        var from = image.Tint;
        image.Owner.Animate("tint", animate ? .2f : 0, Ease.Linear, t => image.Tint = ToolBox.Blend(from, colorState.color, t)).On(ClockKind.Real);
        if (!animate) image.Tint = colorState.color;
    }

    public static void UpdateButtonScale(Button button, UIButtonStateScale scaleState, bool animate)
    {
        var it = button.Owner;
        it.ScaleTo(scaleState.scale, animate && it.Scale != scaleState.scale ? scaleState.animationDuration : 0).On(ClockKind.Real);
        if (!animate) it.Scale = scaleState.scale;
    }

    UIButtonStateStyle? Nearest(Predicate<UIButtonStateStyle> says)
    {
        var style = this;
        while (style is not null && !says(style)) style = style.parentStyle;
        return style;
    }
}
