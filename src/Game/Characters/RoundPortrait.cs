namespace Zelva.Game;

/// <summary>A head that fills a round frame.</summary>
public static class RoundPortrait
{
    const float headWide = 300;

    public static UICharacterVisuals Place(GameObject on, Rect round)
    {
        var frame = new GameObject("Portrait", on) { Bounds = round, Clip = round.Width / 2 };
        float unit = round.Width / headWide;
        var figure = CharacterVisualsBase.Frame * unit;
        return frame.Place(new(round.Width / 2 - 250 * unit, -52 * unit, figure.X, figure.Y), new UICharacterVisuals());
    }
}
