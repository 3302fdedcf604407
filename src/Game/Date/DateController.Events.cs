namespace Zelva.Game;

// What the round tells while a decision is judged is shown between two candidates: a batch at a time, while the clock stands still.
partial class DateController
{
    const float messageDuration = 3, breath = .05f;

    readonly BetterList<RondivoActionData> pendingActionList = [], pausingActionDataList = [];

    /// <summary>The round's clock stands still while a batch of events is shown. The game itself goes on.</summary>
    bool gamePaused;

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

    /// <summary>Shows all that stops the clock, one after the other, while the music marks time. A click hurries it: nobody gains time by that.</summary>
    IEnumerator<Wait?> ShowBatch(RondivoActionData first)
    {
        gamePaused = true;
        hurry.Owner.SetActive(true);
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
        // The rest of the bar; whoever is in a hurry does without it.
        if (!hurry.IsOn) yield return Wait.GameSeconds(granted - planned);
        if (hurry.IsOn) musicController.EndPause();
        hurry.Owner.SetActive(false);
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
        Run(CoroutineUtils.AfterSeconds(.99f, () =>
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
}
