namespace Zelva.Game;

/// <summary>Screen of the best-match choice: compare candidates, spend insights, choose.</summary>
public sealed partial class BestMatchScreen : Component
{
    /// <summary>Called after the ranking.</summary>
    public Action? onResultsShown;

    /// <summary>Called for each card shown, to preload that candidate.</summary>
    public Action<Character>? onConsidered;

    /// <summary>Receives the choice's rank, the chosen candidate and the best one.</summary>
    public Action<int, Character, Character>? onChosen;

    // Layout of the staircase, and of the sheet that compares a pair.
    static readonly Rect question = new(208, 546, 210, 100), sheet = new(10, UIBestMatchCharacterView.SheetTop, 412, 378),
        cancel = new(14, 682, 62, 62), choice = new(86, 676, 214, 70), previous = new(310, 688, 50, 50), next = new(368, 688, 50, 50);
    const float floor = 526, rail = 560;
    static readonly Rect clientPlace = StageFloor.Figure(106, 806, 300);
    const string waiting = "thinking player";

    UIBestMatchCharacterView clientView = null!, candidateView = null!;
    UICandidatePicker candidatePicker = null!;
    UICandidateResults candidateResults = null!;
    OpinionHeart pairHeart = null!;
    UICharacterVisuals waitingClient = null!;
    GameObject choiceButtonsRT = null!, stairs = null!, pair = null!;
    Label titleText = null!;
    RoundButton scrollCandidatesUpButton = null!, scrollCandidatesDownButton = null!;
    TicketButton chooseButton = null!;
    GameInput swipes = null!;

    Character client = null!;
    BetterList<MatchedCharacterData> bestMatchesList = [], sortedMatchesList = [];
    MatchedCharacterData chosenCandidateData = null!;
    int currentSelectedIndex;

    /// <summary>Candidate last shown beside the client, if any.</summary>
    public MatchedCharacterData? InView => chosenCandidateData;

    /// <summary>Candidate removed by the trapdoor booster; null without that booster.</summary>
    MatchedCharacterData? worstMatchData => BestMatchRules.FindRemoved(bestMatchesList, GameState.Current!.perks);

    protected override void OnAwake()
    {
        swipes = Owner.Add(new GameInput { swipeWithMouse = true });
        Owner.Set(DrawSunrise, "Sunrise").CacheAsImage = true;
        BuildStairs();
        BuildPair();
        candidateResults = Owner.Place(Owner.Area, new UICandidateResults());
        Owner.Place(Owner.Area with { Height = 50 }, new Pelmet());
        BuildInsights();
    }

    /// <summary>A bright backdrop, so heads stand out.</summary>
    static void DrawSunrise(Pen pen)
    {
        var sky = new SKRect(Wings.Scenery.X, Wings.Scenery.Y, Wings.Scenery.Right, 600);
        pen.Fall(sky, new(0xfff27d8d), new(0xffffc39a), new(0xffffe0b0));
        pen.Canvas.Save();
        pen.Canvas.ClipRect(sky);
        pen.Rays(Stage.Width / 2, 560, 1100, 26, SKColors.White.WithAlpha(56));
        pen.Canvas.Restore();
    }

