using System.Numerics;

namespace Zelva.Game;

// The match decision and its results.
partial class DateController
{
    /// <summary>Price in pearls of each saved streak of a round. After the last one there is no offer.</summary>
    static readonly int[] streakCosts = [1, 2, 5, 10, 25, -1];

    float previousMultiplier = 1;
    int streaksRestored, candidatesUntilAutoAnswerRecharge;

    int restoreStreakCost => streakCosts[streaksRestored];

    public void ChooseGoodMatch() => ChooseMatch(true);
    public void ChooseBadMatch() => ChooseMatch(false);

    /// <summary>Decides correctly.</summary>
    public void ChooseAutoAnswer()
    {
        ChooseMatch(rondivo.IsCurrentCandidateAGoodMatch());
        candidatesUntilAutoAnswerRecharge = 6;
    }

    public void OnSwipeInput(SwipeDirection direction)
    {
        bool canChoose = playingGame && !pause.IsPaused && matchButtons.matchButtonsRT.IsActive && controls.Touchable;
        if (!canChoose || Top.Instance.IsZelvaMessageOpen()) return;
        if (direction == SwipeDirection.Right) ChooseMatch(true);
        if (direction == SwipeDirection.Left) ChooseMatch(false);
    }

    public void ChooseMatch(bool choseGood)
    {
        if (candidateMovingOffscreen || !playingGame) return;       // a click may come while the candidate leaves
        bool wasViewingBoth = viewingBothCharacters;
        if (wasViewingBoth) ReturnToCandidateView();
        CheckMatch(choseGood, wasViewingBoth);
    }

    void CheckMatch(bool playerChoseGood, bool playerWasViewingBothCharacters)
    {
        ShowSaveStreakButton(false);
        var pressed = playerChoseGood ? matchButtons.goodMatchButton.Owner : matchButtons.badMatchButton.Owner;
        var pressedAt = pressed.StageCentre;
        HideItemsAfterMatchChoice(playerWasViewingBothCharacters);
        tutorialController.HideAll();
        doingTopicPickerTutorial = false;
        StopAnimation();

        var results = rondivo.CheckMatch(playerChoseGood);
        decisionVerdict.ShowDecision(clientCharacter, results.playerIsCorrect, playerChoseGood);
        ReactAtTable(decisionVerdict);
        choiceFeedback.Show(playerChoseGood, results.playerIsCorrect, playerWasViewingBothCharacters);
        var reasons = rondivo.GetReasons(inFavour: results.goodMatch).Take(VerdictReasons.shown).ToArray();
        bool explains = tutorialController.ExplainsLooks(reasons);
        if (explains || !results.playerIsCorrect) verdictReasons.Show(candidateCharacter, reasons);
        if (results.playerIsCorrect) ShowRightChoice(results, pressedAt);
        else ShowWrongChoice(results);

        candidateMovingOffscreen = true;
        pickups.CountDown(rondivo);
        if (candidatesUntilAutoAnswerRecharge > 0) candidatesUntilAutoAnswerRecharge--;
        previousMultiplier = rondivo.multiplier;
        float wrongFarewell = IsPerkActive(PerkType.FasterFailureTurnaround) ? 1 : 2;
        Run(SendAway(results.playerIsCorrect ? Rondivo.Farewell : wrongFarewell, explains));
    }

    void ShowRightChoice(MatchChoiceResults results, Vector2 pressedAt)
    {
        candidateVisuals.Animator.ChangeExpression(results.goodMatch ? "happy player" : "relieved player");
        vocalTools.PlayCharacterVoice(candidateCharacter, results.goodMatch ? "happy02" : "wink");
        bestMatchesController.UpdateUI(rondivo);
        AddScore(pressedAt, results.scorePoints);
        // All lamps shown: the target may have been raised already.
        int lamps = results.bonusTimeAdded ? bonusTimeController.Amount : rondivo.bonusTimeStreak;
        PlayRightChoice(lamps);
        if (rondivo.multiplier > previousMultiplier) dateHeader.MultiplierIncrease(rondivo.multiplier);
        bonusTimeController.UpdateLamps(lamps);
        if (rondivo.multiplier > 1) roundEvents.QueueTutorial("#tutMultiplier01");
        tutorialController.AdvanceTutorial(results.goodMatch);
    }

