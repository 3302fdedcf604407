using System.Numerics;

namespace Zelva.Game;

/// <summary>
/// Scrolls a map's camera vertically by touch, mouse and wheel, within limits. Add it to the world object, beside the camera and
/// the scene input, whose selection it disables during a drag.
/// </summary>
public sealed class DragCamera : PointerTarget
{
    const float wheelStep = 90, wheelSpeed = 16, near = .5f;

    /// <summary>Raised when a move asked for by <see cref="MoveToPosition"/> arrives.</summary>
    public Action? FinishedMovingToPositionDelegate;

    /// <summary>Distance from the press, in design units, that starts a drag.</summary>
    public float dragPixels = 5;
    public float dragSpeed = 100;

    /// <summary>Limits for the centre of the view. The world's y axis points down.</summary>
    public float minY, maxY = 1;

    public bool dragEnabled = true;

    Vector2 targetPosition, pressedAt, grabbedAt;
    float moveSpeed = 100, grabbedView;
    bool doFixedMove;

    public bool isDragging { get; private set; }
    public bool isPressed { get; private set; }

    SceneInput SceneInput => Owner.Get<SceneInput>()!;
    Camera Camera => Owner.Get<Camera>()!;

    /// <summary>The whole world can be dragged.</summary>
    public override bool Contains(Vector2 local) => true;

    protected override void OnAwake() => targetPosition = Camera.Centre;
    protected override void OnEnabled() => isDragging = isPressed = false;

    public Vector2 ClampToMap(Vector2 position) => new(Stage.Root.Size.X / 2, Math.Clamp(position.Y, minY, Math.Max(minY, maxY)));

    public void MoveToPosition(Vector2 target, float speed)
    {
        EndDrag();
        (targetPosition, moveSpeed, doFixedMove) = (ClampToMap(target), speed, true);
    }

    public void EndDrag()
    {
        isDragging = isPressed = false;
        SceneInput.SetCanSelect(true);
    }

    protected override bool OnWheel(float lines)
    {
        if (!dragEnabled || isPressed) return false;
        (targetPosition, moveSpeed) = (ClampToMap(targetPosition - new Vector2(0, lines * wheelStep)), wheelSpeed);
        return true;
    }

    protected override void Update()
    {
        FollowPointer();
        MoveCamera();
    }

    void FollowPointer()
    {
        var pointer = Stage.Pointer;
        if (!SceneInput.Enabled || !SceneInput.InputInCameraBounds(pointer.Position) || !dragEnabled)
        {
            if (isPressed) EndDrag();
            return;
        }
        if (pointer.WasPressed && !SceneInput.IsPointerOverUI()) (isPressed, pressedAt) = (true, pointer.Position);
        if (isPressed && !isDragging && Vector2.Distance(pointer.Position, pressedAt) >= dragPixels)
        {
            isDragging = true;
            (grabbedAt, grabbedView, moveSpeed) = (pointer.Position, Camera.Centre.Y, dragSpeed);
            SceneInput.SetCanSelect(false);
        }
        // Measured from the drag's start, so that the map follows the finger at any frame rate.
        if (isDragging) targetPosition = ClampToMap(new(0, grabbedView + (grabbedAt.Y - pointer.Position.Y) / Camera.Zoom));
        if (isPressed && !pointer.IsDown) EndDrag();       // released, or focus was lost
    }

    void MoveCamera()
    {
        var way = targetPosition - Camera.Centre;
        if (Math.Abs(way.X) >= near || Math.Abs(way.Y) >= near)
        {
            Camera.Centre += way * Math.Clamp(moveSpeed * Stage.Time.Delta, 0, 1);
            return;
        }
        Camera.Centre = targetPosition;
        if (!doFixedMove) return;
        doFixedMove = false;
        FinishedMovingToPositionDelegate?.Invoke();
    }
}
