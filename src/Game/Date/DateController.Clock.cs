namespace Zelva.Game;

// The clock, the music, what is shown between two candidates, pauses, and the end.
partial class DateController
{
    const float messageDuration = 3, breath = .05f;

    readonly BetterList<RondivoActionData> pendingActionList = [], pausingActionDataList = [];
    Voice? musicSound;

    /// <summary>What the clock shows. It lags behind the round's own while bonus time is being counted up.</summary>
    float displayTime;
    bool syncDisplayTime = true;

    /// <summary>The round's clock stands still while a batch of events is shown. The game itself goes on.</summary>
    bool gamePaused;
    bool playTutorialMusic, isOver;

    protected override void Update()
    {
        if (!playingGame || gamePaused || !clockRuns) return;
        float passed = Stage.Time.Delta;
        rondivo.Update(passed);
        displayTime = syncDisplayTime ? rondivo.timeLeft : Math.Max(0, displayTime - passed);
        if (rondivo.timeLeft >= 0) dateHeader.UpdateTimeText(displayTime);
        else GameOver();
    }

    // ---- what the round tells ----

    void OnBonusTimeAdded(float seconds)
    {
        syncDisplayTime = false;
        pendingActionList.Add(new AddBonusTimeActionData(seconds));
    }

    void OnDifficultyLevelIncreased(int level) => pendingActionList.Add(new DifficultyUpActionData());
    void OnPerkExpired(PerkType type) => pendingActionList.Add(new PerkExpiredActionData(type));
    void OnEnterInsightsMode() => pendingActionList.Add(new EnterInsightModeActionData());

    void QueueTutorial(string key)
    {
        if (!State.tutorial.HasSeenMessage(key)) pendingActionList.Add(new TutorialActionData(key));
    }

    /// <summary>The stage is empty: first what has happened is shown, then the next candidate comes.</summary>
    public void ProcessNextAction()
    {
        if (pendingActionList.Count > 0)
        {
            var action = pendingActionList[0];
            pendingActionList.RemoveAt(0);
            if (action.PauseGameClock) Run(ShowBatch(action));
            else if (action is TutorialActionData tutorial)
            {
                // In this order: a message that nobody needs to see ends, and resumes, at once.
                Pause();
                tutorialController.DoStringDefinedTutorial(tutorial.tutorialName);
            }
        }
        else if (!playingGame)
        {
            candidateMovingOffscreen = false;
            GameOver();
        }
        else if (tutorialController.PlayerTurnFinished) tutorialController.DoNextTutorial();
        else BringInNewCandidate();
    }

    /// <summary>Shows all that stops the clock, one after the other, while the music marks time.</summary>
    IEnumerator<Wait?> ShowBatch(RondivoActionData first)
    {
        gamePaused = true;
        pausingActionDataList.Add(first);
        foreach (var action in pendingActionList.ToArray())
            if (action.PauseGameClock)
            {
                pendingActionList.Remove(action);
                pausingActionDataList.Add(action);
            }

        float planned = pausingActionDataList.Sum(LengthOf);
        float granted = musicController.isPlaying ? musicController.PauseForSeconds(rondivo.timeLeft, planned) : planned;
        foreach (var action in pausingActionDataList)
        {
            Show(action);
            yield return Wait.GameSeconds(LengthOf(action));
        }
        pausingActionDataList.Clear();
        yield return Wait.GameSeconds(granted - planned);
        gamePaused = false;
        ProcessNextAction();
    }

    float LengthOf(RondivoActionData action) => breath + action switch
    {
        AddBonusTimeActionData => bonusTimeController.GetBannerAnimationDuration(),
        EnterInsightModeActionData => bestMatchesController.GetInsightsModeAnimationDuration(),
        _ => messageDuration,
    };

    void Show(RondivoActionData action)
    {
        switch (action)
        {
            case AddBonusTimeActionData bonus: AddBonusTime(bonus.bonusTime); break;
            case DifficultyUpActionData: IncreaseDifficulty(); break;
            case PerkExpiredActionData expired: PerkExpired(expired.perkType); break;
            case EnterInsightModeActionData: bestMatchesController.EnterInsightsMode(popupMessages); break;
        }
    }

    void AddBonusTime(float seconds)
    {
        bonusTimeController.ShowBanner(popupMessages, seconds);
        Stage.Audio.Play("time_added", delay: .25);
        dateHeader.TimeAdded(displayTime, rondivo.timeLeft, 1, .5f);
        if (!playingGame) CancelGameOver();
    }

    void OnBonusTimeAnimationComplete()
    {
        displayTime = rondivo.timeLeft;
        syncDisplayTime = true;
        bonusTimeController.UpdateLamps(0);
    }

