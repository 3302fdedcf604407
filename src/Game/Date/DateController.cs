namespace Zelva.Game;

/// <summary>
/// Controller of the date: passes the player's decisions to the rules (<see cref="Rondivo"/>) and shows the results. Other files of
/// this class hold the candidates, decisions, conversation, clock and pickups. <see cref="RoundEvents"/> announces events,
/// <see cref="DateSeats"/> moves people and camera, <see cref="DatePause"/> handles pause and music.
/// </summary>
public sealed partial class DateController : Component
{
    // Parts of the screen, created by `DatingSceneRoot.Build`.
    public required DateIntroController introController { get; init; }
    public required DateTutorialController tutorialController { get; init; }
    public required OnBeatMusicController musicController { get; init; }
    public required CharacterVisuals clientVisuals { get; init; }
    public required CharacterVisuals candidateVisuals { get; init; }
    public required ConversationTools convTools { get; init; }
    public required UIDateHeader dateHeader { get; init; }
    public required UIFlyingScoreManager flyingScoreManager { get; init; }
    public required FlyByCoin flyByCoin { get; init; }
    public required FlyByPearl flyByPearl { get; init; }
    public required PopUpCat popUpCat { get; init; }
    public required UIBioList candidateBio { get; init; }
    public required LooksList candidateLooks { get; init; }
    public required UICandidateBioItemReveal candidateBioItemReveal { get; init; }

    /// <summary>The client's type in the client view. The intro fills it.</summary>
    public required GameObject clientTypeRT { get; init; }
    public required Label clientTypeText { get; init; }
    public required Picture clientTypeImage { get; init; }

    public required ChoiceFeedback choiceFeedback { get; init; }
    public required ClientVerdict answerVerdict { get; init; }
    public required ClientVerdict decisionVerdict { get; init; }
    public required VerdictReasons verdictReasons { get; init; }
    public required UIDateMatchBanners matchBanners { get; init; }
    public required UIDatePopupMessages popupMessages { get; init; }
    public required UIDateMatchButtons matchButtons { get; init; }
    public required UITopicPicker topicPicker { get; init; }
    public required UISaveStreak saveStreakPopup { get; init; }
    public required BonusTimeController bonusTimeController { get; init; }
    public required BestMatchesController bestMatchesController { get; init; }
    public required UIDateScore dateScoreUI { get; init; }
    public required DateSeats seats { get; init; }
    public required DatePause pause { get; init; }
    public required RoundEvents roundEvents { get; init; }

    /// <summary>Client's portrait on the button to the client view.</summary>
    public required UICharacterVisuals uiClientVisuals { get; init; }
    public required GameObject clientViewRT { get; init; }
    public required GameObject returnToCandidateViewButton { get; init; }

    /// <summary>For a booster that decides automatically. Hidden, as no shop sells it yet.</summary>
    public required GameObject autoAnswerButton { get; init; }
    public required GameObject pauseButton { get; init; }

    /// <summary>All controls of the round. Disabled while the host points at a single button.</summary>
    public required GameObject controls { get; init; }

    /// <summary>Speeds up the start and the end of the date on a click.</summary>
    public required FastForward fastForward { get; init; }

    /// <summary>Called at the end, to begin the screens after the date.</summary>
    public required Action<RondivoResults> onOver { get; init; }

    /// <summary>Rules and state of the round.</summary>
    public required Rondivo rondivo { get; init; }

    VocalTools vocalTools = null!;
    Character clientCharacter = null!, candidateCharacter = null!;
    SpreadsheetTable dialogueTable = null!;
    int displayScore;
    bool playingGame, candidateMovingOffscreen, viewingBothCharacters, doingTopicPickerTutorial;

    /// <summary>False in the rehearsals.</summary>
    bool clockRuns;

    /// <summary>Whether the table shows controls or text.</summary>
    public bool IsTableInUse => isOver || matchButtons.Owner.IsActive || topicPicker.Owner.IsActive || introController.IsTableInUse;

    static GameState State => GameState.Current!;
    static Progression Progress => State.progression;

    public bool IsPerkActive(PerkType type) => rondivo.IsPerkActive(type);

    /// <summary>Sets up the date before the scene is shown.</summary>
    public void Populate()
    {
        var online = Top.Instance.onlineManager;
        bool takesPart = FestivalChallenge.Begin(State, Top.Instance.LastGameMode);
        if (takesPart && online.FestivalStatus != OnlineFestivalStatus.NoFestival) online.GetFestivalInfo(null);
        rondivo.SetPerks(State.perks.currentPerk1, State.perks.currentPerk2, State.locationEffectData?.locationPerk ?? PerkType.None);
        tutorialController.Populate(rondivo);
        dateHeader.Populate(rondivo);
        clockRuns = Progress.IsThirdTutorialDateDone();
        if (!clockRuns) bonusTimeController.UpdateNumberOfLamps(false, 0);
        doingTopicPickerTutorial = tutorialController.IsDoingSecondDateTutorial();

        GameObject[] hidden =
        [
            clientVisuals.Owner, candidateVisuals.Owner, topicPicker.Owner, pause.Menu, candidateBio.Owner, clientTypeRT,
            dateHeader.Owner, bonusTimeController.Owner, fastForward.Owner, clientViewRT, returnToCandidateViewButton, autoAnswerButton,
        ];
        foreach (var part in hidden) part.SetActive(false);
        candidateBioItemReveal.Hide();
        bestMatchesController.ShowMatchesUI(false);
        matchButtons.HideMatchButtons();
        matchBanners.HideAll();

        roundEvents.Populate();
        roundEvents.onExplain = key =>
        {
            // Pauses first: a skipped message calls back, and so resumes, at once.
            pause.Pause();
            tutorialController.DoStringDefinedTutorial(key);
        };
        roundEvents.onTimeAdded = CancelGameOver;
        roundEvents.onEmpty = GoOn;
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

        pickups.Populate(rondivo, GameContext.Current.UtcNow());
        seats.AwaitClient();
        dialogueTable = SpreadsheetDatabase.Instance.GetTable("date_candidates_dialogue");
    }

    /// <summary>Starts the intro when the scene is shown.</summary>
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
        // Without score and clock, there is room to keep the bubble off the hair.
        convTools.raised = Progress.IsSecondTutorialDateDone() ? 9 : 44;

        if (Progress.IsSecondTutorialDateDone())
        {
            dateHeader.SetupForStartOfDate(rondivo);
            bonusTimeController.UpdateNumberOfLamps(false, rondivo.bonusTimeTarget);
            bonusTimeController.UpdateLamps(0);
        }
        fastForward.Owner.SetActive(true);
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

        fastForward.Owner.SetActive(false);
        playingGame = true;
        PlayMusic();
        bestMatchesController.ShowMatchesUI(Progress.IsSecondTutorialDateDone());
        candidateVisuals.Owner.SetActive(true);
        candidateVisuals.BringToLife();
        BringInNewCandidate();
    }

    /// <summary>Rehearsals have no clock to time the music by.</summary>
    void PlayMusic()
    {
        if (clockRuns) pause.PlayRound(rondivo.timeLeft);
        else pause.PlayPlain("music_intensity_1");
    }

    public void ResumeFromTutorial()
    {
        pause.Resume();
        roundEvents.GoOn();
    }

    /// <summary>Continues when all events have been shown.</summary>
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
