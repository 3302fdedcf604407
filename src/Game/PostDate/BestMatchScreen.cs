namespace Zelva.Game;

/// <summary>Who is the one for the client? The player compares, spends insights, and chooses.</summary>
public sealed partial class BestMatchScreen : Component
{
    /// <summary>The ranking has been seen.</summary>
    public Action? onResultsShown;

    /// <summary>Gets the chosen place in the ranking, the chosen one and the best one.</summary>
    public Action<int, Character, Character>? onChosen;

    // From top to bottom.
    static readonly Rect header = new(14, 9, 404, 38), title = new(16, 76, 400, 30), picker = new(12, 112, 408, 598),
        cards = new(10, 78, 412, 528), steps = new(14, 616, 404, 46), choice = new(14, 672, 404, 66);

    UIBestMatchCharacterView clientView = null!, candidateView = null!;
    UICandidatePicker candidatePicker = null!;
    UICandidateResults candidateResults = null!;
    GameObject choiceButtonsRT = null!, titleRT = null!;
    RoundButton scrollCandidatesUpButton = null!, scrollCandidatesDownButton = null!;
    TicketButton chooseButton = null!;
    GameInput swipes = null!;

    Character client = null!;
    BetterList<MatchedCharacterData> bestMatchesList = [], sortedMatchesList = [];
    MatchedCharacterData chosenCandidateData = null!;
    MatchedCharacterData? worstMatchData;
    int currentSelectedIndex;

    static bool WorstIsGone => BestMatchRules.IsBoosterInUse(PerkType.DecisionTimeRemoveWorst);

    protected override void OnAwake()
    {
        swipes = Owner.Add(new GameInput { swipeWithMouse = true });
        titleRT = Owner.Place(title, new Label("", (Lettering.Display(20) with { Color = SKColors.White, Rim = 5, RimColor = Palette.VelvetDeep }).Centred().Label()), "Title").Owner;
        candidatePicker = Owner.Place(picker, new UICandidatePicker { onCandidatePicked = OnCandidatePicked });
        var (left, right) = cards.SplitLeft((cards.Width - 8) / 2, gap: 8);
        clientView = Owner.Place(left, new UIBestMatchCharacterView(), "Client");
        candidateView = Owner.Place(right, new UIBestMatchCharacterView { onBioTopicSelected = OnInsightTopicRevealed }, "Candidate");

        choiceButtonsRT = new("Choice", Owner) { Bounds = Owner.Area };
        scrollCandidatesDownButton = choiceButtonsRT.Place(steps.SplitLeft(46).Left.Offset(206, 0), new RoundButton("back", () => ScrollCandidates(-1)) { Tone = Tone.Paper }, "Previous");
        scrollCandidatesUpButton = choiceButtonsRT.Place(steps.SplitRight(46).Right, new RoundButton("next", () => ScrollCandidates(1)) { Tone = Tone.Paper }, "Next");
        choiceButtonsRT.Place(steps.SplitLeft(46).Left, new RoundButton("cancel", CancelCandidateButtonPressed) { Tone = Tone.Rose }, "All");
        chooseButton = choiceButtonsRT.Place(choice, new TicketButton(GameText.GetString("#choose"), OnCandidateConfirmed) { TextSize = 27, Sound = "gui_continue" });

        candidateResults = Owner.Place(new(12, 76, 408, 660), new UICandidateResults());
        BuildInsights();
    }

    public void Populate(Character client, RondivoResults results)
    {
        (this.client, bestMatchesList) = (client, results.bestMatchesList);
        worstMatchData = BestMatchRules.FindWorst(bestMatchesList);
        titleRT.Get<Label>()!.Text = GameText.Fill("#belowDecisionTime", ("clientFirstName", client.firstName));
        candidateResults.Owner.SetActive(false);
        clientView.Populate(client, null);
        ShowPicker();
        candidatePicker.Appear();
        Top.Instance.Zelva.SetCustomSubjectGender(bestMatchesList.All(match => match.character.GetGender() == Gender.Female) ? Gender.Female : Gender.Male);

        if (GameState.Current!.progression.IsThirdTutorialDateDone()) PopulateInsights(results.NumberOfInsights());
        else TutorialBestMatchFlow();
    }

    void FillPicker() => candidatePicker.Populate(client, bestMatchesList, WorstIsGone ? worstMatchData : null);

    void ShowPicker()
    {
        swipes.onSwipe = null;
        ShowOnly(titleRT, candidatePicker.Owner);
        FillPicker();
    }

    void ShowOnly(params GameObject[] shown)
    {
        foreach (var it in new[] { titleRT, candidatePicker.Owner, clientView.Owner, candidateView.Owner, choiceButtonsRT }) it.SetActive(shown.Contains(it));
    }

    void OnCandidatePicked(int index)
    {
        currentSelectedIndex = index;
        ShowOnly(clientView.Owner, candidateView.Owner, choiceButtonsRT);
        ScrollCandidates(0);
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
        chooseButton.Owner.SetActive(!WorstIsGone || chosenCandidateData != worstMatchData);

        var (candidate, known) = (chosenCandidateData.character, chosenCandidateData.itemsRevealedList);
        candidateView.Populate(candidate, known);
        clientView.Match(client, candidate, known);
        candidateView.Match(candidate, client, known);
        candidateView.SetButtonsInteractable(insightsAvailable > 0);
        if (change == 0) return;
        candidateView.Owner.Scale = new(.94f);
        candidateView.Owner.ScaleTo(1, .2f, Ease.OutBack);
    }

    void CancelCandidateButtonPressed() => ShowPicker();

    void OnCandidateConfirmed()
    {
        swipes.onSwipe = null;
        choiceButtonsRT.SetActive(false);
        insightsUIRT.SetActive(false);
        insightsAlertRT.SetActive(false);
        sortedMatchesList = BestMatchRules.Rank(bestMatchesList, chosenCandidateData);
        onChosen?.Invoke(sortedMatchesList.IndexOf(chosenCandidateData), chosenCandidateData.character, sortedMatchesList[0].character);
    }

    /// <summary>Shows how the choice ranks, and what that makes of the score.</summary>
    public void ShowResults(int score)
    {
        ShowOnly();
        Run(ShowRanking(sortedMatchesList.IndexOf(chosenCandidateData), score));
    }

    IEnumerator<Wait?> ShowRanking(int rank, int bonusScore)
    {
        candidateResults.Owner.SetActive(true);
        candidateResults.Populate(sortedMatchesList);
        yield return Wait.For(candidateResults.Animate(rank, bonusScore));
        candidateResults.Owner.SetActive(false);
        onResultsShown?.Invoke();
    }
}
