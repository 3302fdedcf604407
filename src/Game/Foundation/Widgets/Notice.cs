namespace Zelva.Game;

/// <summary>
/// A playbill in the middle of its room: says why nothing is there, with a way out below. The cat looks over its edge.
/// Its object is the room.
/// </summary>
public sealed class Notice : Component
{
    const float Width = 340, Margin = 24, ButtonHeight = 58, Overlap = 14, CatHeight = 58;

    GameObject sheet = null!, cat = null!;
    Label words = null!;
    TicketButton button = null!;
    Action? clicked;

    /// <summary>Unless it is somewhere else.</summary>
    public bool HasCat { set => cat.SetActive(value); }

    /// <summary>The button has been clicked, and the answer is not there yet.</summary>
    public bool IsWaiting { set => button.Interactable = !value; }

    protected override void OnAwake()
    {
        cat = Owner.Show("Date/cat", 0, 0, 74).Owner;
        sheet = Owner.Place(new(0, 0, Width, 90), new Panel()).Owner;
        words = sheet.Write(new(Margin, Margin, Width - 2 * Margin, 0), "", (TextStyles.Body with { Size = 17 }).Centred());
        button = Owner.Place(new(0, 0, 230, ButtonHeight), new TicketButton("", () => clicked?.Invoke()) { TextSize = 22 });
    }

    /// <param name="text">May hold tags.</param>
    /// <param name="action">The button's caption; without one there is no button.</param>
    public void Say(string text, string? action = null, Action? clicked = null)
    {
        Owner.SetActive(true);
        this.clicked = clicked;
        IsWaiting = false;
        button.Owner.SetActive(action is not null);
        (words.Text, button.Text) = (text, action ?? "");

        float height = words.FitHeight() + 2 * Margin + (action is null ? 4 : Overlap), all = height + (action is null ? 0 : ButtonHeight - Overlap);
        // In a low room it hangs lower, or the cat's ears would be in whatever hangs above.
        float space = Owner.Size.Y - all, top = cat.ActiveSelf ? Math.Max(space / 2, Math.Min(space, CatHeight)) : space / 2;
        sheet.Bounds = new((Owner.Size.X - Width) / 2, top, Width, height);
        button.Owner.Bounds = Rect.Around(new(Owner.Size.X / 2, sheet.Bounds.Bottom - Overlap + ButtonHeight / 2), 230, ButtonHeight);
        cat.Position = new(Owner.Size.X / 2 + 96, sheet.Bounds.Y - 26);
    }

    public void Hide() => Owner.SetActive(false);
}