    /// <summary>Builds the view of all candidates on a staircase, with the client in front.</summary>
    void BuildStairs()
    {
        stairs = new("Stairs", Owner) { Bounds = Owner.Area };
        var picker = new UICandidatePicker { onCandidatePicked = OnCandidatePicked, onCandidateHovered = LookAt };
        candidatePicker = stairs.Place(Owner.Area with { Height = floor }, picker);
        stairs.Set(pen =>
        {
            pen.Strip(floor, 400, new(0xffd97a45), 0);
            for (float y = floor + 26, step = 30; y < Wings.Scenery.Bottom; y += step, step += 14)
                pen.Line($"M{Wings.Scenery.X} {y}H{Wings.Scenery.Right}", new(0xffb4532f), 2);
            pen.Line($"M{Wings.Scenery.X} {floor}H{Wings.Scenery.Right}", Palette.Ink);
            pen.Canvas.DrawOval(108, 762, 150, 34, Pen.Fill(Palette.GoldLight.WithAlpha(110)));
        }, "Floor");
        waitingClient = stairs.Place(clientPlace, new UICharacterVisuals(), "Client");
        waitingClient.Owner.Add<FadeBehindHost>();
        waitingClient.Owner.Touchable = false;
        var lamps = stairs.Place(question, new Marquee { Radius = 22 }, "Question").Owner;
        lamps.Add<FadeBehindHost>();
        var lettering = (TextStyles.Display(19.5f) with { Leading = 1.05f, MaxLines = 3, Fit = .7f }).Centred();
        titleText = lamps.Place(lamps.Area.Inset(20, 18), new Label("", lettering), "Title");
    }

    void BuildPair()
    {
        pair = new("Pair", Owner) { Bounds = Owner.Area };
        pair.Rail(rail);
        pair.Place(sheet, new Panel());
        clientView = pair.Place(Owner.Area, new UIBestMatchCharacterView(isRight: false), "Client");
        candidateView = pair.Place(Owner.Area, new UIBestMatchCharacterView(isRight: true), "Candidate");
        candidateView.onBioTopicSelected = OnInsightTopicRevealed;
        pairHeart = pair.Place(Rect.Around(new(Stage.Width / 2, sheet.Y - 30), 76, 76), new OpinionHeart());

        choiceButtonsRT = new("Choice", pair) { Bounds = Owner.Area };
        var showAll = new RoundButton("cancel", CancelCandidateButtonPressed) { Tone = Tone.Rose, Sound = ButtonSounds.Back };
        choiceButtonsRT.Place(cancel, showAll, "All");
        chooseButton = new(GameText.GetString("#choose"), OnCandidateConfirmed) { TextSize = 32, Sound = "gui_continue" };
        choiceButtonsRT.Place(choice, chooseButton);
        chooseButton.Owner.Add(new FadeBehindHost());           // her "Yes" takes its place
        scrollCandidatesDownButton = choiceButtonsRT.Place(previous, new RoundButton("back", () => ScrollCandidates(-1)) { Tone = Tone.Paper }, "Previous");
        scrollCandidatesUpButton = choiceButtonsRT.Place(next, new RoundButton("next", () => ScrollCandidates(1)) { Tone = Tone.Paper }, "Next");
    }

    /// <summary>Turns the client's eyes to the hovered candidate.</summary>
    void LookAt(UICandidatePickerItem? candidate)
    {
        if (candidate is not null) candidateView.Prepare(candidate.data.character);
        if (candidate is null) waitingClient.Animator.ChangeExpression(waiting);
        else if (candidate.Owner.StageCentre.X > 190) waitingClient.Animator.LookForwardsUp();
        else waitingClient.Animator.LookStraightUp();
    }

    /// <summary>Preloads all sprites while the client speaks.</summary>
    public void Prepare(Character client, RondivoResults results)
    {
        (this.client, bestMatchesList) = (client, results.bestMatchesList);
        FillPicker();
        candidatePicker.Prepare();
        waitingClient.Prepare(client);
        clientView.Prepare(client);
    }

    public void Populate(Character client, RondivoResults results)
    {
        (this.client, bestMatchesList) = (client, results.bestMatchesList);
        titleText.Text = GameText.Fill("#belowDecisionTime", ("clientFirstName", client.firstName));
        candidateResults.Owner.SetActive(false);
        clientView.Populate(client, null);
        waitingClient.GenerateCharacter(client);
        // Keeps tall hair below the names.
        float crown = clientPlace.Y + waitingClient.Crown * clientPlace.Height / CharacterVisualsBase.Frame.Y;
        waitingClient.Owner.Bounds = clientPlace.Offset(0, Math.Max(0, floor + 4 - crown));
        waitingClient.RestingArms = ArmPose.Chin;
        waitingClient.Animator.ChangeExpression(waiting);
        ShowPicker();
        candidatePicker.Appear();
        Top.Instance.Zelva.SetCustomSubjectGender(BestMatchRules.GetGender(bestMatchesList));

        if (GameState.Current!.progression.IsThirdTutorialDateDone()) PopulateInsights(results.NumberOfInsights());
        else TutorialBestMatchFlow();
    }

