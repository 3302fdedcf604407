namespace Zelva.Game;

/// <summary>
/// The player's account. A new game has none; its first score creates one for this device, which a name and a password turn into a
/// full one.
/// </summary>
sealed class BackendAccounts(BackendRequests requests)
{
    Action? authenticated;

    /// <summary>A sign-up that may have worked, with its answer lost. If it was new, its account is not the device's.</summary>
    (string Name, bool IsNew) tried;

    /// <summary>
    /// Whether the server does not know the game's account, which is newer than a restored backup. The link is kept until the player
    /// registers again or signs in to another account, as the true database may return.
    /// </summary>
    public bool IsLost { get; private set; }

    BackendSession Session => requests.Session;
    static Online Account => GameState.Current!.online;

    public void Begin(Action onAuthenticated)
    {
        authenticated = onAuthenticated;
        requests.onSignedOut = () => CheckAccount(Account);
        if (requests.Client is BackendClient client) client.onConnected = Resume;
    }

    /// <summary>Restores the stored session.</summary>
    void Resume(BackendAnswer answer)
    {
        if (!answer.HasErrors && answer.Data["userId"]?.AsString is { } id) SignIn(id, null);
        CheckAccount(Account);
    }

    void SignIn(string id, string? token)
    {
        IsLost = false;
        Session.SignIn(id, token);
        authenticated?.Invoke();
    }

    public void LogPlayerIn(Action<bool, bool>? callback)
    {
        if (!requests.Client.IsAvailable)
        {
            DebugUtils.Log("Login error - Backend is not online");
            callback?.Invoke(false, false);
        }
        else if (Session.IsSignedIn)
        {
            if (!Account.HasId) Account.id = Session.UserId;
            callback?.Invoke(true, false);
        }
        else if (Account.hasFullAccount)
        {
            DebugUtils.Log("Couldn't log the player in. An authentication request must be made.");
            callback?.Invoke(false, false);
        }
        else LogDeviceIn(callback);
    }

    void LogDeviceIn(Action<bool, bool>? callback)
    {
        string name = GameState.Current!.player.avatar is { } avatar
            ? $"{avatar.firstName}{avatar.lastName?.FirstOrDefault()}{avatar.birthdayDay}{avatar.birthdayMonth}".Replace("\0", "") : "";
        requests.Client.Send("authenticateDevice", new() { ["deviceId"] = Session.DeviceId, ["displayName"] = name }, answer =>
        {
            if (Account.hasFullAccount)         // the player has registered meanwhile
            {
                callback?.Invoke(Session.IsSignedIn, false);
                return;
            }
            if (ReadSignIn(answer) is not { } id)
            {
                DebugUtils.Log("Error when registering player from device");
                callback?.Invoke(false, false);
                return;
            }
            Account.id = id;
            callback?.Invoke(true, answer.Data["newPlayer"]?.AsBoolean ?? false);
        });
    }

    /// <summary>Signs in the player named in the answer; returns their id, or null.</summary>
    string? ReadSignIn(BackendAnswer answer)
    {
        if (answer.HasErrors) return null;
        if (answer.Data["userId"]?.AsString is not { } id || answer.Data["token"]?.AsString is not { } token) return null;
        SignIn(id, token);
        return id;
    }

    public void LogPlayerInWithPassword(string password, Action<bool, string>? callback)
    {
        if (!string.IsNullOrEmpty(Account.username))
        {
            LogPlayerInWithUsernameAndPassword(Account.username, password, callback);
            return;
        }
        DebugUtils.Log("The player has not created a full account yet, but 'LogPlayerInWithPassword' was called. "
            + "Perhaps 'LogPlayerIn' should be called instead");
        callback?.Invoke(false, "");
    }

    public void LogPlayerInWithUsernameAndPassword(string username, string password, Action<bool, string>? callback)
    {
        if (!requests.Client.IsAvailable)
        {
            DebugUtils.Log("You are not online.");
            callback?.Invoke(false, "");
            return;
        }
        requests.Client.Send("authenticate", new() { ["userName"] = username, ["password"] = password, ["deviceId"] = Session.DeviceId }, answer =>
        {
            bool wasLost = IsLost;
            if (ReadSignIn(answer) is null)
            {
                DebugUtils.Log("Error logging player in with auth request... \n ", answer.ErrorText);
                callback?.Invoke(false, "");
                return;
            }
            string name = answer.Data["displayName"]?.AsString ?? username;
            Session.SetFullAccount(name);
            if (wasLost) ReplaceAccount(Account);
            DebugUtils.Log(name, " logged in to Backend.");
            callback?.Invoke(true, name);
        });
    }

    public void CreateFullAccount(string username, string email, string password, Action<OnlineCreateAccountResult, string>? callback)
    {
        // Changing an account needs a session, which a device gets by itself.
        bool needsSession = Account is { HasId: true, hasFullAccount: false } && !Session.IsSignedIn;
        if (needsSession) LogPlayerIn((_, _) => SendDetails(username, email, password, callback));
        else SendDetails(username, email, password, callback);
    }

