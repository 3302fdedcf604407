using System.Numerics;

namespace Zelva.Game;

/// <summary>
/// Loading screen: covers a change of scene with closing hearts or a quick fade. The fade from the title shows a picture, as the
/// menu takes longer to load. Popups are in the other half of this class; a click closes them early.
/// </summary>
public sealed partial class LoadingScreen : Component
{
    const int heartCount = 8, pulseCount = 3;
    const float fadeTime = .075f, shortestTransition = 1, closedScale = 1.5f;

    const string backdrop = "Backdrops/loading", titleLogo = "Title/logo";

    readonly List<GameObject> scaleHearts = [], pulseHearts = [];
    GameObject hearts = null!, pulses = null!, logo = null!, fade = null!, lamps = null!;
    bool isSkipped;

    public bool IsFullTransition => hearts.ActiveSelf;

    protected override void OnAwake()
    {
        Owner.BlocksPointer = true;
        fade = new("Fade", Owner) { Bounds = Owner.Area };
        fade.Add(new Cover(Palette.Night));
        lamps = fade.Place(Rect.Around(Owner.Area.Centre, 80, 80), new LoadingIndicator()).Owner;

        hearts = new("Hearts", Owner) { Bounds = Owner.Area };
        for (int i = 0; i < heartCount; i++) scaleHearts.Add(new("Column " + i, hearts));
        hearts.Add(new HeartWall(scaleHearts));

        pulses = new("Pulses", Owner) { Bounds = Owner.Area };
        pulses.Add(new Cover(Palette.Night));
        Scenery.Place(pulses, backdrop);
        pulses.Add<Wings>();
        logo = Scenery.Place(pulses, titleLogo, 50, 84);
        for (int i = 0; i < pulseCount; i++)
        {
            var middle = new Vector2(Engine.Stage.Width / 2 + (i - 1) * 62, 640);
            pulseHearts.Add(pulses.Place(Rect.Around(middle, 48, 48), new Picture("Icons/heart")).Owner);
        }
        Owner.Place(Owner.Area, new Dimmer(() => isSkipped = true) { Strength = 0 });
        BuildPopups();
        Owner.SetActive(false);
    }

    public void LoadScene(string sceneName, bool doTransition)
    {
        Owner.SetActive(true);
        bool isFirst = Stage.Scenes.Current?.Name == "Title";
        hearts.SetActive(doTransition);
        fade.SetActive(!doTransition && !isFirst);
        logo.SetActive(isFirst);
        lamps.SetActive(false);
        pulses.Alpha = 0;
        isSkipped = false;
        Run(Load(sceneName, doTransition, isFirst ? pulses : fade));
    }

    IEnumerator<Wait?> Load(string sceneName, bool full, GameObject cover)
    {
        yield return Wait.For(full ? CloseHearts() : FadeIn(cover));
        double start = Stage.Time.RealNow;
        var heartbeat = full ? Stage.Audio.Play("loading_heartbeat") : null;
        string? from = Stage.Scenes.Current?.Name;

        // Unloading a scene, loading the next and drawing it first take one long frame, and the garbage collection another. Nothing
        // on the loading screen moves until then.
        var load = Stage.Scenes.Load(sceneName);
        yield return load;
        var root = load.Scene?.Root.Get<SceneRoot>();
        Top.Instance.NewSceneLoaded(root);
        yield return null;
        Stage.RaiseScreenCovered();
        yield return null;
        if (full) pulses.FadeTo(1, .25f);
        if (full || cover == pulses) Beat();
        bool popup = full && ShowPopupIfDue(from, sceneName);
        if (popup) isSkipped = false;      // ignores earlier clicks
        lamps.SetActive(true);          // shows that the game is alive while a server is slow
        while (root is not null && !root.IsLoaded()) yield return null;
        root?.PrepareFirstPage();

        // Two covered frames let other threads rasterize the scene's first sprites.
        for (int frames = 0; frames < 2; frames++) yield return null;

        float shortest = !full ? 0 : popup ? ShortestPopup : shortestTransition;
        yield return Wait.For(UnlessRead(shortest - (float)(Stage.Time.RealNow - start)));
        if (popup)
        {
            HidePopup();
            yield return Wait.Seconds(.25f);
        }
        heartbeat?.Stop(.4);
        yield return Wait.For(full ? OpenHearts() : FadeOut(cover));
        Top.Instance.NewSceneStart();
        Owner.SetActive(false);
    }

