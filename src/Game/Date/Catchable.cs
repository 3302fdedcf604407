namespace Zelva.Game;

/// <summary>Something on the move. It is caught by the press itself: by the time of a click it would be gone.</summary>
sealed class Catchable(Action caught) : PointerTarget
{
    public override CursorShape Cursor => CursorShape.Hand;
    protected override void OnPress() => caught();
}
