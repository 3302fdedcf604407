namespace Zelva.Game;

/// <summary>
/// Wizard for creating or editing a character: pages with Next, Back and the host's comments. It edits a copy of the player's
/// avatar, but other characters directly. Its object is active only while it runs.
/// </summary>
public sealed partial class CustomiseCharacterFlow : Component
{
    /// <summary>Override Next and Back, for a page with steps of its own. It clears them.</summary>
    public Action? onContinue, onBack;

    /// <summary>Gets the character at the end, or null if the player left.</summary>
    public Action<Character?>? onFinished;

    public string playerFirstName = "", playerLastName = "";

    /// <summary>The character being edited. Pages may put a new one in its place.</summary>
    public Character? playerAvatar;

    /// <summary>The summary, from which each page can be opened on its own, and the page after it, which saves the answers.</summary>
    public CustomiseCharacterScreenBase editScreen = null!, postEditScreen = null!;

    public CustomiseCharacterScreenBase[] screensArray = [], appearanceOnlyScreensArray = [];
    public CustomiseCharacterScreenBase firstScreen = null!;

    CustomiseCharacterScreenBase? currentScreen;
    RunningRoutine? delayedContinue;
    bool hideBackButtonOnFirstScreen, firstScreenOnly;

    /// <summary>Whether pages return to the summary.</summary>
    public bool IsInEditMode { get; private set; }

    public bool StartedInEditMode { get; private set; }

    /// <summary>Only name and wardrobe.</summary>
    public bool IsInAppearanceMode { get; private set; }

    public bool IsEditingPlayerAvatar => playerAvatar is null or { characterType: CharacterType.Player };

    #region Beginning

    public void StartFromBeginning(bool canExitWithoutCompleting, Character? character) =>
        Start(character, firstScreen, hidesBackButton: !canExitWithoutCompleting);

    public void StartInEditMode(Character? character) => Start(character, editScreen, isEdit: true);

    public void StartInAppearanceMode(Character? character, bool startFromEndOfFlow) =>
        Start(character, startFromEndOfFlow ? appearanceOnlyScreensArray[^1] : firstScreen, isAppearanceOnly: true);

    /// <summary>Only asks for the player's name.</summary>
    public void FirstScreenOnly()
    {
        Start(null, firstScreen, hidesBackButton: true);
        firstScreenOnly = true;
    }

    void Start(Character? character, CustomiseCharacterScreenBase first,
        bool isEdit = false, bool isAppearanceOnly = false, bool hidesBackButton = false)
    {
        Setup(character);
        IsInEditMode = StartedInEditMode = isEdit;
        (IsInAppearanceMode, hideBackButtonOnFirstScreen) = (isAppearanceOnly, hidesBackButton);
        ShowScreen(first, false);
    }

    void Setup(Character? character)
    {
        foreach (var screen in screensArray) screen.Owner.SetActive(false);
        onContinue = onBack = null;
        Person.Owner.SetActive(false);
        zelvaMessage.HideZelva();
        if (character is { characterType: CharacterType.Created })
        {
            (playerAvatar, playerFirstName, playerLastName) = (character, character.firstName, character.lastName);
            return;
        }
        var player = GameState.Current!.player;
        (playerFirstName, playerLastName) = (player.customFirstName ?? "", player.customLastName ?? "");
        playerAvatar = player.avatar is null ? null : Cloner.DeepCopy(player.avatar);
    }

    #endregion

    #region From page to page

    public void JumpToScreen(CustomiseCharacterScreenBase screen) => ShowScreen(screen, false);

