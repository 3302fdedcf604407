using System.Numerics;

namespace Zelva.Game;

/// <summary>
/// Covers the screen while one scene makes room for the next: with hearts that close in from both sides, or with a quick fade.
/// </summary>
public sealed class LoadingScreen : Component
{
    const int HeartCount = 8, PulseCount = 3;
    const float FadeTime = .075f;

    readonly List<GameObject> scaleHearts = [], pulseHearts = [];
    GameObject hearts = null!, pulses = null!, fade = null!;

    public bool IsFullTransition => hearts.ActiveSelf;

    protected override void OnAwake()
    {
        Owner.Solid = true;
        fade = new("Fade", Owner) { Bounds = Owner.Area };
        fade.Add(new Dimmer { Strength = 1.43f });
        hearts = new("Hearts", Owner) { Bounds = Owner.Area };
        // Two rows of large hearts; each pair comes from the edges towards the middle.
        for (int i = 0; i < HeartCount; i++)
        {
            float x = (i + .5f) / HeartCount * Engine.Stage.Width;
            scaleHearts.Add(hearts.Place(Rect.Around(new(x, Engine.Stage.Height / 2), 1000, 1000), new LoadingHeart(i)).Owner);
        }
        pulses = new("Pulses", Owner) { Bounds = Owner.Area };
        for (int i = 0; i < PulseCount; i++)
            pulseHearts.Add(pulses.Place(Rect.Around(new(Engine.Stage.Width / 2 + (i - 1) * 64, Engine.Stage.Height / 2), 52, 52), new Picture("Icons/heart")).Owner);
        Owner.SetActive(false);
    }

    public void LoadScene(string sceneName, bool doTransition)
    {
        Owner.SetActive(true);
        hearts.SetActive(doTransition);
        fade.SetActive(!doTransition);
        pulses.Alpha = 0;
        Run(Load(sceneName, doTransition));
    }

    IEnumerator<Wait?> Load(string sceneName, bool full)
    {
        yield return Wait.For(full ? CloseHearts() : FadeIn());
        double start = Stage.Time.RealNow;

        var load = Stage.Scenes.Load(sceneName);
        yield return load;
        GC.Collect();
        var root = load.Scene?.Root.Get<SceneRoot>();
        Top.Instance.NewSceneLoaded(root);
        while (root is not null && !root.IsLoaded()) yield return null;

        if (full) yield return Wait.RealSeconds(1 - (float)(Stage.Time.RealNow - start));
        yield return Wait.For(full ? OpenHearts() : FadeOut());
        Top.Instance.NewSceneStart();
        Owner.SetActive(false);
    }

    IEnumerator<Wait?> FadeIn()
    {
        fade.Alpha = 0;
        yield return fade.FadeTo(1, FadeTime);
    }

    IEnumerator<Wait?> FadeOut() { yield return fade.FadeTo(0, FadeTime); }

    IEnumerator<Wait?> CloseHearts()
    {
        ButtonSounds.Play(Stage, "gui_transition");
        for (int i = 0; i < HeartCount / 2; i++)
            foreach (var heart in new[] { scaleHearts[i], scaleHearts[^(i + 1)] })
            {
                heart.Scale = Vector2.Zero;
                heart.ScaleTo(1.5f, .5f, t => Ease.Overshoot(t, 1.5f)).After(i * .15f);
            }
        yield return Wait.Seconds(HeartCount * .15f * .5f + .5f);
        for (int i = 0; i < PulseCount; i++) pulseHearts[i].ScaleTo(.9f, .75f, Ease.OutCubic).Swing();
        pulses.FadeTo(1, .25f);
    }

    IEnumerator<Wait?> OpenHearts()
    {
        yield return pulses.FadeTo(0, .2f);
        foreach (var pulse in pulseHearts)
        {
            pulse.CancelTweens();
            pulse.Scale = Vector2.One;
        }
        for (int i = 0; i < HeartCount / 2; i++)
            foreach (var heart in new[] { scaleHearts[i], scaleHearts[^(i + 1)] })
                heart.ScaleTo(0, .25f, Ease.InCubic).After(i * .075f);
        yield return Wait.Seconds(HeartCount * .075f * .5f + .25f);
    }
}

/// <summary>One of the hearts that close over a scene.</summary>
sealed class LoadingHeart(int number) : Component
{
    static readonly SKPath Shape = SKPath.ParseSvgPathData("M0 46C-58 4 -50 -44 -24 -44C-8 -44 0 -32 0 -24C0 -32 8 -44 24 -44C50 -44 58 4 0 46Z");

    protected override void Draw(Brush brush)
    {
        var canvas = brush.Canvas;
        int saved = canvas.Save();
        canvas.Translate(Owner.Size.X / 2, Owner.Size.Y / 2);
        canvas.Scale(Owner.Size.X / 100);
        canvas.DrawPath(Shape, Pen.Fill(number % 2 == 0 ? Palette.Rose : Palette.RoseDeep));
        canvas.RestoreToCount(saved);
    }
}
