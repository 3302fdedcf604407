namespace Zelva.Game;

/// <summary>
/// State machine of the <see cref="Button"/> on the same object, drawn by a <see cref="UIButtonStateStyle"/>. A <see
/// cref="GameButton"/> draws itself and only gets its selection from here.
/// </summary>
public sealed class UIButtonStateController : Component
{
    /// <summary>Defaults to the nearest one on the object or its ancestors.</summary>
    public UIButtonStateStyle? style { get => field ??= Owner.GetInParents<UIButtonStateStyle>(); set; }

    bool updateStateOnAwake = true, wasInteractable, wasSelected;

    public Button Button => button ??= Owner.Get<Button>() ?? throw new InvalidOperationException($"'{Owner.Name}' has no button");
    Button? button;

    public UIButtonBaseState state { get; private set; }
    public UIButtonInputState inputState { get; private set; }
    public bool interactable { get => Button.Interactable; set => Button.Interactable = value; }

    UIButtonHighlightBehaviour Highlighting => style?.highlightBehaviour ?? UIButtonHighlightBehaviour.None;
    UIButtonBaseState RestingState => interactable ? UIButtonBaseState.Normal : UIButtonBaseState.Disabled;

    protected override void OnAwake()
    {
        wasInteractable = interactable;
        Button.Changed += Follow;
        Button.Clicked += () =>
        {
            if (Highlighting == UIButtonHighlightBehaviour.OnClick) UpdateState(UIButtonBaseState.Highlighted, true);
        };
        if (updateStateOnAwake) UpdateState(RestingState, true);
    }

    protected override void OnEnabled()
    {
        inputState = UIButtonInputState.None;
        UpdateState(state, false);
    }

    /// <summary>A state set before the first activation is kept.</summary>
    public void UpdateState(UIButtonBaseState state, bool animate)
    {
        updateStateOnAwake = false;
        this.state = state;
        if (Button is GameButton painted) painted.IsSelected = state == UIButtonBaseState.Highlighted;
        style?.UpdateButtonFromStateController(state, inputState, Button, animate);
    }

    public void Highlight() => Choose(UIButtonBaseState.Highlighted);
    public void Unhighlight() => Choose(UIButtonBaseState.Normal);

    public void ForceInputStateChange(UIButtonInputState inputState)
    {
        this.inputState = inputState;
        UpdateState(state, true);
    }

    void Choose(UIButtonBaseState chosen)
    {
        if (Highlighting != UIButtonHighlightBehaviour.Explicit) return;
        wasInteractable = true;
        interactable = true;
        UpdateState(chosen, true);
    }

    void Follow()
    {
        if (interactable != wasInteractable)
        {
            wasInteractable = interactable;
            UpdateState(RestingState, true);
        }
        var now = Button.IsPressed ? UIButtonInputState.Pressed : Button.IsHovered ? UIButtonInputState.Hovered : UIButtonInputState.None;
        if (interactable && now != inputState) ForceInputStateChange(now);
    }

    /// <summary>Removes a click's highlight when the button loses the selection.</summary>
    protected override void Update()
    {
        bool selected = Stage.Pointer.Selected == Button;
        if (selected == wasSelected) return;
        wasSelected = selected;
        if (selected) return;
        inputState = UIButtonInputState.None;
        UpdateState(Highlighting == UIButtonHighlightBehaviour.Explicit ? state : RestingState, true);
    }
}

/// <summary>Marks a button without state styles.</summary>
public sealed class UIButtonStateIgnore : Component;
