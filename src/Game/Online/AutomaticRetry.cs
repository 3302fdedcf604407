namespace Zelva.Game;

/// <summary>
/// Tells a page when to retry by itself: once the line was lost and the service is found again. The pauses matter if a server fails
/// only on this request: each failure counts as a lost line, and the game would be offline nearly all the time.
/// </summary>
sealed class AutomaticRetry
{
    /// <summary>Longer than between two quick probes, so that the service is found again at once after each failure.</summary>
    const double secondsBetweenRetries = BackendClient.SecondsBetweenProbes + 1;

    bool wasLost;
    double next;

    /// <summary>Called with each error that the page shows. The page may be closed until the line is back.</summary>
    public void Begin() => wasLost = !Top.Instance.onlineManager.IsOnline;

    /// <summary>To be asked in each frame. It is true once.</summary>
    public bool IsDue()
    {
        var (now, isOnline) = (Top.Instance.Stage.Time.RealNow, Top.Instance.onlineManager.IsOnline);
        wasLost |= !isOnline;
        if (!wasLost || !isOnline || now < next) return false;
        (wasLost, next) = (false, now + secondsBetweenRetries);
        return true;
    }
}
