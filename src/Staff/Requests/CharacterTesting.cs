/*
 * Works through the numbered test accounts in a loop of callbacks. GenerateNewCharacter makes and
 * shows a character, UploadGSCharacter signs the account in and enters it, and GoOn disconnects,
 * pauses and starts the next round. The loop ends when uploadIndex reaches end, or at an account
 * that cannot sign in. isUploading guards the whole round, pause included, so it has to be cleared
 * on every way out.
 */
namespace Zelva.Staff;

/// <summary>
/// Enters a random character for the next yay-or-nay theme from each test account, "yon0" to "yon49", so that voters have enough
/// entries. Creates missing accounts.
/// </summary>
public sealed class CharacterTesting : StaffScene
{
    const string passwordVariable = "ZELVA_TEST_PASSWORD", expression = "content player";
    /// <summary>
    /// The end is exclusive: the last account is number 49.
    /// </summary>
    const int end = 50, mostRemembered = 100;
    const float pause = 1.5f;

    /// <summary>
    /// Earlier characters, newest last, for the left arrow key.
    /// </summary>
    readonly List<Character> characterList = [];
    CharacterVisuals characterVisuals = null!;
    UICharacterVisuals uiCharacterVisuals = null!;
    TicketButton generateButton = null!;
    TextField uploadIndexInput = null!;
    Label nameText = null!;
    Character? character;
    /// <summary>
    /// Assigned in the callback of the number field. UploadGSCharacter writes the next number to
    /// that field, not here.
    /// </summary>
    int uploadIndex;
    bool isUploading;

    static BackendManager Online => Top.Instance.onlineManager;
    /// <summary>
    /// Build disables the button when this is null or empty, so the sign-in can count on a value.
    /// </summary>
    static string? Password => Environment.GetEnvironmentVariable(passwordVariable);

    protected override void Build(GameObject page)
    {
        GameState.Set(new() { player = new() });
        page.Add(new StaffClient());
        StaffClient.WarnOfPreview(page).Owner.SetActive(StaffClient.IsPreview);
        var (people, others) = page.Area.SplitTop(330, gap: 8);
        var rows = others.Rows(height: 42, gap: 12);
        var halves = people.Columns(2, gap: 12);
        characterVisuals = page.Place(halves[0], new CharacterVisuals());
        uiCharacterVisuals = page.Place(halves[1], new UICharacterVisuals());
        nameText = page.Caption(rows.Next(28), "", TextStyles.Title.Centred());
        uploadIndexInput = page.Number(rows.Next(), $"Number of the next account, up to {end - 1}", uploadIndex, number => uploadIndex = number);
        generateButton = page.Press(rows.Next(50), "Enter somebody new", GenerateNewCharacter, isMain: true);
        page.Write(rows.Next(60), "Each account enters somebody, one after the other. The left arrow key shows whoever came before.",
            TextStyles.Hint.Centred());
        if (string.IsNullOrEmpty(Password))
        {
            generateButton.Interactable = false;
            Say($"The environment variable {passwordVariable} should hold the password of all test accounts");
        }
    }

    /// <summary>
    /// Steps back through earlier characters: with A and B remembered and C on show, the first
    /// press shows B and the second A. The one on show is not put back. An upload under way keeps
    /// the character it was given.
    /// </summary>
    protected override void OnKey(Key key)
    {
        if (key != Key.Left || characterList.Count == 0) return;
        character = characterList[^1];
        characterList.RemoveAt(characterList.Count - 1);
        SetupCharacter(character);
        DebugUtils.Log(character.GetDisplayName());
    }

    /// <summary>Repeats itself until the last account; ignored while it is running.</summary>
    void GenerateNewCharacter()
    {
        // GoOn has to clear the flag before it calls this again, or the run would stop here.
        if (isUploading) return;
        isUploading = true;
        if (character is not null) characterList.Add(character);
        // One character is added per round, so dropping the single oldest is enough: 101 become
        // 100.
        if (characterList.Count > mostRemembered) characterList.RemoveAt(0);
        int gender = Dice.Range(0, 2);
        character = Character.Create();
        character.NewSpecificCharacter(gender, Dice.Range(0, 10), (int)Sexuality.Straight, 1);
        SetupCharacter(character);
        UploadGSCharacter(character);
    }

    void SetupCharacter(Character character)
    {
        characterVisuals.GenerateCharacter(character);
        characterVisuals.BringToLife();
        uiCharacterVisuals.GenerateCharacter(character);
        nameText.Text = RichText.Escape(character.GetDisplayName());
    }

    void UploadGSCharacter(Character character)
    {
        // Takes the name before the field moves on: at 7 the account is "yon7" and the field gets
        // 8.
        string account = $"yon{uploadIndex}";
        uploadIndexInput.Text = $"{uploadIndex + 1}";
        SignIn(account, success =>
        {
            // The answer comes later, when the scene may be gone.
            if (!IsAlive) return;
            if (!success)
            {
                // Ends the run but frees the button for another try.
                isUploading = false;
                Say($"{account} could not sign in: nobody was entered. A password has at least 8 characters.");
                return;
            }
            Online.UploadCharacterForNextYayOrNayTheme(character, expression, entered =>
            {
                // A character that could not be entered does not end the run; just the message
                // differs.
                if (IsAlive) Run(GoOn(entered ? $"done {uploadIndex}" : $"{account} could not enter anybody"));
            });
        });
    }

    /// <summary>
    /// Any failed login leads to an attempt to create the account, so the callback gets false only
    /// when both have failed.
    /// </summary>
    static void SignIn(string account, Action<bool> signedIn) => Online.LogPlayerInWithUsernameAndPassword(account, Password!, (known, _) =>
    {
        if (known) signedIn(true);
        else Online.CreateFullAccount(account, "", Password!, (result, _) => signedIn(result == OnlineCreateAccountResult.Success));
    });

    IEnumerator<Wait?> GoOn(string news)
    {
        Say(news);
        // Drops the connection and the online state, so that the next account does not start with
        // those of the last.
        StaffClient.Disconnect();
        State.online = new();
        if (uploadIndex < end) yield return Wait.GameSeconds(pause);
        isUploading = false;
        // Looked at again because the number can be edited during the pause. At 49 another round
        // starts, at 50 the run is over.
        if (uploadIndex < end) GenerateNewCharacter();
    }
}
