namespace Zelva.Game;

/// <summary>Settings: language and volumes on the first page; account, resets, privacy on the second.</summary>
public sealed class MainMenuSettings : MainMenuScreenBase
{
    readonly List<GameObject> screenParentsArray = [];
    TicketButton english = null!, spanish = null!, skipStartTutorialButton = null!, onlineAccountButton = null!;
    Label onlineAccountStatusText = null!, highscoresResetText = null!, versionText = null!;
    RoundButton next = null!, previous = null!;
    GameObject privacyPolicyPopupRT = null!;
    int screenIndex;

    static Top Top => Top.Instance;
    static string Text(string key) => GameText.GetString(key);

    protected override void OnAwake()
    {
        Scenery.Place(Owner, "Backdrops/salon");
        Owner.Place(Owner.Area.SplitTop(UIMenuHeader.Height).Top, new Pelmet());
        Owner.Place(new(14, 6, 36, 36), new RoundButton("back", Back) { Sound = ButtonSounds.Back }, "Back");
        Owner.Place(new(66, 4, 300, 38), new Label(Text("#settings"), Tone.Velvet.Write(TextStyles.Headline).Centred().Label()));

        var sheet = Owner.Place(new(14, 84, 404, 586), new Panel()).Owner;
        for (int i = 0; i < 2; i++) screenParentsArray.Add(new("Page " + (i + 1), sheet) { Bounds = sheet.Area.Inset(26, 24) });
        BuildPlaying(screenParentsArray[0]);
        BuildProfile(screenParentsArray[1]);

        previous = Owner.Place(new(126, 690, 46, 46), new RoundButton("back", GoToPreviousScreen), "Previous page");
        next = Owner.Place(new(260, 690, 46, 46), new RoundButton("next", GoToNextScreen), "Next page");
        Owner.Place(new(172, 690, 88, 46), new PageDots(this));
        BuildPrivacy();
        ShowScreen(0);
    }

    void BuildPlaying(GameObject page)
    {
        var (language, volumes) = page.Area.SplitTop(128, 18);
        var (title, buttons) = language.SplitTop(44, 6);
        page.Place(new(0, 4, 34, 34), new Picture("Icons/language"));
        page.Place(title.Inset(44, 0, 0, 0), new Label(Text("#language"), TextStyles.Title.Label()));
        var halves = buttons.Columns(2, 14);
        english = page.Place(halves[0].SplitTop(56).Top, new TicketButton(Text("#languageEnglish"), ChangeLanguageToEnglish) { Tone = Tone.Paper });
        spanish = page.Place(halves[1].SplitTop(56).Top, new TicketButton(Text("#languageSpanish"), ChangeLanguageToSpanish) { Tone = Tone.Paper });
        page.Place(new(0, 142, page.Size.X, 24), new Picture("Parts/divider"));
        page.Place(new Rect(0, 186, page.Size.X, 340), new UIAudioControl());
    }

    void BuildProfile(GameObject page)
    {
        var rows = page.Area.Rows(56f, 14);
        TicketButton Add(string key, string icon, Action clicked) =>
            page.Place(rows.Next(), new TicketButton(Text(key), clicked) { Tone = Tone.Paper, Icon = icon, TextSize = 20 });

        onlineAccountButton = Add("#account", "person", AccountButtonClicked);
        onlineAccountStatusText = page.Place(rows.Next(40).Offset(0, -8), new Label("", (TextStyles.Hint with { Fit = .8f }).Centred()));
        skipStartTutorialButton = Add("#skipStartTutorial", "fast_forward", SkipStartTutorialButtonPressed);
        Add("#resetHighscores", "trophy_gold", ResetHighscoresButtonPressed);
        highscoresResetText = page.Place(rows.Next(24).Offset(0, -8), new Label(Text("#highscoresReset"), TextStyles.Hint.Centred().Label()));
        highscoresResetText.Owner.SetActive(false);
        Add("#resetProfile", "bin", AskBeforeResettingProfile);
        Add("#privacyPolicy", "letter", OpenPrivacyPolicyPopup);
        versionText = page.Place(page.Area.SplitBottom(24).Bottom, new Label("", TextStyles.Hint.Centred()));
    }

    void BuildPrivacy()
    {
        privacyPolicyPopupRT = new("Privacy policy", Owner) { Bounds = Owner.Area };
        privacyPolicyPopupRT.Place(Owner.Area, new Dimmer(ClosePrivacyPolicyPopup));
        var sheet = privacyPolicyPopupRT.Place(new(34, 262, 364, 244), new Panel()).Owner;
        var inside = sheet.Area.Inset(26, 20);
        sheet.Place(inside.SplitTop(36).Top, new Label(Text("#privacyPolicy"), TextStyles.Title.Centred().Label()));
        sheet.Place(inside.Inset(0, 42, 0, 66), new Label(Text("#privacyPolicyInfo"), (TextStyles.Body with { Fit = .8f }).Centred()));
        var buttons = inside.SplitBottom(56).Bottom.Columns(2, 14);
        sheet.Place(buttons[0], new TicketButton(Text("#close"), ClosePrivacyPolicyPopup) { Tone = Tone.Paper, Sound = ButtonSounds.Back });
        sheet.Place(buttons[1], new TicketButton(Text("#readPolicy"), PrivacyPolicy));
        privacyPolicyPopupRT.SetActive(false);
    }

