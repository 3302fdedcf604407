namespace Zelva.Game;

/// <summary>Heap of coins in front of the couple on the results screen. It slopes down to both sides.</summary>
public sealed class CoinHeap : Component
{
    const int rows = 11;
    const float across = 38, down = 26;

    /// <summary>Bounds; the heap peaks at the middle of the top edge.</summary>
    public static readonly Rect Place = new(-210, 494, 852, 400);

    protected override void OnAwake()
    {
        Owner.Touchable = false;
        Owner.CacheAsImage = true;
    }

    protected override void Draw(DrawContext context)
    {
        var dice = new Random(4);       // fixed seed: always the same
        var canvas = context.Canvas;
        float middle = Owner.Size.X / 2;
        for (int row = 0; row < rows; row++)
            for (float x = across / 2 + row % 2 * across / 2; x < Owner.Size.X - across / 2; x += across)
            {
                float far = MathF.Abs(x - middle) / 216, y = 30 + row * down + far * far * 74 + dice.Next(10);
                canvas.Save();
                canvas.Translate(x, y);
                canvas.RotateDegrees(dice.Next(-30, 30));
                Stage.Sprites.DrawIcon(canvas, SpriteCache.IconPath("coin"), 0, 0, 48 + dice.Next(8));
                canvas.Restore();
            }
    }
}
