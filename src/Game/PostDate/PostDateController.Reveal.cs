/*
 * Stages the reveal after the player has chosen a candidate, and a shorter scene without question
 * or stamp. The two Build methods create the board, stamps and fast-forward once.
 * ShowBestMatchResultsScreen records and settles the choice before it starts Reveal, which runs
 * Slap, then Rejoice or MeetTheBest, and finally returns to the best-match screen. ShowOneMatch
 * goes to the final score instead. The scenes share the figures in set and the board, so each
 * yield decides what may overlap.
 */
using System.Numerics;

namespace Zelva.Game;

// The reveal whether the choice was the best match: a question, then a stamp.
partial class PostDateController
{
    /// <summary>
    /// Resting places of the board and the stamps; the animations also end at their centres.
    /// </summary>
    static readonly Rect words = new(30, 62, 372, 96), stamp = new(232, 126, 184, 100);

    GameObject bestMatchResultsRT = null!, finalQuestion = null!, finalYesRT = null!, finalNoRT = null!, fastForwardButton = null!;
    FastForward fastForward = null!;
    Label finalText = null!;
    /// <summary>
    /// Settling overwrites the round's score with the multiplied one, so the earlier value is kept
    /// for the results screen. With 1000 points and a multiplier of 3 the round ends at 3000, and
    /// this stays 1000.
    /// </summary>
    int scoreBeforeChoice;

    void BuildReveal()
    {
        bestMatchResultsRT = new("Reveal", Owner) { Bounds = Owner.Area };
        finalQuestion = bestMatchResultsRT.Place(words, new Panel(), "Question").Owner;
        var lettering = TextStyles.Display(21.5f).Centred() with { MaxLines = 3, Fit = .6f, Leading = 1.08f };
        finalText = finalQuestion.Place(finalQuestion.Area.Inset(18, 10, 18, 14), new Label("", lettering));
        finalYesRT = AddStamp("stamp_yes", "#yes", new(0xff3f8a48));
        finalNoRT = AddStamp("stamp_no", "#no", Palette.BadInk);
    }

    /// <summary>Any click fast-forwards; the button is a hint.</summary>
    void BuildFastForward()
    {
        // Comes before the button, which is placed on its object and calls its Start.
        fastForward = FastForward.Create(Owner);
        var faster = new RoundButton("fast_forward", fastForward.Start) { Tone = Tone.Paper };
        fastForwardButton = fastForward.Owner.Place(new(368, 700, 50, 50), faster, "Faster").Owner;
        // The hint goes as soon as fast-forwarding starts, whether by the button or by another
        // click.
        fastForward.onStart = () => fastForwardButton.SetActive(false);
        fastForward.Owner.SetActive(false);
        fastForwardButton.SetActive(false);
    }

    GameObject AddStamp(string picture, string word, SKColor colour)
    {
        var it = bestMatchResultsRT.Place(stamp, new Picture("Parts/" + picture), word).Owner;
        var lettering = (TextStyles.Display(44) with { Color = colour }).Centred().Label(.4f);
        var text = it.Place(it.Area.Inset(22, 20), new Label(GameText.GetString(word).ToUpperInvariant(), lettering));
        text.Owner.Rotation = -4;
        return it;
    }

    void HideReveal()
    {
        // The children are switched off one by one, not just their parent: Announce activates the
        // parent again, and a stamp left active would reappear with it.
        foreach (var it in new[] { bestMatchResultsRT, finalQuestion, finalYesRT, finalNoRT }) it.SetActive(false);
    }

    void Announce(string key, Character candidate)
    {
        bestMatchResultsRT.SetActive(true);
        finalQuestion.SetActive(true);
        // The text must be set before the width is measured below.
        finalText.Text = PostDateCoupleLetter.InsertNames(GameText.GetVariantString(key), Round.client, candidate);
        // Balances the lines of the text.
        var room = finalQuestion.Area.Inset(18, 10, 18, 14);
        // Measured from the full room each time, not from the last bounds, so that a short text
        // does not narrow the next one.
        finalText.Owner.Bounds = room.Middle(ZelvaMessage.EvenWidth(finalText, room.Width), room.Height);
    }

