namespace Zelva.Game;

// Layout: a preview of the clothes, the challenge, the best three, and the player's rank.
partial class MainMenuFestivalScreen
{
    const float rail = 498;

    static readonly Rect bannerPlace = MainMenuFestivalBanner.PlaceOnMenu with { Y = 94 };
    static readonly Rect middle = new(14, 190, 404, 470), board = new(22, 214, 388, 520);

    static readonly Tone silver = new(new(0xffdfe6ec), new(0xffa9b8c4), SKColors.White, Palette.Ink);
    static readonly Tone bronze = new(new(0xffe09b62), new(0xffb16a36), new(0xfff4c69d), Palette.Ink);

    /// <summary>Steps for the first three; the second is on the left.</summary>
    static readonly (float X, float Height, Tone Tone)[] steps = [(118, 92, Tone.Gold), (20, 70, silver), (216, 54, bronze)];

    readonly DrawingCache<SKColor> sky = new(static (pen, size, colour) =>
    {
        pen.Fall(
            SKRect.Create(0, 0, size.Width, size.Height),
            ToolBox.Blend(colour, new SKColor(0xff24134f), .82f),
            ToolBox.Blend(colour, new SKColor(0xff7a3a8c), .6f),
            ToolBox.Blend(colour, new SKColor(0xffffa07a), .8f));
        var dice = new Random(5);
        for (int i = 0; i < 70; i++)
            pen.Disc(dice.Next((int)size.Width), dice.Next(330), 1 + dice.NextSingle() * 1.3f, Palette.GoldLight.WithAlpha(190), 0);
    });

    readonly GameObject[] stepArray = new GameObject[best];
    readonly Label[] bestPlayerNamesTextArray = new Label[best], bestPlayerScoresTextArray = new Label[best];
    MainMenuFestivalBanner banner = null!;
    GameObject loadingRT = null!, onlineStatusParentRT = null!, mainRT = null!, leaderboardRT = null!;
    GameObject poster = null!, pennant = null!, awardParent = null!;
    Notice errorRT = null!;
    Garland garland = null!;
    MainMenuFestivalPreviewCharacter previewCharacter = null!;
    UIFestivalChallengeTitle challengeTitle = null!;
    UILeaderboard leaderboard = null!;
    RoundButton leaderboardChallengeIcon = null!;
    Label challengeInfoText = null!, highscoreTimeRemainingText = null!, yourRankText = null!, awardText = null!;
    SKColor bannerColor = Palette.Purple;

    protected override void OnAwake()
    {
        (records, scores) = (new(this), new(this));
        banner = Menu.buttonStateController.festivalBanner;
        Scenery.Place(Owner, "Title/town_far").Alpha = .55f;
        garland = Owner.Place(new(0, 160, Owner.Size.X, 90), new Garland());
        loadingRT = Owner.Place(middle.Middle(70, 70), new LoadingIndicator()).Owner;
        errorRT = Owner.Place(middle, new Notice());
        onlineStatusParentRT = Owner.Group(middle, "Online status");
        BuildMain();
        BuildBoard();
    }

    protected override void Draw(DrawContext context) => sky.Draw(context.Canvas, Wings.Scenery, bannerColor);

    void BuildMain()
    {
        mainRT = Owner.Group(Owner.Area, "Main");
        previewCharacter = mainRT.Place(new(4, 206, 230, 334), new MainMenuFestivalPreviewCharacter());
        BuildPoster();
        mainRT.Rail(rail);
        for (int i = 0; i < best; i++) BuildStep(i);
        BuildPennant();
        mainRT.Place(new(14, 686, 58, 58), new RoundButton("gift", ShowOnlineLeaderboardInfo) { Tone = Tone.Teal }, "Prizes");
        var scores = new TicketButton(GameText.GetString("#boardNameFestival"), LeaderboardButtonClicked) { Icon = "missions", TextSize = 25 };
        mainRT.Place(new(84, 682, 334, 66), scores);
    }

    void BuildPoster()
    {
        poster = mainRT.Place(new(240, 206, 178, 252), new Panel()).Owner;
        challengeTitle = poster.Place(new(10, 20, 158, 118), new UIFestivalChallengeTitle(TextStyles.Display(21) with { Color = Palette.RoseDeep }));
        challengeInfoText = poster.Write(new(16, 138, 146, 52), "", TextStyles.Body.Centred() with { MaxLines = 3, Fit = .8f, Leading = 1.15f });
        var clock = poster.Paint(new(12, 196, 154, 40), (pen, size) => pen.Box(0, 0, size.Width, size.Height, 12, Palette.Night), "Clock");
        clock.Show("clock", 20, 20, 23);
        highscoreTimeRemainingText = clock.Write(new(36, 0, 110, 40), "", TextStyles.Counter.Centred() with { MaxLines = 2, Fit = .7f, Leading = 1 });
        poster.Paint((pen, size) =>
        {
            foreach (float x in (float[])[18, size.Width - 18]) pen.Disc(x, 3, 6, Palette.Rose);
        });
    }

    void BuildStep(int place)
    {
        var (x, height, tone) = steps[place];
        var step = stepArray[place] = new GameObject("Step", mainRT) { Pivot = new(.5f, 1), Bounds = new(x, 664 - height, 94, height) };
        step.Paint((pen, size) =>
        {
            pen.Box(0, 0, size.Width, size.Height + 6, 6, tone.Lip);
            pen.Box(0, 0, size.Width, size.Height - 4, 6, tone.Face);
            pen.Glint(8, size.Width - 8, 5, tone.Glint);
        });
        step.Show(RowLook.CupOf(place + 1)!, 47, -20, 42);
        bestPlayerNamesTextArray[place] = step.Write(new(4, 7, 86, 20), "", (TextStyles.Caption with { Size = 14 }).Centred().Label(.6f));
        bestPlayerScoresTextArray[place] = step.Write(new(4, 24, 86, 25), "", TextStyles.Display(20).Centred().Label(.6f));
    }

