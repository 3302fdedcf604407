namespace Zelva.Game;

public sealed class TitleScene : Component
{
    protected override void OnAwake()
    {
        Place("Title/sky", -484, -96);
        Place("Title/town_far", -484, -96);
        Place("Title/town", -484, -96);
        Place("Title/stage", 126, 436);
        Place("Title/curtain_left", 130, 436);
        Place("Title/curtain_right", 212, 436);
        Place("Title/house", 0, -96);
        Place("Title/dome", 80, 190);
        Place("Title/cat", 300, 310);
        Place("Title/dim", -484, 600);
        new GameObject("Host", Owner) { Bounds = new(74, 422, 284, 0) }.Add<HostFigure>();
        Place("Title/logo", 50, 4);
    }

    void Place(string picture, float x, float y)
    {
        var size = Stage.Art.SizeOf(picture);
        new GameObject(picture, Owner) { Bounds = new(x, y, size.Width, size.Height) }.Add(new Picture(picture));
    }
}
