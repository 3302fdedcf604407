using System.Numerics;

namespace Zelva.Engine;

/// <summary>Something that answers to the pointer and, while it is selected, to the keys.</summary>
public abstract class PointerTarget : Component
{
    /// <summary>How far around the object a touch still counts.</summary>
    public float Reach { get; set; }

    /// <summary>Nobody needs to have seen it before they click: it only makes things go faster.</summary>
    public bool AcceptsEarlyClicks { get; init; }

    public virtual CursorShape Cursor => CursorShape.Arrow;

    /// <summary>Whether it takes over a press that has become a drag, from itself or from anything on it.</summary>
    public virtual bool TakesDrag(Vector2 way) => false;

    public virtual bool Contains(Vector2 local) => Owner.Area.Inset(-Reach).Contains(local);

    /// <summary>From its parent's space to its own as the press found it: what shrinks or moves under the finger is still all there for it.</summary>
    internal Matrix3x2? PressedMatrix { get; set; }

    internal bool HitTest(Vector2 local, Vector2 inParent) =>
        Contains(local) || PressedMatrix is { } grip && Contains(Vector2.Transform(inParent, grip));

    protected internal virtual void OnEnter() { }
    protected internal virtual void OnExit() { }
    protected internal virtual void OnPress() { }

    /// <summary>The end of a press, wherever it ends; a drag taken over by another ends it outside.</summary>
    protected internal virtual void OnRelease(bool inside) { }

    /// <summary>Pressed and released on the same target.</summary>
    protected internal virtual void OnClick() { }

    protected internal virtual void OnRightClick() { }

    /// <summary>While it is pressed and the pointer moves, in the stage's units.</summary>
    protected internal virtual void OnDrag(Vector2 by) { }

    /// <summary>True when the wheel's turn was of use here; else the next target behind gets it.</summary>
    protected internal virtual bool OnWheel(float lines) => false;

    protected internal virtual void OnSelected() { }
    protected internal virtual void OnDeselected() { }

    /// <summary>True when the key was of use.</summary>
    protected internal virtual bool OnKey(KeyPress key) => false;
    protected internal virtual void OnText(string text) { }
}
