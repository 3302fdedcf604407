namespace Zelva.Game;

// Insights: each one reveals an unasked topic.
partial class BestMatchScreen
{
    const int insightsOfAdvert = 5;

    /// <summary>Order in which topics are auto-revealed.</summary>
    static readonly CharacterBioTopic[] autoOrder =
    [
        CharacterBioTopic.Interest1, CharacterBioTopic.Interest2, CharacterBioTopic.Occupation, CharacterBioTopic.Activity,
        CharacterBioTopic.Organisation, CharacterBioTopic.Social, CharacterBioTopic.Tradition, CharacterBioTopic.Romance,
    ];

    readonly BestMatchAdOffer adOffer = new();
    GameObject insightsUIRT = null!, insightsAlertRT = null!;
    TicketButton insightsAutoButton = null!, extraInsightsAdButton = null!;
    int insightsAvailable;
    bool playerAwardedMoreInsights;

    void BuildInsights()
    {
        insightsUIRT = new("Insights", Owner) { Bounds = Owner.Area };
        var spendAll = new TicketButton(GameText.GetString("#autoInsights"), InsightsButtonClicked) { PriceIcon = "insight" };
        insightsAutoButton = insightsUIRT.Place(default, spendAll);
        insightsAutoButton.Owner.Add(new FadeBehindHost());     // her "Yes" overlaps it
        extraInsightsAdButton = insightsUIRT.Place(new(306, 6, 112, 36), new TicketButton("", ExtraInsightsAdButtonClicked)
        {
            Tone = Tone.Paper, Icon = "video", Price = $"+{insightsOfAdvert}", PriceIcon = "insight",
        });

        insightsAlertRT = Owner.Place(new(204, 630, 218, 34), new Ribbon("") { Tone = Tone.Teal, TextSize = 17, Tail = 9 }, "Insights to spend").Owner;
        insightsAlertRT.Touchable = false;
        insightsAlertRT.SetActive(false);
    }

    /// <summary>Large main button while no card is open; small and at the top beside "Choose".</summary>
    void PlaceInsights(bool onRail)
    {
        insightsAutoButton.Owner.Bounds = onRail ? new(14, 6, 190, 36) : new(208, 680, 210, 64);
        (insightsAutoButton.Tone, insightsAutoButton.TextSize) = onRail ? (Tone.Paper, 17) : (Tone.Gold, 21);
        if (onRail) insightsAlertRT.SetActive(false);
    }

    void PopulateInsights(int insights)
    {
        insightsAvailable = insights;
        UpdateInsightsUI();
        if (insights > 0) Run(AnnounceInsights());
    }

    IEnumerator<Wait?> AnnounceInsights()
    {
        insightsAlertRT.Get<Ribbon>()!.Text = GameText.Fill("#numInsightsAvailable", ("num", insightsAvailable));
        insightsAlertRT.SetActive(!IsCandidateOpen);
        insightsAlertRT.Alpha = 1;
        insightsAlertRT.Get<Ribbon>()!.Unroll(.25f);
        // No early exit if a card is open: the host's tutorial must still come.
        yield return Wait.GameSeconds(.55f);
        Stage.Audio.Play("best_match_insights_available");
        insightsAlertRT.ScaleTo(new System.Numerics.Vector2(0, 1), .25f, Ease.InCubic).After(2);
        yield return Wait.GameSeconds(2.25f);
        insightsAlertRT.SetActive(false);
        Top.Instance.ShowTutorial("#tutInsights01");
    }

    void UpdateInsightsUI()
    {
        insightsUIRT.SetActive(GameState.Current!.progression.IsThirdTutorialDateDone());
        insightsAutoButton.Price = insightsAvailable.ToString();
        insightsAutoButton.Interactable = insightsAvailable > 0;
        extraInsightsAdButton.Owner.SetActive(!playerAwardedMoreInsights);
    }

    /// <summary>The first choice ever: all topics are revealed.</summary>
    void TutorialBestMatchFlow()
    {
        insightsUIRT.SetActive(false);
        Top.Instance.Zelva.ShowTutorial("#tutPostDate01", () =>
        {
            insightsAvailable = int.MaxValue;
            AutoRevealInsights(bestMatchesList);
            insightsAvailable = 0;
            candidatePicker.ShowInsights();
            Stage.Audio.Play("auto_reveal_information");
        }, true);
    }

    void OnInsightTopicRevealed(CharacterBioTopic topic)
    {
        if (insightsAvailable <= 0 || chosenCandidateData.itemsRevealedList.Contains(topic)) return;
        insightsAvailable--;
        chosenCandidateData.itemsRevealedList.Add(topic);
        UpdateInsightsUI();
        ScrollCandidates(0);
        Stage.Audio.Play("gui_item_select");
    }

    bool IsCandidateOpen => pair.ActiveSelf;

    void InsightsButtonClicked()
    {
        var ui = ZelvaMessageUI.MakeDefault();
        ui.position = ZelvaMessageScreenPosition.MiddleCenter;
        string key = IsCandidateOpen ? "#zelvaUseInsights02" : "#zelvaUseInsights01";
        if (IsCandidateOpen) Top.Instance.Zelva.candidate = chosenCandidateData.character;
        Top.Instance.Zelva.ShowMessage(key, GameText.GetVariantString(key), ui);
        Top.Instance.Zelva.ShowYesButton(GameText.GetString("#yes"), UseAutoInsights);
    }

    void UseAutoInsights()
    {
        AutoRevealInsights(IsCandidateOpen ? [chosenCandidateData] : bestMatchesList);
        UpdateInsightsUI();
        if (IsCandidateOpen) ScrollCandidates(0);
        else candidatePicker.ShowInsights();
        Stage.Audio.Play("auto_reveal_information");
    }

    /// <summary>Spends insights evenly, topic by topic.</summary>
    void AutoRevealInsights(BetterList<MatchedCharacterData> candidates)
    {
        foreach (var topic in autoOrder)
            foreach (var candidate in candidates)
            {
                if (insightsAvailable <= 0) return;
                if (candidate.itemsRevealedList.Contains(topic)) continue;
                candidate.itemsRevealedList.Add(topic);
                insightsAvailable--;
            }
    }

    void ExtraInsightsAdButtonClicked()
    {
        adOffer.onRewardClaimed = OnExtraInsightAdClaimed;
        adOffer.ClaimExtraInsightsAd();
    }

    void OnExtraInsightAdClaimed(bool success)
    {
        adOffer.onRewardClaimed = null;
        if (!success || playerAwardedMoreInsights) return;
        playerAwardedMoreInsights = true;
        insightsAvailable += insightsOfAdvert;
        UpdateInsightsUI();
        if (IsCandidateOpen) ScrollCandidates(0);
        Top.Instance.ShowTutorial("#tutInsights01");
    }
}
