namespace Zelva.Game;

/// <summary>Escape presses the button that leads back or closes what is open; Space and Enter go on where a click is waited for.</summary>
sealed class GlobalKeys : Component
{
    protected override void OnEnabled() => Stage.Keyboard.Unused += Hear;
    protected override void OnDisabled() => Stage.Keyboard.Unused -= Hear;

    void Hear(KeyPress press)
    {
        if (press.Repeat) return;
        if (press.Key == Key.Escape) GoBack();
        else if (press.Key is Key.Space or Key.Enter) GoOn();
    }

    void GoBack()
    {
        // Looking for what can be reached may put objects in order: the buttons are gathered before.
        var buttons = Stage.Root.GetAllInChildren<GameButton>().Where(it => it is { Sound: ButtonSounds.Back, Interactable: true }).ToList();
        var ways = buttons.FindAll(Stage.Pointer.CanReach);
        // The header leads out of the page, and comes after whatever the page has opened.
        var header = Top.Instance.menuHeader.backButton;
        (ways.LastOrDefault(it => it != header) ?? ways.LastOrDefault())?.PressByKey();
    }

    void GoOn()
    {
        var hint = Stage.Root.GetAllInChildren<ContinueHint>().LastOrDefault(it => it.IsRunning);
        if (hint is not null && Stage.Pointer.TargetAt(hint.Owner.StageCentre) is Button page) page.Click();
    }
}
