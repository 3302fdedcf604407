using System.Numerics;

namespace Zelva.Engine;

/// <summary>Component that reacts to the pointer and, while selected, to the keyboard.</summary>
public abstract class PointerTarget : Component
{
    /// <summary>Touch margin around the object, in units.</summary>
    public float Reach { get; set; }

    /// <summary>Whether clicks count before the player can have seen it, as for a fast-forward.</summary>
    public bool AcceptsEarlyClicks { get; init; }

    public virtual CursorShape Cursor => CursorShape.Arrow;

    /// <summary>Whether it takes over a press that has become a drag, from itself or from anything on it.</summary>
    public virtual bool TakesDrag(Vector2 way) => false;

    public virtual bool Contains(Vector2 local) => Owner.Area.Inset(-Reach).Contains(local);

    /// <summary>Inverse matrix at the start of a press: a button that shrinks or moves when pressed keeps its hit area.</summary>
    internal Matrix3x2? PressedMatrix { get; set; }

    internal bool HitTest(Vector2 local, Vector2 inParent) =>
        Contains(local) || PressedMatrix is { } grip && Contains(Vector2.Transform(inParent, grip));

    protected internal virtual void OnEnter() { }
    protected internal virtual void OnExit() { }
    protected internal virtual void OnPress() { }

    /// <summary>Called when a press ends, also outside or when another target takes over the drag.</summary>
    protected internal virtual void OnRelease(bool inside) { }

    /// <summary>Pressed and released on the same target.</summary>
    protected internal virtual void OnClick() { }

    protected internal virtual void OnRightClick() { }

    /// <summary>The pointer moved while pressed, in the stage's units.</summary>
    protected internal virtual void OnDrag(Vector2 by) { }

    /// <summary>True if it scrolled; otherwise the next target behind gets the event.</summary>
    protected internal virtual bool OnWheel(float lines) => false;

    protected internal virtual void OnSelected() { }
    protected internal virtual void OnDeselected() { }

    /// <summary>True if the key was handled.</summary>
    protected internal virtual bool OnKey(KeyPress key) => false;
    protected internal virtual void OnText(string text) { }
}
