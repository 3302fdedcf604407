namespace Zelva.Game;

/// <summary>Card with the player's new rank on a leaderboard.</summary>
public sealed class BoardCard : Component
{
    Label place = null!, board = null!;
    RankGainBadge climb = null!;
    Ribbon firstEntry = null!;

    protected override void OnAwake()
    {
        const float mark = 84;
        var (width, height) = (Owner.Size.X, Owner.Size.Y);
        Owner.Paint(static (pen, size) =>
        {
            pen.Shape(Pen.TicketWithLip(0, 0, size.Width, size.Height - 5, 12, 6, 5), Tone.Paper.Lip);
            pen.Shape(Pen.Ticket(0, 0, size.Width, size.Height - 5, 12, 6), Tone.Paper.Face);
        });
        Owner.Show("crown", 36, 37, 36);
        place = Owner.Write(new(62, 12, width - mark - 78, 28), "", TextStyles.Display(25).Label(.5f));
        board = Owner.Write(new(62, 38, width - mark - 78, 18), "", (TextStyles.Caption with { Color = Palette.InkSoft }).Label(.6f));
        climb = Owner.Place(new(width - mark, 18, 64, 36), new RankGainBadge());
        firstEntry = Owner.Place(new(width - mark - 8, 23, mark - 8, 26), new Ribbon(GameText.GetString("#boardFirstEntry")) { TextSize = 15, Tail = 8 });
    }

    /// <param name="before">Rank before this date; negative if none.</param>
    public void Populate(string name, int now, int before)
    {
        (board.Text, place.Text) = (name, ToolBox.GetNumberAsOrdinal(now));
        climb.Owner.SetActive(before >= 0);
        firstEntry.Owner.SetActive(before < 0);
        if (before < 0) TweenHelper.PulseObject(firstEntry.Owner, 1.1f);
        else climb.Show(before - now);
    }
}
