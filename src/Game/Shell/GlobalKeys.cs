namespace Zelva.Game;

/// <summary>Global keyboard shortcuts: Escape presses back or close; Space and Enter continue where the game waits for a click.</summary>
sealed class GlobalKeys : Component
{
    protected override void OnEnabled() => Stage.Keyboard.Unused += OnUnusedKey;
    protected override void OnDisabled() => Stage.Keyboard.Unused -= OnUnusedKey;

    void OnUnusedKey(KeyPress press)
    {
        if (press.Repeat) return;
        if (press.Key == Key.Escape) GoBack();
        else if (press.Key is Key.Space or Key.Enter) GoOn();
    }

    void GoBack()
    {
        var buttons = FindButtons(it => it is { Sound: ButtonSounds.Back, Interactable: true });
        var ways = buttons.FindAll(Stage.Pointer.CanReach);
        // The header's button leaves the page, so popups on the page close first.
        var header = Top.Instance.menuHeader.backButton;
        if ((ways.LastOrDefault(it => it != header) ?? ways.LastOrDefault()) is { } way) way.PressByKey();
        else Top.Instance.Zelva.LeaveOffer();
    }

    void GoOn()
    {
        var hint = Stage.Root.GetAllInChildren<ContinueHint>().LastOrDefault(it => it.IsRunning);
        if (hint is not null && Stage.Pointer.TargetAt(hint.Owner.StageCentre) is Button page) page.Click();
        else FindButtons(it => it is { Continues: true, Interactable: true }).Find(Stage.Pointer.CanReach)?.PressByKey();
    }

    /// <summary>As a list, since CanReach may sort the objects during an iteration.</summary>
    List<GameButton> FindButtons(Func<GameButton, bool> isWanted) => [.. Stage.Root.GetAllInChildren<GameButton>().Where(isWanted)];
}
