namespace Zelva.Game;

/// <summary>Backdrops larger than the page, for wide and tall windows.</summary>
public static class Scenery
{
    /// <summary>Centred on the page.</summary>
    public static GameObject Place(GameObject on, string picture)
    {
        var size = on.Stage.Sprites.SizeOf(picture);
        return on.Place(Rect.Around(new(Stage.Width / 2, Stage.Height / 2), size.Width, size.Height), new Picture(picture), picture).Owner;
    }

    /// <summary>At its own size, from its upper left corner.</summary>
    public static GameObject Place(GameObject on, string picture, float x, float y)
    {
        var size = on.Stage.Sprites.SizeOf(picture);
        return on.Place(new Rect(x, y, size.Width, size.Height), new Picture(picture), picture).Owner;
    }

    /// <summary>Places a pair of pictures, "..._left" and "..._right", on a wall as large as the scenery. Only wide windows show them.</summary>
    public static void PlaceSides(GameObject wall, string picture)
    {
        foreach (string side in (string[])[picture + "_left", picture + "_right"]) wall.Place(wall.Area, new Picture(side), side);
    }
}
