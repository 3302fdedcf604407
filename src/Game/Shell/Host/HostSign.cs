namespace Zelva.Game;

/// <summary>Sign with the host's portrait and a short text, for lines that she repeats every time.</summary>
public sealed class HostSign : Component, IShowsText
{
    static readonly string[] faces = ["pleased", "delighted", "knowing"];

    Label words = null!;
    Picture portrait = null!;
    Rect room;
    int face;

    public string ShownText => words.Text;

    protected override void OnAwake()
    {
        var (w, h) = (Owner.Size.X, Owner.Size.Y);
        const float mirror = 112;
        var lamps = Owner.Place(new(mirror / 2, (h - 74) / 2, w - mirror / 2, 74), new Marquee { Radius = 20 }).Owner;
        room = new(mirror / 2 + 4, 14, lamps.Size.X - mirror / 2 - 24, 46);
        words = lamps.Place(room, new Label("", (TextStyles.Display(21) with { MaxLines = 2, Fit = .6f, Leading = .98f }).Centred()));
        Owner.Place(new(4, (h - mirror) / 2 + 4, mirror - 8, mirror - 8), new Mirror());
        var size = Stage.Sprites.SizeOf("Host/portrait_pleased");
        float height = mirror * size.Height / size.Width;
        portrait = Owner.Place(new(0, h / 2 + mirror / 2 - height, mirror, height), new Picture("Host/portrait_pleased"));
        Owner.SetActive(false);
    }

    public void Say(string text)
    {
        words.Text = text;
        float width = ZelvaMessage.EvenWidth(words, room.Width);
        words.Owner.Bounds = Rect.Around(room.Centre, width, room.Height);
        portrait.Name = "Host/portrait_" + faces[face++ % faces.Length];
        Owner.SetActive(true);
        Owner.Scale = new(.8f);
        Owner.ScaleTo(1, .28f, Ease.OutBack);
    }

    /// <summary>Hidden while she speaks.</summary>
    protected override void Update() => Owner.Alpha = Top.Instance.IsZelvaMessageOpen() ? 0 : 1;

    public void Hide() => Owner.SetActive(false);
}
