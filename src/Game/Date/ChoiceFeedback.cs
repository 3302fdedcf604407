namespace Zelva.Game;

/// <summary>The flash of hearts after each choice.</summary>
public sealed class ChoiceFeedback : Component
{
    public void Show(bool choseGood, bool correct, bool delayBackgroundFadeIn) { }
}
