/*
 * Drives a round as a chain of coroutines. Show starts Play, which wipes in, announces the theme
 * and loops over characterList, waiting in each pass until a button sets vote. Play then leads to
 * SendResults, directly or by way of the picker. The reply leads to ShowResults or to an offer to
 * try again; SendLastVotes joins the chain at the sending step. ReturnToMainMenu is the shared way
 * out, and OnDisabled undoes a pause that is still on.
 */
using System.Numerics;

namespace Zelva.Game;

/// <summary>
/// A voting round: the curtains open on one entry after the other, and each gets a yay or a nay. After several yays the player
/// gives one of them an extra point. Then all votes are sent at once, and the reward is shown. Each round needs a new object.
/// </summary>
public sealed partial class YayOrNayGame : Component
{
    const float wipe = .75f, opening = .35f, closing = .3f;

    BetterList<OnlineYayOrNayCharacterInfo> characterList = [];
    /// <summary>
    /// Play raises this right after the vote, so during the verdict it already points to the next
    /// entry. After the last one it equals Count.
    /// </summary>
    int candidateIndex;
    /// <summary>
    /// Null while an entry waits for its answer. BringInCandidate clears it, a button sets it and
    /// Play polls it.
    /// </summary>
    bool? vote;
    Voice? gameMusic;

    static Top Top => Top.Instance;
    static GameState State => GameState.Current!;

    /// <summary>Called when the curtain covers all.</summary>
    public required Action Covered { get; init; }

    /// <summary>
    /// Call with at least one entry, since Play reads characterList[0] without a check.
    /// </summary>
    public void Show(BetterList<OnlineYayOrNayCharacterInfo> characterList, string theme)
    {
        this.characterList = characterList;
        themeText.Text = signText.Text = GameText.Fill("#yonGameTheme", ("theme", theme));
        Run(Play());
    }

    /// <summary>Sends unconfirmed votes again, and shows their reward like that of any round.</summary>
    public void SendLastVotes()
    {
        characterList = State.online.unsentVotes!.list;
        Run(PlayEnd());

        IEnumerator<Wait?> PlayEnd()
        {
            yield return Wait.For(WipeIn());
            // WipeIn has just switched the window on. There is nothing to vote on here, so it goes
            // off again while the curtain still covers it.
            sceneParentGO.SetActive(false);
            yield return Wait.For(WipeOut());
            PlayMusic();
            SendResults();
        }
    }

    #region Voting

    IEnumerator<Wait?> Play()
    {
        yield return Wait.For(WipeIn());
        Stage.Audio.Prepare("yay_or_nay_music");
        // Loading starts under the curtain and can go on during the wipe and the sign; the loop
        // waits for whatever remains.
        var ready = candidateVisuals.Prepare(characterList[0].character);
        yield return Wait.For(WipeOut());
        PlayMusic();
        yield return Wait.For(AnnounceTheme());
        pauseButtonRT.SetActive(true);

        while (candidateIndex < characterList.Count)
        {
            yield return Wait.Until(ready);
            yield return Wait.For(BringInCandidate(characterList[candidateIndex]));
            while (vote is null) yield return null;
            // The next entry loads while the verdict is still playing. With three entries the
            // index goes to 1, 2 and then 3, where nothing more is loaded and the loop ends.
            if (++candidateIndex < characterList.Count) ready = candidateVisuals.Prepare(characterList[candidateIndex].character);
            yield return Wait.For(ShowVerdict(vote.Value));
        }
        yield return Wait.For(ShowVotingFinishedText());

        var yays = new BetterList<OnlineYayOrNayCharacterInfo>();
        foreach (var info in characterList)
            if (info.votedYay) yays.Add(info);
        // An extra point needs a choice: with no yay or one the votes go out directly, from two on
        // the picker opens and OnPickedCandidates sends them.
        if (yays.Count < 2) SendResults();
        else yield return Wait.For(BringInPicker(yays));
    }

    void PlayMusic() => gameMusic = Stage.Audio.Play("yay_or_nay_music");

    IEnumerator<Wait?> BringInCandidate(OnlineYayOrNayCharacterInfo info)
    {
        vote = null;
        candidateVisuals.Owner.SetActive(true);
        candidateVisuals.GenerateCharacter(info.character);
        candidateVisuals.Animator.SetAnimate(true);
        candidateVisuals.Animator.varyIdleAnimation = false;
        candidateVisuals.Animator.IdleAtPlayer(true);
        candidateVisuals.Animator.ChangeExpression(info.expression);
        nameText.Text = ToolBox.EscapeTags(info.character.GetDisplayName());
        themeQuestionText.Text = GameText.Fill("#yonGameThemeLeadIn", info.character);
        nameText.Owner.SetActive(true);
        nameText.Unroll(.15f);

        Stage.Audio.Play("open_curtains");
        rightCurtainGO.ScaleTo(open, opening, Ease.InOutSine);
        // Both curtains take the same time, so waiting for one is enough. The buttons come after
        // this, so that no vote is given before the entry is seen.
        yield return leftCurtainGO.ScaleTo(open, opening, Ease.InOutSine);
        // Each entry strikes a pose.
        candidateVisuals.SetArmPose(poses[candidateIndex % poses.Length]);
        votingButtonsParentRT.SetActive(true);
        foreach (var button in votingButtonsParentRT.Children)
        {
            button.Scale = new(.8f);
            button.ScaleTo(1, .22f, Ease.OutBack);
        }
        flashingLights.IsOn = true;
    }

