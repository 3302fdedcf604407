namespace Zelva.Game;

/// <summary>Score, clock, multiplier and pearls.</summary>
public sealed class UIDateHeader : Component
{
    public void Populate(Rondivo rondivo) { }
    public void SetupForStartOfDate(Rondivo rondivo) { }
    public void UpdateMultiplierText(float multiplier) { }
    public void UpdateScore(int oldScore, int newScore) { }
    public void MultiplierIncrease(float newMultiplier) { }
    public void MultiplierDecrease(float newMultiplier) { }
    public void PlayerIsShownSaveStreak() { }
    public void PlayerEndedSaveStreak() { }
    public void TimeAdded(float originalTime, float newTime, float animationDuration, float delay) { }
    public void UpdateTimeText(float time) { }
    public void UpdatePearlsText(uint pearls) { }
}
