namespace Zelva.Game;

/// <summary>Cinema for the game's own adverts. Leaving early counts as skipped; at the end it closes by itself.</summary>
public sealed class AdvertPlayer(AdvertFilm film, Action<AdShowResult> finished) : Component
{
    const float timeToRead = 1.9f;
    public static readonly Rect Screen = new(26, 176, 380, 286);

    FilmScreen screen = null!;
    Label caption = null!;
    GameObject close = null!;
    Bus music = null!;
    Voice? projector;
    bool hadMusic, isOver;

    protected override void OnAwake()
    {
        Owner.Place(Owner.Area, new Dimmer(Continue) { Strength = DimmerLook.Blackout });
        Owner.Paint(Wings.Scenery, DrawHall, "Hall").CacheAsImage = true;
        Owner.Place(new(66, 108, 300, 36), new Ribbon(GameText.GetString("#adOfferTitle")) { Tone = Tone.Velvet, TextSize = 19 }).Unroll(.2f);
        screen = Owner.Place(Screen, new FilmScreen(film));
        caption = Owner.Write(new(36, 486, 360, 64), "", (TextStyles.Button with { Color = Palette.GoldLight, Size = 22, MaxLines = 2, Fit = .75f }).Centred());
        Owner.Paint(new(Wings.Scenery.X, 620, Wings.Scenery.Width, Wings.Scenery.Bottom - 620), DrawAudience, "Audience");
        Owner.Place(Owner.Area, new Wings());
        close = Owner.Place(new(374, 14, 44, 44), new RoundButton("cancel", Leave) { Sound = ButtonSounds.Back }, "Close advert").Owner;
        music = Stage.Audio.Bus("MusicBus");
        (hadMusic, music.Paused) = (!music.Paused, true);
        projector = Stage.Audio.Play("film_running");
        Owner.Alpha = 0;
        Owner.FadeTo(1, .25f);
        Run(Play());
    }

    IEnumerator<Wait?> Play()
    {
        yield return Wait.Seconds(.35f);
        yield return Wait.For(screen.Play(beforeLast: () =>
        {
            caption.Text = film.Caption;
            TweenHelper.TweenAlpha(caption, 0, 1, .3f);
        }));
        isOver = true;
        close.SetActive(false);
        yield return Wait.Seconds(timeToRead);
        End(AdShowResult.Finished);
    }

    /// <summary>Each click shortens the current beat; after the last one it closes the cinema. No beat is left out entirely.</summary>
    void Continue()
    {
        if (isOver) End(AdShowResult.Finished);
        else screen.FastForward();
    }

    void Leave() => End(isOver ? AdShowResult.Finished : AdShowResult.Skipped);

    void End(AdShowResult result)
    {
        if (!Enabled) return;
        Enabled = false;
        StopRoutines();
        screen.StopLoops();
        projector?.Stop(.3);
        if (hadMusic) music.Paused = false;
        Owner.Touchable = false;
        Owner.FadeTo(0, .2f).Then(Owner.Destroy);
        finished(result);
    }

    protected override void OnDestroyed() => projector?.Stop(.3);

    static void DrawHall(Pen pen, SKSize size)
    {
        SKColor dark = new(0xff2c0b2a), fold = new(0xff3a1035);
        pen.Canvas.DrawRect(0, 0, size.Width, size.Height, Pen.Fill(dark));
        for (float x = 6; x < size.Width; x += 46) pen.Canvas.DrawRect(x, 0, 22, size.Height, Pen.Fill(fold));
        pen.Glow(size.Width / 2, Screen.Centre.Y - Wings.Scenery.Y, 380, new(0x70ffe2a0));
    }

    /// <summary>Silhouettes of the audience, some with a hat.</summary>
    static void DrawAudience(Pen pen, SKSize size)
    {
        SKColor head = new(0xff1c061c);
        for (int i = 0; i * 74 < size.Width + 74; i++)
        {
            float x = i * 74 + i * 29 % 17, y = 62 + i * 37 % 22, r = 25 + i * 13 % 6;
            pen.Disc(x, y, r, head, 0);
            pen.Box(x - 42, y + r - 6, 84, 200, 34, head, 0);
            if (i % 5 == 2) pen.Box(x - 17, y - r - 34, 34, 46, 4, head, 0);
            if (i % 5 == 2) pen.Box(x - 29, y - r + 2, 58, 8, 4, head, 0);
            if (i % 4 == 0) pen.Shape($"M{x - r} {y - 6}l4 -26l16 14ZM{x + r} {y - 6}l-4 -26l-16 14Z", head, 0);
        }
        pen.Canvas.DrawRect(0, 120, size.Width, size.Height, Pen.Fill(head));
    }
}
