namespace Zelva.Game;

/// <summary>A lamp for each right answer in a row that the next bonus time takes.</summary>
public sealed class BonusTimeController : Component
{
    const float bannerDuration = 3;

    public Action? onAnimationComplete;

    public void UpdateNumberOfLamps(bool animate, int amount) { }
    public void UpdateLamps(int amountOn) { }
    public void ShowBanner(UIDatePopupMessages popupMessages, float addedTime) =>
        CoroutineUtils.AfterGameSecondsCoroutine(bannerDuration, () => onAnimationComplete?.Invoke());
    public float GetBannerAnimationDuration() => bannerDuration;
}