    public override void Populate()
    {
        ShowScreen(0);
        UpdateOnlineStatusUI();
        versionText.Text = GameText.GetString("#version") + " " + CurrentBundleVersion.GetDisplayString();
        var language = SpreadsheetDatabase.Instance.CurrentLanguage;
        (english.IsSelected, spanish.IsSelected) = (language == GameLanguage.English, language == GameLanguage.Spanish);
        skipStartTutorialButton.Interactable = GameState.Current!.progression.tutorialDatesDone < 3;
    }

    public override void Show() => Top.menuHeader.Owner.SetActive(false);
    public override void OnBack() => Top.menuHeader.Owner.SetActive(true);
    public override void OnHide() => Top.menuHeader.Owner.SetActive(true);

    #region Pages

    public void GoToNextScreen() => ShowScreen(Math.Min(screenIndex + 1, screenParentsArray.Count - 1));
    public void GoToPreviousScreen() => ShowScreen(Math.Max(screenIndex - 1, 0));

    public void ShowScreen(int index)
    {
        screenIndex = index;
        for (int i = 0; i < screenParentsArray.Count; i++) screenParentsArray[i].SetActive(i == index);
        previous.Interactable = index > 0;
        next.Interactable = index < screenParentsArray.Count - 1;
    }

    sealed class PageDots(MainMenuSettings of) : Component
    {
        protected override void Draw(DrawContext context)
        {
            var pen = new Pen(context.Canvas);
            int count = of.screenParentsArray.Count;
            for (int i = 0; i < count; i++)
                pen.Disc(Owner.Size.X / 2 + (i - (count - 1) / 2f) * 20, 23, 5.5f, i == of.screenIndex ? Palette.Gold : Palette.Paper, 2);
        }
    }

    #endregion

    #region Language and profile

    public void ChangeLanguageToEnglish() => ChangeLanguage(GameLanguage.English);
    public void ChangeLanguageToSpanish() => ChangeLanguage(GameLanguage.Spanish);

    void ChangeLanguage(GameLanguage language)
    {
        if (language == SpreadsheetDatabase.Instance.CurrentLanguage) return;
        GameContext.Current.Storage.SetInt("GameLanguage", (int)language);
        SpreadsheetDatabase.Instance.SetLanguage(language);
        Top.ForgetAccountScreen();
        ReloadMenu(doTransition: false);
    }

    public void SkipStartTutorialButtonPressed()
    {
        GameState.Current!.progression.tutorialDatesDone = 3;
        skipStartTutorialButton.Interactable = false;
    }

    public void ResetHighscoresButtonPressed()
    {
        GameState.Current!.highscoreList.highscoreList.Clear();
        Top.SaveGame();
        highscoresResetText.Owner.SetActive(true);
        ReloadMenu(doTransition: true);
    }

    /// <summary>Opens the menu's body, not the screen of the last date.</summary>
    static void ReloadMenu(bool doTransition)
    {
        Top.SetLastGameMode(GameMode.Unknown);
        Top.ChangeScene("MainMenu", doTransition);
    }

    /// <summary>A reset deletes the player's whole progress.</summary>
    void AskBeforeResettingProfile()
    {
        const string question = "#zelvaResetProfile";
        Top.Zelva.ShowMessage(question, Text(question), new() { position = ZelvaMessageScreenPosition.MiddleCenter }, null);
        Top.Zelva.ShowButtons(Text("#cancel"), null, Text("#resetProfile"), ResetProfileButtonPressed);
    }

    /// <summary>The next save overwrites the old game.</summary>
    public void ResetProfileButtonPressed()
    {
        Top.onlineManager.LogOutOfPasswordAccount();
        Top.LoadSaveData(null, "");
        Couples.Forget();
        Top.ChangeScene("MainMenu", true);
    }

    #endregion

    #region Account and privacy

    void UpdateOnlineStatusUI()
    {
        var (state, account) = (GameState.Current!, GameState.Current!.online);
        bool unlocked = state.progression.IsSystemUnlocked(ProgressionSystem.Online), loggedIn = Top.onlineManager.IsLoggedIn;
        onlineAccountButton.Interactable = unlocked && !(loggedIn && account.hasFullAccount);
        onlineAccountStatusText.Text = !unlocked ? Text("#accountAtLevel")
            : !account.hasFullAccount ? Text("#createAccountMessage")
            : Top.onlineManager.IsAccountLost ? Text("#accountLost")
            : !loggedIn ? Text("#accountSignedOut")
            : Top.onlineManager.CloudSaveRefusal is { } reason ? Text(reason) : GameText.Fill("#accountLoggedInAs", ("username", account.username ?? ""));
    }

    public void AccountButtonClicked()
    {
        Owner.SetActive(false);
        Top.menuHeader.Owner.SetActive(true);
        Top.onlineAccountScreen.Populate(OnAccountScreenFinished, showSignIn: false);
    }

    void OnAccountScreenFinished(OnlineAccountUIResult result)
    {
        if (result != OnlineAccountUIResult.Cancel)
        {
            Menu.AfterAccountScreenShown(result);
            return;
        }
        Top.menuHeader.Owner.SetActive(false);
        Owner.SetActive(true);
        UpdateOnlineStatusUI();
    }

    public void OpenPrivacyPolicyPopup() => privacyPolicyPopupRT.SetActive(true);
    public void ClosePrivacyPolicyPopup() => privacyPolicyPopupRT.SetActive(false);

    public void PrivacyPolicy()
    {
        ClosePrivacyPolicyPopup();
        PrivacyPage.Open();
    }

    #endregion
}
