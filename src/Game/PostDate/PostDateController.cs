using System.Numerics;

namespace Zelva.Game;

/// <summary>
/// Everything after the round: the choice of the best match, its reveal, the results, the couple's future, and the way home.
/// Each stage is entered once; what it shows has been decided and granted before.
/// </summary>
public sealed partial class PostDateController : Component
{
    /// <summary>How far a mission was before the date.</summary>
    public Func<string, int> GetPreDateStatValue { get; init; } = _ => 0;

    /// <summary>Whether the servers could be reached when the date began.</summary>
    public Func<bool> SceneStartedOnline { get; init; } = () => false;

    readonly GameResults gameResults = new();
    PostDateSet set = null!;
    BestMatchIntroScreen bestMatchIntroScreen = null!;
    BestMatchScreen bestMatchScreen = null!;
    PostDateResultsScreen resultsScreen = null!;
    CouplesFutureScreen couplesFutureScreen = null!;
    MatchedCharacterData? chosenMatch;
    bool isThirdTutorialDateDone = true;

    RondivoResults Round => gameResults.rondivoResults;
    static GameState State => GameState.Current!;

    protected override void OnAwake()
    {
        set = AddScreen(new PostDateSet());
        BuildReveal();
        bestMatchIntroScreen = AddScreen(new BestMatchIntroScreen { onContinue = ShowBestMatchChoice });
        bestMatchScreen = AddScreen(new BestMatchScreen { onChosen = ShowBestMatchResultsScreen, onResultsShown = OnBestMatchResultsFinished });
        resultsScreen = AddScreen(new PostDateResultsScreen { onComplete = ShowCouplesFutureScreen, GetPreDateStatValue = GetPreDateStatValue, SceneStartedOnline = SceneStartedOnline });
        couplesFutureScreen = AddScreen(new CouplesFutureScreen { onFinished = ShowFestivalScreen });
        BuildFastForward();
    }

    T AddScreen<T>(T screen) where T : Component => Owner.Place(Owner.Area, screen);

    public void Populate(RondivoResults results)
    {
        gameResults.rondivoResults = results;
        isThirdTutorialDateDone = State.progression.IsThirdTutorialDateDone();
        foreach (var screen in (Component[])[bestMatchIntroScreen, bestMatchScreen, resultsScreen, couplesFutureScreen]) screen.Owner.SetActive(false);
        HideReveal();

        set.Show(set.clientVisuals, results.client);
        set.clientVisuals.Owner.SetActive(false);
        if (results.correctCandidatesList.size == 1) Choose(results.correctCandidatesList[0]);
        bestMatchIntroScreen.Owner.SetActive(true);
        bestMatchIntroScreen.Populate(results);
    }

    /// <summary>The venue, its effect, the boosters taken along, many insights, and a choice that was the best.</summary>
    void CountForMissions()
    {
        Count(Venue.Of(State.location)?.Stat ?? "");
        if (State.locationEffectData is { locationPerk: not PerkType.None }) Count(StatStrings.locationEffects);
        Count(PerkManager.GetStatNameForPerkType(State.perks.currentPerk1));
        Count(PerkManager.GetStatNameForPerkType(State.perks.currentPerk2));
        if (Round.NumberOfInsights() >= 12) Count(StatStrings.manyInsights);
        if (HadChoice && BestMatchRules.IsBest(Round.bestMatchesList, gameResults.chosenBestMatch!)) Count(StatStrings.bestMatches);

        static void Count(string stat)
        {
            if (stat != "") StatHelper.UpdateMissionStat(State, stat);
        }
    }

    /// <summary>The player picked one of several, rather than being left with the only one.</summary>
    bool HadChoice => chosenMatch is not null && Round.correctCandidatesList.size > 1;

    void Choose(MatchedCharacterData match)
    {
        chosenMatch = match;
        gameResults.chosenBestMatch = match.character;
    }

    /// <summary>The couple's letter is written, and its stars are the player's.</summary>
    void WriteLetter(MatchedCharacterData match)
    {
        var letter = new PostDateCoupleLetter();
        letter.MakeLetter(Round.client, match);
        var tally = RewardHelper.AddStars(State, letter.stars);
        couplesFutureScreen.Owner.SetActive(true);
        couplesFutureScreen.Populate(letter, true, tally);
        couplesFutureScreen.Owner.SetActive(false);
    }

