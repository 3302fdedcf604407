using Zelva.Backend;

namespace Zelva.Game;

public enum OnlineAccountUIResult { Cancel, NewAccount, SignIn }

/// <summary>
/// Screen to create an account, sign in, or reset a lost password. Each page is a form; waiting for the service and its answer have
/// a page of their own. The result is reported once, when the screen closes.
/// </summary>
public sealed partial class OnlineAccountScreen : Component
{
    public const int pearlsForNewAccount = 10;
    const int shortestPassword = 8;

    Action<OnlineAccountUIResult>? onFinished;
    OnlineAccountUIResult result;
    bool success;

    static Top Top => Top.Instance;
    static BackendManager Backend => Top.onlineManager;
    static Online Account => GameState.Current!.online;

    public void Populate(Action<OnlineAccountUIResult> onFinishedCallback, bool showSignIn)
    {
        (onFinished, result, success) = (onFinishedCallback, OnlineAccountUIResult.Cancel, false);
        Owner.SetActive(true);
        foreach (var page in pages) page.Clear();
        registerUsernameInput.Text = signInUsernameInput.Text = Account.hasFullAccount ? Account.username ?? "" : "";
        signInUsernameOverlay.SetActive(HasAccount);
        existingAccount.SetActive(Backend.IsAccountLost);
        registerOptInToggle.Show(false);
        Top.menuHeader.Owner.SetActive(true);
        Top.menuHeader.Populate(Back);
        Open(showSignIn || HasAccount ? signInRT : registerRT);
    }

    /// <summary>Whether the game has an account that the service knows.</summary>
    static bool HasAccount => Account.hasFullAccount && !Backend.IsAccountLost;

    /// <summary>Closes without a result, as its caller has gone.</summary>
    public void Hide()
    {
        onFinished = null;
        Owner.SetActive(false);
    }

    /// <summary>From a password reset back to the sign-in, from there to the registration if it was first; else closes.</summary>
    public void Back()
    {
        if (currentScreenRT == forgotPasswordRT || currentScreenRT == changePasswordRT) Turn(signInRT);
        else if (currentScreenRT == signInRT && Backend.IsAccountLost) Turn(registerRT);
        else Close();
    }

    void Close()
    {
        Top.menuHeader.Populate(null);
        Owner.SetActive(false);
        var finished = onFinished;
        onFinished = null;
        finished?.Invoke(result);
    }

    #region Requests

    public void CreateAccountButtonClicked()
    {
        var (username, address, password) = (registerUsernameInput.Text.Trim(), registerEmailInput.Text.Trim(), registerPasswordInput.Text);
        if (Refuses(
            (username == "", "#zelvaEnterUsername"), (address == "", "#zelvaEnterEmail"), (password == "", "#zelvaEnterPassword"),
            (username.Length < UserName.Shortest, "#zelvaUsernameShort"),
            (username.Length > UserName.Longest, "#zelvaUsernameLong"),
            (password.Length < shortestPassword, "#zelvaPasswordShort"),
            (password != registerConfirmPasswordInput.Text, "#zelvaPasswordsDifferent"),
            (!registerOptInToggle.IsOn, "#zelvaNotAgreedToPolicy"), (!EmailAddress.IsOne(address), "#zelvaEmailInvalid"),
            (!UserName.HasOnlyItsSigns(username) || UserName.MixesAlphabets(username), "#zelvaUsernameOdd"),
            (BannedWords.Instance.AreIn(username), "#zelvaUsernameOdd"))) return;

        var wanted = ShowWaiting();
        Backend.CreateFullAccount(username, address, password, (outcome, _) =>
        {
            bool created = outcome == OnlineCreateAccountResult.Success;
            if (created) Welcome();
            if (!wanted()) return;
            if (created) result = OnlineAccountUIResult.NewAccount;
            ShowAnswer(created, GameText.Fill(outcome switch
            {
                OnlineCreateAccountResult.Success => "#accountCreateSuccess",
                OnlineCreateAccountResult.UsernameTaken => "#accountUsernameUsed",
                OnlineCreateAccountResult.EmailTaken => "#accountEmailUsed",
                _ => "#accountCreateFailed",
            }, ("username", username)));
        });
    }

