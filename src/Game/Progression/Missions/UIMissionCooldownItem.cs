namespace Zelva.Game;

/// <summary>Row with a countdown and its progress bar.</summary>
public sealed class UIMissionCooldownItem : Component
{
    public const double cooldownDurationHours = .5;

    DateTime expiryTime;
    Label timerText = null!;
    ProgressBar cooldownSlider = null!;

    public bool expired { get; private set; }

    static DateTime Now => GameContext.Current.UtcNow();

    protected override void OnAwake()
    {
        var (above, below) = Owner.Area.SplitTop(Owner.Size.Y / 2);
        timerText = Owner.Place(above, new Label("", TextStyles.Title.Centred().Label()));
        cooldownSlider = Owner.Place(below, new ProgressBar());
    }

    public void Populate(DateTime cooldownExpiryDateTime)
    {
        (expired, expiryTime) = (false, cooldownExpiryDateTime);
        Show();
        StopRoutines();
        Run(CountDown());
    }

    IEnumerator<Wait?> CountDown()
    {
        for (; Now < expiryTime; Show()) yield return Wait.GameSeconds(1);
        expired = true;
    }

    void Show()
    {
        UpdateTimerText(expiryTime - Now);
        UpdateSlider();
    }

    public void UpdateTimerText(TimeSpan timeRemaining) => timerText.Text = (int)timeRemaining.TotalMinutes < 10
        ? $"{DateHelper.Minutes(timeRemaining.Minutes)} {DateHelper.Seconds(timeRemaining.Seconds)}"
        : $"{DateHelper.Hours((int)timeRemaining.TotalHours)} {DateHelper.Minutes(timeRemaining.Minutes)}";

    /// <summary>Empties the bar in the last half hour.</summary>
    public void UpdateSlider() => cooldownSlider.Value = Math.Clamp((float)((expiryTime - Now).TotalHours / cooldownDurationHours), 0, 1);
}