    void Congratulate()
    {
        // Needs a chosen match. After a wrong choice it still names the chosen candidate, not the
        // best one.
        Announce("#bestMatchCongratulations", gameResults.chosenBestMatch!);
        TweenHelper.Swell(finalQuestion, 1.2f, .2f);
    }

    /// <summary>
    /// Needs chosenMatch to be set already, as it neither calls Choose nor settles the date itself.
    /// </summary>
    IEnumerator<Wait?> ShowOneMatch()
    {
        fastForward.Owner.SetActive(true);
        Congratulate();
        yield return Wait.GameSeconds(.2f);
        set.Show(set.candidateVisuals, gameResults.chosenBestMatch!, PostDateSet.Together.Candidate);
        set.SortByDepth();
        // Not awaited: the client moves over while the candidate walks in, and the heart waits for
        // the walk to end.
        set.Stand(set.clientVisuals, PostDateSet.Together.Client, .5f);
        yield return set.WalkIn(set.candidateVisuals, fromLeft: false, 1);
        set.ShowHeart();
        set.SetExpression("happy player");
        PostDateSet.PlayAnimation(set.candidateVisuals, "#postDateAnim05");
        Stage.Audio.Play("final_choice_applause01");
        yield return Wait.GameSeconds(1.5f);
        ShowFinalScoreScreen();
    }

    /// <summary>
    /// The index is the candidate's rank among the best matches, 0 for the best, and goes to Choose
    /// as such.
    /// </summary>
    void ShowBestMatchResultsScreen(int chosenCharacterIndex, Character chosenCandidate, Character bestCandidate)
    {
        bestMatchScreen.Owner.SetActive(false);
        fastForward.Owner.SetActive(true);
        bool correct = chosenCandidate == bestCandidate;
        // Has to be read before Settle, which replaces the score.
        scoreBeforeChoice = Round.score;
        // Looks up the match that belongs to the character; it must be in the list. With three
        // best matches, rank 1 leaves 3 - 1 = 2 festival points.
        gameResults.Choose(ToolBox.Find(Round.correctCandidatesList, match => match.character == chosenCandidate)!, chosenCharacterIndex, State.perks);
        // Comes after Choose, since the summary is made from the results it fills in.
        if (tutorialDatesDone > 2) Summarise(chosenCandidate, correct);
        // Saved now, so that closing the window cannot undo the choice.
        Settle();
        Top.Instance.Zelva.candidate = chosenCandidate;
        // Only a wrong choice brings the best match on stage, so the figure is prepared ahead of
        // MeetTheBest.
        if (!correct) set.bestMatchVisuals.Prepare(bestCandidate);
        Run(Reveal(correct, chosenCandidate, bestCandidate));
    }

    /// <summary>Stores a summary of the date for the next advert; not called after rehearsals.</summary>
    void Summarise(Character chosenCandidate, bool correct)
    {
        var summary = new PreviousGameInfo();
        var type = Top.Instance.CurrentOnlineClient is null ? PreviousGameType.Main : PreviousGameType.Friend;
        summary.SetupFromGameResults(type, gameResults, chosenCandidate, correct);
        AdManager.previousGameInfo = summary;
    }

    /// <summary>
    /// By now the choice is already settled; this sequence only shows it.
    /// </summary>
    IEnumerator<Wait?> Reveal(bool correct, Character chosenCandidate, Character bestCandidate)
    {
        var (client, candidate) = (set.clientVisuals, set.candidateVisuals);
        set.ShowCouple(Round.client, chosenCandidate, PostDateSet.Apart);
        yield return set.WalkIn(candidate, fromLeft: false, 1);

        PostDateSet.PlayAnimation(client, "#postDateAnim02");
        PostDateSet.PlayAnimation(candidate, "#postDateAnim03");
        Announce("#bestMatchQuestion", chosenCandidate);
        // Runs along with the slide below, which lifts or lowers the board by 40 units into its
        // resting place; only the slide is awaited.
        TweenHelper.TweenAlpha(finalQuestion, 0, 1, .2f);
        yield return TweenHelper.TweenAnchoredPosition(finalQuestion, words.Centre + new Vector2(0, 40), words.Centre, .25f);
        // A click may have started fast-forwarding during the walk, and then the hint is no longer
        // needed.
        fastForwardButton.SetActive(!fastForward.IsOn);
        yield return Wait.GameSeconds(1.25f);

        // Waits for the stamp to land before anyone reacts to it.
        yield return Wait.For(Slap(correct ? finalYesRT : finalNoRT));
        yield return Wait.For(correct ? Rejoice() : MeetTheBest(bestCandidate));

        HideReveal();
        set.HideHeart();
        // Only rehearsals are followed by an explanation, with a text for each outcome.
        if (tutorialDatesDone < 3) yield return Top.Instance.Zelva.Explain(correct ? "#tutPostDate02" : "#tutPostDate03");
        Music.Play();
        client.Owner.SetActive(false);
        candidate.Owner.SetActive(false);
        bestMatchScreen.Owner.SetActive(true);
        fastForwardButton.SetActive(false);      // would cover a person; clicks still work
        // Gets the score from before the choice, because the round already holds the settled one.
        bestMatchScreen.ShowResults(scoreBeforeChoice);
    }

