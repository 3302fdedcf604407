namespace Zelva.Engine;

/// <summary>Button without a look: another component draws it, from the state given here.</summary>
public class Button : PointerTarget
{
    bool interactable = true, isSelectedByClick;

    public Button() { }
    public Button(Action clicked) => Clicked += clicked;

    public event Action? Clicked;
    public event Action? RightClicked;

    /// <summary>Raised when one of the states below changes.</summary>
    public event Action? Changed;

    public bool Interactable
    {
        get => interactable;
        set
        {
            if (interactable == value) return;
            interactable = value;
            if (!value) IsPressed = false;
            Changed?.Invoke();
        }
    }

    public bool IsHovered { get; private set; }
    public bool IsPressed { get; private set; }
    public override CursorShape Cursor => interactable ? CursorShape.Hand : CursorShape.Arrow;

    /// <summary>As if the player had clicked it.</summary>
    public void Click()
    {
        if (interactable && IsRunning) Clicked?.Invoke();
    }

    protected internal override void OnEnter() => Set(hovered: true, IsPressed);
    protected internal override void OnExit() => Set(hovered: false, IsPressed);
    protected internal override void OnSelected() => isSelectedByClick = false;

    protected internal override void OnPress()
    {
        isSelectedByClick = true;
        Set(IsHovered, pressed: interactable);
    }

    protected internal override void OnRelease(bool inside) => Set(IsHovered, pressed: false);
    protected internal override void OnClick() => Click();
    protected internal override void OnRightClick() => RightClicked?.Invoke();

    /// <summary>After a page is rebuilt within a frame, the button may still be under the pointer.</summary>
    protected override void OnEnabled() => Set(hovered: Stage.Pointer.Hovered == this, pressed: false);
    protected override void OnDisabled() => Set(hovered: false, pressed: false);

    /// <summary>Only if selected by keyboard: nothing shows which button was clicked last, and it may cost coins.</summary>
    protected internal override bool OnKey(KeyPress key)
    {
        if (key.Key is not (Key.Enter or Key.Space) || isSelectedByClick || !Stage.Pointer.CanReach(this)) return false;
        if (!key.Repeat) OnClick();
        return true;
    }

    void Set(bool hovered, bool pressed)
    {
        if ((hovered, pressed) == (IsHovered, IsPressed)) return;
        (IsHovered, IsPressed) = (hovered, pressed);
        Changed?.Invoke();
    }
}
