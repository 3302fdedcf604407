namespace Zelva.Game;

public enum ZelvaFaceType { Positive }

/// <summary>
/// The host in her theatre box. Each new message shows the next of her friendly expressions, in whichever bubble. Her hat reaches
/// beyond the upper edge of her object.
/// </summary>
public sealed class ZelvaFace : Component
{
    public const float Width = 154, Height = 184;

    /// <summary>Next expression, shared by the whole game.</summary>
    sealed class Turn { public int Number = 1; }

    static readonly HostExpression[] positiveFaces = [HostExpression.Pleased, HostExpression.Delighted, HostExpression.Knowing, HostExpression.Amazed];

    HostFigure figure = null!;

    /// <summary>Position of her mouth, in her own space.</summary>
    public static readonly System.Numerics.Vector2 Mouth = new(122, 76);

    protected override void OnAwake()
    {
        Owner.Place(Owner.Area, new TheatreBox(front: false), "Box");
        // Clips her below the rail, and leaves room for her plume and hands around the arch.
        var view = new GameObject("View", Owner) { Bounds = new(-40, -60, Width + 80, Height + 60 - TheatreBox.Rail / 2), Clip = 0 };
        figure = view.Place(new Rect(33, 52, 182, 0), new HostFigure(), "Zelva");
        Owner.Place(Owner.Area, new TheatreBox(front: true), "Balustrade");
        Show();
    }

    public void ChangeFace(ZelvaFaceType faceType)
    {
        var turn = GameContext.Current.Get<Turn>();
        turn.Number = turn.Number % positiveFaces.Length + 1;
        Show();
        figure.Hop();
    }

    public void Talk(int letters) => figure.Talk(letters);

    void Show() => figure.Expression = positiveFaces[GameContext.Current.Get<Turn>().Number - 1];
}
