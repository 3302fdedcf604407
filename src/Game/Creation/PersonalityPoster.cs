using System.Numerics;

namespace Zelva.Game;

/// <summary>One answer: a picture, a word and three statements. When picked, it moves to the front.</summary>
public sealed class PersonalityPoster : GameButton, IShowsText
{
    readonly DrawingCache<bool> drawingCache;
    readonly Tone tone;
    readonly float turn, heldAt;
    readonly Label[] statements = new Label[3];
    Picture image = null!;
    Ribbon answer = null!;
    GameObject tickImage = null!;
    Vector2 home;

    /// <param name="heldAt">Position of the fingers on the edge.</param>
    public PersonalityPoster(Action clicked, Tone tone, float turn, float heldAt) : base(clicked)
    {
        (this.tone, this.turn, this.heldAt) = (tone, turn, heldAt);
        drawingCache = new(Paint);
    }

    public string ShownText => answer.Text;

    /// <summary>Fingers holding it.</summary>
    public Fingers Holder { get; private set; } = null!;

    protected override void OnAwake()
    {
        home = Owner.Position;
        Owner.Rotation = turn;
        float width = Owner.Size.X, middle = width / 2;
        image = Owner.Place(Rect.Around(new(middle, 59), 66, 66), new Picture());
        answer = Owner.Place(new(16, 110, width - 32, 34), new Ribbon("") { Tone = Tone.Gold, TextSize = 21, Tail = 12 });
        var rows = Owner.Area.Inset(18, 152, 18, 20).Rows(3, 4);
        var style = (TextStyles.Text(14.5f) with { Font = TextStyles.ExtraBold, Leading = 1.15f, Fit = .8f }).Centred();
        for (int i = 0; i < 3; i++) statements[i] = Owner.Write(rows[i], "", style);
        Holder = Fingers.Place(Owner, heldAt, 0);
        tickImage = Owner.Place(new(-6, -12, 48, 48), new RoundButton("accept") { Tone = Tone.Gold }, "Tick").Owner;
        tickImage.Touchable = false;
        tickImage.SetActive(false);
    }

    void Paint(Pen pen, SKSize size, bool isPicked)
    {
        var (w, h) = (size.Width, size.Height);
        if (isPicked) pen.Halo(0, 0, w, h, 16, 9);
        pen.Box(0, 5, w, h - 5, 16, tone.Lip);
        pen.Box(0, 0, w, h - 5, 16, tone.Face);
        pen.Canvas.Save();
        using var top = new SKRoundRect(SKRect.Create(2, 2, w - 4, 126), 14);
        pen.Canvas.ClipRoundRect(top, antialias: true);
        pen.Rays(w / 2, 65, 200, 16, tone.Glint.WithAlpha(110));
        pen.Canvas.Restore();
        pen.Disc(w / 2, 59, 47, Palette.Paper);
        pen.Box(9, 128, w - 18, h - 144, 10, Palette.Paper);
        float row = (h - 180) / 3 + 4;
        for (int i = 1; i < 3; i++) pen.Line($"M{w / 2 - 22} {150 + i * row}H{w / 2 + 22}", tone.Face, 2);
    }

    public void Show(string picture, string word, string[] lines)
    {
        (image.Name, answer.Text) = (SpriteCache.IconPath(picture), word);
        for (int i = 0; i < 3; i++) statements[i].Text = lines[i];
    }

    public void Pick(bool isPicked)
    {
        if (IsSelected == isPicked) return;
        IsSelected = isPicked;
        tickImage.SetActive(isPicked);
        Owner.Depth = isPicked ? 1 : 0;
        Owner.MoveTo(isPicked ? home - new Vector2(0, 12) : home, .2f, Ease.OutBack);
        if (!isPicked) return;
        tickImage.Scale = new(.4f);
        tickImage.ScaleTo(1, .25f, Ease.OutBack);
    }

    /// <summary>Slides in for the next question.</summary>
    public void Deal(int way)
    {
        Owner.GuardClicks();
        Pick(false);
        Owner.Position = home + new Vector2(way * 90, 330);
        Owner.MoveTo(home, .35f, Ease.OutBack);
    }

    protected override void Draw(DrawContext context) => drawingCache.Draw(context.Canvas, Owner.Area, IsSelected);
}
