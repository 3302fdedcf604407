using System.Numerics;

namespace Zelva.Game;

// Layout: three tabs over an evening stage. Loading lamps or an error message replace the page.
partial class MainMenuYayOrNayScreen
{
    static readonly TextStyle white = TextStyles.Caption with { Color = SKColors.White, Size = 16 };
    static readonly Rect farEnd = StageFloor.Figure(216, Catwalk.Horizon + 14, 172), front = StageFloor.Figure(216, 612, 344);

    LatestOnly pages = null!;
    GameObject tabsRT = null!, loadingRT = null!, onlineStatusParentRT = null!;
    GameObject voteRT = null!, voteLoading = null!, viewRT = null!, alreadyVotedRT = null!, nobody = null!, voteAgainParentRT = null!;
    Notice errorRT = null!;
    Label voteThemeText = null!, voteThemeCountdownText = null!, voteAgainCountdownText = null!, finishedVotingText = null!;
    TicketButton viewTabButton = null!, voteTabButton = null!, createTabButton = null!, voteButton = null!;
    Ribbon voteCharacterNameText = null!;
    UICharacterVisuals voteCharacterVisuals = null!;
    UICharacterVisualsSilhouette silhouette = null!;
    YayOrNayEntry entry = null!;
    Character? shownOnCatwalk;
    bool isLookingForEntry;

    protected override void OnAwake()
    {
        pages = new(this);
        var stage = Owner.Set(pen =>
        {
            Catwalk.Evening(pen, 640);
            pen.Strip(640, 300, Palette.VelvetDeep, 0);
        });
        Scenery.PlaceSides(stage, "Backdrops/catwalk");
        stage.CacheAsImage = true;
        BuildVotePage();
        BuildWinners();
        entry = Owner.Place(Owner.Area, new YayOrNayEntry
        {
            BasicInfo = () => basicInfo,
            ShowLoading = isLoading => loadingRT.SetActive(isLoading),
            ShowError = ShowError,
        }, "Entry page");

        tabsRT = Owner.Group(new(14, 78, 404, 44), "Tabs");
        var places = tabsRT.Area.Columns(3, gap: 7);
        viewTabButton = Tab(places[0], "#yonWinners", ViewViewPage);
        voteTabButton = Tab(places[1], "#yonVote", ViewVotePage);
        createTabButton = Tab(places[2], "#yonMyEntry", ViewCreatePage);
        loadingRT = Owner.Place(Owner.Area.Middle(110, 110), new LoadingIndicator(), "Loading").Owner;
        onlineStatusParentRT = Owner.Group(Owner.Area, "Online status");
        errorRT = Owner.Place(Owner.Area, new Notice(), "Error");
        HideAllUI();
    }

    TicketButton Tab(Rect place, string key, Action clicked) =>
        tabsRT.Place(place, new TicketButton(Text(key), clicked) { Tone = Tone.Paper, TextSize = 18 });

