namespace Zelva.Game;

/// <summary>
/// Runs the screens after a round: best-match choice, reveal, results, the couple's future, festival. Each one is entered once, and
/// only shows what has been granted before.
/// </summary>
public sealed partial class PostDateController : Component
{
    /// <summary>Mission progress before the date.</summary>
    public Func<string, int> GetPreDateStatValue { get; init; } = _ => 0;

    /// <summary>Whether the servers could be reached when the date began.</summary>
    public Func<bool> SceneStartedOnline { get; init; } = () => false;

    readonly GameResults gameResults = new();
    PostDateSet set = null!;
    BestMatchIntroScreen bestMatchIntroScreen = null!;
    BestMatchScreen bestMatchScreen = null!;
    PostDateResultsScreen resultsScreen = null!;
    CouplesFutureScreen couplesFutureScreen = null!;
    PostDateFestivalScreen festivalScreen = null!;
    Settlement? settlement;

    /// <summary>Past rehearsals.</summary>
    int tutorialDatesDone;

    RondivoResults Round => gameResults.rondivoResults;
    static GameState State => GameState.Current!;
    static ResultsMusic Music => GameContext.Current.Get<ResultsMusic>();

    protected override void OnAwake()
    {
        set = AddScreen(new PostDateSet());
        BuildReveal();
        bestMatchIntroScreen = AddScreen(new BestMatchIntroScreen { onContinue = ShowBestMatchChoice });
        bestMatchScreen = AddScreen(new BestMatchScreen
        {
            onConsidered = who => set.candidateVisuals.Prepare(who),
            onChosen = ShowBestMatchResultsScreen,
            onResultsShown = OnBestMatchResultsFinished,
        });
        resultsScreen = AddScreen(new PostDateResultsScreen
        {
            set = set, onComplete = ShowCouplesFutureScreen,
            GetPreDateStatValue = GetPreDateStatValue, SceneStartedOnline = SceneStartedOnline,
        });
        couplesFutureScreen = AddScreen(new CouplesFutureScreen { onFinished = ShowFestivalScreen });
        festivalScreen = AddScreen(new PostDateFestivalScreen { onFinished = ReturnToMainMenu });
        festivalScreen.Owner.SetActive(false);
        BuildFastForward();
    }

    T AddScreen<T>(T screen) where T : Component => Owner.Place(Owner.Area, screen);

    public void Populate(RondivoResults results)
    {
        gameResults.rondivoResults = results;
        tutorialDatesDone = State.progression.tutorialDatesDone;
        foreach (var screen in (Component[])[bestMatchIntroScreen, bestMatchScreen, resultsScreen, couplesFutureScreen]) screen.Owner.SetActive(false);
        HideReveal();
        set.HideHeart();
        set.Show(set.clientVisuals, results.client, PostDateSet.InTheBeam);
        set.clientVisuals.Prepare(results.client);
        set.clientVisuals.Owner.SetActive(false);
        if (HasChoice)
        {
            set.ShowQueue(results.bestMatchesList.Select(match => match.character));
            bestMatchScreen.Prepare(results.client, results);
        }
        bestMatchIntroScreen.Owner.SetActive(true);
        bestMatchIntroScreen.Populate(results);
        if (results.correctCandidatesList.size == 1) gameResults.chosenMatch = results.correctCandidatesList[0];
        if (!HasChoice) Settle();
    }

    public bool IsSettled => settlement is not null;

    /// <summary>Saves the date as if the player chose the candidate in view.</summary>
    public void SaveUnsettled(bool isClosing) => ProvisionalSave.Write(Round, bestMatchScreen.InView, isClosing);

    /// <summary>Context of the date just played.</summary>
    public static SettlementContext SettlementContext
    {
        get
        {
            var (top, online) = (Top.Instance, Top.Instance.onlineManager);
            return new(GameContext.Current.UtcNow(), top.LastGameMode, FestivalChallenge.FindOpenFestival(State, top.LastGameMode, online.festivalInfo),
                PostDateResultsScreen.LastName, top.CurrentOnlineClient?.id, online.clientOfTheDay?.date);
        }
    }

    /// <summary>Settles the date after the last decision: grants all rewards and saves.</summary>
    void Settle()
    {
        DateAnalytics.Send(State, gameResults.rondivoResults);
        settlement = DateSettlement.Apply(State, gameResults, SettlementContext);
        if (settlement.Letter is { stars: > 0 } letter) Couples.Remember(letter.client, letter.candidate);
        Top.Instance.SaveGame();
        if (settlement.FestivalScore is { } earned) festivalScreen.Send(earned);
        resultsScreen.Populate(gameResults, settlement);
        if (settlement.Letter is null) return;
        couplesFutureScreen.Owner.SetActive(true);
        couplesFutureScreen.Populate(settlement.Letter, true, settlement.Stars);
        couplesFutureScreen.Owner.SetActive(false);
    }

