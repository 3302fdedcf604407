namespace Zelva.Game;

/// <summary>The evening's earnings, up to the elbows. It falls off to both sides, however wide the window.</summary>
public sealed class CoinHeap : Component
{
    const int rows = 11;
    const float across = 38, down = 26;

    /// <summary>The top of the heap lies at the middle of its upper edge.</summary>
    public static readonly Rect Place = new(-210, 494, 852, 400);

    protected override void OnAwake()
    {
        Owner.Touchable = false;
        Owner.CacheAsImage = true;
    }

    protected override void Draw(DrawContext context)
    {
        var dice = new Random(4);       // the same heap every evening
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
