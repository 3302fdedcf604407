using System.Numerics;

namespace Zelva.Game;

/// <summary>The date's huge words: plain ones on the table, and dramatic ones on a band of velvet with an icon. A new message replaces the old.</summary>
public sealed class UIDatePopupMessages : Component
{
    const float enter = .4f, exit = .35f, bandHeight = 134;

    GameObject band = null!, icon = null!, backing = null!;
    Picture iconPicture = null!;
    BigWords text = null!;
    Label upperText = null!, lowerText = null!;
    Particles confetti = null!;
    RunningRoutine? playing;

    protected override void OnAwake()
    {
        Owner.Touchable = false;
        band = Owner.Place(Rect.Around(Owner.Size / 2 - new Vector2(0, 40), Owner.Size.X, bandHeight), new Band(), "Band").Owner;
        confetti = Owner.Place(Rect.Around(band.Position - new Vector2(0, 70), 60, 20), new Particles(DateEffects.Confetti));
        text = Owner.Place(Rect.Around(band.Position, Owner.Size.X - 28, 92), new BigWords(Lettering.Score), "Message");
        upperText = Owner.Place(Rect.Around(band.Position - new Vector2(0, 43), 300, 24), new Label("", Small), "Upper");
        lowerText = Owner.Place(Rect.Around(band.Position + new Vector2(0, 43), 360, 24), new Label("", Small), "Lower");
        icon = new("Icon", Owner) { Bounds = Rect.Around(band.Position - new Vector2(0, 104), 92, 92) };
        backing = icon.Place(icon.Area.Inset(-9), new BoosterDisc()).Owner;
        iconPicture = icon.Place(icon.Area, new Picture());
        foreach (var part in Parts) part.SetActive(false);
    }

    static TextStyle Small => Lettering.Display(20) with { Color = Palette.GoldLight, Align = SKTextAlign.Center, MaxLines = 1, Fit = .5f };

    GameObject[] Parts => [band, text.Owner, upperText.Owner, lowerText.Owner, icon];

    public void ShowNormalMessage(string message, float duration)
    {
        if (!CanPlay(nameof(ShowNormalMessage), duration)) return;
        SetText(message, DateLayout.Desk.Centre, 54, 110);
        band.SetActive(false);
        upperText.Owner.SetActive(false);
        lowerText.Owner.SetActive(false);
        icon.SetActive(false);
        playing = Run(Play(duration));
    }

    public void ShowDramaticMessage(string message, string spriteName, float duration) => ShowDramaticMessage(message, "", "", spriteName, duration, false);

    public void ShowDramaticMessage(string message, string upperMessage, string lowerMessage, string spriteName, float duration, bool showBoosterBacking)
    {
        if (!CanPlay(nameof(ShowDramaticMessage), duration)) return;
        bool small = upperMessage != "" || lowerMessage != "";
        SetText(message, band.Position, 40, small ? 60 : 92);
        Show(upperText, upperMessage);
        Show(lowerText, lowerMessage);
        iconPicture.Name = spriteName == "" ? null : Art.IconPath(spriteName);
        band.SetActive(true);
        icon.SetActive(true);
        backing.SetActive(showBoosterBacking);
        playing = Run(Play(duration));
        band.Alpha = 1;
        band.Scale = new(1, 0);
        band.ScaleTo(Vector2.One, .22f, Ease.OutBack);
        icon.Alpha = 1;
        icon.Scale = Vector2.Zero;
        icon.Rotation = -25;
        icon.ScaleTo(1, .45f, static t => Ease.Overshoot(t, 2.6f)).After(.14f);
        icon.TurnTo(0, .45f, Ease.OutBack).After(.14f);
        confetti.Play();
    }

    static void Show(Label label, string words)
    {
        label.Text = words;
        label.Owner.SetActive(words != "");
        label.Owner.Alpha = 0;
        label.Owner.FadeTo(1, .2f).After(.25f);
    }

    void SetText(string message, Vector2 centre, float size, float height)
    {
        text.Owner.Bounds = Rect.Around(centre, text.Owner.Size.X, height);
        text.Style = Lettering.Score with { Size = size, Align = SKTextAlign.Center, MaxLines = 2, Fit = .4f, Leading = 1 };
        text.Text = message;
        text.Owner.SetActive(true);
    }

    bool CanPlay(string what, float duration)
    {
        if (duration > enter + exit)
        {
            playing?.Stop();
            foreach (var part in Parts) part.CancelTweens();
            return true;
        }
        Log.Warning($"{what} - duration not long enough to playback");
        return false;
    }

    /// <summary>Strikes, hangs in the air, and leaves towards the viewer.</summary>
    IEnumerator<Wait?> Play(float duration)
    {
        var words = text.Owner;
        (words.Alpha, words.Scale) = (0, new(1.9f));
        words.FadeTo(1, .12f);
        yield return words.ScaleTo(1, enter, static t => Ease.Overshoot(t, .9f));
        yield return words.ScaleTo(1.05f, duration - enter - exit, Ease.Linear);
        foreach (var part in Parts)
            if (part.ActiveSelf) part.FadeTo(0, exit * .8f, Ease.InQuad);
        band.ScaleTo(new Vector2(1, .2f), exit, Ease.InBack);
        icon.ScaleTo(.3f, exit, Ease.InBack);
        yield return words.ScaleTo(1.35f, exit, Ease.InQuad);
        foreach (var part in Parts) part.SetActive(false);
    }

    /// <summary>Velvet from one edge of the window to the other.</summary>
    sealed class Band : Component
    {
        readonly Sketch<bool> sketch = new(static (pen, size, _) =>
        {
            float w = size.Width, h = size.Height;
            pen.Canvas.DrawRect(0, 5, w, h, Pen.Fill(Palette.Ink.WithAlpha(90)));
            pen.Canvas.DrawRect(0, 0, w, h, Pen.Fill(Palette.Velvet));
            foreach (float y in (float[])[0, h]) pen.Canvas.DrawLine(0, y, w, y, Pen.Stroke(Palette.Ink, 3));
            foreach (float y in (float[])[6, h - 6]) pen.Canvas.DrawLine(0, y, w, y, Pen.Stroke(Palette.Gold, 2.5f));
        });

        protected override void Draw(Brush brush) =>
            sketch.Draw(brush.Canvas, SKRect.Create(brush.Visible.X - (Engine.Stage.Width - Owner.Size.X) / 2, 0, brush.Visible.Width, Owner.Size.Y), true);
    }
}
