namespace Zelva.Game;

static class RetryExtensions
{
    /// <summary>Asks once more as soon as the service can be heard, unless whoever wanted to know has gone by then.</summary>
    public static void RetryWhenOnline(this Component asker, Action ask) => Top.Instance.onlineManager.LookAgain(() =>
    {
        if (asker.IsRunning) ask();
    });

    /// <summary>Says what did not come, and lets the player ask for it again.</summary>
    public static void OfferRetry(this Notice notice, string text, Action ask) => notice.Say(text, GameText.GetString("#tryAgain"), () =>
    {
        notice.IsWaiting = true;
        notice.RetryWhenOnline(ask);
    });
}
