using System.Numerics;

namespace Zelva.Engine;

/// <summary>A value set by pressing or dragging along the object's width.</summary>
public sealed class Slider : PointerTarget
{
    float value;

    public event Action<float>? Changed;

    public float Min { get; init; }
    public float Max { get; init; } = 1;

    /// <summary>The value moves in steps of this; 0 for none.</summary>
    public float Step { get; init; }

    /// <summary>Room at both ends in which the knob lies half.</summary>
    public float Padding { get; init; }
    public bool IsPressed { get; private set; }
    public override CursorShape Cursor => CursorShape.Hand;

    public float Value
    {
        get => value;
        set
        {
            float old = this.value;
            Show(value);
            if (old != this.value) Changed?.Invoke(this.value);
        }
    }

    /// <summary>From 0 to 1.</summary>
    public float Share => Max > Min ? (value - Min) / (Max - Min) : 0;

    /// <summary>Sets it without telling anybody.</summary>
    public void Show(float wanted)
    {
        if (Step > 0) wanted = Min + MathF.Round((wanted - Min) / Step) * Step;
        value = Math.Clamp(wanted, Min, Max);
    }

    public override bool TakesDrag(Vector2 way) => true;

    protected internal override void OnPress()
    {
        IsPressed = true;
        Follow();
    }

    protected internal override void OnRelease(bool inside) => IsPressed = false;
    protected internal override void OnDrag(Vector2 by) => Follow();

    protected internal override bool OnKey(KeyPress key)
    {
        int way = key.Key switch { Key.Left or Key.Down => -1, Key.Right or Key.Up => 1, _ => 0 };
        Value += way * (Step > 0 ? Step : (Max - Min) / 20);
        return way != 0;
    }

    void Follow()
    {
        float x = Owner.PointFromStage(Stage.Pointer.Position).X;
        Value = Min + (Max - Min) * Math.Clamp((x - Padding) / (Owner.Size.X - 2 * Padding), 0, 1);
    }
}
