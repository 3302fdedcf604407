using System.Numerics;

namespace Zelva.Game;

/// <summary>Shortcuts for common tweens.</summary>
public static class TweenHelper
{
    public static Tween TweenAlpha(GameObject canvasGroup, float from, float to, float time)
    {
        canvasGroup.Alpha = from;
        return canvasGroup.FadeTo(to, time);
    }

    public static Tween TweenAlpha(Label text, float from, float to, float time) => TweenAlpha(text.Owner, from, to, time);

    public static Tween TweenColor(Label text, SKColor to, float time)
    {
        var from = text.Color ?? text.Style.Color;
        return text.Owner.Animate("colour", time, Ease.Linear, t => text.Color = ToolBox.Blend(from, to, t));
    }

    public static Tween TweenAnchoredPosition(GameObject rt, Vector2 from, Vector2 to, float time)
    {
        rt.Position = from;
        return rt.MoveTo(to, time);
    }

    /// <summary>Pulses until its tweens are cancelled.</summary>
    public static void PulseObject(GameObject go, float targetScale = 1.05f)
    {
        go.CancelTweens();
        go.Scale = Vector2.One;
        go.ScaleTo(targetScale, .35f, Ease.OutCubic).Swing();
    }

    /// <summary>Grows and shrinks back. One tween does both, so the size is right even if the page closes meanwhile.</summary>
    public static Tween Swell(GameObject go, float scale, float halfTime) =>
        go.Count("scale", 1, scale, 2 * halfTime, to => go.Scale = new(to), Ease.ThereAndBack);

    /// <summary>Scales up to full size, with an overshoot that stays within the page.</summary>
    /// <param name="area">Visible area around the pivot; by default the object's own.</param>
    public static Tween PopUp(this GameObject it, float time, float overshoot = 1.2f, Func<Rect>? area = null) =>
        it.ScaleTo(1, time, t => it.WithinPage(Ease.Overshoot(t, overshoot), area));

    /// <summary>Reverse of PopUp().</summary>
    public static Tween PopDown(this GameObject it, float time, Func<Rect>? area = null) =>
        it.ScaleTo(0, time, t => 1 - it.WithinPage(1 - Ease.InBack(t), area));

    static float WithinPage(this GameObject it, float scale, Func<Rect>? area)
    {
        const float margin = 4;
        if (scale <= 1) return scale;
        var (whole, middle) = (area?.Invoke() ?? it.Area.Offset(-it.Pivot.X * it.Size.X, -it.Pivot.Y * it.Size.Y), it.StagePosition);
        float room = Math.Min((middle.X - margin) / Math.Max(1, -whole.X), (Engine.Stage.Width - margin - middle.X) / Math.Max(1, whole.Right));
        return Math.Clamp(room, 1, scale);
    }

    public static void FadeInParticleSystem(Particles ps)
    {
        ps.Owner.SetActive(true);
        ps.Play();
        TweenAlpha(ps.Owner, 0, 1, .3f);
    }

    /// <summary>Fades out, then deactivates the object and restores its alpha.</summary>
    public static void FadeOutParticleSystem(Particles ps)
    {
        ps.Owner.FadeTo(0, .2f).Then(() =>
        {
            ps.Stop();
            ps.Owner.SetActive(false);
            ps.Owner.Alpha = 1;
        });
    }

    public static float EaseOut(float t) => MathF.Sin(t * MathF.PI / 2);
    public static float EaseIn(float t) => 1 - MathF.Cos(t * MathF.PI / 2);
    public static float EaseExpo(float t) => t * t;
    public static float EaseSmoothstep(float t) => t * t * (3 - 2 * t);
}
