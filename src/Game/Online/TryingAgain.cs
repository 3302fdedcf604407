namespace Zelva.Game;

static class TryingAgain
{
    /// <summary>Asks once more as soon as the service can be heard, unless whoever wanted to know has gone by then.</summary>
    public static void AskAgain(this Component asker, Action ask) => Top.Instance.onlineManager.LookAgain(() =>
    {
        if (asker.IsRunning) ask();
    });

    /// <summary>Says what did not come, and lets the player ask for it again.</summary>
    public static void OfferAgain(this Notice notice, string text, Action ask) => notice.Say(text, GameText.GetString("#tryAgain"), () =>
    {
        notice.IsWaiting = true;
        notice.AskAgain(ask);
    });
}
