namespace Zelva.Game;

/// <summary>Draws the chest of drawers in front of the person, and the board for the buttons below it.</summary>
static class DressingFurniture
{
    public const float ChestTop = 540, BoardTop = 668;

    static readonly SKColor wood = new(0xffc8693f), dark = new(0xffa04e2f), light = new(0xffe99a62);

    public static GameObject PlaceChest(GameObject on) => on.Paint(new(0, ChestTop, 432, BoardTop - ChestTop), static (pen, size) =>
    {
        pen.Box(8, 14, 416, 200, 6, dark);
        pen.Box(20, 34, 392, 84, 10, wood);
        pen.Glint(32, 400, 40, light);
        pen.Box(0, 0, 432, 20, 8, wood);
        pen.Glint(12, 420, 6, light);
    }, "Chest");

    public static GameObject PlaceBoard(GameObject on) => on.Paint(new(0, BoardTop, 432, 100), static (pen, size) =>
    {
        pen.Strip(0, 300, wood);
        pen.Glint(Wings.Foreground.X, Wings.Foreground.Right, 6, light, 3.5f);
        pen.Line("M150 52H430M10 84H200M-400 40H-120M600 60H880", dark, 2.5f);
    }, "Board");
}
