namespace Zelva.Game;

/// <summary>Sends what the parts of <see cref="BackendManager"/> ask.</summary>
sealed class BackendRequests(IBackendClient link, BackendSession session)
{
    public IBackendClient Link => link;
    public BackendSession Session => session;

    /// <summary>Whether the service is there and knows the player.</summary>
    public bool IsReady => link.IsAvailable && session.IsSignedIn;

    /// <summary>Something that the player does or wants to know. The service answers nobody whom it does not know.</summary>
    public void Send(string name, DataTree attributes, Action<BackendAnswer> answered, float seconds = BackendClient.LongestAnswer, string? id = null)
    {
        if (session.Token is not { } token)
        {
            answered(BackendAnswer.Failed("signed-out"));
            return;
        }
        link.Send(name, attributes, answer =>
        {
            // Too old, or ended by a new password: the player has to sign in again.
            if (answer.Error("authentication") is not null && session.Token == token) session.SignOut();
            answered(answer);
        }, seconds, id);
    }

    /// <summary>For what only matters to somebody who is signed in: fails without a request when nobody is, and says so in the log.</summary>
    public void SendIfReady(string name, DataTree attributes, string refusal, Action<BackendAnswer> answered, float seconds = BackendClient.LongestAnswer, string? id = null)
    {
        if (IsReady)
        {
            Send(name, attributes, answered, seconds, id);
            return;
        }
        if (refusal != "") DebugUtils.Log(refusal);
        answered(BackendAnswer.Failed("signed-out"));
    }

    /// <summary>Writes down what became of a request; true when it has worked.</summary>
    public static bool Note(BackendAnswer answer, string failure, string success = "")
    {
        if (answer.HasErrors) DebugUtils.Log(failure, answer.ErrorText);
        else if (success != "") DebugUtils.Log(success);
        return !answer.HasErrors;
    }
}