    void IncreaseDifficulty()
    {
        Stage.Audio.Play("difficulty_up");
        popupMessages.ShowDramaticMessage(GameText.GetString("#gameDifficultyUp"), "arrow_up_chart", messageDuration);
        Run(After(.99f, () =>
        {
            bonusTimeController.UpdateNumberOfLamps(true, rondivo.bonusTimeTarget);
            bonusTimeController.UpdateLamps(0);
        }));
    }

    void PerkExpired(PerkType type)
    {
        Stage.Audio.Play("perk_expired");
        popupMessages.ShowDramaticMessage(GameText.GetString("#gameBoosterExpired"), "", PerkManager.GetPerkName(type), PerkManager.GetSpriteNameForPerk(type), messageDuration, true);
    }

    void OnEnterInsightsModeComplete()
    {
        bestMatchesController.UpdateUI(rondivo);
        QueueTutorial("#tutMasterDateMode01");
    }

    static IEnumerator<Wait?> After(float seconds, Action then)
    {
        yield return Wait.GameSeconds(seconds);
        then();
    }

    // ---- pauses ----

    bool IsPaused => Stage.Time.Scale == 0;

    /// <summary>Stops everything except the host and the menus.</summary>
    public void Pause() => SetPaused(true);
    public void ResumeFromPause() => SetPaused(false);

    void SetPaused(bool paused)
    {
        Stage.Time.Scale = paused ? 0 : 1;
        if (musicSound is not null) musicSound.Paused = paused;
        else if (paused) musicController.Pause();
        else musicController.Unpause();
        Stage.Audio.Bus("SFXPausableBus").Paused = paused;
    }

    /// <summary>Whoever leaves the date during a pause must not stop the next scene.</summary>
    void LiftPause()
    {
        Stage.Time.Scale = 1;
        Stage.Audio.Bus("SFXPausableBus").Paused = false;
    }

    public void ResumeFromTutorial()
    {
        ResumeFromPause();
        ProcessNextAction();
    }

    public void ShowPauseScreen()
    {
        if (IsPaused || isOver) return;
        pauseMenuRT.SetActive(true);
        Pause();
    }

    public void ResumeFromPauseScreen()
    {
        pauseMenuRT.SetActive(false);
        ResumeFromPause();
    }

    void OnNotice(InputKind notice)
    {
        if (notice == InputKind.Minimised && playingGame) ShowPauseScreen();
    }

    // ---- music ----

    /// <summary>The round's music is started so far in that it ends with the clock.</summary>
    void PlayMusic()
    {
        musicSound = playTutorialMusic ? Stage.Audio.Play("music_intensity_1") : null;
        if (!playTutorialMusic) musicController.Play("music_full", Math.Max(0, 90 - rondivo.timeLeft));
    }

    void StopMusic()
    {
        if (musicSound is not null) musicSound.Stop(2.5);
        else musicController.Stop();
    }

    public void CancelGameOver()
    {
        playingGame = true;
        PlayMusic();
    }

    // ---- the end ----

    /// <summary>Time is up. A candidate who has been decided may still leave, and bring bonus time.</summary>
    void GameOver()
    {
        if (rondivo.timeLeft > 0 || isOver) return;
        playingGame = false;
        displayTime = 0;
        dateHeader.UpdateTimeText(0);
        HideItemsAfterMatchChoice(viewingBothCharacters);
        ShowSaveStreakButton(false);
        if (viewingBothCharacters) ReturnToCandidateView();
        if (candidateMovingOffscreen) return;

        isOver = true;
        var results = rondivo.GameOver();
        StopAnimation();
        candidateVisuals.Animator.ChangeExpression("surprised player");
        candidateVisuals.Animator.varyIdleAnimation = false;
        matchBanners.HideAll();
        bestMatchesController.ShowMatchesUI(false);
        ShowLastWords("#gameOver", () =>
        {
            dateScoreUI.onAnimationComplete = () => GetRoot().Flow(1, results);
            dateScoreUI.Show(results);
        });
    }

    /// <summary>A rehearsal has ended.</summary>
    public void TutorialOver()
    {
        isOver = true;
        playingGame = false;
        StopMusic();
        ShowLastWords("#trainingComplete", () => GetRoot().Flow(1, rondivo.GameOver()));
    }

    void ShowLastWords(string key, Action then)
    {
        if (Scene.GetInChildren<GameInput>() is { } input) input.onSwipe -= OnSwipeInput;
        pauseButton.SetActive(false);
        bonusTimeController.Owner.SetActive(false);
        popupMessages.ShowNormalMessage(GameText.GetString(key), messageDuration);
        Stage.Audio.Play("date_over");
        Run(After(messageDuration, then));
    }
}