    void BuildPennant()
    {
        pennant = new GameObject("Pennant", mainRT) { Pivot = new(.5f, 0), Bounds = new(322, rail + 12, 96, 152) };
        pennant.Paint((pen, size) =>
        {
            pen.Shape($"M0 0H{size.Width}V{size.Height}L{size.Width / 2} {size.Height - 18}L0 {size.Height}Z", Palette.Rose);
            pen.Line($"M8 0V{size.Height - 10}M{size.Width - 8} 0V{size.Height - 10}", Palette.RoseLight, 2);
        });
        pennant.Write(new(10, 6, 76, 22), GameText.GetString("#you"), Tone.Rose.Write(TextStyles.Display(18)).Centred().Label(.6f));
        var rank = Tone.Rose.Write(TextStyles.Display(29)).Centred() with { MaxLines = 3, Fit = .5f, Leading = 1 };
        yourRankText = pennant.Write(new(10, 28, 76, 52), "", rank);
        awardParent = pennant.Group(new(0, 80, 96, 56), "Award");
        awardText = pennant.Write(new(10, 112, 76, 18), "", (TextStyles.Caption with { Color = SKColors.White }).Centred().Label(.6f));
    }

    void BuildBoard()
    {
        leaderboardRT = Owner.Group(Owner.Area, "Board");
        leaderboard = new(GameText.GetString("#boardNameFestival"), ShowTopOfLeaderboard, ShowPlayerOnLeaderboard)
        {
            onItemSelected = LeaderboardItemSelected,
        };
        leaderboardRT.Place(board, leaderboard);
        leaderboard.AddCords(board.Y - 150);
        leaderboardChallengeIcon = leaderboard.Owner.Place(new(2, -16, 58, 58), new RoundButton("clock") { IconScale = .74f }, "Challenge");
        leaderboardChallengeIcon.Owner.Touchable = false;
        leaderboard.Owner.Place(new(338, -14, 46, 46), new RoundButton("cancel", CloseLeaderboardButtonClicked) { Sound = ButtonSounds.Back }, "Close board");
    }

    void HideAllUI()
    {
        foreach (var it in new[] { loadingRT, mainRT, leaderboardRT }) it.SetActive(false);
        errorRT.Hide();
        Menu.onlineStatus.Owner.SetActive(false);
    }

    void ShowChallenge(OnlineFestivalInfo festival)
    {
        bannerColor = (SKColor)ToolBox.HexToColor(festival.bannerColor);
        garland.Show(festival.festivalIndex);
        challengeTitle.Populate();
        leaderboardChallengeIcon.Icon = challengeTitle.iconImage.Name;
        SKColor shade = ToolBox.Blend(bannerColor, SKColors.Black, .3f), light = ToolBox.Blend(bannerColor, SKColors.White, .4f);
        leaderboardChallengeIcon.Tone = new(bannerColor, shade, light, SKColors.White);
        challengeInfoText.Text = FestivalChallenge.Describe(festival.challengeMode);
    }

    /// <summary>Swings the challenge's card, raises the steps and unrolls the pennant.</summary>
    void PlayEntrance()
    {
        poster.Rotation = -7;
        poster.TurnTo(1.2f, .5f, Ease.OutBack);
        for (int i = 0; i < best; i++)
        {
            stepArray[i].Scale = new(1, 0);
            stepArray[i].ScaleTo(1, .35f, Ease.OutBack).After(.1f * (best - 1 - i));
        }
        pennant.Scale = new(1, 0);
        pennant.ScaleTo(1, .35f, Ease.OutBack).After(.2f);
    }

    /// <summary>The steps and the pennant stay empty until the scores arrive.</summary>
    void ResetPlayerAndBestScores()
    {
        foreach (var text in (Label[])[.. bestPlayerNamesTextArray, .. bestPlayerScoresTextArray, yourRankText]) text.Text = "";
        ShowAward(null, "");
    }

    void ShowBestScores(BetterList<OnlineHighscoreEntry>? list)
    {
        for (int i = 0; i < best; i++)
        {
            var entry = i < list?.Count ? list[i] : null;
            bestPlayerNamesTextArray[i].Text = entry is null ? GameText.GetString("#questionMarks") : ToolBox.EscapeTags(entry.name);
            bestPlayerScoresTextArray[i].Text = entry is null ? "" : ToolBox.GetNumberInGroups(entry.score);
        }
    }

    void SetupPlayerRankUI(long rank, OnlineBoardInfo board)
    {
        if (rank < 1) return;
        yourRankText.Text = ToolBox.GetNumberAsOrdinal((int)rank);
        int tier = UILeaderboardTier.Of(rank, board);
        if (rank <= best) ShowAward(RowLook.CupOf(rank), "");
        else if (tier < UILeaderboardTier.Count)
        {
            string place = MainMenuOnlineLeaderboardInfo.PlaceName(best + tier, isYayOrNay: false, board.tiers[tier]);
            ShowAward(UILeaderboardTier.IconOf(tier), place);
        }
    }

    void ShowAward(string? icon, string text)
    {
        awardParent.DestroyChildren();
        awardText.Text = text;
        if (icon is not null) awardParent.Show(icon, 48, text == "" ? 24 : 16, text == "" ? 42 : 28);
    }
}
