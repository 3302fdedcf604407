/*
 * Draws one row of the leaderboard, either an entry or a free rank. Populate and PopulateFree only
 * store values; Draw compares shown with the free record to choose the look. Background and texts
 * go through a cache keyed by the Shown value, and the icons are drawn on top.
 */
namespace Zelva.Game;

/// <summary>Row of a friend's leaderboard: player, compatibility and score.</summary>
public sealed class MainMenuFriendHighscoreItem : Component, IShowsText
{
    readonly record struct Shown(string Rank, string Name, string Score, string Compatibility, bool HasCup, RowKind Kind);

    /// <summary>
    /// Compared by value. A real entry can't equal it, since its rank text ends in a full stop.
    /// </summary>
    static readonly Shown free = new("", "", "", "", true, default);

    readonly DrawingCache<Shown> drawingCache = new(Draw);
    readonly DrawingCache<bool> dots = new(static (pen, size, _) =>
        pen.Dots(40, size.Width - 2, size.Height / 2 + 5, Palette.InkSoft.WithAlpha(120)));
    /// <summary>
    /// One of the Populate methods has to run before the first Draw: the default value holds null
    /// strings and doesn't equal free.
    /// </summary>
    Shown shown;
    string? cup;
    bool isBroken;

    public string ShownText => shown.Name;

    /// <summary>
    /// The heart is broken below 50 percent: 49 gives the broken one, 50 the whole one.
    /// </summary>
    public void Populate(int rank, string name, int score, int compatibility, RowKind kind)
    {
        (cup, isBroken) = (RowLook.CupOf(rank), compatibility < 50);
        string fit = GameText.Fill("#percentCompatible", ("percent", compatibility));
        shown = new(ToolBox.GetNumberInGroups(rank) + ".", name, ToolBox.GetNumberInGroups(score), fit, cup is not null, kind);
    }

    /// <summary>Shows a rank that is still free.</summary>
    public void PopulateFree(int rank)
    {
        cup = RowLook.CupOf(rank);
        shown = free;
    }

    protected override void Draw(DrawContext context)
    {
        if (shown == free)
        {
            if (cup is not null) Stage.Sprites.DrawIcon(context.Canvas, SpriteCache.IconPath(cup), 15, Owner.Size.Y / 2, 29, .4f);
            dots.Draw(context.Canvas, Owner.Area, true);
            return;
        }
        drawingCache.Draw(context.Canvas, Owner.Area, shown);
        float middle = Owner.Size.Y / 2;
        if (cup is not null) Stage.Sprites.DrawIcon(context.Canvas, SpriteCache.IconPath(cup), 15, middle, 29);
        Stage.Sprites.DrawIcon(context.Canvas, SpriteCache.IconPath(isBroken ? "heart_broken" : "heart"), 176, middle, 30);
    }

    static void Draw(Pen pen, SKSize size, Shown s)
    {
        float h = size.Height;
        RowLook.Back(pen, size, s.Kind, 0);
        // The cup is drawn in the same place, so the number is left out for ranks that have one.
        if (!s.HasCup) pen.Line(s.Rank, TextStyles.Display(17), -4, 0, 38, h, SKTextAlign.Center);
        pen.Line(ToolBox.EscapeTags(s.Name), RowLook.Name(s.Kind), 38, 0, 120, h);
        pen.Line(s.Compatibility, TextStyles.Hint with { Size = 14 }, 194, 0, 46, h);
        // Ends 2 before the right edge: a row 336 wide leaves 84 for the score.
        pen.Line(s.Score, TextStyles.Display(18), 250, 0, size.Width - 252, h, SKTextAlign.Right);
    }
}
