/*
 * Builds the friend page in OnAwake and afterwards reuses the same objects, switching them on and
 * off and changing their texts. ShowFriend fills the upper part. PrepareTable puts the board into
 * its loading state, then ShowRows or ShowMessage replaces that with an answer, and OfferDate
 * decides what stands in the place of the play button. PrepareTable has to come first, because the
 * later steps rely on it having hidden what they don't use. A failed request is kept in tryAgain,
 * and Update repeats it when retry says so.
 */
using System.Numerics;

namespace Zelva.Game;

// Layout: the friend behind a rail, and the leaderboard in front.
partial class MainMenuFriendDetailScreen
{
    const float rail = 416, rowHeight = 46;

    /// <summary>Ranks that are shown even if free.</summary>
    const int cups = 3;

    static readonly Rect stand = StageFloor.Figure(142, 478, 388);
    /// <summary>
    /// playPlace is shared by the play button, its loading sign and the "already taken" text, so
    /// they have to be shown one at a time.
    /// </summary>
    static readonly Rect sheetPlace = new(14, 450, 404, 214), playPlace = new(154, 674, 264, 68);

    readonly MainMenuFriendHighscoreItem[] mainMenuHighscoreItemArray = new MainMenuFriendHighscoreItem[rows];
    GameObject noCharacterVisualsRT = null!, detailsRT = null!, heartscopeLockButton = null!, icons = null!;
    GameObject highscoresLoading = null!, playLoading = null!;
    UICharacterVisuals characterVisuals = null!;
    Label onlineNameText = null!, alreadyPlayedText = null!;
    Label highscoreHeaderText = null!, highscoreTimeRemainingText = null!, noHighscoresText = null!;
    Ribbon avatarNameText = null!;
    ScrollArea highscoresScrollRect = null!;
    TicketButton playButton = null!, dayButton = null!, tryAgainButton = null!;
    /// <summary>
    /// What the try-again button repeats. Null means that the message offers no retry and the
    /// button is hidden.
    /// </summary>
    Action? tryAgain;
    readonly AutomaticRetry retry = new();
    bool isToday;
    /// <summary>
    /// The avatar's current entrance, kept so that ShowFriend can stop it before starting another.
    /// </summary>
    RunningRoutine? entrance;

    /// <summary>
    /// The LatestOnly fields need this, which a field initializer can't use, so they are made here.
    /// The fields marked null! are also filled here, so the page's other methods depend on this
    /// having run.
    /// </summary>
    protected override void OnAwake()
    {
        (questions, downloads) = (new(this), new(this));
        Scenery.Place(Owner, "Backdrops/lobby");
        Owner.Paint(new(0, 0, Owner.Size.X, 420), static (pen, _) =>
            pen.Shape("M120 0H160L195 420Q140 454 85 420Z", Palette.GoldLight.WithAlpha(70), 0), "Beam");
        noCharacterVisualsRT = Owner.Place(new(22, 120, 240, 310), new Picture("Parts/silhouette")).Owner;
        characterVisuals = Owner.Place(stand, new UICharacterVisuals());
        var sign = Owner.Place(new(262, 88, 156, 66), new Marquee { Radius = 20, Sheet = true }).Owner;
        onlineNameText = sign.Write(new(20, 17, 116, 32), "", TextStyles.Display(21).Centred().Label(.5f));
        detailsRT = Owner.Group(Owner.Area, "Details");
        AddButton(174, "photo", "#portrait", ViewBioButtonClicked);
        var heartscope = AddButton(286, "heartscope", "#heartscope", HeartscopeButtonClicked);
        heartscopeLockButton = heartscope.Show("lock", 66, 10, 34).Owner;
        // The lock takes no touches itself, so the button under it can still be clicked and
        // explain that the heartscope is locked.
        heartscopeLockButton.Touchable = false;

        Owner.Rail(rail);
        avatarNameText = Owner.Place(new(42, rail - 18, 200, 38), new Ribbon("") { TextSize = 23 });
        icons = Owner.Group(new(266, rail - 22, 112, 32), "Who likes whom");
        PlaceBoard();
        dayButton = Owner.Place(new(14, 682, 128, 56), new TicketButton("", SwitchDay) { Tone = Tone.Paper, TextSize = 18 });
        playButton = Owner.Place(playPlace, new TicketButton(Text("#findThemADate"), PlayButtonClicked) { TextSize = 25 });
        playLoading = Owner.Place(Rect.Around(playPlace.Centre, 60, 60), new LoadingIndicator()).Owner;
        foreach (var below in new[] { dayButton.Owner, playLoading }) below.Add<FadeBehindHost>();
        alreadyPlayedText = Owner.Write(playPlace, "", (TextStyles.Body with { Color = SKColors.White, Fit = .7f }).Centred());
    }

