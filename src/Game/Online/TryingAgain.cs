namespace Zelva.Game;

static class TryingAgain
{
    /// <summary>Says what did not come, and asks for it once more when the player wants to, as soon as the service can be heard.</summary>
    public static void OfferAgain(this Notice notice, string text, Action ask) => notice.Say(text, GameText.GetString("#tryAgain"), () =>
    {
        notice.IsWaiting = true;
        Top.Instance.onlineManager.LookAgain(() =>
        {
            if (notice.IsRunning) ask();
        });
    });
}
