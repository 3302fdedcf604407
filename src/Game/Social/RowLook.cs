namespace Zelva.Game;

/// <summary>Shared look of the rows in lists of players.</summary>
static class RowLook
{
    /// <summary>How far the player's row extends on both sides.</summary>
    public const float Ticket = 22;

    static readonly string[] cups = ["trophy_gold", "trophy_silver", "trophy_bronze"];

    /// <summary>Cup icon of a rank, or null.</summary>
    public static string? CupOf(long rank) => rank is >= 1 and <= 3 ? cups[rank - 1] : null;

    public static TextStyle Name(RowKind kind) => kind == RowKind.Player
        ? TextStyles.Display(19)
        : TextStyles.Body with { Font = TextStyles.ExtraBold, Size = 15.5f };

    public static void Back(Pen pen, SKSize size, RowKind kind, float drop)
    {
        if (kind == RowKind.Player)
        {
            float w = size.Width + 2 * Ticket, h = size.Height - 2;
            pen.Shape(Pen.TicketWithLip(-Ticket, -1 + drop, w, h, 9, 6, 5 - drop), UILeaderboardDefinitions.playerHighscoreColor);
            pen.Shape(Pen.Ticket(-Ticket, -1 + drop, w, h, 9, 6), UILeaderboardDefinitions.playerHighscoreInnerColor);
            pen.Glint(10 - Ticket, size.Width + Ticket - 10, 3 + drop, Palette.GoldLight);
        }
        else if (kind == RowKind.Friend)
            pen.Box(-6, 1 + drop, size.Width + 12, size.Height - 3, 9, UILeaderboardDefinitions.friendHighscoreInnerColor, 0);
    }

    /// <summary>Draws a vertically centred line.</summary>
    public static RichText Line(this Pen pen, string text, TextStyle style, float x, float y, float width, float height,
        SKTextAlign align = SKTextAlign.Left)
    {
        var line = new RichText(text, (style with { Align = align }).Label(.7f), width);
        line.Draw(pen.Canvas, x, y + (height - line.Size.Height) / 2);
        return line;
    }

    /// <summary>Leads from a name to its score.</summary>
    public static void Dots(this Pen pen, float from, float to, float y, SKColor colour)
    {
        for (float x = to; x > from; x -= 8) pen.Disc(x, y, 1.3f, colour, 0);
    }
}