    void BuildVotePage()
    {
        voteRT = Owner.Group(Owner.Area, "Vote page");
        voteRT.Place(voteRT.Area, new Catwalk());
        voteCharacterVisuals = voteRT.Place(front, new UICharacterVisuals(), "Entry");
        silhouette = voteCharacterVisuals.Owner.Add(new UICharacterVisualsSilhouette { silhouetteColor = Palette.PurpleDeep });
        var face = Rect.Around(new(front.Width / 2, front.Height * .36f), 140, 140);
        nobody = voteCharacterVisuals.Owner.Write(face, "?", TextStyles.Display(96).Rimmed(Palette.GoldLight, 12).Centred()).Owner;
        voteRT.Place(new(0, 660, 432, 108), new Audience());

        var sign = voteRT.Place(new(66, 136, 300, 108), new Marquee { Radius = 26 }, "Theme").Owner;
        voteThemeText = sign.Write(new(34, 16, 232, 54), "", (TextStyles.Display(40) with { Color = Palette.RoseDeep }).Centred().Label(.45f));
        voteThemeCountdownText = sign.Write(new(20, 68, 260, 22), "", (TextStyles.Hint with { Size = 14 }).Centred().Label());
        voteRT.Place(new(10, 166, 46, 46), new RoundButton("info", ShowVotingZelvaInfo) { Tone = Tone.Teal }, "Info");
        voteRT.Place(new(376, 166, 46, 46), new RoundButton("gift", ShowOnlineLeaderboardInfoForNextTheme) { Tone = Tone.Teal }, "Prizes");
        voteRT.Write(new(20, 250, 392, 24), Text("#yonVoteSubtitle"), white.Centred().Label());
        voteCharacterNameText = voteRT.Place(new(76, 584, 280, 36), new Ribbon("") { TextSize = 20, Tail = 14 });

        var vote = new TicketButton(Text("#yonVote"), VoteButtonClicked) { Icon = "yay_or_nay", TextSize = 38 };
        voteButton = voteRT.Place(new(66, 644, 300, 84), vote, "Vote");
        voteLoading = voteButton.Owner.Place(Rect.Around(new(262, 40), 46, 46), new LoadingIndicator()).Owner;
        alreadyVotedRT = voteRT.Place(new(66, 644, 300, 84), new Panel()).Owner;
        string thanks = GameText.GetVariantOfDay("#yonAllJudged", GameContext.Current.UtcNow());
        finishedVotingText = alreadyVotedRT.Write(new(18, 10, 264, 64), thanks, TextStyles.Body.Centred() with { MaxLines = 3, Fit = .8f });
        voteAgainParentRT = alreadyVotedRT.Group(alreadyVotedRT.Area);
        voteAgainParentRT.Write(new(16, 12, 268, 20), Text("#yonNextVote"), (TextStyles.Hint with { Size = 14 }).Centred().Label());
        voteAgainCountdownText = voteAgainParentRT.Write(new(16, 32, 268, 38), "", TextStyles.Title.Centred().Label());
    }

    #region Tabs

    /// <summary>Hides all pages, and drops answers that they still wait for.</summary>
    void HideAllPages()
    {
        pages.CancelAll();
        foreach (var page in new[] { voteRT, viewRT, entry.Owner, loadingRT }) page.SetActive(false);
        errorRT.Hide();
        foreach (var tab in new[] { viewTabButton, voteTabButton, createTabButton }) tab.Tone = Tone.Paper;
    }

    void HideAllUI()
    {
        HideAllPages();
        tabsRT.SetActive(false);
    }

    void ShowPage(GameObject page, TicketButton tab)
    {
        HideAllPages();
        tabsRT.SetActive(true);
        tab.Tone = Tone.Rose;
        page.SetActive(true);
    }

    void ShowError(string message)
    {
        HideAllUI();
        errorRT.Say(message, Text("#ok"), ErrorButtonClicked);
    }

    public void ViewCreatePage()
    {
        ShowPage(entry.Owner, createTabButton);
        entry.ViewCreatePage();
    }

    #endregion

    /// <summary>Shows the player's own entry on the catwalk, or a silhouette.</summary>
    void ShowOwnEntry()
    {
        tempCharacter ??= PlaceholderCharacter.MakeRandom();
        var who = currentThemeCharacter ?? tempCharacter;
        voteCharacterVisuals.GenerateCharacter(who);
        if (who == currentThemeCharacter)
        {
            silhouette.MakeRegular();
            voteCharacterVisuals.Animator.ChangeExpression(currentThemeCharacterExpression);
        }
        else silhouette.MakeSilhouette();
        nobody.SetActive(who != currentThemeCharacter);
        voteCharacterNameText.Text = currentThemeCharacter is { } own
            ? GameText.Fill("#yonCandidateEntry", own, ("candidateName", own.GetDisplayName()))
            : Text(isLookingForEntry ? "#loading" : "#yonNoCandidateEntry");

        if (shownOnCatwalk == who) return;
        shownOnCatwalk = who;
        var walker = voteCharacterVisuals.Owner;
        (walker.Position, walker.Scale) = (farEnd.Centre, new(.5f));
        walker.MoveTo(front.Centre, .8f, Ease.InOutSine);
        walker.ScaleTo(Vector2.One, .8f, Ease.InOutSine);
    }
}
