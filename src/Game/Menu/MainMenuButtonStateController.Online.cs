namespace Zelva.Game;

// Buttons of the online modes, filled when their screens have loaded.
partial class MainMenuButtonStateController
{
    Character? clientOfTheDaySilhouetteCharacter;
    bool clientOfTheDayHasData, yayOrNayHasData, checkingPlayerAwardHistory;
    RunningRoutine? voteCountdown;

    /// <summary>Whether to lay out the online modes. Fixed when the menu is created, even if they unlock later.</summary>
    readonly bool hasOnlineModes = IsUnlocked(ProgressionSystem.Online);

    void UpdateOnlineSubtitles()
    {
        friendsButton.Subtitle = Text(friendsButton.IsOpen ? "#friendsModeSubtitle" : "#playToUnlockMode");
        if (!hasOnlineModes) return;
        if (!clientOfTheDayButton.IsOpen || !clientOfTheDayHasData)
        {
            clientOfTheDaySilhouetteCharacter ??= PlaceholderCharacter.Make();
            clientOfTheDayCharacterVisuals.GenerateCharacter(clientOfTheDaySilhouetteCharacter);
            clientOfTheDayCharacterVisuals.Silhouette = Palette.RoseDeep;
            clientOfTheDayButton.Subtitle = Text(clientOfTheDayButton.IsOpen ? "#loading" : "#playToUnlockMode");
        }
        if (!yayOrNayButton.IsOpen) yayOrNayButton.Subtitle = Text("#playToUnlockMode");
        else if (!yayOrNayHasData) yayOrNayButton.Subtitle = Text("#loading");
    }

    /// <summary>Screens that load what the open buttons show.</summary>
    public IEnumerable<MainMenuScreenBase> ScreensOnButtons()
    {
        var menu = Owner.GetInParents<MainMenu>()!;
        if (clientOfTheDayButton.IsOpen) yield return menu.Screen<MainMenuClientOfTheDayScreen>();
        if (yayOrNayButton.IsOpen) yield return menu.Screen<MainMenuYayOrNayScreen>();
    }

    public void UpdateOnlineButtonInfo()
    {
        var menu = Owner.GetInParents<MainMenu>()!;
        if (clientOfTheDayButton.IsOpen) Run(ShowClientOfTheDay(menu.Screen<MainMenuClientOfTheDayScreen>()));
        if (yayOrNayButton.IsOpen) Run(ShowTheme(menu.Screen<MainMenuYayOrNayScreen>()));
        else StopVoteCountdown();
        UpdateFriendRequests();
    }

    IEnumerator<Wait?> ShowClientOfTheDay(MainMenuScreenBase screen)
    {
        screen.Populate();
        if (!clientOfTheDayHasData) clientOfTheDayButton.Subtitle = Text("#loading");
        while (!screen.Loaded) yield return null;

        if (Top.onlineManager.clientOfTheDay is not { character: { } client } today)
        {
            clientOfTheDayButton.Subtitle = Text("#COTDButtonLoadError");
            yield break;
        }
        // Behind the loading screen there is time for the sprites anyway.
        if (!Top.loadingScreen.Owner.IsActive) yield return Wait.Until(clientOfTheDayCharacterVisuals.Prepare(client));
        clientOfTheDayButton.Subtitle = RichText.Escape(client.GetDisplayName());
        clientOfTheDayCharacterVisuals.Silhouette = null;
        clientOfTheDayCharacterVisuals.GenerateCharacter(client);
        clientOfTheDayHasData = true;
        clientOfTheDayPreview.SetActive(today.playerRank > 0);
        if (today.playerRank <= 0) yield break;
        var gender = State.player.avatar?.GetGender() ?? Gender.Male;
        clientOfTheDayPreviewText.Text = TranslationText.ReplaceGenderText(Text("#youAre"), gender) + " " + ToolBox.GetNumberAsOrdinal(today.playerRank);
    }

    IEnumerator<Wait?> ShowTheme(MainMenuYayOrNayScreen theme)
    {
        StopVoteCountdown();
        theme.Populate();
        if (!yayOrNayHasData) yayOrNayButton.Subtitle = Text("#loading");
        while (!theme.Loaded) yield return null;

        if (theme.CurrentThemeName == "")
        {
            yayOrNayButton.Subtitle = Text("#yonThemeUnknown");
            yield break;
        }
        yayOrNayButton.Subtitle = GameText.Fill("#yonTheme", ("theme", theme.CurrentThemeName.ToUpperInvariant()));
        yayOrNayHasData = true;
        if (theme.HasFinishedVoting || theme.CanVoteDate <= GameContext.Current.UtcNow()) yield break;
        StopVoteCountdown();
        voteCountdown = Run(CountDownToVotes(theme));
    }

    IEnumerator<Wait?> CountDownToVotes(MainMenuYayOrNayScreen theme)
    {
        while (GameContext.Current.UtcNow() < theme.CanVoteDate)
        {
            yayOrNayPreview.SetActive(true);
            yayOrNayPreviewVoteCountdownText.Text = "<icon=clock> " + DateHelper.GetTimeRemainingStringShort(theme.CanVoteDate - GameContext.Current.UtcNow());
            yield return Wait.Seconds(1);
        }
        yayOrNayPreview.SetActive(false);
        voteCountdown = null;
    }

    void StopVoteCountdown()
    {
        voteCountdown?.Stop();
        voteCountdown = null;
        yayOrNayPreview.SetActive(false);
    }

    void UpdateFriendRequests()
    {
        if (hasOnlineModes) Top.onlineManager.GetFriendRequests((success, requests) =>
        {
            int count = success ? requests?.Count ?? 0 : 0;
            friendsButton.ShowAlert(count > 0, count > 9 ? "9+" : count.ToString());
        }, useCached: true);
    }

    public void UpdateLoveRankButtonInfo()
    {
        bool open = State.progression.doneDateAfterOnlineUnlocked && IsUnlocked(ProgressionSystem.ClientOfTheDay);
        loveRankButton.Owner.SetActive(open);
        if (open && !HasSeen("#tutLoveRankBoard01")) SetMainMenuPendingTutorialKey("#tutLoveRankBoard01");
        ShowLoveRank();
    }

    /// <summary>Taken from the announcements, or else from the player's awards.</summary>
    void ShowLoveRank()
    {
        var online = Top.onlineManager;
        if (online.LoveRank >= 0)
        {
            Owner.GetInParents<MainMenu>()!.profile.UpdateLoveRank(online.LoveRank);
            return;
        }
        if (checkingPlayerAwardHistory || State.online.id is not { Length: > 0 } player) return;
        checkingPlayerAwardHistory = true;
        online.GetOnlinePlayerAwardHistory(player, loveRankOnly: true, (success, _) =>
        {
            checkingPlayerAwardHistory = false;
            if (success && IsAlive && online.LoveRank >= 0) ShowLoveRank();
        });
    }
}
