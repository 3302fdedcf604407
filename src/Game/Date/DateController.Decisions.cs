using System.Numerics;

namespace Zelva.Game;

// Match or no match, and what it brings.
partial class DateController
{
    /// <summary>Pearls for the next saved streak of the round. After the last step there is no offer any more.</summary>
    static readonly int[] streakCosts = [1, 2, 5, 10, 25, -1];

    /// <summary>Seconds in which a candidate hears that all was right.</summary>
    public const float Farewell = .5f;

    float previousMultiplier = 1;
    int streaksRestored, candidatesUntilAutoAnswerRecharge;

    int restoreStreakCost => streakCosts[streaksRestored];

    public void ChooseGoodMatch() => ChooseMatch(true);
    public void ChooseBadMatch() => ChooseMatch(false);

    /// <summary>Chooses what is right.</summary>
    public void ChooseAutoAnswer()
    {
        ChooseMatch(rondivo.IsCurrentCandidateAGoodMatch());
        candidatesUntilAutoAnswerRecharge = 6;
    }

    public void OnSwipeInput(SwipeDirection direction)
    {
        if (!playingGame || pause.IsPaused || !matchButtons.matchButtonsRT.IsActive || !controls.Touchable || Top.Instance.IsZelvaMessageOpen()) return;
        if (direction == SwipeDirection.Right) ChooseMatch(true);
        if (direction == SwipeDirection.Left) ChooseMatch(false);
    }

    public void ChooseMatch(bool choseGood)
    {
        if (candidateMovingOffscreen || !playingGame) return;       // the buttons may still be seen while they slide away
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
        Run(SendAway(results.playerIsCorrect ? Farewell : IsPerkActive(PerkType.FasterFailureTurnaround) ? 1 : 2, explains));
    }

    void ShowRightChoice(MatchChoiceResults results, Vector2 pressedAt)
    {
        candidateVisuals.Animator.ChangeExpression(results.goodMatch ? "happy player" : "relieved player");
        vocalTools.PlayCharacterVoice(candidateCharacter, results.goodMatch ? "happy02" : "wink");
        bestMatchesController.UpdateUI(rondivo);
        AddScore(pressedAt, results.scorePoints);
        // All that there are: the next bonus time may already take more.
        int lamps = results.bonusTimeAdded ? bonusTimeController.Amount : rondivo.bonusTimeStreak;
        PlayRightChoice(lamps);
        if (rondivo.multiplier > previousMultiplier) dateHeader.MultiplierIncrease(rondivo.multiplier);
        bonusTimeController.UpdateLamps(lamps);
        if (rondivo.multiplier > 1) news.QueueTutorial("#tutMultiplier01");
        tutorialController.AdvanceTutorial(results.goodMatch);
    }

    /// <summary>The tune climbs with the lamps.</summary>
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
        // Not in the frame of the click, which has enough to do.
        yield return Wait.GameSeconds(.1f);
        if (!tutorialController.PlayerTurnFinished && (rondivo.timeLeft > 0 || !clockRuns)) PrepareNextCandidate();
        yield return Wait.GameSeconds(after - .1f);
        if (explains)
        {
            yield return Wait.GameSeconds(1);       // the points have landed by then
            news.onExplain!(DateTutorialController.LooksKey);
            yield return Wait.GameSeconds(.1f);
        }
        // The table is wanted for the news, and by the host.
        if (news.IsWaiting || !playingGame || tutorialController.PlayerTurnFinished) HideVerdict(after: .25f);
        yield return seats.SendCandidateAway();
        news.GoOn();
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

    /// <summary>A booster that nobody can buy yet: its button stays away.</summary>
    void UpdateAutoAnswerButton() => autoAnswerButton.SetActive(false);

    // ---- the score as shown: it follows when the numbers land ----

    public void AddScore(Vector2 position, int points)
    {
        if (Progress.IsSecondTutorialDateDone()) flyingScoreManager.SpawnNewItem(position, points);
    }

    void OnAddScore(int points)
    {
        dateHeader.UpdateScore(displayScore, displayScore + points);
        displayScore += points;
    }

    // ---- a broken streak, for pearls ----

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

    /// <summary>The offer has been paid for.</summary>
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
