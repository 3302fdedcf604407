namespace Zelva.Game;

/// <summary>
/// Ribbon beside the rows of a prize tier, such as the best tenth, quarter or half of a leaderboard. Its icon and its end stay visible
/// while scrolling.
/// </summary>
public sealed class UILeaderboardTier(int tier, ScrollArea list) : Component
{
    public const int Count = 3;

    /// <summary>Space between the lowest end and the edge of the list.</summary>
    const float below = 14;

    static readonly (string Icon, Tone Tone)[] looks = [("crown", Tone.Rose), ("star", Tone.Purple), ("ribbon", Tone.Teal)];

    readonly DrawingCache<int> drawingCache = new(static (pen, size, tier) =>
        pen.Shape($"M0 0H{size.Width}V{size.Height}L{size.Width / 2} {size.Height - 8}L0 {size.Height}Z", looks[tier].Tone.Face));

    /// <summary>Tier of a rank, or <see cref="Count"/> for those below.</summary>
    public static int Of(long rank, OnlineBoardInfo board)
    {
        int tier = rank <= 3 ? 0 : Array.FindIndex(board.tiers, percent => 100 * rank <= (long)percent * board.entries);
        return tier is >= 0 and < Count ? tier : Count;
    }

    public static string IconOf(int tier) => looks[tier].Icon;

    protected override void Draw(DrawContext context)
    {
        float start = list.Offset.Y - Owner.Bounds.Y, end = Math.Min(Owner.Size.Y, start + list.Owner.Size.Y - below);
        start = Math.Max(0, start + 2);
        if (end - start < 16) return;
        drawingCache.Draw(context.Canvas, new(0, start, Owner.Size.X, end), tier);
        if (end - start <= 34) return;
        float middle = start + Math.Min(end - start, 110) / 2 - 3;
        Stage.Sprites.DrawIcon(context.Canvas, SpriteCache.IconPath(looks[tier].Icon), Owner.Size.X / 2, middle, 22);
    }
}
