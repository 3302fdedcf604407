namespace Zelva.Game;

/// <summary>
/// Lets the alert badges of a page pulse one after the other, as two at once distract from each other. They pause while the host
/// speaks or points.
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
                // Waits by time, as the tween of a badge that is hidden never ends.
                TweenHelper.Swell(alert.Owner, swell, halfTime).AllowIdle();
                yield return Wait.Seconds(2 * halfTime);
            }
            yield return Wait.Seconds(pause);
        }
    }
}
