namespace Zelva.Game;

/// <summary>
/// Tab of the yay-or-nay screen for an entry to the next theme: the player creates a character, dresses it, picks an expression and
/// sends it. The screen around it shows loading and errors.
/// </summary>
public sealed partial class YayOrNayEntry : Component
{
    /// <summary>State of the vote; null until it has loaded.</summary>
    public required Func<OnlineYayOrNayBasicInfo?> BasicInfo { get; init; }

    /// <summary>Shows loading lamps instead of the page, or hides them.</summary>
    public required Action<bool> ShowLoading { get; init; }
    public required Action<string> ShowError { get; init; }

    bool editingNextThemeCharacter;
    Character? nextThemeCharacter, pendingCreateCharacter;
    string nextThemeCharacterExpression = "happy player";

    /// <summary>The previous unsent entry, to restore after a cancel.</summary>
    UnsentEntry? unsentBefore;

    /// <summary>Whether an entry is being dressed or sent.</summary>
    public bool IsBusy { get; private set; }

    static Top Top => Top.Instance;
    static Online Account => GameState.Current!.online;
    DateTime ThemeBegins => BasicInfo()?.currentThemeEndDate ?? default;
    MainMenuScreenBase Screen => Owner.GetInParents<MainMenuScreenBase>()!;
    MainMenu Menu => Owner.GetInParents<MainMenu>()!;
    CustomiseCharacterFlow Flow => Menu.customiseCharacterFlow;

    /// <summary>Opens the page. An entry known only to the service is downloaded first.</summary>
    public void ViewCreatePage()
    {
        Owner.SetActive(true);
        if (IsBusy)
        {
            // An upload is running. Its answer will show the page.
            page.SetActive(false);
            ShowLoading(true);
            return;
        }
        RestoreUnsentEntry();
        if (BasicInfo() is not { hasEnteredNextTheme: true } || nextThemeCharacter is not null)
        {
            ShowEntry();
            if (BasicInfo() is { hasEnteredNextTheme: true } info) SendAgainIfLost(info);
            return;
        }
        page.SetActive(false);
        ShowLoading(true);
        Top.onlineManager.GetCharacterForYayOrNayTheme(true, (ok, character, expression) =>
        {
            if (ok && character is not null)
            {
                // The service omits what voters don't see.
                character.characterType = CharacterType.Created;
                character.AddPersonalityData();
                character.AddOccupationData();
                (nextThemeCharacter, nextThemeCharacterExpression) = (character, expression ?? nextThemeCharacterExpression);
            }
            // The player may have changed pages meanwhile.
            if (!IsAlive || !Owner.IsActive) return;
            ShowLoading(false);
            if (nextThemeCharacter is not null) ShowEntry();
            else ShowError(GameText.GetString("#yonNextThemeError"));
        });
    }

    #region Dressing

    public void CreateButtonClicked()
    {
        var character = CreateCharacters.CreateDefaultCharacter(GameContext.Current.Random.Range(0, 2), (int)Sexuality.Straight);
        character.NewRandomCharacter();
        character.characterType = CharacterType.Created;
        CreateCharacters.SetupDefaultAppearanceForCharacter(character);
        editingNextThemeCharacter = false;
        SetupForCharacterCreation(character, false);
    }

    public void EditButtonClicked()
    {
        editingNextThemeCharacter = true;
        SetupForCharacterCreation(Cloner.DeepCopy(nextThemeCharacter!)!, false);
    }

    void SetupForCharacterCreation(Character character, bool startFromEndOfFlow)
    {
        var (menu, flow) = (Menu, Flow);
        if (!IsBusy) unsentBefore = Account.unsentEntry;
        IsBusy = true;
        Screen.Owner.SetActive(false);
        menu.Hide(true);
        flow.Owner.SetActive(true);
        Top.menuHeader.Owner.SetActive(true);
        Top.menuHeader.Populate(null);
        flow.onFinished -= OnEditCharacterFinished;
        flow.onFinished += OnEditCharacterFinished;
        flow.StartInAppearanceMode(character, startFromEndOfFlow);
    }

