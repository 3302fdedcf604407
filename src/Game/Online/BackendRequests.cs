namespace Zelva.Game;

/// <summary>Sends the requests of <see cref="BackendManager"/>.</summary>
sealed class BackendRequests(IBackendClient client, BackendSession session)
{
    public IBackendClient Client => client;
    public BackendSession Session => session;

    /// <summary>Called when the service has rejected the session.</summary>
    public Action? onSignedOut;

    /// <summary>Whether it is online and the player signed in.</summary>
    public bool IsReady => client.IsAvailable && session.IsSignedIn;

    /// <summary>Sends a request that needs a session. Without one, it fails at once.</summary>
    public void Send(string name, DataTree attributes, Action<BackendAnswer> answered,
        float seconds = BackendClient.TimeoutSeconds, string? id = null)
    {
        if (session.Token is not { } token)
        {
            answered(BackendAnswer.Failed("signed-out"));
            return;
        }
        client.Send(name, attributes, answer =>
        {
            // The session has expired, or a new password ended it: sign in again. Or a restored backup has the account without its name.
            bool isRejected = answer.Error("authentication") is not null || answer.Error("ERROR") == "no-full-account" && session.HasFullAccount;
            if (isRejected && session.Token == token && session.IsSignedIn)
            {
                session.SignOut();
                onSignedOut?.Invoke();
            }
            answered(answer);
        }, seconds, id);
    }

    /// <summary>For requests that only matter when signed in: otherwise fails at once, with a message in the log.</summary>
    public void SendIfReady(string name, DataTree attributes, string refusal, Action<BackendAnswer> answered,
        float seconds = BackendClient.TimeoutSeconds, string? id = null)
    {
        if (IsReady)
        {
            Send(name, attributes, answered, seconds, id);
            return;
        }
        if (refusal != "") DebugUtils.Log(refusal);
        answered(BackendAnswer.Failed("signed-out"));
    }

    /// <summary>Logs the result of a request; true if it has succeeded.</summary>
    public static bool Note(BackendAnswer answer, string failure, string success = "")
    {
        if (answer.HasErrors) DebugUtils.Log(failure, answer.ErrorText);
        else if (success != "") DebugUtils.Log(success);
        return !answer.HasErrors;
    }
}