    IEnumerator<Wait?> Slap(GameObject stamped)
    {
        stamped.SetActive(true);
        stamped.Scale = new(2);
        // Shrinks during the fall, with the same duration and easing. Only the fall is awaited, so
        // the sound comes on impact.
        stamped.ScaleTo(1, .25f, Ease.InCubic);
        yield return TweenHelper.TweenAnchoredPosition(stamped, stamp.Centre - new Vector2(0, 300), stamp.Centre, .25f).Eased(Ease.InCubic);
        Stage.Audio.Play("yes_no_slapdown");
    }

    IEnumerator<Wait?> Rejoice()
    {
        set.ShowHeart();
        set.SetExpression("happy player");
        set.Stand(PostDateSet.Together, .4f);
        PostDateSet.PlayAnimation(set.clientVisuals, "#postDateAnim04");
        // The delays are left to the audio, so neither sound holds up the animations; the scene
        // itself waits 2.6 seconds in all.
        Stage.Audio.Play("final_choice_correct", delay: .25);
        Stage.Audio.Play("final_choice_applause02", delay: .75);
        yield return Wait.GameSeconds(.1f);
        PostDateSet.PlayAnimation(set.candidateVisuals, "#postDateAnim05", 1);
        yield return Wait.GameSeconds(2.5f);
    }

    IEnumerator<Wait?> MeetTheBest(Character best)
    {
        PostDateSet.PlayAnimation(set.clientVisuals, "#postDateAnim06");
        PostDateSet.PlayAnimation(set.candidateVisuals, "#postDateAnim07");
        Stage.Audio.Play("final_choice_incorrect", delay: .25);
        yield return Wait.GameSeconds(1.1f);

        // Stamp and question are hidden singly because their parent is needed again: Announce
        // brings the question back for the best match, while the stamp stays away.
        finalNoRT.SetActive(false);
        finalQuestion.SetActive(false);
        set.ShowBestMatch(best);
        Stage.Audio.Play("best_match_camera_swoosh");
        set.Stand(PostDateSet.Aside, .5f);
        // Awaited, so that the best match reacts only when the view has arrived.
        yield return set.Swing(toBestMatch: true, .5f);
        PostDateSet.PlayAnimation(set.bestMatchVisuals, "#postDateAnim08");
        Announce("#bestMatchWrongAnswer", best);
        yield return Wait.GameSeconds(2.8f);
        Stage.Audio.Play("best_match_camera_swoosh");
        yield return set.Swing(toBestMatch: false, .7f);

        // The couple moves closer and is content.
        Congratulate();
        set.SetExpression("content player");
        set.Stand(PostDateSet.Content, .6f);
        yield return Wait.GameSeconds(.2f);
        PostDateSet.PlayAnimation(set.candidateVisuals, "#postDateAnim10", 1);
        Stage.Audio.Play("final_choice_applause01");
        yield return Wait.GameSeconds(.1f);
        PostDateSet.PlayAnimation(set.clientVisuals, "#postDateAnim09");
        yield return Wait.GameSeconds(2.5f);
        // Left active until here, well after the view has swung back to the couple.
        set.bestMatchVisuals.Owner.SetActive(false);
    }
}