    public void Begin()
    {
        if (GameDebug.skipToCouplesFuture || GameDebug.skipToPlayerResults)
        {
            Skip();
            return;
        }
        if (Round.correctCandidatesList.size < 2 || !State.progression.IsSecondTutorialDateDone())
        {
            Run(WalkIn());
            return;
        }
        Stage.Audio.Play("ambient_exterior");
        bestMatchIntroScreen.onAnimationComplete = _ =>
        {
            bestMatchIntroScreen.onAnimationComplete = null;
            Run(WalkIn());
        };
        CoroutineUtils.AfterGameSecondsCoroutine(.15f, bestMatchIntroScreen.Begin);
    }

    /// <summary>For developers who want to see the end only.</summary>
    void Skip()
    {
        bestMatchIntroScreen.Owner.SetActive(false);
        Choose(Round.bestMatchesList[0]);
        if (GameDebug.skipToCouplesFuture)
        {
            WriteLetter(chosenMatch!);
            ShowCouplesFutureScreen();
            return;
        }
        set.Show(set.clientVisuals, Round.client);
        set.Show(set.candidateVisuals, gameResults.chosenBestMatch!);
        ShowFinalScoreScreen();
    }

    IEnumerator<Wait?> WalkIn()
    {
        yield return Wait.GameSeconds(.4f);
        set.Show(set.clientVisuals, Round.client);
        yield return set.WalkIn(set.clientVisuals, fromLeft: true, .5f);
        PostDateSet.Act(set.clientVisuals, Round.correctCandidatesList.size > 0 ? "#postDateAnim01" : "#postDateAnim11");
        bestMatchIntroScreen.Continue();
    }

    void ShowBestMatchChoice()
    {
        bestMatchIntroScreen.Owner.SetActive(false);
        int correct = Round.correctCandidatesList.size;
        if (State.progression.IsSecondTutorialDateDone() && correct > 1)
        {
            set.clientVisuals.Owner.SetActive(false);
            bestMatchScreen.Owner.SetActive(true);
            bestMatchScreen.Populate(Round.client, Round);
            Stage.Audio.Play("best_match_appear");
        }
        else if (State.progression.IsSecondTutorialDateDone() && correct == 1) Run(ShowOneMatch());
        else
        {
            ShowFinalScoreScreen();
            Stage.Audio.Play("music_results");
        }
    }

    void OnBestMatchResultsFinished()
    {
        bestMatchScreen.Owner.SetActive(false);
        CoroutineUtils.AfterGameSecondsCoroutine(1, ShowFinalScoreScreen);
    }

    void ShowFinalScoreScreen()
    {
        hurry.Owner.SetActive(false);
        Stage.Audio.Stop("ambient_exterior", .5);
        HideReveal();
        Round.score = Round.bonusScore;

        // Not before: whoever closes the window until now has not played, and must win nothing twice.
        CountForMissions();
        // The choice of the last rehearsal is only an exercise.
        if (chosenMatch is not null && (isThirdTutorialDateDone || !HadChoice)) WriteLetter(chosenMatch);

        if (!set.clientVisuals.Owner.ActiveSelf) set.Show(set.clientVisuals, Round.client);
        if (gameResults.chosenBestMatch is { } partner && !set.candidateVisuals.Owner.ActiveSelf) set.Show(set.candidateVisuals, partner);
        resultsScreen.Owner.SetActive(true);
        resultsScreen.Populate(gameResults, set);
        CoroutineUtils.AfterGameSecondsCoroutine(.35f, resultsScreen.Begin);
    }

    void ShowCouplesFutureScreen()
    {
        if (gameResults.chosenBestMatch is null || !isThirdTutorialDateDone)
        {
            ShowFestivalScreen();
            return;
        }
        CoroutineUtils.AfterGameSecondsCoroutine(.5f, () =>
        {
            couplesFutureScreen.Owner.SetActive(true);
            couplesFutureScreen.Show();
        });
    }

    /// <summary>Festivals have their say here. As long as there are none, the player goes home.</summary>
    void ShowFestivalScreen()
    {
        if (couplesFutureScreen.Owner.ActiveSelf) couplesFutureScreen.HideCards();
        ReturnToMainMenu();
    }

    void ReturnToMainMenu()
    {
        Stage.Audio.Stop("music_results", 2);
        Top.Instance.ChangeScene("MainMenu", true);
    }
}
