namespace Zelva.Game;

/// <summary>
/// The page of the yay-or-nay screen on which the player dresses somebody for the next theme: a person is invented, dressed
/// in the dressing room, given a face and sent in. The screen around it shows what loads and what fails.
/// </summary>
public sealed partial class YayOrNayEntry : Component
{
    /// <summary>The state of the vote; null while it is not known.</summary>
    public required Func<OnlineYayOrNayBasicInfo?> BasicInfo { get; init; }

    /// <summary>Shows lamps in place of all pages, or puts this one back.</summary>
    public required Action<bool> ShowLoading { get; init; }
    public required Action<string> ShowError { get; init; }

    bool editingNextThemeCharacter;
    Character? nextThemeCharacter, pendingCreateCharacter;
    string nextThemeCharacterExpression = "happy player";

    /// <summary>Whoever thinks better of it leaves everything as it was.</summary>
    UnsentEntry? unsentBefore;

    /// <summary>Somebody is being dressed, or on their way to the theme.</summary>
    public bool IsBusy { get; private set; }

    static Top Top => Top.Instance;
    static Online Account => GameState.Current!.online;
    DateTime ThemeBegins => BasicInfo()?.currentThemeEndDate ?? default;
    MainMenuScreenBase Screen => Owner.GetInParents<MainMenuScreenBase>()!;
    MainMenu Menu => Owner.GetInParents<MainMenu>()!;
    CustomiseCharacterFlow Flow => Menu.customiseCharacterFlow;

    /// <summary>The page is to be seen. An entry that only the backend knows is asked for first.</summary>
    public void ViewCreatePage()
    {
        Owner.SetActive(true);
        if (IsBusy)
        {
            // Somebody is on their way. The answer shows what has become of them.
            page.SetActive(false);
            ShowLoading(true);
            return;
        }
        TakeUpUnsentEntry();
        if (BasicInfo() is not { hasEnteredNextTheme: true } || nextThemeCharacter is not null)
        {
            ShowEntry();
            return;
        }
        page.SetActive(false);
        ShowLoading(true);
        Top.onlineManager.GetCharacterForYayOrNayTheme(true, (ok, character, expression) =>
        {
            if (ok && character is not null)
            {
                // What voters need not know was left out.
                character.characterType = CharacterType.Created;
                character.AddPersonalityData();
                character.AddOccupationData();
                (nextThemeCharacter, nextThemeCharacterExpression) = (character, expression ?? nextThemeCharacterExpression);
            }
            // The player may have gone to another page meanwhile.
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

    /// <summary>The person may be another than the one who went in: a new look makes a new one.</summary>
    public void OnEditCharacterFinished(Character? character)
    {
        if (character is null)
        {
            IsBusy = false;
            Keep(unsentBefore);
            ReturnFromCharacterCreation();
            return;
        }
        DebugUtils.Log("made or edited character");
        pendingCreateCharacter = character;
        Keep(new() { character = character, expression = nextThemeCharacterExpression });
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
        Keep(new() { character = entry, expression = expression });
        Top.onlineManager.UploadCharacterForNextYayOrNayTheme(entry, expression, ok =>
        {
            IsBusy = false;
            if (ok) Keep(null);
            // It stays on the page in any case, so that the player can try again.
            (nextThemeCharacter, nextThemeCharacterExpression, pendingCreateCharacter) = (entry, expression, null);
            if (ok && BasicInfo() is { } info) info.hasEnteredNextTheme = true;
            if (!IsAlive) return;
            if (ok || isNew) ShowUploadError(!ok);
            if (!Owner.IsActive) return;
            ShowLoading(false);
            if (!ok) ShowError(GameText.GetString(GameContext.Current.UtcNow() >= begins ? "#yonTooLate" : isNew ? "#yonEnterCharacterError" : "#yonEditCharacterError"));
            else ShowEntry();
            if (ok && isNew) Thank(entry);
        }, begins);
    }

    /// <summary>Whoever is dressed is not lost with the window or the connection.</summary>
    static void Keep(UnsentEntry? entry)
    {
        Account.unsentEntry = entry;
        Top.SaveGame();
    }

    /// <summary>Somebody who missed their cue waits here. Their theme may have begun without them: then they may stay for the next.</summary>
    void TakeUpUnsentEntry()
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
