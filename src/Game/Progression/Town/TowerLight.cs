using System.Numerics;

namespace Zelva.Game;

/// <summary>Light effect while the tower grows: a ring with sparks, and rays that turn and flicker.</summary>
sealed class TowerLight : Component
{
    const float radius = 138, turnSeconds = 10;
    const int rays = 16;

    static readonly ParticleStyle sparks = new("Particles/sparkle", "Particles/star")
    {
        Colors = [Palette.GoldLight, SKColors.White, Palette.Gold], Rate = 34, Most = 50,
        Life = (.5f, 1.1f), Size = (12, 26), Speed = (20, 70), Spin = 120,
    };

    readonly (float Width, float Height, float Opacity, float Phase)[] raySpriteArray = new (float, float, float, float)[rays];
    readonly SKPaint paint = new() { IsAntialias = true };
    readonly SKShader fade = SKShader.CreateRadialGradient(
        default, 460, [new(0xd0ffe9a0), new(0xa0ffd070), new(0x00ffc060)], [0, .45f, 1], SKShaderTileMode.Clamp);
    Particles edgePFX = null!;
    float night, length;

    protected override void OnAwake() => edgePFX = Owner.Place(new(0, 0, 0, 0), new Particles(sparks));

    public void Grow(float seconds)
    {
        (night, length) = (0, 0);
        Owner.Scale = Vector2.Zero;
        Owner.ScaleTo(1, seconds, Ease.OutBack);
        Owner.Count("night", 0, 1, seconds, to => night = to);
        edgePFX.Play();
    }

    public void ShowRays(float seconds)
    {
        var dice = GameContext.Current.Flair;
        for (int i = 0; i < rays; i++) raySpriteArray[i] = (dice.Range(1f, 1.5f), dice.Range(.25f, .5f), dice.Range(.5f, .75f), dice.Range(0f, 1f));
        Owner.Count("rays", 0, 1, seconds, to => length = to);
    }

    public void StopSparks() => edgePFX.Stop();

    public Tween Shrink(float seconds)
    {
        Owner.Count("night", 1, 0, seconds, to => night = to);
        return Owner.ScaleTo(0, seconds, static t => 1 - Ease.Overshoot(1 - t, 1.5f));
    }

    protected override void Update()
    {
        float angle = GameContext.Current.Flair.Range(0f, MathF.Tau);
        edgePFX.Source = new(radius * MathF.Cos(angle), radius * MathF.Sin(angle), 0, 0);
    }

    protected override void Draw(DrawContext context)
    {
        var (canvas, now) = (context.Canvas, (float)Stage.Time.Now);
        canvas.Save();
        canvas.Translate(Owner.Size.X / 2, Owner.Size.Y / 2);
        (paint.Style, paint.Shader, paint.Color) = (SKPaintStyle.Fill, null, Palette.Night.WithAlpha((byte)(215 * night)));
        float all = 2000 / Math.Max(.01f, Owner.Scale.X);
        canvas.DrawRect(-all, -all, 2 * all, 2 * all, paint);

        if (length > 0)
        {
            canvas.Save();
            canvas.RotateDegrees(now / turnSeconds * 360 % 360);
            canvas.Scale(1 + Wings.SideWidth(Stage) / 460);
            paint.Shader = fade;
            for (int i = 0; i < rays; i++)
            {
                var (width, height, opacity, phase) = raySpriteArray[i];
                float swing = .5f - .5f * MathF.Cos((now / 1.5f + phase) * MathF.Tau);
                float far = 460 * length * Math.Min(1, height + .45f + swing * .35f), half = MathF.PI / rays * .5f * (width + .1f * swing);
                using var ray = new SKPathBuilder();
                ray.MoveTo(0, 0);
                ray.LineTo(far * MathF.Sin(i * MathF.Tau / rays - half), -far * MathF.Cos(i * MathF.Tau / rays - half));
                ray.LineTo(far * MathF.Sin(i * MathF.Tau / rays + half), -far * MathF.Cos(i * MathF.Tau / rays + half));
                ray.Close();
                using var path = ray.Detach();
                paint.Color = SKColors.White.WithAlpha((byte)(255 * (opacity + (1 - opacity) * swing)));
                canvas.DrawPath(path, paint);
            }
            canvas.Restore();
        }
        (paint.Shader, paint.Color) = (null, new(0x60ffe28a));
        canvas.DrawCircle(0, 0, radius, paint);
        canvas.DrawCircle(0, 0, radius, Pen.Stroke(Palette.GoldLight, 5));
        canvas.Restore();
    }

    protected override void OnDestroyed()
    {
        fade.Dispose();
        paint.Dispose();
    }
}
