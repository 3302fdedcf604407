namespace Zelva.Game;

/// <summary>
/// Plays the round on screen: hands the player's decisions to the rules (<see cref="Rondivo"/>) and shows what they answer.
/// Its other halves hold the candidates, the decisions, the conversation, the clock and what flies by. What the round reports is told
/// by <see cref="DateNews"/>; <see cref="DateSeats"/> knows who sits where, <see cref="DatePause"/> the pause and the music.
/// </summary>
public sealed partial class DateController : Component
{
    // What stands on the screen; put there by the scene's layout.
    public DateIntroController introController = null!;
    public DateTutorialController tutorialController = null!;
    public OnBeatMusicController musicController = null!;
    public CharacterVisuals clientVisuals = null!, candidateVisuals = null!;
    public ConversationTools convTools = null!;
    public UIDateHeader dateHeader = null!;
    public UIFlyingScoreManager flyingScoreManager = null!;
    public FlyByCoin flyByCoin = null!;
    public FlyByPearl flyByPearl = null!;
    public PopUpCat popUpCat = null!;
    public UIBioList candidateBio = null!;
    public LooksList candidateLooks = null!;
    public UICandidateBioItemReveal candidateBioItemReveal = null!;

    /// <summary>The client's type, told in the client view. The intro fills it.</summary>
    public GameObject clientTypeRT = null!;
    public Label clientTypeText = null!;
    public Picture clientTypeImage = null!;

    public ChoiceFeedback choiceFeedback = null!;
    public ClientVerdict answerVerdict = null!, decisionVerdict = null!;
    public VerdictReasons verdictReasons = null!;
    public UIDateMatchBanners matchBanners = null!;
    public UIDatePopupMessages popupMessages = null!;
    public UIDateMatchButtons matchButtons = null!;
    public UITopicPicker topicPicker = null!;
    public UISaveStreak saveStreakPopup = null!;
    public BonusTimeController bonusTimeController = null!;
    public BestMatchesController bestMatchesController = null!;
    public UIDateScore dateScoreUI = null!;
    public DateSeats seats = null!;
    public DatePause pause = null!;
    public DateNews news = null!;

    /// <summary>The client, on the button that opens the client view.</summary>
    public UICharacterVisuals uiClientVisuals = null!;
    public GameObject clientViewRT = null!, returnToCandidateViewButton = null!, autoAnswerButton = null!, pauseButton = null!;

    /// <summary>Everything that decides the round. It ignores the pointer while the host leads it by the hand.</summary>
    public GameObject controls = null!;

    /// <summary>On the way to the first candidate, and when all is over.</summary>
    public Hurry hurry = null!;

    /// <summary>The last words have been read. What follows the date begins.</summary>
    public Action<RondivoResults> onOver = null!;

    public Rondivo rondivo { get; } = new();

    VocalTools vocalTools = null!;
    Character clientCharacter = null!, candidateCharacter = null!;
    SpreadsheetTable dialogueTable = null!;
    int displayScore;
    bool playingGame, candidateMovingOffscreen, viewingBothCharacters, doingTopicPickerTutorial;

    /// <summary>No rehearsal has a clock.</summary>
    bool clockRuns;

    /// <summary>There is something to press or to read on the table.</summary>
    public bool IsTableLaid => isOver || matchButtons.Owner.IsActive || topicPicker.Owner.IsActive || introController.IsTableLaid;

    static GameState State => GameState.Current!;
    static Progression Progress => State.progression;

    public bool IsPerkActive(PerkType type) => rondivo.IsPerkActive(type);