    void SendDetails(string username, string email, string password, Action<OnlineCreateAccountResult, string>? callback)
    {
        bool isNew = !Account.HasId || IsLost;
        var details = new DataTree { ["userName"] = username, ["displayName"] = username, ["password"] = password, ["email"] = email };
        if (isNew) details["deviceId"] = Session.DeviceId;
        if (IsLost) details["userId"] = Account.id;
        requests.Client.Send(isNew ? "register" : "changeUserDetails", details, answer =>
        {
            string? id = isNew ? ReadSignIn(answer) : Account.id;
            if (!answer.HasErrors && id is not null)
            {
                DebugUtils.Log(isNew ? "Registered user successfully." : "Changed user details successfully.");
                TakeName(id);
                return;
            }
            DebugUtils.Log(isNew ? "Error registering user... \n " : "Error changing user details... \n ", answer.ErrorText);
            // An earlier try may have created it, with its answer lost. Then the password is the right one.
            bool isOwn = answer.Error("ERROR") == "full-account" || answer.Error("USERNAME") == "TAKEN" && username == tried.Name;
            bool wasNew = isNew || username == tried.Name && tried.IsNew;
            if (answer.Errors?["USERNAME"] is null) tried = (username, wasNew);
            if (isOwn) LogPlayerInWithUsernameAndPassword(username, password, (success, _) =>
            {
                if (success && Session.UserId is { } own && (wasNew || own == Account.id)) TakeName(own);
                else callback?.Invoke(GetCreateAccountError(answer), "");
            });
            else callback?.Invoke(GetCreateAccountError(answer), "");
        });

        void TakeName(string id)
        {
            if (id != Account.id) Account.unsentVotes = null;
            (Account.id, Account.hasFullAccount, Account.username) = (id, true, username);
            Session.SetFullAccount(username);
            callback?.Invoke(OnlineCreateAccountResult.Success, "");
        }
    }

    static OnlineCreateAccountResult GetCreateAccountError(BackendAnswer answer) =>
        answer.Error("USERNAME") == "TAKEN" ? OnlineCreateAccountResult.UsernameTaken
        : answer.Errors?["USERNAME"] is null && answer.Error("EMAIL") == "USED" ? OnlineCreateAccountResult.EmailTaken
        : OnlineCreateAccountResult.UnknownError;

    public void SendPasswordRecovery(string email, Action<bool>? callback)
    {
        var request = new DataTree
        {
            ["action"] = "requestPasswordRecovery", ["email"] = email, ["sendEmail"] = true, ["deviceId"] = Session.DeviceId,
        };
        AskForPassword("starting password reset", "recovery", "Password reset email sent", request, callback);
    }

    public void ChangePasswordAfterPasswordReset(string token, string newPassword, Action<bool>? callback)
    {
        var request = new DataTree { ["action"] = "resetPassword", ["token"] = token, ["newPassword"] = newPassword };
        AskForPassword("changing password", "reset", "Password changed", request, callback);
    }

    /// <summary>These requests have no session, so the service replies with errors, one of which means success.</summary>
    void AskForPassword(string task, string status, string success, DataTree attributes, Action<bool>? callback)
    {
        if (!requests.Client.IsAvailable)
        {
            DebugUtils.Log($"Error {task} - not online");
            callback?.Invoke(false);
            return;
        }
        requests.Client.Send("authenticate", attributes, answer =>
        {
            bool done = answer.Error("status") == status;
            DebugUtils.Log(done ? success : $"Error {task}... \n {answer.ErrorText}");
            callback?.Invoke(done);
        });
    }

    public void Reset() => IsLost = false;

    public void Forget()
    {
        EndSession();
        Session.Forget(andDevice: true);
    }

    public void LeaveAccount()
    {
        EndSession();
        Session.Forget(andDevice: false);
        Disconnect();
    }

    /// <summary>Also ends the session on the server, in case the token was copied.</summary>
    void EndSession()
    {
        if (Session.Token is not null) requests.Client.Send("disconnect", new(), _ => { });
    }

    public void Disconnect()
    {
        Session.SignOut();
        requests.Client.FailOpenRequests();
    }

    /// <summary>
    /// Asks whether the service still has the account. The local service has a file of its own, which can be lost without the save; on a
    /// server, players can have their account deleted. As no password restores it, the game goes on without an account, like a new one.
    /// A server that does not know it may have restored an older backup: see <see cref="IsLost"/>.
    /// </summary>
    public void CheckAccount(Online online)
    {
        if (!online.hasFullAccount) return;
        requests.Client.Send("connect", new() { ["userId"] = online.id }, answer =>
        {
            bool isUnknown = answer.Error("userId") == "unknown";
            if (answer.Error("userId") == "deleted" || isUnknown && Session.Server is null)
            {
                LeaveAccount();
                ReplaceAccount(online);
            }
            else if (isUnknown)
            {
                IsLost = true;
                Session.SignOut();
            }
            else if (IsLost && answer.Error("ERROR") is null)
            {
                IsLost = false;         // the true database is back
                if (answer.Data["userId"]?.AsString is { } id) SignIn(id, null);
            }
        });
    }

    void ReplaceAccount(Online online)
    {
        LinkAccount(online);
        online.unsentVotes = null;      // for entries handed to the old account
    }

    public void LinkAccount(Online online)
    {
        (online.server, online.id, online.username) = (Session.Server, Session.UserId, Session.FullAccountName);
        (online.hasFullAccount, online.sentAvatar) = (Session.HasFullAccount, null);
    }
}
