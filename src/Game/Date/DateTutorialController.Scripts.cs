namespace Zelva.Game;

// The host's lines in the first two rehearsals, in order. A message that shows a button waits until the player uses it.
partial class DateTutorialController
{
    /// <summary>Shows the script's next message, or starts the player's turn.</summary>
    bool DoNextScriptedMessage()
    {
        foreach (var (key, then) in IsDoingFirstDateTutorial() ? LooksScript : QuestionsScript)
        {
            if (GameState.Current!.tutorial.HasSeenMessage(key)) continue;
            // The turn begins while the host explains it.
            if (key == "#tutQuestionsDate12") BeginPlayerTurnWithQuestions();
            Zelva.ShowTutorial(key, then, true);
            return true;
        }
        // Reached only with tutorials off: the player starts alone.
        if (playerTurn) return false;
        if (IsDoingFirstDateTutorial()) BeginPlayerTurnByLooks();
        else BeginPlayerTurnWithQuestions();
        return true;
    }

    (string, Action?)[] LooksScript =>
    [
        ("#tutAppearanceDate03", RevealAppearanceOpinions),
        ("#tutAppearanceDate04", null),
        ("#tutAppearanceDate05", RevealAppearanceOpinions),
        ("#tutAppearanceDate06", null),
        ("#tutAppearanceDate07", BeginPlayerTurnByLooks),
    ];

    (string, Action?)[] QuestionsScript =>
    [
        ("#tutQuestionsDate02", OfferQuestions),
        ("#tutQuestionsDate03", null),
        ("#tutQuestionsDate04", GoOn),
        ("#tutQuestionsDate05", null),
        ("#tutQuestionsDate06", GoOn),
        ("#tutQuestionsDate07", null),
        ("#tutQuestionsDate08", GoOn),
        ("#tutQuestionsDate09", null),
        ("#tutQuestionsDate10", RevealTheRest),
        ("#tutQuestionsDate11", null),
        ("#tutQuestionsDate12", null),
    ];

    void GoOn() => DoNextTutorial();

    void BeginPlayerTurn()
    {
        showMatchButtons = playerTurn = true;
        playerTurnCharactersRemaining = matchesForPlayerToMake;
        lamps.Show(matchesForPlayerToMake, 0);
        dateController.matchButtons.Show();
        LockControls(false);
    }

    void BeginPlayerTurnByLooks()
    {
        BeginPlayerTurn();
        ShowSmallClient();
    }

    void BeginPlayerTurnWithQuestions()
    {
        showClientViewButton = showTopicPicker = true;
        BeginPlayerTurn();
        dateController.clientViewRT.SetActive(true);
        dateController.ShowTopicPicker(false);
        Top.Instance.tutorialController.UnblockInput();
    }

    void OfferQuestions()
    {
        showTopicPicker = true;
        dateController.matchButtons.Show();
        dateController.ShowTopicPicker(false);
        DoNextTutorial();
    }

    void RevealTheRest()
    {
        Stage.Audio.Play("auto_reveal_information");
        CharacterBioTopic[] rest =
        [
            CharacterBioTopic.Interest2, CharacterBioTopic.Organisation, CharacterBioTopic.Social,
            CharacterBioTopic.Tradition, CharacterBioTopic.Romance,
        ];
        foreach (var topic in rest) dateController.candidateBio.MatchItem(topic, rondivo.RevealCandidateTopic(topic), true);
        Run(CoroutineUtils.AfterSeconds(2, GoOn));
    }
}
