namespace Zelva.Game;

/// <summary>
/// Plays the round on screen: hands the player's decisions to the rules (<see cref="Rondivo"/>) and shows what they answer.
/// Its other halves hold the candidates, the decisions, the conversation, the clock and what flies by. What the round reports is told
/// by <see cref="RoundEvents"/>; <see cref="DateSeats"/> knows who sits where, <see cref="DatePause"/> the pause and the music.
/// </summary>
public sealed partial class DateController : Component
{
    // What stands on the screen; put there by the scene's layout.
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

    /// <summary>The client's type, told in the client view. The intro fills it.</summary>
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
    public required RoundEvents news { get; init; }

    /// <summary>The client, on the button that opens the client view.</summary>
    public required UICharacterVisuals uiClientVisuals { get; init; }
    public required GameObject clientViewRT { get; init; }
    public required GameObject returnToCandidateViewButton { get; init; }

    /// <summary>For a booster that answers by itself. No shop has it yet, so it stays hidden.</summary>
    public required GameObject autoAnswerButton { get; init; }
    public required GameObject pauseButton { get; init; }

    /// <summary>Everything that decides the round. It ignores the pointer while the host leads it by the hand.</summary>
    public required GameObject controls { get; init; }

    /// <summary>On the way to the first candidate, and when all is over.</summary>
    public required FastForward fastForward { get; init; }

    /// <summary>The last words have been read. What follows the date begins.</summary>
    public required Action<RondivoResults> onOver { get; init; }

    /// <summary>The rules, and how the round stands.</summary>
    public required Rondivo rondivo { get; init; }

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
            dateHeader.Owner, bonusTimeController.Owner, fastForward.Owner, clientViewRT, returnToCandidateViewButton, autoAnswerButton }) hidden.SetActive(false);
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
