using System.Numerics;

namespace Zelva.Engine;

/// <summary>Tweens as methods of the object that moves: target, seconds, easing.</summary>
public static class TweenExtensions
{
    public static Tween MoveTo(this GameObject it, Vector2 place, float seconds, Func<float, float>? ease = null)
    {
        var from = it.Position;
        return it.Animate("position", seconds, ease, t => it.Position = Vector2.Lerp(from, place, t)).Beginning(() => from = it.Position);
    }

    public static Tween MoveBy(this GameObject it, Vector2 way, float seconds, Func<float, float>? ease = null) =>
        it.MoveTo(it.Position + way, seconds, ease);

    public static Tween ScaleTo(this GameObject it, float scale, float seconds, Func<float, float>? ease = null) =>
        it.ScaleTo(new Vector2(scale), seconds, ease);

    public static Tween ScaleTo(this GameObject it, Vector2 scale, float seconds, Func<float, float>? ease = null)
    {
        var from = it.Scale;
        return it.Animate("scale", seconds, ease, t => it.Scale = from + (scale - from) * t).Beginning(() => from = it.Scale);
    }

    /// <summary>To an angle in degrees; more than a full turn is fine.</summary>
    public static Tween TurnTo(this GameObject it, float degrees, float seconds, Func<float, float>? ease = null)
    {
        float from = it.Rotation;
        return it.Animate("rotation", seconds, ease, t => it.Rotation = from + (degrees - from) * t).Beginning(() => from = it.Rotation);
    }

    public static Tween FadeTo(this GameObject it, float alpha, float seconds, Func<float, float>? ease = null)
    {
        float from = it.Alpha;
        return it.Animate("alpha", seconds, ease ?? Ease.Linear, t => it.Alpha = from + (alpha - from) * t).Beginning(() => from = it.Alpha);
    }

    /// <summary>Animates any number.</summary>
    public static Tween Count(this GameObject it, string property, float from, float to, float seconds, Action<float> apply, Func<float, float>? ease = null) =>
        it.Animate(property, seconds, ease, t => apply(from + (to - from) * t));

    /// <summary>Animates from 0 to 1. Replaces the running tween of the same property.</summary>
    public static Tween Animate(this GameObject it, string property, float seconds, Func<float, float>? ease, Action<float> apply)
    {
        it.Tweens?.Find(tween => tween.Property == property)?.Cancel();
        var tween = new Tween(it, property, seconds, ease, apply);
        if (it.IsAlive)
        {
            (it.Tweens ??= []).Add(tween);
            it.Stage.Add(tween);
        }
        else tween.Cancel();
        return tween;
    }
}
