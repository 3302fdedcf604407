namespace Zelva.Game;

/// <summary>A person's fingers over the edge of a held object.</summary>
public sealed class Fingers : Component
{
    Picture picture = null!;

    protected override void OnAwake() => picture = Owner.Add(new Picture());

    public static Fingers Place(GameObject on, float x, float y, float turn = 0, float width = 46)
    {
        var fingers = on.Place(Rect.Around(new(x, y), width, width * .68f), new Fingers());
        fingers.Owner.Rotation = turn;
        fingers.Owner.Touchable = false;
        return fingers;
    }

    public void Of(Character somebody)
    {
        var look = new FigureLook(somebody);
        (picture.Name, picture.Tint) = (look.IsMan ? "Dressing/fingers_man" : "Dressing/fingers", look.Body.Tint.ToSKColor());
    }
}
