using System.Numerics;

namespace Zelva.Game;

// Layout: the client behind a rail, in front of a clock in the moon.
partial class MainMenuClientOfTheDayScreen
{
    const float rail = 470;

    static readonly Rect middle = new(14, 110, 404, 350), board = new(22, 120, 388, 610), client = new(75, 144, 282, 376);

    /// <summary>Cards of the first three ranks.</summary>
    static readonly Rect[] cards = [new(151, 552, 130, 66), new(14, 558, 130, 60), new(288, 558, 130, 60)];

    readonly DrawingCache<bool> sky = new(static (pen, size, _) =>
    {
        pen.Fall(SKRect.Create(0, 0, size.Width, size.Height * .62f), new(0xff2d1b5e), new(0xff6a3a94), new(0xffd0648f));
        var dice = new Random(5);
        var words = SKRect.Create(10 - Wings.Scenery.X, 70 - Wings.Scenery.Y, 412, 32);
        for (int i = 0; i < 110; i++)
        {
            var star = new SKPoint(dice.Next((int)size.Width), dice.Next(420));
            float radius = 1 + dice.NextSingle() * 1.4f;
            if (!words.Contains(star)) pen.Disc(star.X, star.Y, radius, Palette.GoldLight, 0);
        }
    });

    readonly Label[] bestPlayerNamesTextArray = new Label[best], bestPlayerScoresTextArray = new Label[best];
    GameObject loadingRT = null!, mainRT = null!, leaderboardRT = null!, onlineStatusParentRT = null!;
    GameObject playedParentRT = null!, award = null!;
    Notice errorRT = null!;
    MoonClock moon = null!;
    UICharacterVisuals characterVisuals = null!;
    Picture genderImage = null!, sexualityImage = null!;
    Label descriptionText = null!, infoText = null!, highscoreTimeRemainingText = null!, yourRankText = null!;
    Ribbon nameText = null!;
    TicketButton playButton = null!, tryAgainButton = null!;
    UILeaderboard leaderboard = null!;
    double nextSecond;

    protected override void OnAwake()
    {
        Scenery.Place(Owner, "Title/town_far").Alpha = .75f;
        moon = Owner.Place(new(30, 100, 372, 368), new MoonClock());
        BuildMain();
        loadingRT = Owner.Place(middle.Middle(70, 70), new LoadingIndicator()).Owner;
        descriptionText = Owner.Write(new(16, 74, 400, 24), "", (TextStyles.Caption with { Size = 15.5f, Color = SKColors.White }).Centred().Label());
        descriptionText.Owner.Add<FadeBehindHost>();
        errorRT = Owner.Place(middle, new Notice());
        onlineStatusParentRT = Owner.Group(middle, "Online status");

        leaderboardRT = Owner.Group(Owner.Area, "Board");
        leaderboard = new(Text("#boardNameCOTD"), ShowTopOfLeaderboard, ShowPlayerOnLeaderboard) { onItemSelected = LeaderboardItemSelected };
        leaderboardRT.Place(board, leaderboard);
        leaderboard.AddCords(board.Y - 40);
        leaderboard.Owner.Place(new(338, -14, 46, 46), new RoundButton("cancel", CloseLeaderboardButtonClicked) { Sound = ButtonSounds.Back }, "Close scores");
        HideAllUI();
    }

    protected override void Draw(DrawContext context) => sky.Draw(context.Canvas, Wings.Scenery, true);

    void BuildMain()
    {
        characterVisuals = Owner.Place(client, new UICharacterVisuals());
        Owner.Rail(rail);
        mainRT = Owner.Group(Owner.Area, "Main");
        genderImage = mainRT.Show("male", 50, 474, 42);
        sexualityImage = mainRT.Show("both_gender", 382, 474, 42);
        nameText = mainRT.Place(new(92, 448, 248, 44), new Ribbon("") { TextSize = 26, Tail = 14 });
        nameText.Owner.Add(new KeepVisible { Weight = VisibleAreas.Topic });
        infoText = mainRT.Write(new(8, 500, 416, 44), "", (TextStyles.Caption with { Color = SKColors.White, Fit = .8f }).Centred());

        playedParentRT = mainRT.Group(new(120, 498, 192, 46), "Played");
        playedParentRT.Place(playedParentRT.Area, new Ribbon("") { Tone = Tone.Gold, Tail = 12 });
        yourRankText = playedParentRT.Write(new(60, 0, 120, 42), "", TextStyles.Display(25).Centred().Label());
        award = playedParentRT.Group(new(16, -6, 52, 52), "Award");

        for (int i = 0; i < best; i++) BuildCard(i);
        playButton = mainRT.Place(new(82, 634, 268, 74), new TicketButton(Text("#play"), PlayButtonClicked) { TextSize = 35 });
        tryAgainButton = mainRT.Place(playButton.Owner.Bounds, new TicketButton(Text("#COTDAgain"), TryAgainButtonClicked) { TextSize = 30 });
        mainRT.Place(new(18, 644, 52, 52), new RoundButton("missions", LeaderboardButtonClicked) { Tone = Tone.Paper, IconScale = .62f }, "Scores");
        mainRT.Place(new(362, 644, 52, 52), new RoundButton("gift", ShowOnlineLeaderboardInfo) { Tone = Tone.Teal }, "Prizes");
        var clock = mainRT.Paint(new(100, 718, 232, 30), static (pen, size) => pen.Box(0, 0, size.Width, size.Height, 15, Palette.Night), "Clock");
        clock.Show("clock", 17, 15, 22);
        highscoreTimeRemainingText = clock.Write(new(34, 0, 190, 30), "", (TextStyles.Counter with { Size = 14 }).Centred().Label());
    }