    /// <summary>One higher sound for each lamp.</summary>
    void PlayRightChoice(int lamps) => Stage.Audio.Play(lamps < 2 ? "correct_choice" : $"correct_choice_{Math.Min(lamps, 4)}");

    void ShowWrongChoice(MatchChoiceResults results)
    {
        convTools.AnimateCharacter(candidateVisuals, results.goodMatch ? "disappointed01_player" : "irritated01");
        Stage.Audio.Play("incorrect_choice");
        if (rondivo.multiplier >= previousMultiplier) return;
        dateHeader.MultiplierDecrease(rondivo.multiplier);
        bonusTimeController.UpdateLamps(0);
        ShowSaveStreakButton(true);
    }

    IEnumerator<Wait?> SendAway(float after, bool explains)
    {
        // Delayed, as the frame of the click is busy enough.
        yield return Wait.GameSeconds(.1f);
        if (!tutorialController.PlayerTurnFinished && (rondivo.timeLeft > 0 || !clockRuns)) PrepareNextCandidate();
        yield return Wait.GameSeconds(after - .1f);
        if (explains)
        {
            yield return Wait.GameSeconds(1);       // until the points have landed
            pause.Pause();
            yield return Top.Instance.Zelva.Explain(DateTutorialController.LooksKey);
            pause.Resume();
        }
        // Clears the table for round events and the host.
        if (roundEvents.IsWaiting || !playingGame || tutorialController.PlayerTurnFinished) HideVerdict(after: .25f);
        yield return seats.SendCandidateAway();
        roundEvents.GoOn();
    }

    /// <summary>In a wide window the client also sits beside the verdict, and must not look as if nothing had happened.</summary>
    void ReactAtTable(ClientVerdict verdict)
    {
        if (seats.ShowsClient) clientVisuals.Animator.ChangeExpression(verdict.Face);
    }

    void HideVerdict(float after = 0)
    {
        decisionVerdict.Hide(after);
        verdictReasons.Hide(after);
    }

    void HideItemsAfterMatchChoice(bool playerWasViewingBothCharacters)
    {
        clientViewRT.SetActive(false);
        matchButtons.Hide(playerWasViewingBothCharacters);
        topicPicker.Owner.SetActive(false);
        convTools.Hide();
        candidateBioItemReveal.Hide();
        answerVerdict.Hide();
    }

    void StopAnimation() => candidateVisuals.Owner.Get<CharacterAnimation>()!.Animation.Stop();

    /// <summary>Hides the button of a booster that is not sold yet.</summary>
    void UpdateAutoAnswerButton() => autoAnswerButton.SetActive(false);

    // ---- the displayed score: it rises when the numbers land ----

    public void AddScore(Vector2 position, int points)
    {
        if (Progress.IsSecondTutorialDateDone()) flyingScoreManager.SpawnNewItem(position, points);
    }

    void OnAddScore(int points)
    {
        dateHeader.UpdateScore(displayScore, displayScore + points);
        displayScore += points;
    }

    // ---- buying back a streak ----

    public void ShowSaveStreakButton(bool show)
    {
        if (show && restoreStreakCost > 0 && rondivo.timeLeft > 3)
        {
            saveStreakPopup.Populate(restoreStreakCost);
            saveStreakPopup.AnimateIn();
            dateHeader.PlayerIsShownSaveStreak();
            return;
        }
        saveStreakPopup.Hide();
        dateHeader.PlayerEndedSaveStreak();
    }

    /// <summary>Called after the payment.</summary>
    public void RestorePreviousStreak()
    {
        rondivo.RestorePreviousStreak();
        rondivo.PealsSpent(restoreStreakCost);
        bonusTimeController.UpdateLamps(rondivo.bonusTimeStreak);
        dateHeader.UpdateMultiplierText(rondivo.multiplier);
        previousMultiplier = rondivo.multiplier;
        ShowSaveStreakButton(false);
        dateHeader.UpdatePearlsText(State.player.pearls);
        streaksRestored++;
    }
}
