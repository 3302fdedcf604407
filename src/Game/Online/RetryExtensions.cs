namespace Zelva.Game;

static class RetryExtensions
{
    /// <summary>Retries a request once the service is online, unless the component has closed by then.</summary>
    public static void RetryWhenOnline(this Component asker, Action ask) => Top.Instance.onlineManager.ProbeNow(() =>
    {
        if (asker.IsRunning) ask();
    });

    /// <summary>Shows an error message with a button to retry. If the line was lost, it retries by itself once the service is found.</summary>
    public static void OfferRetry(this Notice notice, string text, Action ask)
    {
        notice.Say(text, GameText.GetString("#tryAgain"), () =>
        {
            notice.IsWaiting = true;
            notice.RetryWhenOnline(ask);
        });
        notice.PressWhenOnline();
    }
}
