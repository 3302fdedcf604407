namespace Zelva.Staff;

/// <summary>Keyboard shortcuts for developers, in every scene of the game: F1 opens the debug screen, 0 the free camera.</summary>
public sealed class DebugShortcuts : Component
{
    TopDebugScreen? screen;
    MarketingCamera? camera;

    protected override void OnEnabled() => Stage.Keyboard.Unused += OnUnusedKey;
    protected override void OnDisabled() => Stage.Keyboard.Unused -= OnUnusedKey;

    void OnUnusedKey(KeyPress press)
    {
        if (press.Repeat || Stage.Keyboard.WantsText) return;
        if (press.Key == Key.F1) (screen ??= TopDebugScreen.Create(Owner)).OnShowDebugPressed();
        else if (press.Key == Key.D0) (camera ??= Owner.Add(new MarketingCamera())).Toggle();
    }
}
