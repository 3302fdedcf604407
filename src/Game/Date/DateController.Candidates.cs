namespace Zelva.Game;

// One candidate: prepared while the last one leaves, brought in, greeted, compared with the client.
partial class DateController
{
    /// <summary>Fixed candidates in the rehearsals; later they are random.</summary>
    Rondivo.ChooseCandidateCriteria NextCriteria => (Progress.tutorialDatesDone, rondivo.totalCandidates) switch
    {
        (0, 0 or 2) => Rondivo.ChooseCandidateCriteria.Good,
        (0, 1) => Rondivo.ChooseCandidateCriteria.Bad,
        (1, 0 or 1) => Rondivo.ChooseCandidateCriteria.Good,
        (2, _) when rondivo.numberOfCorrectCandidates == 3 => Rondivo.ChooseCandidateCriteria.Perfect,
        _ => Rondivo.ChooseCandidateCriteria.Default,
    };

    /// <summary>Preloads the next candidate, so that they can enter without a delay.</summary>
    void PrepareNextCandidate() => candidateVisuals.Prepare(rondivo.PrepareNextCandidate(NextCriteria));

    public void BringInNewCandidate()
    {
        matchBanners.HideAll();
        isFirstQuestion = true;
        uiClientVisuals.Animator.ResetExpression();
        clientVisuals.Animator.ResetExpression();
        candidateCharacter = rondivo.ChooseNextCandidate(NextCriteria);
        candidateVisuals.GenerateCharacter(candidateCharacter);
        DateSeats.Settle(candidateVisuals);
        // Most keep their hands free to gesture.
        if (GameContext.Current.Flair.Range(0, 3) == 0) RestHands(candidateVisuals);
        else candidateVisuals.RestingArms = ArmPose.Rest;
        candidateBio.Populate(candidateCharacter, false);
        candidateLooks.Populate(clientCharacter, candidateCharacter, tells: !Progress.IsThirdTutorialDateDone());
        Top.Instance.Zelva.candidate = candidateCharacter;
        // Clears the verdict before the buttons.
        HideVerdict(after: .36f);
        seats.BringInCandidate().Then(OnCandidateArrived);
    }

    void OnCandidateArrived()
    {
        candidateMovingOffscreen = false;
        if (!playingGame)
        {
            GameOver();
            return;
        }
        tutorialController.BringInNewCandidate(clientCharacter, candidateCharacter);
        if (tutorialController.ShowMatchButtons()) matchButtons.Show();
        UpdateAutoAnswerButton();

        convTools.pause = tutorialController.HostIsNext ? 1.6f : 0;
        Greet();
        candidateBioItemReveal.ClearSparkleEffects();
        RevealByBoosters();
        StartPickup();
    }

    /// <summary>Without points or a spoken answer.</summary>
    void RevealByBoosters()
    {
        for (var perk = PerkType.RevealActivity; perk <= PerkType.RevealOccupation; perk++)
            if (IsPerkActive(perk)) RevealTopic(perk switch
            {
                PerkType.RevealInterest => CharacterBioTopic.Interest1,
                PerkType.RevealOccupation => CharacterBioTopic.Occupation,
                _ => (CharacterBioTopic)(perk - PerkType.RevealActivity),
            }, false);
    }

    // ---- the client view ----

    /// <summary>Zooms out to show both people.</summary>
    public void CompareWithClient()
    {
        ShowSaveStreakButton(false);
        clientViewRT.SetActive(false);
        seats.SitTogether(true);
        RestHands(clientVisuals, isThinking: true);
        candidateBio.Owner.SetActive(true);
        candidateBioItemReveal.Hide();
        answerVerdict.Hide();
        convTools.Hide();
        topicPicker.Owner.SetActive(false);
        bestMatchesController.ShowMatchesUI(false);
        returnToCandidateViewButton.SetActive(true);
        clientTypeRT.SetActive(clientCharacter.outerTypeRevealed);
        viewingBothCharacters = true;
    }

    public void ReturnToCandidateViewButtonPressed()
    {
        ReturnToCandidateView();
        if (rondivo.bioTopicsToDiscussList.Count == 0 || !tutorialController.ShowTopicPicker()) return;
        // Its wheels may still spin: the answer that stops them may have been cut off.
        topicPicker.Owner.SetActive(true);
        topicPicker.StopSpinning();
    }

    public void ReturnToCandidateView()
    {
        seats.SitTogether(false).Then(() =>
        {
            bool showsCandidate = playingGame && !candidateMovingOffscreen && !viewingBothCharacters;
            if (showsCandidate && tutorialController.ShowClientViewButton()) clientViewRT.SetActive(true);
        });
        returnToCandidateViewButton.SetActive(false);
        candidateBio.Owner.SetActive(false);
        clientTypeRT.SetActive(false);
        bestMatchesController.ShowMatchesUI(Progress.IsSecondTutorialDateDone());
        viewingBothCharacters = false;
    }

    /// <summary>Resting pose: a glass where there are drinks, a flower at a festival, else free or at the chin.</summary>
    public static void RestHands(CharacterVisuals figure, bool isThinking = false)
    {
        bool isFestival = DatingSceneBackgroundLoader.Festival is not null;
        figure.Held = isFestival ? "flower" : "glass";
        bool holds = isFestival || Venue.Of(GameState.Current!.location) is { HasDrinks: true };
        figure.RestingArms = holds ? ArmPose.Hold : isThinking ? ArmPose.Chin : ArmPose.Rest;
    }
}
