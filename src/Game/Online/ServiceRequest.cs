namespace Zelva.Game;

/// <summary>Request to the service, from the question to the answer.</summary>
/// <param name="token">The player's session when it was asked; null if signed out.</param>
sealed class ServiceRequest(string text, string? token, Action<BackendAnswer> answered)
{
    public string Text => text;
    public string? Token => token;

    /// <summary>Whether it or its answer is large, and would hold up others.</summary>
    public bool TravelsAlone { get; init; }

    /// <summary>Where the timeout begins, in the stage's real time. Infinite in the queue, as it costs nothing to wait there.</summary>
    public double SentAt { get; set; } = double.PositiveInfinity;

    public bool IsSent => double.IsFinite(SentAt);

    /// <summary>Whether the player waits for it at the loading screen. Then its timeout also counts while the service is busy.</summary>
    public bool IsUrgent { get; init; }

    /// <summary>Seconds that it has waited for a busy service, and the next pause.</summary>
    public float Busy, Pause = 1;

    public bool IsOver { get; private set; }

    /// <summary>Ignores all but the first.</summary>
    public void Answer(BackendAnswer answer)
    {
        if (IsOver) return;
        IsOver = true;
        answered(answer);
    }

    public bool CanTravelWith(ServiceRequest other) => !TravelsAlone && !other.TravelsAlone && Token == other.Token;
}
