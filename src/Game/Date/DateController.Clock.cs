namespace Zelva.Game;

// The clock and the end.
partial class DateController
{
    bool isOver;

    protected override void Update()
    {
        if (!playingGame || roundEvents.StopsClock || !clockRuns) return;
        float passed = Stage.Time.Delta;
        rondivo.Update(passed);
        roundEvents.UpdateDisplayTime(passed);
        if (rondivo.timeLeft >= 0) dateHeader.UpdateTimeText(roundEvents.DisplayTime);
        else GameOver();
    }

    /// <summary>Ends the date, but only after the candidate has left: bonus time may follow.</summary>
    void GameOver()
    {
        if (rondivo.timeLeft > 0 || isOver) return;
        if (playingGame) ProvisionalSave.Write(rondivo.GameOver());
        playingGame = false;
        roundEvents.ShowTimeUp();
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
            candidateVisuals.Animator.ChangeExpression("happy player");
            dateScoreUI.onAnimationComplete = () => onOver(results);
            dateScoreUI.Show(results);
        });
    }

    /// <summary>Ends a rehearsal.</summary>
    public void TutorialOver()
    {
        ProvisionalSave.Write(rondivo.GameOver());
        isOver = true;
        playingGame = false;
        pause.StopMusic(2.5f);
        // The last candidate has left.
        candidateVisuals.Owner.SetActive(false);
        clientVisuals.Animator.ChangeExpression("happy player");
        seats.TurnToClient().Then(() => convTools.AnimateCharacter(clientVisuals, "happy02_player"));
        ShowLastWords("#trainingComplete", () => onOver(rondivo.GameOver()));
    }

    void ShowLastWords(string key, Action then)
    {
        pauseButton.SetActive(false);
        HideVerdict();
        fastForward.Owner.SetActive(true);
        bonusTimeController.Owner.SetActive(false);
        popupMessages.ShowNormalMessage(GameText.GetString(key), RoundEvents.MessageDuration);
        Stage.Audio.Play("date_over");
        Run(CoroutineUtils.AfterSeconds(RoundEvents.MessageDuration, then));
    }

    /// <summary>The last decision has won bonus time.</summary>
    void CancelGameOver()
    {
        if (playingGame) return;
        playingGame = true;
        PlayMusic();
    }
}