    GameObject AddButton(float y, string icon, string title, Action clicked)
    {
        var button = detailsRT.Place(new(302, y, 76, 76), new RoundButton(icon, clicked) { Tone = Tone.Paper, IconScale = .66f }).Owner;
        // Placed relative to the button: 104 wide against 76, it starts at -14 and so sticks out
        // 14 on both sides.
        button.Place(new(-14, 62, 104, 25), new Ribbon(Text(title)) { Tone = Tone.Velvet, TextSize = 14.5f, Tail = 9 });
        return button;
    }

    void PlaceBoard()
    {
        var sheet = Owner.Place(sheetPlace, new Panel()).Owner;
        highscoreHeaderText = sheet.Write(new(18, 12, 266, 28), "", TextStyles.Display(18).Label(.5f));
        highscoreTimeRemainingText = sheet.Write(new(288, 14, 100, 24), "", (TextStyles.Hint with { Align = SKTextAlign.Right }).Label());
        highscoresScrollRect = sheet.Place(new(8, 46, 388, 152), new ScrollArea());
        for (int i = 0; i < rows; i++)
        {
            // Rows start 46 apart and are 44 high, which leaves a gap of 2. Row 0 is at 2 and row
            // 9 at 416.
            var row = new Rect(26, 2 + i * rowHeight, 336, rowHeight - 2);
            mainMenuHighscoreItemArray[i] = highscoresScrollRect.Content.Place(row, new MainMenuFriendHighscoreItem());
        }
        noHighscoresText = sheet.Write(new(30, 50, 344, 80), "", (TextStyles.Body with { Size = 17, Fit = .7f }).Centred());
        tryAgainButton = sheet.Place(new(122, 136, 160, 50), new TicketButton(Text("#tryAgain"), TryAgainClicked) { Tone = Tone.Paper, TextSize = 18 });
        highscoresLoading = sheet.Place(Rect.Around(new(202, 118), 70, 70), new LoadingIndicator()).Owner;
    }

    void ShowFriend(OnlineFriend friend)
    {
        var character = friend.character;
        entrance?.Stop();
        // Labels read tags such as the clock icon used in OfferDate, so a name chosen by a player
        // is escaped first.
        onlineNameText.Text = ToolBox.EscapeTags(friend.name);
        foreach (var it in new[] { characterVisuals.Owner, detailsRT, icons, avatarNameText.Owner }) it.SetActive(character is not null);
        noCharacterVisualsRT.SetActive(character is null);
        // The avatar's parts are hidden by now, so they may keep the values of an earlier friend.
        if (character is null) return;
        entrance = Run(characterVisuals.Rise(character, stand));
        avatarNameText.Text = ToolBox.EscapeTags(IsPlayer ? Player.GetDisplayName() : character.GetDisplayName());
        // This depends on the player's own progress, not on the friend's.
        heartscopeLockButton.SetActive(!GameState.Current!.progression.IsSystemUnlocked(ProgressionSystem.Heartscope));
        // The icons are made anew for each friend; without this they would pile up on the old
        // ones.
        icons.DestroyChildren();
        icons.Show(character.genderNumber != 0 ? "female" : "male", 16, 16, 32);
        icons.Show("love", 56, 16, 32);
        icons.Show(CharacterBioTopicUIHelper.GetSpriteNameForLikes(character), 96, 16, 32);
    }

    #region Leaderboard

    void SwitchDay()
    {
        if (isToday) YesterdayButtonClicked();
        else TodayButtonClicked();
    }