    public void YayButtonClicked() => VoteOnCandidate(true);
    public void NayButtonClicked() => VoteOnCandidate(false);

    /// <summary>Votes once, since the buttons disappear.</summary>
    void VoteOnCandidate(bool voteYay)
    {
        votingButtonsParentRT.SetActive(false);
        characterList[candidateIndex].votedYay = voteYay;
        // Releases the loop in Play. The lasting record is votedYay on the entry, which decides
        // who reaches the picker.
        vote = voteYay;
    }

    /// <summary>Moves a thumb from its button onto the closing curtain. Both votes have a cheerful one.</summary>
    IEnumerator<Wait?> ShowVerdict(bool isYay)
    {
        flashingLights.IsOn = false;
        candidateVisuals.Animator.ChangeExpression(isYay ? "ecstatic player" : "incredulous player");
        candidateVisuals.SetArmPose(isYay ? ArmPose.Wave : ArmPose.Shrug);

        var it = verdict.Owner;
        verdict.IsYay = isYay;
        // The same thumb serves each vote, so place, scale, turn and opacity all start over. It
        // starts close to the thumb on the clicked ticket: x is 272 for yay, where the ticket has
        // 18 + 204 + 46 = 268, and 68 for nay, where it has 18 + 46 = 64.
        it.SetActive(true);
        (it.Position, it.Scale, it.Rotation, it.Alpha) = (new(isYay ? 272 : 68, 698), new(.4f), isYay ? -30 : 30, 1);
        it.MoveTo(new(216, 430), .3f, Ease.OutCubic);
        it.ScaleTo(1, .34f, static t => Ease.Overshoot(t, 2.6f));
        it.TurnTo(isYay ? -8 : 8, .34f, Ease.OutBack);
        yield return Wait.GameSeconds(.25f);        // time to see the entry's reaction

        nameText.Owner.ScaleTo(new Vector2(0, 1), .2f, Ease.InCubic);
        rightCurtainGO.ScaleTo(Vector2.One, closing, Ease.InQuad);
        yield return leftCurtainGO.ScaleTo(Vector2.One, closing, Ease.InQuad);
        if (isYay) applause.Play();
        candidateVisuals.Owner.SetActive(false);
        yield return Wait.GameSeconds(.35f);
        it.MoveBy(new(0, isYay ? -60 : 60), .2f, Ease.InCubic);
        yield return it.FadeTo(0, .2f);
        it.SetActive(false);
    }

    IEnumerator<Wait?> ShowVotingFinishedText()
    {
        const float rise = 1.75f, fade = .25f;
        pauseButtonRT.SetActive(false);
        var it = votingFinishedText.Owner;
        it.SetActive(true);
        Stage.Audio.Play("voting_finished");
        applause.Play();
        it.Scale = Vector2.Zero;
        it.ScaleTo(1, rise / 2, Ease.OutCubic);
        it.MoveBy(new(0, -150), rise, Ease.OutCubic);
        // The fade starts at 1.75 - 0.25 = 1.5 s and so ends together with the rise.
        yield return it.FadeTo(0, fade).After(rise - fade);
        it.SetActive(false);
        Stage.Audio.Play("menu_move");
        yield return sceneParentGO.MoveBy(new(-Away, 0), .5f, Ease.InCubic);
        sceneParentGO.SetActive(false);
        pauseButtonRT.SetActive(true);
    }

    /// <summary>Distance at which scenery has left the widest window.</summary>
    float Away => Wings.Scenery.Right - Owner.Size.X / 2 + Stage.Visible.Width / 2;

    #endregion

    #region The extra point

    IEnumerator<Wait?> BringInPicker(BetterList<OnlineYayOrNayCharacterInfo> yays)
    {
        candidatePicker.Owner.SetActive(true);
        // The choice comes after this coroutine has done its part, so the callback starts a new
        // one for the rest.
        candidatePicker.onComplete = () => Run(OnPickedCandidates());
        candidatePicker.Populate(yays);
        yield return candidatePicker.SlideIn(.45f);
        candidatePicker.OnAnimatedIn();
    }

