using System.Security.Cryptography;

namespace Zelva.Game;

/// <summary>Who this game is to the service. It lies among the settings, which only the player's own user can read, and outlives the program.</summary>
/// <param name="server">A player may have an account on each; null for the game's own service.</param>
public sealed class BackendSession(Storage storage, string? server = null)
{
    readonly string tokenKey = "BackendToken" + server, deviceKey = "BackendDevice" + server, userKey = "BackendUser" + server, accountKey = "BackendAccount" + server;

    (string User, string Token)? visit;

    public string? Server => server;

    /// <summary>From the service's word until somebody signs out. A stored token alone does not count.</summary>
    public bool IsSignedIn { get; private set; }

    public string? Token => visit?.Token ?? storage.ReadSetting(tokenKey);
    public string? UserId => visit?.User ?? storage.ReadSetting(userKey);

    /// <summary>Signed in with a name and a password, and so with copies of the game on the server.</summary>
    public bool HasFullAccount => FullAccountName is not null;
    public string? FullAccountName => storage.ReadSetting(accountKey);

    /// <summary>Random, and as good as a password: whoever knows it can be this player.</summary>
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

    /// <summary>Signs in until the program ends, however it ends: nothing is written down.</summary>
    public void Visit(string userId, string token) => (visit, IsSignedIn) = ((userId, token), true);

    public void SetFullAccount(string userName) => storage.SetString(accountKey, userName);

    public void SignOut() => IsSignedIn = false;

    /// <summary>Without its device, the next sign-in is a new player's, or one with a password.</summary>
    public void Forget(bool andDevice)
    {
        visit = null;
        foreach (string key in new[] { tokenKey, userKey, accountKey }) storage.WriteSetting(key, null);
        if (andDevice) storage.WriteSetting(deviceKey, null);
    }
}