    bool HasChoice => BestMatchRules.HasChoice(Round, tutorialDatesDone);

    public void Begin()
    {
        if (GameDebug.skipToCouplesFuture || GameDebug.skipToPlayerResults)
        {
            Skip();
            return;
        }
        if (!HasChoice)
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

    /// <summary>Debug option: jumps to the last screens.</summary>
    void Skip()
    {
        bestMatchIntroScreen.Owner.SetActive(false);
        if (settlement is null)
        {
            gameResults.Choose(Round.bestMatchesList[0], 0, State.perks);
            Settle();
        }
        if (GameDebug.skipToCouplesFuture)
        {
            ShowCouplesFutureScreen();
            return;
        }
        set.Show(set.clientVisuals, Round.client, PostDateSet.InTheBeam);
        ShowFinalScoreScreen();
    }

    IEnumerator<Wait?> WalkIn()
    {
        yield return Wait.GameSeconds(.4f);
        set.Show(set.clientVisuals, Round.client, PostDateSet.InTheBeam);
        yield return set.WalkIn(set.clientVisuals, fromLeft: true, .5f);
        PostDateSet.PlayAnimation(set.clientVisuals, Round.correctCandidatesList.size > 0 ? "#postDateAnim01" : "#postDateAnim11");
        bestMatchIntroScreen.Continue();
    }

    void ShowBestMatchChoice()
    {
        bestMatchIntroScreen.Owner.SetActive(false);
        set.HideQueue();
        if (HasChoice)
        {
            set.clientVisuals.Owner.SetActive(false);
            bestMatchScreen.Owner.SetActive(true);
            bestMatchScreen.Populate(Round.client, Round);
            Stage.Audio.Play("best_match_appear");
        }
        else if (tutorialDatesDone > 1 && Round.correctCandidatesList.size == 1) Run(ShowOneMatch());
        else
        {
            ShowFinalScoreScreen();
            Music.Play();
        }
    }

    void OnBestMatchResultsFinished()
    {
        bestMatchScreen.Owner.SetActive(false);
        set.ShowCouple(Round.client, gameResults.chosenBestMatch!, PostDateSet.Celebrating);
        set.WalkIn(set.clientVisuals, fromLeft: true, .9f);
        set.WalkIn(set.candidateVisuals, fromLeft: false, .9f);
        CoroutineUtils.AfterGameSecondsCoroutine(1, ShowFinalScoreScreen);
    }

    void ShowFinalScoreScreen()
    {
        fastForward.Owner.SetActive(false);
        Stage.Audio.Stop("ambient_exterior", .5);
        HideReveal();
        set.HideHeart();
        if (gameResults.chosenBestMatch is { } partner)
        {
            set.SetExpression(settlement!.Letter is { stars: 0 } ? "content player" : "happy player");
            if (!set.candidateVisuals.Owner.ActiveSelf)
            {
                // In the first rehearsals the partner is not on stage yet.
                set.Show(set.candidateVisuals, partner, PostDateSet.Celebrating.Candidate);
                set.WalkIn(set.candidateVisuals, fromLeft: false, .35f);
                set.Stand(set.clientVisuals, PostDateSet.Celebrating.Client, .35f);
            }
            set.Stand(PostDateSet.Celebrating, .35f);
        }
        else if (Round.correctCandidatesList.size > 0) set.Bow(.35f);
        resultsScreen.Owner.SetActive(true);
        CoroutineUtils.AfterGameSecondsCoroutine(.35f, resultsScreen.Begin);
    }

    void ShowCouplesFutureScreen()
    {
        if (settlement?.Letter is null || tutorialDatesDone < 3)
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

    /// <summary>Returns to the menu at once if the date earned no festival score.</summary>
    void ShowFestivalScreen()
    {
        festivalScreen.Populate();
        // Without a festival, the cards stay in view until the curtain is closed.
        if (festivalScreen.Owner.ActiveSelf && couplesFutureScreen.Owner.ActiveSelf) couplesFutureScreen.HideCards();
    }

    /// <summary>For a scene that is left before its end.</summary>
    protected override void OnDestroyed()
    {
        Stage.Audio.Stop("ambient_exterior", .3);
        Music.Stop(.3);
    }

    void ReturnToMainMenu()
    {
        Music.Stop(1.2);
        Top.Instance.ChangeScene("MainMenu", true);
    }
}
