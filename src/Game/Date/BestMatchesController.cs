namespace Zelva.Game;

/// <summary>A heart for each match found, and from the eighth on the insights.</summary>
public sealed class BestMatchesController : Component
{
    const float insightsModeDuration = 3.25f;

    public Action? onEnterInsightsModeComplete;

    public void ShowMatchesUI(bool show) => Owner.SetActive(show);
    public void UpdateUI(Rondivo rondivo) { }
    public void EnterInsightsMode(UIDatePopupMessages popupMessages) =>
        CoroutineUtils.AfterGameSecondsCoroutine(insightsModeDuration, () => onEnterInsightsModeComplete?.Invoke());
    public float GetInsightsModeAnimationDuration() => insightsModeDuration;
}
