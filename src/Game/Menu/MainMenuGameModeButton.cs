namespace Zelva.Game;

/// <summary>Button of a game mode, on the <see cref="ModeTicket"/> of the same object: locked or open, with an optional alert.</summary>
public sealed class MainMenuGameModeButton : Component
{
    GameObject lockedRT = null!, alertRT = null!;
    Badge alert = null!;

    public ModeTicket Controller { get; private set; } = null!;

    /// <summary>The mode's picture, inside the ticket. It moves down with a pressed ticket.</summary>
    public GameObject iconContentRT { get; private set; } = null!;

    public bool IsOpen => Controller.Interactable;
    public string Subtitle { get => Controller.Subtitle; set => Controller.Subtitle = value; }

    protected override void OnAwake()
    {
        Controller = Owner.Get<ModeTicket>()!;
        var inside = Owner.Area.Inset(2, 2, 2, 8);
        iconContentRT = new("Icon", Owner) { Bounds = inside, Clip = 14, Touchable = false };
        // In the icon's place: beside the words, or above them.
        var place = Rect.Around(Controller.Centred ? new(Owner.Size.X / 2, Owner.Size.Y * .3f) : new(43, 47), 40, 40);
        lockedRT = Owner.Place(place, new Picture("Icons/lock")).Owner;
        lockedRT.SetActive(false);
        alert = Owner.Place(new(Owner.Size.X - 14, 1, 6, 6), new Badge { Sign = "!", IsAlert = true });
        alertRT = alert.Owner;
        alertRT.SetActive(false);
        Controller.Changed += () => iconContentRT.Bounds = inside.Offset(0, Controller.IsPressed ? 4 : 0);
    }

    public void SetLocked(bool locked)
    {
        iconContentRT.SetActive(!locked);
        lockedRT.SetActive(locked);
        Controller.Interactable = !locked;
    }

    public void ShowAlert(bool due, string sign = "!")
    {
        alert.Sign = sign;
        alertRT.SetActive(due);
    }
}