    IEnumerator<Wait?> OnPickedCandidates()
    {
        Stage.Audio.Play("menu_move");
        yield return candidatePicker.SlideOut(.5f);
        candidatePicker.Owner.SetActive(false);
        SendResults();
    }

    #endregion

    #region Sending the votes

    /// <summary>
    /// Serves the first attempt, a retry and a resend. In the last two the record already holds
    /// this list, so it is kept with its until; a new list gets a day from now.
    /// </summary>
    void SendResults()
    {
        // Saved first: a closed game or lost connection must not lose the votes.
        if (State.online.unsentVotes?.list != characterList)
            State.online.unsentVotes = new() { list = characterList, until = GameContext.Current.UtcNow().AddDays(1) };
        Top.SaveGame();
        Analytics.Send("Date Complete", ("type", "yon"), ("sessionId", Analytics.SessionId));
        Analytics.SendToSecond("Date Complete", ("type", "yon"));
        sending.SetActive(true);
        Top.onlineManager.SendYayOrNayJudgingResults(characterList, (ok, info) =>
        {
            // The reply can arrive after the scene has gone. The votes then stay in unsentVotes,
            // which is cleared in Populate or when the player declines to send again.
            if (!IsAlive) return;
            sending.SetActive(false);
            if (ok) Run(ShowResults(info!));
            else OfferToSendAgain();
        });
    }

    void OfferToSendAgain()
    {
        var ui = ZelvaMessageUI.MakeDefault();
        ui.position = ZelvaMessageScreenPosition.MiddleCenter;
        Say("#zelvaYONSendError01", () =>
        {
            // The second message is answered by one of the two buttons, so tapping to continue is
            // turned off. Yes sends the same list again, No drops the votes and saves that.
            ui.tapToContinue = false;
            Say("#zelvaYONSendError01a", null);
            Top.Zelva.ShowButtons(GameText.GetString("#yes"), SendResults, GameText.GetString("#no"), () =>
            {
                State.online.unsentVotes = null;
                Top.SaveGame();
                ReturnToMainMenu();
            });
        });

        void Say(string key, Action? then) => Top.Zelva.ShowMessage(key, GameText.GetString(key), ui, then);
    }

    IEnumerator<Wait?> ShowResults(OnlineYayOrNayVoteResultsInfo info)
    {
        // Read before Populate, which grants the XP; the comparison below needs the level from
        // before the reward.
        int previousLevel = State.player.GetLevel();
        gameResults.Populate(info);
        gameResults.Owner.SetActive(true);
        yield return Wait.For(gameResults.Animate());

        int newLevel = State.player.GetLevel();
        if (newLevel == previousLevel)
        {
            postResultsContinueButton.Owner.SetActive(true);
            postResultsContinueButton.Owner.Scale = Vector2.Zero;
            yield return postResultsContinueButton.Owner.ScaleTo(1, .3f, Ease.OutBack);
            TweenHelper.PulseObject(postResultsContinueButton.Owner, 1.03f);
            yield break;
        }
        yield return Wait.GameSeconds(.35f);
        pauseButtonRT.SetActive(false);
        var levelUp = Top.levelUpScreen;
        levelUp.Populate(previousLevel, newLevel, UILevelUpScreen.Mode.Standalone, 0);
        levelUp.Show();
        levelUp.DontHideOnContinue();
        levelUp.onComplete = ReturnToMainMenu;
    }

    #endregion

    #region Leaving and pausing

    public void PostResultsContinueButtonClicked() => ReturnToMainMenu();

    void ReturnToMainMenu()
    {
        // Counted on each way out: Continue, the level-up screen and declining to send again.
        Top.YayOrNayVotingRoundsComplete++;
        AdManager.CheckForPostYayOrNayAd();
        gameMusic?.Stop(.25);
        Stage.Audio.Play("gui_transition");
        Top.ChangeScene("MainMenu", false);
    }

    public void ShowPauseScreen() => Pause(true);
    public void ResumeFromPauseScreen() => Pause(false);

    /// <summary>
    /// Time, music and the pausable sounds stop and resume together with the menu. OnDisabled takes
    /// a time scale of 0 as the sign that a pause is on.
    /// </summary>
    void Pause(bool isPaused)
    {
        pauseMenuRT.SetActive(isPaused);
        Stage.Time.Scale = isPaused ? 0 : 1;
        if (gameMusic is not null) gameMusic.Paused = isPaused;
        Stage.Audio.Bus("SFXPausableBus").Paused = isPaused;
    }

    /// <summary>Ends a pause, which would also stop the next scene.</summary>
    protected override void OnDisabled()
    {
        if (Stage.Time.Scale == 0) Pause(false);
        gameMusic?.Stop(.25);
    }

    #endregion
}