    IEnumerator<Wait?> FadeIn(GameObject cover)
    {
        cover.Alpha = 0;
        // Prepares the sprites first, as the next frame takes long.
        if (cover == pulses) yield return Wait.Until(Stage.Sprites.Prepare([backdrop, titleLogo], Stage.Sprites.BaseScale));
        yield return cover.FadeTo(1, fadeTime);
    }

    IEnumerator<Wait?> FadeOut(GameObject cover)
    {
        yield return cover.FadeTo(0, fadeTime);
        StopBeating();
    }

    IEnumerator<Wait?> CloseHearts()
    {
        ButtonSounds.Play(Stage, "gui_transition");
        for (int i = 0; i < heartCount / 2; i++)
            foreach (var heart in new[] { scaleHearts[i], scaleHearts[^(i + 1)] })
            {
                heart.Scale = Vector2.Zero;
                heart.ScaleTo(closedScale, .5f, static t => Ease.Overshoot(t, 1.5f)).After(i * .15f);
            }
        yield return Wait.For(UnlessRead(heartCount * .15f * .5f + .5f));
        if (isSkipped) yield return pulses.FadeTo(1, .25f);        // the hearts are still open
    }

    void Beat()
    {
        for (int i = 0; i < pulseCount; i++)
            pulseHearts[i].ScaleTo(.9f, .75f, Ease.OutCubic).Swing().After(-(float)i / pulseCount);     // starts out of phase
    }

    void StopBeating()
    {
        foreach (var pulse in pulseHearts)
        {
            pulse.CancelTweens();
            pulse.Scale = Vector2.One;
        }
    }

    IEnumerator<Wait?> UnlessRead(float seconds)
    {
        for (double end = Stage.Time.RealNow + seconds; !isSkipped && Stage.Time.RealNow < end;) yield return null;
    }

    IEnumerator<Wait?> OpenHearts()
    {
        yield return pulses.FadeTo(0, .2f);
        StopBeating();
        for (int i = 0; i < heartCount / 2; i++)
            foreach (var heart in new[] { scaleHearts[i], scaleHearts[^(i + 1)] })
                heart.ScaleTo(0, .25f, Ease.InCubic).After(i * .075f);
        yield return Wait.Seconds(heartCount * .075f * .5f + .25f);
        hearts.SetActive(false);
    }

    /// <summary>Fills the window with one colour.</summary>
    sealed class Cover(SKColor color) : Component
    {
        protected override bool CoversWindow => true;
        protected override void Draw(DrawContext context) => context.Canvas.DrawRect(context.Visible, Pen.Fill(color));
    }

    /// <summary>Overlapping hearts, like the scales of a fish. The size of each column is the scale of its object.</summary>
    sealed class HeartWall(IReadOnlyList<GameObject> columns) : Component
    {
        static readonly SKPath shape = SKPath.ParseSvgPathData(Pen.Heart);
        static readonly SKPath glint = SKPath.ParseSvgPathData("M-34 -18C-34 -28 -30 -33 -22 -34");
        static readonly SKRect frame = new(-60, -60, 60, 60);

        readonly (LayerCache Image, Action<SKCanvas, float> Paint)[] scales = [(new(), Scale(Palette.Rose)), (new(), Scale(Palette.RoseDeep))];

        static Action<SKCanvas, float> Scale(SKColor color) => (canvas, _) =>
        {
            canvas.DrawPath(shape, Pen.Fill(color));
            canvas.DrawPath(shape, Pen.Stroke(Palette.Ink, 3));
            canvas.DrawPath(glint, Pen.Stroke(Palette.RoseLight, 5));
        };

        protected override bool CoversWindow => columns.All(static column => column.Scale.X >= closedScale);

        protected override void Draw(DrawContext context)
        {
            var (canvas, all) = (context.Canvas, context.Visible);
            float across = all.Width / columns.Count, down = across * 1.15f;
            int rows = (int)(all.Height / down) + 3;
            for (int row = rows - 1; row >= 0; row--)
                for (int i = 0; i < columns.Count; i++)
                {
                    float size = columns[i].Scale.X * across * 1.5f / 100;
                    if (size <= 0) continue;
                    int saved = canvas.Save();
                    canvas.Translate(all.X + (i + .5f) * across, all.Y + (row - .5f + i % 2 * .5f) * down);
                    canvas.Scale(size);
                    var (image, paint) = scales[(row + i / 2) % scales.Length];
                    image.Draw(canvas, frame, this, paint, scale: across * 1.5f / 100 * 1.5f * context.Scale);
                    canvas.RestoreToCount(saved);
                }
        }

        protected override void OnDestroyed() => Array.ForEach(scales, scale => scale.Image.Dispose());
    }
}
