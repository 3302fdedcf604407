using System.Numerics;

namespace Zelva.Game;

/// <summary>"No" and "match", below every candidate.</summary>
public sealed class UIDateMatchButtons : Component
{
    const float width = 163, wayDown = 100;

    /// <summary>Resting position, restored after an interrupted animation.</summary>
    float originalPosY;

    public GameObject matchButtonsRT => Owner;
    public Button goodMatchButton { get; private set; } = null!;
    public Button badMatchButton { get; private set; } = null!;

    protected override void OnAwake()
    {
        originalPosY = Owner.Position.Y;
        badMatchButton = new TicketButton(GameText.GetString("#dateNoMatch")) { Tone = Tone.Teal, Icon = "heart_broken", Sound = null };
        goodMatchButton = new TicketButton(GameText.GetString("#dateMatch")) { Tone = Tone.Rose, Icon = "heart", Sound = null };
        Owner.Place(Owner.Area.SplitLeft(width).Left, badMatchButton, "NoMatch");
        Owner.Place(Owner.Area.SplitRight(width).Right, goodMatchButton, "Match");
    }

    public void Show()
    {
        bool wasHidden = !Owner.ActiveSelf;
        PutBack();
        Owner.SetActive(true);
        badMatchButton.Owner.SetActive(true);
        goodMatchButton.Owner.SetActive(true);
        if (!wasHidden) return;
        foreach (var button in (Button[])[badMatchButton, goodMatchButton])
        {
            button.Owner.Scale = new(.8f);
            button.Owner.ScaleTo(1, .28f, Ease.OutBack).After(button == goodMatchButton ? .06f : 0);
        }
    }

    public void Hide(bool playerWasViewingBothCharacters)
    {
        if (!playerWasViewingBothCharacters || !Owner.IsActive)
        {
            HideMatchButtons();
            return;
        }
        badMatchButton.Owner.SetActive(false);
        goodMatchButton.Owner.SetActive(false);
        Owner.MoveTo(new Vector2(Owner.Position.X, originalPosY + wayDown), .25f).Then(HideMatchButtons);
    }

    public void HideMatchButtons()
    {
        PutBack();
        Owner.SetActive(false);
    }

    void PutBack()
    {
        Owner.CancelTweens();
        Owner.Position = new(Owner.Position.X, originalPosY);
    }
}