    void FillPicker() => candidatePicker.Populate(client, bestMatchesList, worstMatchData);

    void ShowPicker()
    {
        swipes.onSwipe = null;
        ShowOnly(stairs);
        FillPicker();
        PlaceInsights(onRail: false);
    }

    void ShowOnly(GameObject? shown)
    {
        foreach (var it in new[] { stairs, pair, candidateResults.Owner }) it.SetActive(it == shown);
    }

    void OnCandidatePicked(int index)
    {
        currentSelectedIndex = index;
        ShowOnly(pair);
        PlaceInsights(onRail: true);
        ScrollCandidates(0);
        var item = candidatePicker[index];
        candidateView.WalkIn(item.Feet, item.FigureHeight);
        var waits = waitingClient.Owner;
        clientView.WalkIn(waits.PointToStage(new(waits.Size.X / 2, waits.Size.Y)), waits.Size.Y);
        var centre = Owner.Area.Centre;
        TweenHelper.TweenAnchoredPosition(choiceButtonsRT, centre with { Y = centre.Y + 120 }, centre, .3f).Eased(Ease.OutCubic);
        swipes.onSwipe = direction =>
        {
            if (direction == SwipeDirection.Right) ScrollCandidates(1);
            else if (direction == SwipeDirection.Left) ScrollCandidates(-1);
        };
    }

    void ScrollCandidates(int change)
    {
        int target = Math.Clamp(currentSelectedIndex + change, 0, bestMatchesList.size - 1);
        if (change != 0 && target == currentSelectedIndex) return;
        currentSelectedIndex = target;
        chosenCandidateData = bestMatchesList[target];
        scrollCandidatesDownButton.Owner.SetActive(target > 0);
        scrollCandidatesUpButton.Owner.SetActive(target < bestMatchesList.size - 1);
        chooseButton.Owner.SetActive(chosenCandidateData != worstMatchData);

        var (candidate, known) = (chosenCandidateData.character, chosenCandidateData.itemsRevealedList);
        onConsidered?.Invoke(candidate);
        candidateView.Populate(candidate, known);
        clientView.Match(client, candidate, known);
        candidateView.Match(candidate, client, known);
        candidateView.SetButtonsInteractable(insightsAvailable > 0);
        pairHeart.Show(client, chosenCandidateData, beats: true);
        if (change != 0) candidateView.Exchange(change);
    }

    void CancelCandidateButtonPressed() => ShowPicker();

    void OnCandidateConfirmed()
    {
        swipes.onSwipe = null;
        insightsUIRT.SetActive(false);
        insightsAlertRT.SetActive(false);
        sortedMatchesList = BestMatchRules.Rank(bestMatchesList, chosenCandidateData);
        // Filled now, so that its sprites load while the verdict plays.
        candidateResults.Populate(sortedMatchesList, Rank);
        onChosen?.Invoke(Rank, chosenCandidateData.character, sortedMatchesList[0].character);
    }

    int Rank => sortedMatchesList.IndexOf(chosenCandidateData);

    /// <summary>Shows the ranking of the choice and multiplies the score.</summary>
    public void ShowResults(int score) => Run(ShowRanking(score));

    IEnumerator<Wait?> ShowRanking(int score)
    {
        ShowOnly(candidateResults.Owner);
        yield return Wait.For(candidateResults.Animate(Rank, score));
        candidateResults.Owner.SetActive(false);
        onResultsShown?.Invoke();
    }
}