    /// <summary>Sets up the date, before the scene is seen.</summary>
    public void Populate()
    {
        FestivalChallenge.Begin(State);
        rondivo.SetPerks(State.perks.currentPerk1, State.perks.currentPerk2, State.locationEffectData?.locationPerk ?? PerkType.None);
        tutorialController.Populate(rondivo);
        dateHeader.Populate(rondivo);
        clockRuns = Progress.IsThirdTutorialDateDone();
        if (!clockRuns) bonusTimeController.UpdateNumberOfLamps(false, 0);
        doingTopicPickerTutorial = tutorialController.IsDoingSecondDateTutorial();

        foreach (var hidden in new[] { clientVisuals.Owner, candidateVisuals.Owner, topicPicker.Owner, pause.Menu, candidateBio.Owner, clientTypeRT,
            dateHeader.Owner, bonusTimeController.Owner, hurry.Owner, clientViewRT, returnToCandidateViewButton, autoAnswerButton }) hidden.SetActive(false);
        candidateBioItemReveal.Hide();
        bestMatchesController.ShowMatchesUI(false);
        matchButtons.HideMatchButtons();
        matchBanners.HideAll();

        news.Populate();
        news.onExplain = key =>
        {
            // In this order: a message that nobody needs to see ends, and resumes, at once.
            pause.Pause();
            tutorialController.DoStringDefinedTutorial(key);
        };
        news.onTimeAdded = CancelGameOver;
        news.onAllTold = GoOn;
        // Not while the host speaks: she waits for the player anyway.
        pause.MayOpen = () => !isOver && !Top.Instance.IsZelvaMessageOpen();
        pause.HasBegun = () => clientCharacter is not null;

        vocalTools = Top.Instance.vocalTools;
        convTools.Populate();
        topicPicker.onItemChosen = OnTopicItemChosen;
        flyByCoin.onFinished = OnFlyByCoinFinished;
        flyByPearl.onFinished = OnFlyByPearlFinished;
        popUpCat.onFinished = OnPopUpCatFinished;
        flyingScoreManager.onAddScore = OnAddScore;

        pickups.Populate(rondivo);
        seats.AwaitClient();
        dialogueTable = SpreadsheetDatabase.Instance.GetTable("date_candidates_dialogue");
    }

    /// <summary>The scene is seen: the client may come in.</summary>
    public void Begin()
    {
        GameContext.Current.Get<MenuMusic>().MakeWay();
        pause.PlayPlain("music_pregame_loop");
        introController.Begin();
    }

    public void StartDating(Character client)
    {
        clientCharacter = client;
        rondivo.StartDating(client);
        previousMultiplier = rondivo.multiplier;
        uiClientVisuals.GenerateCharacter(client);
        answerVerdict.Prepare(client);
        decisionVerdict.Prepare(client);

        convTools.typingTime = IsPerkActive(PerkType.QuickQuestions) ? .3f : .5f;
        convTools.advanceMode = ConversationTools.AdvanceMode.AutoAdvance;
        convTools.onDialogueFinished += OnDialogueFinished;
        convTools.RestrictSpeechBubbleHeight();
        convTools.UseFullSpeechBubbleWidth();
        // Without score and clock there is room above the hair, which the first rehearsal is about.
        convTools.raised = Progress.IsSecondTutorialDateDone() ? 9 : 44;

        if (Progress.IsSecondTutorialDateDone())
        {
            dateHeader.SetupForStartOfDate(rondivo);
            bonusTimeController.UpdateNumberOfLamps(false, rondivo.bonusTimeTarget);
            bonusTimeController.UpdateLamps(0);
        }
        hurry.Owner.SetActive(true);
        Run(MoveToCandidates());
    }

    IEnumerator<Wait?> MoveToCandidates()
    {
        pause.StopMusic(1.5f);
        PrepareNextCandidate();
        yield return Wait.GameSeconds(.5f);
        Stage.Audio.Play("best_match_camera_swoosh", .5f, .7f);
        yield return seats.TurnToCandidate();
        dateHeader.Owner.SetActive(Progress.IsSecondTutorialDateDone());
        bonusTimeController.Owner.SetActive(Progress.IsSecondTutorialDateDone());
        Stage.Audio.Play("date_count_in");      // two beats, and the music begins on the third
        yield return Wait.GameSeconds(1);

        hurry.Owner.SetActive(false);
        playingGame = true;
        PlayMusic();
        bestMatchesController.ShowMatchesUI(Progress.IsSecondTutorialDateDone());
        candidateVisuals.Owner.SetActive(true);
        candidateVisuals.BringToLife();
        BringInNewCandidate();
    }

    /// <summary>The rehearsals have no clock for the music to end with.</summary>
    void PlayMusic()
    {
        if (clockRuns) pause.PlayRound(rondivo.timeLeft);
        else pause.PlayPlain("music_intensity_1");
    }

    public void ResumeFromTutorial()
    {
        pause.Resume();
        news.GoOn();
    }

    /// <summary>The last candidate has left, and all is told.</summary>
    void GoOn()
    {
        if (!playingGame)
        {
            candidateMovingOffscreen = false;
            GameOver();
        }
        else if (tutorialController.PlayerTurnFinished) tutorialController.DoNextTutorial();
        else BringInNewCandidate();
    }
}
