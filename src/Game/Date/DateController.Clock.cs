namespace Zelva.Game;

// The clock and the end.
partial class DateController
{
    /// <summary>What the clock shows. It lags behind the round's own while bonus time is being counted up.</summary>
    float displayTime;
    bool syncDisplayTime = true, isOver;

    protected override void Update()
    {
        if (!playingGame || gamePaused || !clockRuns) return;
        float passed = Stage.Time.Delta;
        rondivo.Update(passed);
        displayTime = syncDisplayTime ? rondivo.timeLeft : Math.Max(0, displayTime - passed);
        if (rondivo.timeLeft >= 0) dateHeader.UpdateTimeText(displayTime);
        else GameOver();
    }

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
            dateScoreUI.onAnimationComplete = () => GetRoot().EndDate(results);
            dateScoreUI.Show(results);
        });
    }

    /// <summary>A rehearsal has ended.</summary>
    public void TutorialOver()
    {
        isOver = true;
        playingGame = false;
        StopMusic();
        ShowLastWords("#trainingComplete", () => GetRoot().EndDate(rondivo.GameOver()));
    }

    void ShowLastWords(string key, Action then)
    {
        if (Scene.GetInChildren<GameInput>() is { } input) input.onSwipe -= OnSwipeInput;
        pauseButton.SetActive(false);
        hurry.Owner.SetActive(true);
        bonusTimeController.Owner.SetActive(false);
        popupMessages.ShowNormalMessage(GameText.GetString(key), messageDuration);
        Stage.Audio.Play("date_over");
        Run(CoroutineUtils.AfterSeconds(messageDuration, then));
    }
}
