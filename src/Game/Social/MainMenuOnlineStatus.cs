namespace Zelva.Game;

/// <summary>
/// The one line of the menu that says why a screen has nothing to show: no connection, nobody signed in, no account. The
/// screen that needs it takes it along with <see cref="MoveTo"/>.
/// </summary>
public sealed class MainMenuOnlineStatus : Component
{
    Notice notice = null!;

    /// <summary>Called when the account panel has closed, whatever came of it.</summary>
    public Action? onAccountLogin;

    static Top Top => Top.Instance;
    MainMenu Menu => Owner.GetInParents<MainMenu>()!;

    protected override void OnAwake() => notice = Owner.Add<Notice>();

    /// <summary>True when the line is shown, and so nothing else can be.</summary>
    public bool ShowOffline(string? offlineMessage, Action? loginCallback = null)
    {
        onAccountLogin = loginCallback;
        if (!Top.onlineManager.IsOnline) notice.Say(string.IsNullOrEmpty(offlineMessage) ? GameText.GetString("#onlineStatusNoInternet") : offlineMessage);
        else if (GameState.Current!.online.hasFullAccount && !Top.onlineManager.IsLoggedIn) Offer(GameText.GetString("#onlineStatusNotLoggedIn"), "#signin");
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

    /// <summary>Into the middle of a screen's holder.</summary>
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