    /// <summary>Continues with the expression. A new look makes the character a new object.</summary>
    public void OnEditCharacterFinished(Character? character)
    {
        if (character is null)
        {
            IsBusy = false;
            SaveUnsent(unsentBefore);
            ReturnFromCharacterCreation();
            return;
        }
        DebugUtils.Log("made or edited character");
        pendingCreateCharacter = character;
        SaveUnsent(new() { character = character, expression = nextThemeCharacterExpression });
        Top.menuHeader.Owner.SetActive(false);
        var picker = Picker;
        picker.Owner.SetActive(true);
        picker.Populate(character, nextThemeCharacterExpression);
        (picker.onExpressionChosen, picker.onCancel) = (OnCharacterExpressionChosen, OnCharacterExpressionBack);
    }

    void OnCharacterExpressionBack() => SetupForCharacterCreation(pendingCreateCharacter!, true);

    void ReturnFromCharacterCreation()
    {
        Screen.Owner.SetActive(true);
        Flow.onFinished -= OnEditCharacterFinished;
        Menu.profile.Owner.SetActive(true);
        Top.menuHeader.Owner.SetActive(true);
        Top.menuHeader.Populate(Screen.Back);
    }

    #endregion

    #region Sending

    void OnCharacterExpressionChosen(string expression)
    {
        ReturnFromCharacterCreation();
        page.SetActive(false);
        ShowLoading(true);
        var (entry, isNew, begins) = (pendingCreateCharacter!, !editingNextThemeCharacter, ThemeBegins);
        SaveUnsent(new() { character = entry, expression = expression });
        Top.onlineManager.UploadCharacterForNextYayOrNayTheme(entry, expression, ok =>
        {
            IsBusy = false;
            if (ok) SaveUnsent(null);
            // Stays on the page even after an error, so that the player can retry.
            (nextThemeCharacter, nextThemeCharacterExpression, pendingCreateCharacter) = (entry, expression, null);
            if (ok && BasicInfo() is { } info) info.hasEnteredNextTheme = true;
            if (!IsAlive) return;
            if (ok || isNew) ShowUploadError(!ok);
            if (!Owner.IsActive) return;
            ShowLoading(false);
            if (ok) ShowEntry();
            else ShowError(GameText.GetString(
                GameContext.Current.UtcNow() >= begins ? "#yonTooLate"
                : isNew ? "#yonEnterCharacterError"
                : "#yonEditCharacterError"));
            if (ok && isNew) Thank(entry);
        }, begins);
    }

    /// <summary>Sends the entry again if the service has lost it, as after the restore of a backup.</summary>
    void SendAgainIfLost(OnlineYayOrNayBasicInfo known) => Top.onlineManager.GetBasicYayOrNayInfo((_, info) =>
    {
        if (!IsAlive || IsBusy) return;
        if (info is not { hasEnteredNextTheme: false } || info.currentThemeEndDate != known.currentThemeEndDate) return;
        var (entry, expression) = (nextThemeCharacter!, nextThemeCharacterExpression);
        Top.onlineManager.UploadCharacterForNextYayOrNayTheme(entry, expression, ok =>
        {
            if (!IsAlive || IsBusy) return;
            known.hasEnteredNextTheme = ok;
            SaveUnsent(ok ? null : new() { character = entry, expression = expression });
            ShowUploadError(!ok);
        }, known.currentThemeEndDate);
    });

    /// <summary>Saves the entry, in case the game or the connection ends.</summary>
    static void SaveUnsent(UnsentEntry? entry)
    {
        Account.unsentEntry = entry;
        Top.SaveGame();
    }

    /// <summary>Brings back an entry that was never received. If its theme has begun without it, it can enter the next one.</summary>
    void RestoreUnsentEntry()
    {
        if (nextThemeCharacter is not null || Account.unsentEntry is not { character: { } character } unsent) return;
        character.AddPersonalityData();
        character.AddOccupationData();
        (nextThemeCharacter, nextThemeCharacterExpression) = (character, unsent.expression);
        ShowUploadError(true);
    }

    static void Thank(Character entry)
    {
        string key = $"#zelvaYONEntered0{GameContext.Current.Flair.Range(1, 4)}";
        var ui = ZelvaMessageUI.MakeDefault();
        ui.position = ZelvaMessageScreenPosition.MiddleCenter;
        Top.Zelva.ShowMessage(key, TranslationText.ReplaceGenderText(GameText.GetString(key), entry.GetGender())!, ui);
    }

    #endregion
}
