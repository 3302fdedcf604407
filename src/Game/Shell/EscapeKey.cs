namespace Zelva.Game;

/// <summary>Escape presses the button that leads back or closes what is open.</summary>
sealed class EscapeKey : Component
{
    protected override void OnEnabled() => Stage.Keyboard.Unused += Hear;
    protected override void OnDisabled() => Stage.Keyboard.Unused -= Hear;

    void Hear(KeyPress press)
    {
        if (press is not { Key: Key.Escape, Repeat: false }) return;
        var ways = Stage.Root.GetAllInChildren<GameButton>().Where(it => it is { Sound: ButtonSounds.Back, Interactable: true } && Stage.Pointer.CanReach(it)).ToList();
        // The header leads out of the page, and comes after whatever the page has opened.
        var header = Top.Instance.menuHeader.backButton;
        (ways.LastOrDefault(it => it != header) ?? ways.LastOrDefault())?.PressByKey();
    }
}