    void BuildCard(int place)
    {
        var card = mainRT.Paint(cards[place], (pen, size) =>
        {
            pen.Box(0, 4, size.Width, size.Height - 4, 14, place == 0 ? Palette.GoldDeep : Palette.PaperDeep);
            pen.Box(0, 0, size.Width, size.Height - 4, 14, Palette.Paper);
        }, "Card");
        float half = card.Size.Y / 2;
        card.Show(RowLook.CupOf(place + 1)!, 26, half - 2, 36);
        bestPlayerNamesTextArray[place] = card.Write(new(47, half - 26, 75, 22), "", TextStyles.Caption.Label(.6f));
        bestPlayerScoresTextArray[place] = card.Write(new(47, half - 5, 75, 26), "", TextStyles.Display(19).Label(.6f));
    }

    void HideAllUI()
    {
        foreach (var it in new[] { loadingRT, mainRT, leaderboardRT, characterVisuals.Owner }) it.SetActive(false);
        errorRT.Hide();
        if (Owner.IsActive) Menu.onlineStatus.Owner.SetActive(false);
    }

    /// <summary>Winds the clock, and raises the client from behind the rail.</summary>
    void PlayEntrance()
    {
        moon.Wind();
        var below = client.Centre + new Vector2(0, 90);
        TweenHelper.TweenAnchoredPosition(characterVisuals.Owner, below, client.Centre, .4f).Eased(Ease.OutBack);
        nameText.Unroll(.2f);
    }

    void SetupUIForClientOfTheDay()
    {
        if (Online.clientOfTheDay is not { } today) return;
        mainRT.SetActive(true);
        characterVisuals.Owner.SetActive(true);
        var character = today.GetClient();
        if (characterVisuals.character != character) characterVisuals.GenerateCharacter(character);
        characterVisuals.Animator.ChangeExpression("happy player");
        nameText.Text = ToolBox.EscapeTags(character.GetDisplayName());
        genderImage.Name = character.GetGender() == Gender.Female ? "Icons/female" : "Icons/male";
        sexualityImage.Name = SpriteCache.IconPath(CharacterBioTopicUIHelper.GetSpriteNameForLikes(character));

        bool hasPlayed = today.playerRank > 0, canPlay = !hasPlayed || today.canReplay;
        bool hasAccount = GameState.Current!.online.hasFullAccount;
        infoText.Owner.SetActive(!hasPlayed);
        string about = GameText.GetVariantOfDay("#COTDInfoMessage", today.date);
        infoText.Text = GameText.FillIn(about, character, ("characterName", character.firstName));
        playedParentRT.SetActive(hasPlayed);
        yourRankText.Text = ToolBox.GetNumberAsOrdinal(today.playerRank);

        playButton.Owner.SetActive(canPlay);
        if (canPlay) TweenHelper.PulseObject(playButton.Owner, 1.03f);
        tryAgainButton.Owner.SetActive(!canPlay);
        tryAgainButton.Tone = hasAccount ? Tone.Gold : Tone.Off;
        (tryAgainButton.Price, tryAgainButton.PriceIcon) = hasAccount ? ($"{replayCost}", "pearl") : (null, null);
    }

    /// <summary>The cards stay empty until the scores arrive.</summary>
    void ForgetScores()
    {
        for (int i = 0; i < best; i++) ShowBest(i, "", null);
        ShowAward(null);
    }

    void ShowScores(BetterList<OnlineHighscoreEntry>? list)
    {
        for (int i = 0; i < best; i++)
            if (i < list?.Count) ShowBest(i, ToolBox.EscapeTags(list[i].name), list[i].score);
            else ShowBest(i, Text("#questionMarks"), null);
    }

    /// <summary>Fades the card of a free rank.</summary>
    /// <param name="score">Null if it is unknown, or the rank is free.</param>
    void ShowBest(int place, string name, int? score)
    {
        bestPlayerNamesTextArray[place].Text = name;
        bestPlayerScoresTextArray[place].Text = score is { } points ? ToolBox.GetNumberInGroups(points) : "";
        bestPlayerNamesTextArray[place].Owner.Parent!.Alpha = score > 0 ? 1 : .55f;
    }

    /// <summary>Shows a cup, or the icon of the player's prize tier.</summary>
    void SetupPlayerRankImageUI(OnlineBoardInfo board)
    {
        if (Online.clientOfTheDay is not { playerRank: > 0 and var rank }) return;
        int tier = UILeaderboardTier.Of(rank, board);
        ShowAward(RowLook.CupOf(rank) ?? (tier < UILeaderboardTier.Count ? UILeaderboardTier.IconOf(tier) : null));
    }

    void ShowAward(string? icon)
    {
        award.DestroyChildren();
        yourRankText.Owner.Bounds = new(icon is null ? 20 : 64, 0, icon is null ? 152 : 112, 42);
        if (icon is not null) award.Show(icon, award.Size.X / 2, award.Size.Y / 2, 46);
    }

    /// <summary>Counts down to midnight UTC, which is the same for all players.</summary>
    protected override void Update()
    {
        if (areScoresLost && retry.IsDue()) LoadScores();
        if (Stage.Time.RealNow < nextSecond) return;
        nextSecond = Stage.Time.RealNow + 1;
        string left = DateHelper.GetTimeRemainingString(Now.Date.AddDays(1) - Now);
        highscoreTimeRemainingText.Text = left;
        leaderboard.Subtitle.Text = "<icon=clock> " + left;
    }
}