    public void ShowScreen(CustomiseCharacterScreenBase screen, bool didContinue)
    {
        if (screen == currentScreen) return;
        CancelContinue();
        GameObject? old = null;
        if (currentScreen is not null)
        {
            Owner.Parent!.TurnPage();
            old = Snapshot.Of(currentScreen.Owner);
            if (didContinue) currentScreen.OnContinue();
            currentScreen.Owner.SetActive(false);
        }
        zelvaMessage.HideZelva();
        // A mandatory flow has no Back button on the first page and the summary.
        ShowBackButton(screen != postEditScreen && !(hideBackButtonOnFirstScreen && (screen == screensArray[0] || screen == editScreen)));
        screen.Owner.SetActive(true);
        nextButton.Owner.SetActive(true);
        screen.Init();
        screen.Populate();
        ChangePages(old, screen);
        currentScreen = screen;
        if (screen == editScreen) IsInEditMode = true;
        else if (screen == postEditScreen)
        {
            EndEdit();
            if (IsEditingPlayerAvatar) Top.Instance.SaveGame();
        }
    }

    public void Continue()
    {
        if (onContinue is not null)
        {
            onContinue();
            return;
        }
        var next = IsInEditMode && currentScreen != editScreen && currentScreen != postEditScreen ? editScreen : Neighbour(1);
        if (next is null || firstScreenOnly) Finish();
        else ShowScreen(next, true);
    }

    /// <summary>Continues by itself after a single answer, once the player has seen it.</summary>
    public void ContinueSoon(float seconds = .8f)
    {
        CancelContinue();
        nextButton.Owner.SetActive(false);
        delayedContinue = Run(Steps());

        IEnumerator<Wait?> Steps()
        {
            yield return Wait.Seconds(seconds);
            delayedContinue = null;
            Continue();
        }
    }

    /// <summary>Skips the delay of ContinueSoon, if it is running.</summary>
    public bool ContinueAtOnce()
    {
        if (delayedContinue is null) return false;
        CancelContinue();
        Continue();
        return true;
    }

    /// <summary>Cancels ContinueSoon.</summary>
    public void CancelContinue()
    {
        delayedContinue?.Stop();
        delayedContinue = null;
    }

    public void Back()
    {
        CancelContinue();
        if (onBack is not null)
        {
            onBack();
            return;
        }
        var previous = Neighbour(-1);
        if (IsInEditMode) previous = currentScreen == editScreen ? null : editScreen;
        if (previous is null) Cancel();
        else ShowScreen(previous, false);
    }

    CustomiseCharacterScreenBase? Neighbour(int step)
    {
        var order = IsInAppearanceMode ? appearanceOnlyScreensArray : screensArray;
        int at = Array.IndexOf(order, currentScreen);
        return at < 0 ? null : order.ElementAtOrDefault(at + step);
    }

    #endregion

    #region End

    public void Cancel()
    {
        onFinished?.Invoke(null);
        LeaveScreen();
        Owner.SetActive(false);
    }

    public void Finish()
    {
        currentScreen?.OnContinue();
        LeaveScreen();
        if (firstScreenOnly || IsInAppearanceMode) EndEdit();
        firstScreenOnly = IsInEditMode = false;
        if (IsEditingPlayerAvatar)
        {
            if (GameState.Current!.online.hasFullAccount)
                Top.Instance.onlineManager.UploadAvatar(updateBasicInfo: true, updatePersonality: true);
            Top.Instance.SaveGame();
        }
        onFinished?.Invoke(playerAvatar);
        Owner.SetActive(false);
    }

    void LeaveScreen()
    {
        currentScreen?.Owner.SetActive(false);
        currentScreen = null;
    }

    public void EndEdit()
    {
        if (playerAvatar is not { characterType: CharacterType.Player or CharacterType.Created }) return;
        // The public name of a player without an account is made of the avatar's.
        (playerAvatar.firstName, playerAvatar.lastName) = (playerFirstName, playerLastName);
        if (playerAvatar.characterType == CharacterType.Created) return;
        var player = GameState.Current!.player;
        (player.avatar, player.customFirstName, player.customLastName) = (playerAvatar, playerFirstName, playerLastName);
    }

    #endregion
}
