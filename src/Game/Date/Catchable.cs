namespace Zelva.Game;

/// <summary>Moving target that reacts to the press: by the time of the release it would be gone.</summary>
sealed class Catchable(Action caught) : PointerTarget
{
    public override CursorShape Cursor => CursorShape.Hand;
    protected override void OnPress() => caught();
}
