namespace Zelva.Game;

/// <summary>"No" and "match", below every candidate.</summary>
public sealed class UIDateMatchButtons : Component
{
    public GameObject matchButtonsRT => Owner;
    public Button goodMatchButton { get; private set; } = null!;
    public Button badMatchButton { get; private set; } = null!;

    protected override void OnAwake()
    {
        var (no, others) = Owner.Area.SplitLeft(160);
        badMatchButton = Owner.Place(no, new TicketButton("No") { Tone = Tone.Teal }, "NoMatch");
        goodMatchButton = Owner.Place(others.SplitRight(160).Right, new TicketButton("Match") { Tone = Tone.Rose }, "Match");
    }

    public void Show() => Owner.SetActive(true);
    public void Hide(bool playerWasViewingBothCharacters) => HideMatchButtons();
    public void HideMatchButtons() => Owner.SetActive(false);
}