    /// <summary>The gift is in the same save as the account, so neither comes without the other.</summary>
    static void Welcome()
    {
        Rewards.Grant(GameState.Current!, new Reward(RewardKind.Pearls, pearlsForNewAccount));
        Backend.UploadAvatar(true, true);
        Analytics.SendToBoth("Account Created");
        Top.SaveGame();
        SaveHelper.UploadCloudSave(forceUpload: true);      // another machine may load the save at once
    }

    public void SignInButtonClicked()
    {
        var wanted = ShowWaiting();
        bool wasLost = Backend.IsAccountLost;
        if (HasAccount) Backend.LogPlayerInWithPassword(signInPasswordInput.Text, Answer);
        else Backend.LogPlayerInWithUsernameAndPassword(signInUsernameInput.Text, signInPasswordInput.Text, Answer);

        void Answer(bool signedIn, string name)
        {
            if (signedIn && wasLost) Top.SaveGame(isPlayed: false);        // with the new link
            if (!wanted()) return;
            if (signedIn) result = OnlineAccountUIResult.SignIn;
            else if (Backend.IsOnline) signInPasswordInput.Text = "";      // an empty field gets the focus next
            ShowAnswer(signedIn, signedIn ? GameText.Fill("#signedInAs", ("username", name)) : Refusal("#accountLoginFailed"));
        }
    }

    public void ForgottenPasswordButtonClicked() => Turn(forgotPasswordRT);

    public void ResetPasswordButtonClicked()
    {
        if (Refuses((forgotPasswordEmailInput.Text == "", "#zelvaResetPasswordEnterEmail"))) return;
        var wanted = ShowWaiting();
        Backend.SendPasswordRecovery(forgotPasswordEmailInput.Text, sent =>
        {
            if (wanted()) ShowAnswer(sent, GameText.GetString(sent ? "#passwordResetSent" : "#passwordResetSendFailed"));
        });
    }

    public void ChangePasswordButtonClicked()
    {
        var (code, password) = (changeTokenInput.Text, changePasswordInput.Text);
        if (Refuses(
            (code == "", "#zelvaResetPasswordToken"), (password == "", "#zelvaEnterPassword"),
            (password.Length < shortestPassword, "#zelvaPasswordShort"),
            (password != changeConfirmPasswordInput.Text, "#zelvaPasswordsDifferent"))) return;
        var wanted = ShowWaiting();
        Backend.ChangePasswordAfterPasswordReset(code, password, changed =>
        {
            if (wanted()) ShowAnswer(changed, changed ? GameText.GetString("#passwordChanged") : Refusal("#passwordChangeFailed"));
        });
    }

    /// <summary>Offline, the input was not checked, so it is not blamed.</summary>
    static string Refusal(string key) => GameText.GetString(Backend.IsOnline ? key : "#onlineStatusNoInternet");

    /// <summary>The host explains the first broken rule.</summary>
    bool Refuses(params ReadOnlySpan<(bool IsWrong, string Key)> rules)
    {
        foreach (var (isWrong, key) in rules)
        {
            if (!isWrong) continue;
            Run(Swing());
            Top.Zelva.ShowMessage(key, GameText.GetString(key), new() { position = ZelvaMessageScreenPosition.MiddleCenter, tapToContinue = true });
            return true;
        }
        return false;
    }

    #endregion

    /// <summary>Goes on after a success, back to the form after an error.</summary>
    public void ResultOKButtonClicked()
    {
        Top.menuHeader.Populate(Back);
        if (!success) Turn(currentScreenRT);
        else if (currentScreenRT == forgotPasswordRT) Turn(changePasswordRT);
        else if (currentScreenRT == changePasswordRT) Turn(signInRT);
        else Close();
    }

    public static void PrivacyPolicy() => PrivacyPage.Open();
}
