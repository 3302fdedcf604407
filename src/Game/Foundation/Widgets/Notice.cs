namespace Zelva.Game;

/// <summary>Message in place of missing content, with an optional button below and a cat above. It is centred in its object.</summary>
public sealed class Notice : Component
{
    const float width = 340, margin = 24, buttonHeight = 58, overlap = 14, catHeight = 58;

    GameObject sheet = null!, cat = null!;
    Label words = null!;
    TicketButton button = null!;
    Action? clicked;
    readonly AutomaticRetry retry = new();
    bool isRetried;

    public bool HasCat { set => cat.SetActive(value); }

    /// <summary>Disables the button until the answer to a click arrives.</summary>
    public bool IsWaiting { set => button.Interactable = !value; }

    protected override void OnAwake()
    {
        cat = Owner.Show("Date/cat", 0, 0, 74).Owner;
        sheet = Owner.Place(new(0, 0, width, 90), new Panel()).Owner;
        words = sheet.Write(new(margin, margin, width - 2 * margin, 0), "", (TextStyles.Body with { Size = 17 }).Centred());
        button = Owner.Place(new(0, 0, 230, buttonHeight), new TicketButton("", Press) { TextSize = 22 });
    }

    /// <param name="text">Allows tags.</param>
    /// <param name="action">The button's caption; without one there is no button.</param>
    public void Say(string text, string? action = null, Action? clicked = null)
    {
        Owner.SetActive(true);
        (this.clicked, isRetried) = (clicked, false);
        IsWaiting = false;
        button.Owner.SetActive(action is not null);
        (words.Text, button.Text) = (text, action ?? "");

        float height = words.FitHeight() + 2 * margin + (action is null ? 4 : overlap);
        float all = height + (action is null ? 0 : buttonHeight - overlap);
        // In a low area the panel moves down, to leave room for the cat's ears.
        float space = Owner.Size.Y - all, top = cat.ActiveSelf ? Math.Max(space / 2, Math.Min(space, catHeight)) : space / 2;
        sheet.Bounds = new((Owner.Size.X - width) / 2, top, width, height);
        button.Owner.Bounds = Rect.Around(new(Owner.Size.X / 2, sheet.Bounds.Bottom - overlap + buttonHeight / 2), 230, buttonHeight);
        cat.Position = new(Owner.Size.X / 2 + 96, sheet.Bounds.Y - 26);
    }

    /// <summary>Presses the message's button once the service is found again, unless the player did before.</summary>
    public void PressWhenOnline()
    {
        isRetried = true;
        retry.Begin();
    }

    protected override void Update()
    {
        if (isRetried && retry.IsDue()) Press();
    }

    void Press()
    {
        isRetried = false;
        clicked?.Invoke();
    }

    public void Hide() => Owner.SetActive(false);
}
