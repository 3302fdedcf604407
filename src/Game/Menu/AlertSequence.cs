namespace Zelva.Game;

/// <summary>
/// Lets the alerts of a page swell one after the other: two that call at once drown each other. While the host speaks or
/// points, all of them wait.
/// </summary>
public sealed class AlertSequence : Component
{
    const float swell = 1.25f, halfTime = .35f, pause = 1.2f;

    protected override void OnEnabled() => Run(TakeTurns());

    IEnumerator<Wait?> TakeTurns()
    {
        while (true)
        {
            foreach (var alert in Owner.GetAllInChildren<Badge>().Where(badge => badge.IsAlert).ToList())
            {
                if (!alert.IsAlive || !alert.Owner.IsActive || Top.Instance.IsZelvaMessageOpen()) continue;
                // One that is hidden meanwhile never gets to the end of its movement.
                TweenHelper.Swell(alert.Owner, swell, halfTime).AllowIdle();
                yield return Wait.Seconds(2 * halfTime);
            }
            yield return Wait.Seconds(pause);
        }
    }
}
