namespace Zelva.Game;

// Questions and answers: after the greeting, the picker offers three topics. The candidate answers the chosen one while the wheels
// spin; they stop when the answer ends.
partial class DateController
{
    bool isFirstQuestion;

    /// <summary>Animations of the last three greetings.</summary>
    readonly Queue<string> lastGreetings = new();

    void OnDialogueFinished()
    {
        if (!playingGame || candidateMovingOffscreen || tutorialController.DoNextTutorial()) return;
        if (isFirstQuestion)
        {
            ShowTopicPicker(false);
            if (tutorialController.ShowClientViewButton()) clientViewRT.SetActive(true);
        }
        else if (topicPicker.Owner.IsActive) topicPicker.StopSpinning();
    }

    public void ShowTopicPicker(bool spin)
    {
        bool offers = rondivo.bioTopicsToDiscussList.Count > 0 && tutorialController.ShowTopicPicker();
        topicPicker.Owner.SetActive(offers);
        if (!offers) return;
        topicPicker.Populate(rondivo.bioTopicsToDiscussList, IsPerkActive(PerkType.QuickQuestions), doingTopicPickerTutorial);
        if (spin) topicPicker.Spin();
    }

    public void OnTopicItemChosen(CharacterBioTopic topic)
    {
        if (candidateMovingOffscreen) return;
        ShowSaveStreakButton(false);
        int opinion = RevealTopic(topic, true);
        var look = OpinionLook.Of(opinion);
        answerVerdict.ShowOpinion(clientCharacter, opinion, CharacterBioTopicHelper.GetStringForItemType(candidateCharacter, topic));
        uiClientVisuals.Animator.ChangeExpression(look.Expression);
        ReactAtTable(answerVerdict);
        SayRevealedTopic(topic);
        AddScore(answerVerdict.Owner.PointToStage(new(-6, 26)), rondivo.AddScore(look.Points));
        Stage.Audio.Play(look.Sound);
        StatHelper.UpdateMissionStat(State, StatStrings.questionsAsked);
        isFirstQuestion = false;
        if (!doingTopicPickerTutorial) ShowTopicPicker(true);
    }

    /// <summary>Shows a topic of the candidate; returns the client's opinion.</summary>
    public int RevealTopic(CharacterBioTopic topic, bool clearCandidateReveal)
    {
        int opinion = rondivo.RevealCandidateTopic(topic);
        candidateBio.MatchItem(topic, opinion, true);
        // An answer is shown by `answerVerdict`.
        candidateBioItemReveal.Reveal(candidateCharacter, clearCandidateReveal ? CharacterBioTopic.None : topic, clearCandidateReveal);
        if (candidateBioItemReveal.GetItemForTopic(topic) is { } item)
        {
            candidateBio.MatchItem(item, opinion, true, false);
            if (opinion > 1) candidateBioItemReveal.ShowSparkleEffectForItem(item);
        }
        return opinion;
    }

    public void SayRevealedTopic(CharacterBioTopic topic)
    {
        var person = candidateCharacter;
        switch (topic)
        {
            case <= CharacterBioTopic.Romance:
                int trait = CharacterBioTopicHelper.GetTraitNumber(person, topic);
                string line = ChooseLine($"#dateTrait{trait:00}", "#dateCandidate02");
                SayLine(line, "@persType", CharacterBioTopicHelper.GetTraitString(person, topic));
                break;
            case CharacterBioTopic.Interest1: SayInterest("#dateCandidate03", person.Personality.hobbies[0]); break;
            case CharacterBioTopic.Interest2: SayInterest("#dateCandidate04", person.Personality.hobbies[1]); break;
            case CharacterBioTopic.Occupation:
                string job = InterestOccupationHelper.GetOccupationString(person.Occupation.occupationKey, true);
                SayLine("#dateCandidate05", "@occupation", job);
                break;
            default: SayText("", candidateVisuals, ""); break;
        }

        void SayInterest(string line, string interest) => SayLine(line, "@interest", GameText.GetString(interest));
    }

    void Greet()
    {
        string line = ChooseLine($"#dateHello{(StereoType)candidateCharacter.outerTypeNumber}", "#dateCandidate01");
        SayLine(line, "@candidateName", candidateCharacter.GetDisplayName(), ChooseGreeting(line));
    }

    /// <summary>The line's animation, or another style's if one of the last three candidates had the same.</summary>
    string ChooseGreeting(string line)
    {
        string animation = AnimationOf(line);
        if (lastGreetings.Contains(animation))
        {
            string[] others = [.. Enum.GetNames<StereoType>().Select(style => AnimationOf("#dateHello" + style)).Except(lastGreetings)];
            animation = others[GameContext.Current.Flair.Range(0, others.Length)];
        }
        if (lastGreetings.Count == 3) lastGreetings.Dequeue();
        lastGreetings.Enqueue(animation);
        return animation;
    }

    /// <summary>
    /// Mostly picks an unheard line of the candidate's style or trait, and now and then a general one, so that a greeting does not
    /// reveal the type.
    /// </summary>
    static string ChooseLine(string own, string anybodys)
    {
        bool isOwn = GameContext.Current.Flair.Range(0, 9) != 0 && GameText.HasUnheardVariant(own);
        return isOwn || !GameText.HasUnheardVariant(anybodys) ? own : anybodys;
    }

    string AnimationOf(string line) => dialogueTable.GetValue(line, "animation");

    void SayLine(string key, string placeholder, string value, string? animation = null) =>
        SayText(GameText.GetVariantString(key).Replace(placeholder, value), candidateVisuals, animation ?? AnimationOf(key));

    public void SayText(string text, CharacterVisualsBase figure, string animation) =>
        convTools.SayLine(figure, TranslationText.ReplaceGenderText(text, figure.character!.GetGender())!, animation);
}