    void PrepareTable(bool today)
    {
        isToday = today;
        // Everything that an answer or an offer can show is hidden here, so old results don't stay
        // visible beside the loading sign.
        GameObject[] answers = [highscoresScrollRect.Owner, noHighscoresText.Owner, tryAgainButton.Owner];
        GameObject[] offers = [playButton.Owner, playLoading, alreadyPlayedText.Owner];
        foreach (var it in answers.Concat(offers)) it.SetActive(false);
        highscoresLoading.SetActive(true);
        highscoreTimeRemainingText.Text = "";
        string header = today ? "#friendBestDatesToday" : "#friendBestDatesYesterday";
        highscoreHeaderText.Text = GameText.Fill(header, ("playerName", currentFriend!.name));
        // Without a character no table is requested, so there is no other day to switch to.
        dayButton.Owner.SetActive(currentFriend.character is not null);
        // Names the day that a click leads to, which is the opposite of the one in the header.
        dayButton.Text = Text(today ? "#yesterday" : "#today");
    }

    void TryAgainClicked()
    {
        // Blocks a second click and also keeps Update from retrying again. ShowMessage enables the
        // button once more if the new attempt fails.
        tryAgainButton.Interactable = false;
        this.RetryWhenOnline(tryAgain!);
    }

    protected override void Update()
    {
        // The automatic retry takes the same path as a click, and only while the button is visible
        // and enabled.
        if (tryAgainButton is { Owner.IsActive: true, Interactable: true } && retry.IsDue()) TryAgainClicked();
    }

    void ShowMessage(string text, Action? tryAgain = null)
    {
        highscoresLoading.SetActive(false);
        playLoading.SetActive(false);
        highscoresScrollRect.Owner.SetActive(false);
        noHighscoresText.Owner.SetActive(true);
        noHighscoresText.Text = text;
        this.tryAgain = tryAgain;
        retry.Begin();
        tryAgainButton.Owner.SetActive(tryAgain is not null);
        tryAgainButton.Interactable = true;
    }

    void ShowRows(BetterList<OnlineHighscoreEntry> list)
    {
        highscoresLoading.SetActive(false);
        highscoresScrollRect.Owner.SetActive(true);
        // At least three rows and at most ten are shown: an empty list gives 3, five entries give
        // 5, and fourteen give 10.
        int shown = Math.Clamp(list.Count, cups, rows);
        for (int i = 0; i < rows; i++)
        {
            var item = mainMenuHighscoreItemArray[i];
            item.Owner.SetActive(i < shown);
            // Ranks past the end of the list are free. With one entry, rows 1 and 2 become ranks 2
            // and 3.
            if (i >= list.Count)
            {
                item.PopulateFree(i + 1);
                continue;
            }
            var kind = UILeaderboardDefinitions.KindOf(list[i].id);
            // The player's own row takes the name from the online account instead of the one in
            // the list.
            string name = kind == RowKind.Player ? Online.PlayersOnlinePlayer.name : list[i].name;
            item.Populate((int)list[i].rank, name, list[i].score, list[i].compatibility, kind);
        }
        // Three rows need 144, which fits the 152 of the scroll area; four need 190 and can be
        // scrolled. The offset is reset so that a new table starts at the top.
        highscoresScrollRect.Content.Size = new(highscoresScrollRect.Owner.Size.X, shown * rowHeight + 6);
        highscoresScrollRect.Offset = Vector2.Zero;
    }

    void OfferDate(bool isTaken)
    {
        // Counts down to the next midnight in UTC: at 21:30 there are 2 hours 30 minutes left.
        highscoreTimeRemainingText.Text = "<icon=clock> " + DateHelper.GetTimeRemainingStringShort(Now.Date.AddDays(1) - Now);
        // Before level 5 the player has no avatar that others could date.
        bool canPlay = !isTaken && (!IsPlayer || Player.HasMadeAvatar());
        // On the player's own page without an avatar, if the friend isn't taken, neither the
        // button nor the text is shown.
        playButton.Owner.SetActive(canPlay);
        alreadyPlayedText.Owner.SetActive(isTaken);
        alreadyPlayedText.Text = GameText.FillIn(GameText.GetVariantString("#friendTakenOnDate"), null, ("playerName", currentFriend!.name));
        if (canPlay) TweenHelper.PulseObject(playButton.Owner, 1.03f);
    }

    void ShowPlayLoading()
    {
        // With the button hidden, a second click can't start another download.
        playButton.Owner.SetActive(false);
        playLoading.SetActive(true);
    }

    #endregion
}
