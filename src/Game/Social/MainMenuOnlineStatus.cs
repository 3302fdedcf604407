namespace Zelva.Game;

/// <summary>
/// The menu's shared message that tells why a screen is empty: no connection, not signed in, or no account. A screen places it with
/// <see cref="MoveTo"/>.
/// </summary>
public sealed class MainMenuOnlineStatus : Component
{
    Notice notice = null!;

    /// <summary>Called when the account screen has closed, with any result.</summary>
    public Action? onAccountLogin;

    static Top Top => Top.Instance;
    MainMenu Menu => Owner.GetInParents<MainMenu>()!;

    protected override void OnAwake() => notice = Owner.Add<Notice>();

    /// <summary>Shows the message if needed, and returns whether it did.</summary>
    public bool ShowOffline(string? offlineMessage, Action? loginCallback = null)
    {
        onAccountLogin = loginCallback;
        if (!Top.onlineManager.IsOnline)
            notice.Say(string.IsNullOrEmpty(offlineMessage) ? GameText.GetString("#onlineStatusNoInternet") : offlineMessage);
        else if (Top.onlineManager.IsAccountLost) Offer(GameText.GetString("#accountLost"), "#createAccount");
        else if (GameState.Current!.online.hasFullAccount && !Top.onlineManager.IsLoggedIn)
            Offer(GameText.GetString("#onlineStatusNotLoggedIn"), "#signin");
        else
        {
            notice.Hide();
            return false;
        }
        return true;
    }

    public void ShowCreateAccount(string? statusMessage, Action? loginCallback = null)
    {
        onAccountLogin = loginCallback;
        Offer(string.IsNullOrEmpty(statusMessage) ? GameText.GetString("#createAccountStatus") : statusMessage, "#createAccount");
    }

    void Offer(string text, string action) => notice.Say(text, GameText.GetString(action), AccountButtonClicked);

    /// <summary>Centres it in a screen's holder.</summary>
    public void MoveTo(GameObject holder)
    {
        Owner.SetParent(holder);
        Owner.Bounds = Rect.Around(holder.Area.Centre, Owner.Size.X, Owner.Size.Y);
    }

    public void AccountButtonClicked()
    {
        Menu.Hide(false);
        Top.onlineAccountScreen.Populate(AfterAccountScreenShown, showSignIn: false);
    }

    public void AfterAccountScreenShown(OnlineAccountUIResult result)
    {
        onAccountLogin?.Invoke();
        Menu.AfterAccountScreenShown(result);
    }
}
