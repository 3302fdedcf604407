namespace Zelva.Game;

/// <summary>
/// Yay or Nay: players dress a character for a theme, and vote on those of others. One tab is for voting on the current theme, one
/// for an entry to the next, and one shows the winners of the previous one. Late answers are cached.
/// </summary>
public sealed partial class MainMenuYayOrNayScreen : MainMenuScreenBase
{
    const string startingFace = "happy player";

    OnlineYayOrNayBasicInfo? basicInfo;
    Character? currentThemeCharacter, tempCharacter;
    string currentThemeCharacterExpression = startingFace;
    readonly AutomaticRetry retry = new();
    bool isError, isAsking, checkedForCurrentThemeCharacter, isAnswerLost;
    double nextSecond;

    static Top Top => Top.Instance;
    static BackendManager Online => Top.onlineManager;
    static DateTime Now => GameContext.Current.UtcNow();
    static string Text(string key) => GameText.GetString(key);

    public string CurrentThemeName => basicInfo?.currentTheme ?? "";
    public DateTime CanVoteDate => basicInfo?.canVoteDate ?? default;
    public bool HasFinishedVoting => basicInfo is { finishedVotingOnCurrentTheme: true };
    public bool HasEnteredNextTheme => basicInfo is { hasEnteredNextTheme: true };
    public int NumberOfViewCharacters => cards.Count(card => card.character != previousResultsInfo?.playerCharacter);

    /// <summary>Whether an entry is in progress.</summary>
    public bool IsDressing => entry.IsBusy;

    #region Loading

    public override void Populate()
    {
        HideAllUI();
        if (Menu.onlineStatus.ShowOffline(Text("#yonNoInternet")))
        {
            Menu.onlineStatus.MoveTo(onlineStatusParentRT);
            isError = Loaded = true;
            return;
        }
        isError = false;
        Loaded = basicInfo is not null;
        if (Loaded) return;
        loadingRT.SetActive(true);
        if (isAsking) return;
        isAsking = true;
        Online.LogPlayerIn((isKnown, _) =>
        {
            if (isKnown) Online.GetBasicYayOrNayInfo(TakeInfo);
            else TakeInfo(OnlineYayOrNayBasicInfoResult.UnknownError, null);
        });
    }

    void TakeInfo(OnlineYayOrNayBasicInfoResult result, OnlineYayOrNayBasicInfo? info)
    {
        isAsking = false;
        if (!IsAlive) return;
        loadingRT.SetActive(false);
        if (Owner.IsActive) Menu.onlineStatus.Owner.SetActive(false);
        (basicInfo, isError, Loaded) = (info, info is null, true);
        if (info is null) ShowError(Text(result == OnlineYayOrNayBasicInfoResult.VersionOutOfDateError ? "#yonUpdateVersion" : "#yonModeError"));
        else if (Owner.IsActive)
        {
            ViewVotePage();
            if (!Top.IsShopOpen()) OnShown();
        }
    }

    public override void Show()
    {
        Top.menuHeader.Populate(Back);
        if (!isError && Loaded) ViewVotePage();
    }

    /// <summary>Goes on with an unfinished vote, or explains the mode.</summary>
    public override void OnShown()
    {
        if (isError || !Loaded) return;
        Top.gameModeNotifications.lastViewedYayOrNay = Now;
        if (!SendWaitingVotes()) Top.ShowTutorial("#tutYayOrNayMode01");
    }

    /// <summary>False if there are none.</summary>
    bool SendWaitingVotes()
    {
        if (GameState.Current!.online.unsentVotes is not { list.Count: > 0 } votes || Now >= votes.until) return false;
        Menu.OpenVotingRound().SendLastVotes();
        return true;
    }

    public void ErrorButtonClicked()
    {
        if (isError) Back();
        else ViewVotePage();
    }

    public void ShowOnlineLeaderboardInfoForNextTheme() => Menu.onlineLeaderboardInfo.Populate(OnlineHighscoreTableType.YayOrNay);

