namespace Zelva.Game;

/// <summary>Tapping hand that asks for a click. The ring shows where it touches.</summary>
public sealed class UIClickToContinue : Component
{
    public float intervalTime = .25f, tapOffsetY = 20, touchScale = 1;

    GameObject aimImage = null!, mainImage = null!;

    protected override void OnAwake()
    {
        aimImage = Owner.Place(Owner.Area, new Picture("Particles/ring"), "Aim").Owner;
        mainImage = Owner.Place(Owner.Area.Offset(0, Owner.Size.Y * .3f), new Picture("Icons/tap_hand"), "Hand").Owner;
    }

    protected override void OnEnabled()
    {
        Owner.Scale = new(touchScale);
        StopRoutines();
        Run(Tap());
    }

    IEnumerator<Wait?> Tap()
    {
        var down = mainImage.Position;
        try
        {
            while (true)
            {
                (mainImage.Position, mainImage.Scale, aimImage.Scale) = (down - new System.Numerics.Vector2(0, tapOffsetY), new(1), new(.6f));
                yield return Wait.GameSeconds(intervalTime);
                (mainImage.Position, mainImage.Scale, aimImage.Scale) = (down, new(.93f), new(1));
                yield return Wait.GameSeconds(intervalTime);
            }
        }
        finally { mainImage.Position = down; }
    }

    protected override void OnDisabled() => StopRoutines();
}
