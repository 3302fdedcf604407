using System.Security.Cryptography;

namespace Zelva.Game;

/// <summary>The player's session at the service. It is stored in the settings, which only the user of this machine can read.</summary>
/// <param name="server">Each server has its own session; null for the local service.</param>
public sealed class BackendSession(Storage storage, string? server = null)
{
    readonly string tokenKey = "BackendToken" + server, deviceKey = "BackendDevice" + server;
    readonly string userKey = "BackendUser" + server, accountKey = "BackendAccount" + server;

    (string User, string Token)? visit;

    public string? Server => server;

    /// <summary>From the service's confirmation to the sign-out. A stored token alone does not count.</summary>
    public bool IsSignedIn { get; private set; }

    public string? Token => visit?.Token ?? storage.ReadSetting(tokenKey);
    public string? UserId => visit?.User ?? storage.ReadSetting(userKey);

    /// <summary>Signed in with a name and a password, and therefore with cloud saves.</summary>
    public bool HasFullAccount => FullAccountName is not null;
    public string? FullAccountName => storage.ReadSetting(accountKey);

    /// <summary>Random, and as secret as a password: it is enough to sign in.</summary>
    public string DeviceId
    {
        get
        {
            if (!storage.HasKey(deviceKey)) storage.SetString(deviceKey, RandomNumberGenerator.GetHexString(32, lowercase: true));
            return storage.GetString(deviceKey);
        }
    }

    public void SignIn(string userId, string? newToken = null)
    {
        storage.SetString(userKey, userId);
        if (newToken is not null) storage.SetString(tokenKey, newToken);
        IsSignedIn = true;
    }

    /// <summary>Signs in until the program ends, without storing anything.</summary>
    public void Visit(string userId, string token) => (visit, IsSignedIn) = ((userId, token), true);

    public void SetFullAccount(string userName) => storage.SetString(accountKey, userName);

    public void SignOut() => IsSignedIn = false;

    /// <summary>Without the device id, the next sign-in is a new player's, or needs a password.</summary>
    public void Forget(bool andDevice)
    {
        visit = null;
        foreach (string key in new[] { tokenKey, userKey, accountKey }) storage.WriteSetting(key, null);
        if (andDevice) storage.WriteSetting(deviceKey, null);
    }
}
