/*
 * Draws one row of a player's award history. Populate turns the numbers into finished texts, and
 * Draw paints them through a cache keyed by those texts, with the icons on top.
 */
namespace Zelva.Game;

/// <summary>How often a player took a rank, and the love rank earned with it.</summary>
public sealed class MainMenuOnlinePlayerDetailAwardItem : Component, IShowsText
{
    /// <summary>
    /// The key holds what the static Draw reads besides the size; a new input has to join the
    /// tuple, or the cache can't tell the difference.
    /// </summary>
    readonly DrawingCache<(string Award, string Count, string Points, bool IsDark)> drawingCache = new(Draw);
    (string Award, string Count, string Points, bool IsDark) shown;
    string? icon;

    /// <summary>
    /// TrimEnd removes the gap left by missing points.
    /// </summary>
    public string ShownText => $"{shown.Award} {shown.Count} {shown.Points}".TrimEnd();

    public void Populate(OnlineAwardHistoryEntry historyEntry, string award, string? icon, bool isDark)
    {
        this.icon = icon;
        // 99 stays "99", 100 becomes "99+".
        string count = historyEntry.count >= 100 ? "99+" : historyEntry.count.ToString();
        // Without points the text is empty, which also leaves out the crown in Draw.
        string points = historyEntry.points > 0 ? "+" + ToolBox.GetNumberInGroups(historyEntry.points) : "";
        shown = (award, count, points, isDark);
    }

    protected override void Draw(DrawContext context)
    {
        drawingCache.Draw(context.Canvas, Owner.Area, shown);
        if (icon is not null) Stage.Sprites.DrawIcon(context.Canvas, SpriteCache.IconPath(icon), 24, Owner.Size.Y / 2, 24);
        if (shown.Points != "") Stage.Sprites.DrawIcon(context.Canvas, SpriteCache.IconPath("crown"), Owner.Size.X - 20, Owner.Size.Y / 2, 22);
    }

    static void Draw(Pen pen, SKSize size, (string Award, string Count, string Points, bool IsDark) s)
    {
        float h = size.Height;
        if (s.IsDark) pen.Box(0, 0, size.Width, h, 8, Palette.Blush.WithAlpha(130), 0);
        pen.Line(s.Award, TextStyles.Body with { Font = TextStyles.ExtraBold }, 48, 0, 150, h);
        pen.Line("x" + s.Count, TextStyles.Display(17), 200, 0, 70, h, SKTextAlign.Right);
        pen.Line(s.Points, TextStyles.Display(17) with { Color = Palette.RoseDeep }, 270, 0, 62, h, SKTextAlign.Right);
    }
}
