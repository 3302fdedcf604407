namespace Zelva.Game;

/// <summary>The front of the agency, in the evening.</summary>
public sealed class TitleSceneRoot : SceneRoot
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
        Owner.Place(new(74, 422, 284, 0), new HostFigure());
        var sign = Owner.Place(new(62, 366, 308, 66), new Marquee()).Owner;
        sign.Place(sign.Area.Inset(18), new Label(GameText.GetString("#titleMarquee"), Lettering.Title.Centred().Label()));
        Place("Title/logo", 50, 4);
        var ribbon = Owner.Place(new(94, 150, 244, 34), new Ribbon(GameText.GetString("#titleRibbon")) { Tone = Tone.Teal, TextSize = 20 });
        ribbon.Owner.Rotation = -4;
        var play = Owner.Place(new(56, 668, 320, 64), new TicketButton(GameText.GetString("#play"), Play) { TextSize = 32 });
        play.Owner.ScaleTo(1.04f, .8f, Ease.InOutSine).Swing();
    }

    public override bool IsLoaded() => true;

    void Play()
    {
        Top.Instance.SetNewSession();
        Top.Instance.ChangeScene("MainMenu", false);
    }

    void Place(string picture, float x, float y)
    {
        var size = Stage.Art.SizeOf(picture);
        new GameObject(picture, Owner) { Bounds = new(x, y, size.Width, size.Height) }.Add(new Picture(picture));
    }
}
