namespace Zelva.Game;

/// <summary>
/// The host's three rehearsals: when she shows which message, which buttons she enables, and how many right choices the player must
/// then make alone. On all dates it also shows the messages queued by the round.
/// </summary>
public sealed partial class DateTutorialController : Component
{
    /// <summary>Message about looks in the dress rehearsal.</summary>
    public const string LooksKey = "#tutGameplay04";

    const int matchesForPlayerToMake = 5, matchesInDressRehearsal = 4;

    DateController dateController => Owner.GetInParents<DateController>()!;

    Character client = null!, candidate = null!;
    Rondivo rondivo = null!;
    int playerTurnCharactersRemaining;
    bool doingIntroTutorial, playerTurn, showTopicPicker, showMatchButtons, showClientViewButton;
    string endOfTutorialKey = "";

    static Progression Progress => GameState.Current!.progression;
    static TopZelvaMessage Zelva => Top.Instance.Zelva;

    public bool IsDoingFirstDateTutorial() => Progress.tutorialDatesDone == 0;
    public bool IsDoingSecondDateTutorial() => Progress.tutorialDatesDone == 1;
    public bool IsDoingThirdDateTutorial() => Progress.tutorialDatesDone == 2;

    public bool ShowMatchButtons() => !doingIntroTutorial || showMatchButtons;
    public bool ShowTopicPicker() => !doingIntroTutorial || showTopicPicker;
    public bool ShowClientViewButton() => !doingIntroTutorial || showClientViewButton;

    /// <summary>Whether the host speaks next.</summary>
    public bool HostIsNext => doingIntroTutorial && !playerTurn;

    public bool PlayerTurnFinished => playerTurn && playerTurnCharactersRemaining <= 0;

    public void Populate(Rondivo rondivo)
    {
        this.rondivo = rondivo;
        HideAll();
        int rehearsal = Progress.tutorialDatesDone;
        doingIntroTutorial = rehearsal < 2;
        playerTurn = rehearsal == 2;
        playerTurnCharactersRemaining = playerTurn ? matchesInDressRehearsal : 0;
        endOfTutorialKey = rehearsal switch { 0 => "#tutAppearanceDate08", 1 => "#tutQuestionsDate13", 2 => "#tutGameplay03", _ => "" };
        ForgetRehearsal(rehearsal);
        LockControls(doingIntroTutorial);
        Zelva.onMessageAction += OnTutorialAction;
    }

    /// <summary>Restarts a rehearsal that was left half-way.</summary>
    static void ForgetRehearsal(int rehearsal)
    {
        var (stem, messages) = rehearsal switch
        {
            0 => ("#tutAppearanceDate", 8),
            1 => ("#tutQuestionsDate", 13),
            2 => ("#tutGameplay", 4),
            _ => ("", 0),
        };
        for (int number = 1; number <= messages; number++) GameState.Current!.tutorial.ForgetMessage($"{stem}{number:00}");
    }

    /// <summary>While leading, only the button that the host points at works.</summary>
    void LockControls(bool leading) => dateController.controls.Touchable = !leading;

    protected override void OnDestroyed() => Zelva.onMessageAction -= OnTutorialAction;

    // ---- events of the round ----

    public void BringInNewCandidate(Character client, Character candidate)
    {
        (this.client, this.candidate) = (client, candidate);
        if (!playerTurn || !IsDoingFirstDateTutorial()) return;
        if (rondivo.wrongChoices >= 2) ShowHelpButton();
        ShowSmallClient();
    }

    /// <summary>Counts a right choice. In the dress rehearsal, only matches count.</summary>
    public void AdvanceTutorial(bool goodMatch)
    {
        if (playerTurn && playerTurnCharactersRemaining > 0 && (doingIntroTutorial || goodMatch)) playerTurnCharactersRemaining--;
        if (lamps.Owner.ActiveSelf) lamps.Show(matchesForPlayerToMake, matchesForPlayerToMake - playerTurnCharactersRemaining);
    }

    /// <summary>True once in the dress rehearsal, when looks were among the main reasons.</summary>
    public bool ExplainsLooks(IEnumerable<(CharacterInfoCategory Category, int Opinion)> reasons) =>
        IsDoingThirdDateTutorial()
        && !GameState.Current!.tutorial.HasSeenMessage(LooksKey)
        && reasons.Any(reason => LooksList.IsLook(reason.Category));

    /// <summary>Called after a line, and after the last candidate of the player's turn. True if the host takes over.</summary>
    public bool DoNextTutorial()
    {
        if (playerTurn && endOfTutorialKey != "")
        {
            if (playerTurnCharactersRemaining > 0) return false;
            EndRehearsal();
            return true;
        }
        return doingIntroTutorial && DoNextScriptedMessage();
    }

    void EndRehearsal()
    {
        playerTurn = false;
        lamps.Owner.SetActive(false);
        dateController.matchBanners.HideAll();
        dateController.convTools.Hide();
        dateController.decisionVerdict.Hide();
        if (IsDoingThirdDateTutorial()) Zelva.SetCustomSubjectGender(rondivo.combinedGenderOfCorrectCandidates);
        Zelva.onMessageAction -= OnTutorialAction;
        Zelva.ShowTutorial(endOfTutorialKey, dateController.TutorialOver, true);
    }

    /// <summary>Shows a message queued by the round, then resumes the game.</summary>
    public void DoStringDefinedTutorial(string tutorialKey)
    {
        if (tutorialKey == "") dateController.ResumeFromTutorial();
        else Zelva.ShowTutorial(tutorialKey, dateController.ResumeFromTutorial, true);
    }

    // ---- buttons enabled by the host ----

    void OnTutorialAction(string action)
    {
        switch (action)
        {
            case "matchButton": LendMatchButton(dateController.matchButtons.goodMatchButton); break;
            case "noMatchButton": LendMatchButton(dateController.matchButtons.badMatchButton); break;
            case "questionButton1": EnableOnly(dateController.topicPicker.wheelArray[0].button); break;
            case "questionButton2": EnableOnly(dateController.topicPicker.wheelArray[1].button); break;
            case "questionButton3": EnableOnly(dateController.topicPicker.wheelArray[2].button); break;
            case "compareButton":
                showClientViewButton = true;
                dateController.clientViewRT.SetActive(true);
                EnableOnly(dateController.clientViewRT.GetInChildren<Button>()!, () => Run(CoroutineUtils.AfterSeconds(1.5f, GoOn)));
                break;
        }
    }

    void LendMatchButton(Button button)
    {
        dateController.matchButtons.Show();
        EnableOnly(button);
    }

    static void EnableOnly(Button button, Action? pressed = null) => Top.Instance.tutorialController.SetupButton(button, true, true, pressed);
}