    /// <summary>Explains the mode in three messages.</summary>
    public void ShowVotingZelvaInfo() => Say("#zelvaYONInfo01", () => Say("#zelvaYONInfo01a", () => Say("#zelvaYONInfo01b", null)));

    static void Say(string key, Action? then)
    {
        var ui = ZelvaMessageUI.MakeDefault();
        ui.position = ZelvaMessageScreenPosition.MiddleCenter;
        Top.Zelva.ShowMessage(key, Text(key), ui, then);
    }

    #endregion

    #region The voting tab

    public void ViewVotePage()
    {
        ShowPage(voteRT, voteTabButton);
        voteThemeText.Text = ToolBox.EscapeTags(CurrentThemeName);
        ShowVoteState();
        isLookingForEntry |= !checkedForCurrentThemeCharacter;
        ShowOwnEntry();
        nextSecond = 0;
        if (!checkedForCurrentThemeCharacter) FindOwnEntry();
    }

    void FindOwnEntry()
    {
        (checkedForCurrentThemeCharacter, isAnswerLost) = (true, false);
        Online.GetCharacterForYayOrNayTheme(false, (ok, character, expression) =>
        {
            isAnswerLost = !ok && !Online.IsOnline;
            if (isAnswerLost)
            {
                retry.Begin();
                return;
            }
            isLookingForEntry = false;
            if (ok) (currentThemeCharacter, currentThemeCharacterExpression) = (character, expression ?? startingFace);
            if (IsAlive && voteRT.IsActive) ShowOwnEntry();
        });
    }

    bool IsOpen => !HasFinishedVoting && Now >= CanVoteDate;

    void ShowVoteState()
    {
        bool isOpen = IsOpen;
        voteButton.Owner.SetActive(isOpen);
        ShowVoteLoading(false);
        if (isOpen) TweenHelper.PulseObject(voteButton.Owner, 1.03f);
        alreadyVotedRT.SetActive(!isOpen);
        finishedVotingText.Owner.SetActive(HasFinishedVoting);
        voteAgainParentRT.SetActive(!HasFinishedVoting);
    }

    /// <summary>Lights lamps on the button, which takes no second click. The page stays until the round's curtain covers it.</summary>
    void ShowVoteLoading(bool isLoading)
    {
        voteButton.Owner.Touchable = !isLoading;
        voteLoading.SetActive(isLoading);
    }

    /// <summary>Updates the countdowns to the theme's end and to the next vote.</summary>
    protected override void Update()
    {
        if (isAnswerLost && retry.IsDue()) FindOwnEntry();
        if (!voteRT.IsActive || Stage.Time.RealNow < nextSecond || basicInfo is not { } info) return;
        nextSecond = Stage.Time.RealNow + 1;
        voteThemeCountdownText.Text = "<icon=clock> " + DateHelper.GetTimeRemainingString(info.currentThemeEndDate - Now);
        if (!alreadyVotedRT.ActiveSelf || HasFinishedVoting) return;
        if (IsOpen) ShowVoteState();
        else voteAgainCountdownText.Text = DateHelper.GetTimeRemainingString(info.canVoteDate - Now);
    }

    public void VoteButtonClicked()
    {
        if (SendWaitingVotes()) return;         // a new round would replace them
        var isWanted = pages.Ask();
        ShowVoteLoading(true);
        Online.GetCharactersToJudgeForYayOrNayTheme((result, list) =>
        {
            // The service offers the same entries again when the player returns.
            if (!isWanted() || !Owner.IsActive) return;
            if (result == OnlineYayOrNayStartJudgingResult.Success) Menu.OpenVotingRound().Show(list!, CurrentThemeName);
            else if (result == OnlineYayOrNayStartJudgingResult.FinishedVoting)
            {
                basicInfo!.finishedVotingOnCurrentTheme = true;
                ViewVotePage();
            }
            else ShowError(Text("#yonStartGameError"));
        });
    }

    #endregion
}
