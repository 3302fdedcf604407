using System.Numerics;

namespace Zelva.Game;

/// <summary>Clickable and draggable object in the world. It gets its events from the scene's <see cref="SceneInput"/>.</summary>
public sealed class SceneButton : PointerTarget
{
    public event Action? onPressEvent, onClickEvent;
    public event Action<Vector2>? onDragEvent;

    public override CursorShape Cursor => CursorShape.Hand;

    public void Pressed() => onPressEvent?.Invoke();
    public void Released() => onClickEvent?.Invoke();
    public void Drag(Vector2 dragDelta) => onDragEvent?.Invoke(dragDelta);
}

/// <summary>Sends pointer events to the buttons of a scene's world. It sits beside the scene's camera.</summary>
public sealed class SceneInput : Component
{
    /// <summary>Drag threshold, in design units.</summary>
    public float dragPixels = 5;

    public event Action? onEmptySpaceClicked;

    GameObject? hoveredObject, selectedObject;
    Vector2 lastPos;
    float draggedAmount;
    bool startedInWorld;

    public Camera Camera => Owner.Get<Camera>()!;
    public bool CanSelect { get; private set; } = true;
    public Vector2 lastMousePosition => Stage.Pointer.Position;

    /// <summary>Touch and mouse are one pointer here.</summary>
    public bool UsingTouchscreen => false;

    public bool isDragging => draggedAmount >= dragPixels * dragPixels;

    public bool InputInCameraBounds(Vector2 inputPos) => Stage.Visible.Contains(inputPos);
    public bool IsPointerOverUI() => Stage.Pointer.IsOverInterface;

    /// <summary>False also cancels the current press: no click or drag will follow.</summary>
    public void SetCanSelect(bool canSelect)
    {
        CanSelect = canSelect;
        if (!canSelect) hoveredObject = selectedObject = null;
    }

    /// <summary>Hit test under the pointer.</summary>
    public void UpdateRaycast()
    {
        if (InputInCameraBounds(Stage.Pointer.Position))
            hoveredObject = IsPointerOverUI() ? null : Stage.Pointer.Under?.GetInParents<SceneButton>()?.Owner;
    }

    protected override void Update()
    {
        var pointer = Stage.Pointer;
        UpdateRaycast();
        if (!InputInCameraBounds(pointer.Position))
        {
            selectedObject = null;
            return;
        }
        var delta = lastPos - pointer.Position;

        // Press before release: a slow frame may get a whole click.
        if (pointer.WasPressed)
        {
            startedInWorld = !IsPointerOverUI();
            (delta, draggedAmount) = (Vector2.Zero, 0);
            selectedObject = startedInWorld ? hoveredObject : null;
            selectedObject?.Get<SceneButton>()?.Pressed();
        }
        if (pointer.WasReleased)
        {
            var (clicked, onNothing) = (selectedObject, startedInWorld && draggedAmount < dragPixels * dragPixels && !IsPointerOverUI());
            (selectedObject, draggedAmount) = (null, 0);
            if (hoveredObject is null)
            {
                if (onNothing) onEmptySpaceClicked?.Invoke();
            }
            else if (hoveredObject == clicked) clicked.Get<SceneButton>()?.Released();
        }
        else if (pointer.IsDown
            && selectedObject is not null && hoveredObject == selectedObject
            && delta.LengthSquared() >= dragPixels * dragPixels)
            selectedObject.Get<SceneButton>()?.Drag(Camera.ToWorld(lastPos) - Camera.ToWorld(pointer.Position));
        if (pointer.IsDown) draggedAmount += delta.LengthSquared();
        lastPos = pointer.Position;
    }
}
