/*
 * Builds the profile page and switches it between loading, filled and failed. Populate calls
 * ShowLoading first, and Setup once both the character and the numbers have been answered or found
 * at hand. Setup copes with either one missing and offers a retry only if both are. The sheet
 * holds the bio and the award screen in the same place, and TurnOver swaps them while the card is
 * edge-on. SetupButtons stores the page's button in currentButton, which turning the card then
 * hides or shows.
 */
using System.Numerics;

namespace Zelva.Game;

// Layout: the player's poster, medals beside it, and a card with two sides.
partial class MainMenuOnlinePlayerDetailScreen
{
    const int perColumn = 4;

    static readonly Rect poster = new(34, 86, 248, 330), bill = new(14, 446, 404, 226), button = new(44, 684, 344, 62);
    static readonly Rect stand = StageFloor.Figure(108, 306, 296);

    /// <summary>Each trait's icons, for yes and for no.</summary>
    static readonly (Func<CharacterPersonality, bool> Has, string Yes, string No)[] traits =
    [
        (it => it.pActive, "active", "relaxed"), (it => it.pControl, "control", "free"), (it => it.pIntro, "introvert", "extrovert"),
        (it => it.pOld, "oldschool", "experimental"), (it => it.pRom, "romantic", "spicy"),
    ];

    GameObject mainRT = null!, loadingRT = null!, noCharacterImage = null!, sheet = null!, bioPage = null!, bioItemsRT = null!;
    Notice errorRT = null!;
    /// <summary>
    /// Kept so that ShowLoading can stop it. Otherwise the last character's entrance could run on
    /// while another player is loaded.
    /// </summary>
    RunningRoutine? entrance;
    UICharacterVisuals characterVisuals = null!;
    MainMenuOnlinePlayerDetailAwardScreen awardScreen = null!;
    Ribbon nameText = null!;
    Medal level = null!, loveRank = null!, awards = null!;
    Label rankText = null!, bestScoreText = null!, infoText = null!;
    TicketButton friendRequestButton = null!, viewFriendButton = null!;

    protected override void OnAwake()
    {
        questions = new(this);
        Scenery.Place(Owner, "Backdrops/salon");
        mainRT = Owner.Group(Owner.Area, "Player");
        PlacePoster();
        level = mainRT.Place(new(298, 90, 100, 96), new Medal(Text("#level"), null));
        loveRank = mainRT.Place(new(298, 194, 100, 96), new Medal(Text("#loveRank"), "crown"));
        // Stands outside the sheet, so it can be clicked with either side up and turns the card
        // both ways. SetupNumbers fills in its caption.
        awards = mainRT.Place(new(298, 298, 100, 96), new Medal("", "trophy_gold", TurnToAwardsOrBack), "Awards");

        sheet = mainRT.Place(bill, new Panel()).Owner;
        PlaceBio();
        awardScreen = sheet.Place(sheet.Area, new MainMenuOnlinePlayerDetailAwardScreen());

        friendRequestButton = Owner.Place(button, new TicketButton(Text("#askToBeFriends"), SendFriendRequest) { Icon = "add_friend", TextSize = 23 });
        viewFriendButton = Owner.Place(button, new TicketButton(Text("#seeTheirDates"), ViewFriendDetails) { Icon = "friends", TextSize = 23 });
        // Has the place and corner radius of the poster's frame, so a frame stays in view while
        // mainRT is hidden.
        loadingRT = Owner.Place(poster, new Marquee { Radius = 26, Sheet = true }).Owner;
        loadingRT.Place(loadingRT.Area.Middle(80, 80), new LoadingIndicator());
        errorRT = Owner.Place(new(0, 200, Owner.Size.X, 300), new Notice());
    }

    void PlacePoster()
    {
        var frame = mainRT.Place(poster, new Marquee { Radius = 26 }).Owner;
        // The silhouette reaches down to 310 while this area is only 298 high, so the clip trims
        // it at the frame.
        var inside = new GameObject("Poster", frame) { Bounds = frame.Area.Inset(16), Clip = 12 };
        inside.Paint((pen, size) =>
        {
            pen.Box(0, 0, size.Width, size.Height, 0, Palette.Teal, 0);
            pen.Rays(size.Width / 2, 130, 330, 18, Palette.TealLight.WithAlpha(150));
        });
        noCharacterImage = inside.Place(new(8, 60, 200, 250), new Picture("Parts/silhouette")).Owner;
        characterVisuals = inside.Place(stand, new UICharacterVisuals());
        // Belongs to the page and not to mainRT, so the name can be read during loading.
        nameText = Owner.Place(new(46, 386, 224, 42), new Ribbon("") { TextSize = 24 });
        nameText.Owner.Depth = 1;           // over the frame, also while that is empty
    }

    void PlaceBio()
    {
        bioPage = sheet.Group(sheet.Area, "Bio");
        var number = (TextStyles.Display(25) with { Color = Palette.RoseDeep }).Label();
        rankText = bioPage.Write(new(20, 14, 120, 30), "", number);
        bioPage.Write(new(21, 42, 130, 18), Text("#thisWeek"), TextStyles.Hint.Label());
        bestScoreText = bioPage.Write(new(244, 14, 140, 30), "", number with { Align = SKTextAlign.Right });
        bioPage.Write(new(224, 42, 159, 18), Text("#bestScore"), (TextStyles.Hint with { Align = SKTextAlign.Right }).Label());
        bioPage.Place(new(146, 28, 112, 16), new Picture("Parts/divider"));
        infoText = bioPage.Write(new(40, 76, 324, 120), Text("#playerWithoutPortrait"), (TextStyles.Body with { Size = 17 }).Centred());
        // A group of its own, so SetupRondivoBio can empty it without losing the rank and score
        // above.
        bioItemsRT = bioPage.Group(bioPage.Area, "Bio items");
    }

    void ShowLoading()
    {
        entrance?.Stop();
        nameText.Owner.SetActive(true);
        // The name is shown before any answer, as the caller passed it. Escaping keeps tags in a
        // name from being read as markup.
        nameText.Text = ToolBox.EscapeTags(currentName);
        loadingRT.SetActive(true);
        mainRT.SetActive(false);
        errorRT.Hide();
        // Also makes IsOpen false, so the next click on the awards medal opens them rather than
        // returning to the bio.
        awardScreen.HideAll();
        bioPage.SetActive(true);
        // Resets a card that was left while turning over.
        sheet.CancelTweens();
        sheet.Scale = Vector2.One;
        sheet.Bounds = bill;
        SetupButtons(null, null);
    }

    void Setup(Character? character, OnlinePlayerInfo? playerInfo)
    {
        loadingRT.SetActive(false);
        // SetupRondivoBio reads the personality, so a character without one is treated as missing:
        // the silhouette and a hint replace the figure and the bio.
        if (character is { personality: null }) character = null;
        SetupButtons(character, playerInfo);
        // One of the two answers is enough for a page. The name is hidden only here, and
        // ShowLoading brings it back on a retry.
        if (character is null && playerInfo is null)
        {
            nameText.Owner.SetActive(false);
            errorRT.OfferRetry(Text("#playerLoadError"), () => Populate(currentOnlinePlayer!.id, currentName));
            return;
        }
        mainRT.SetActive(true);
        foreach (var it in new[] { characterVisuals.Owner, bioItemsRT }) it.SetActive(character is not null);
        foreach (var it in new[] { infoText.Owner, noCharacterImage }) it.SetActive(character is null);
        if (character is not null)
        {
            entrance = Run(characterVisuals.Rise(character, stand));
            SetupRondivoBio(character);
        }
        // If the numbers are missing, the defaults of a new OnlinePlayerInfo are shown.
        SetupNumbers(playerInfo ?? new());
        if (currentButton is not null) TweenHelper.PulseObject(currentButton.Owner, 1.02f);
    }

    void SetupNumbers(OnlinePlayerInfo info)
    {
        // A negative score or rank means unknown, while 0 is shown as a number.
        bestScoreText.Text = info.bestGlobalScore < 0 ? Text("#questionMarks") : ToolBox.GetNumberInGroups(info.bestGlobalScore);
        rankText.Text = info.currentGlobalRank < 0 ? Text("#questionMarks") : ToolBox.GetNumberAsOrdinal(info.currentGlobalRank);
        // Shown as 1 to 100; the prestige counts the hundreds.
        level.Value = info.level <= 0 ? Medal.Unknown : $"{(info.level - 1) % 100 + 1}";
        // Level 250 gives the value 50 and prestige 2. Below 100 the prestige is 0, and Medal then
        // draws no badge.
        level.Prestige = info.level / 100;
        loveRank.Value = info.onlineLoveScore < 0 ? Medal.Unknown : ToolBox.GetNumberInGroups(info.onlineLoveScore);
        awards.Caption = info.onlineAwardCount switch
        {
            <= 0 => Text("#awardCountNone"),
            1 => Text("#awardCountOne"),
            var count => GameText.Fill("#awardCountMultiple", ("numAwards", count)),
        };
        // Dates for friends raise the love rank without an award, and the awards' page lists them.
        awards.Owner.SetActive(info.onlineAwardCount > 0 || info.onlineLoveScore > 0);
        // On the player's own page the menu's profile is brought up to date too, with the value
        // that Online holds and not the one in info.
        if (currentOnlinePlayer!.id == GameState.Current!.online.id) Menu.profile.UpdateLoveRank(Online.LoveRank);
    }

    void SetupRondivoBio(Character character)
    {
        bioItemsRT.DestroyChildren();
        // Trait i uses text 2i + 1 for yes and 2i + 2 for no: the first trait has 01 and 02, the
        // fifth 09 and 10. The order of traits must therefore match the numbers of the texts.
        var person = character.personality!;
        (string Icon, string? Words)[] lines =
        [
            ("interests", Interest(0)), ("interests", Interest(1)),
            ("occupation", GameText.GetStringOrNull(character.occupation?.occupationKey)),
            .. traits.Select((trait, i) => trait.Has(person)
                ? (trait.Yes, Text($"#perscat{2 * i + 1:00}"))
                : (trait.No, Text($"#perscat{2 * i + 2:00}"))),
        ];
        for (int i = 0; i < lines.Length; i++)
        {
            float x = 18 + i / perColumn * 188, y = 66 + i % perColumn * 36;
            bioItemsRT.Show(lines[i].Icon, x + 16, y + 17, 29);
            // The gender text is replaced before the capital is set, so a replaced first word gets
            // its capital too. Missing or empty words become question marks.
            string words = lines[i].Words is { Length: > 0 } known
                ? ToolBox.UpperCaseFirst(TranslationText.ReplaceGenderText(known, character.GetGender())!)
                : Text("#questionMarks");
            bioItemsRT.Write(new(x + 38, y, 146, 34), words, TextStyles.Body with { Font = TextStyles.ExtraBold, MaxLines = 2, Fit = .7f, Leading = 1 });
        }

        // A character may have fewer than two hobbies. The missing ones give null, so their lines
        // stay, with question marks.
        string? Interest(int which) => person.hobbies.ElementAtOrDefault(which) is { Length: > 0 } key
            ? InterestOccupationHelper.GetInterestStringWithoutArticle(key)
            : null;
    }

    #region Turning the card

    void TurnToAwardsOrBack()
    {
        if (awardScreen.IsOpen) ReturnToBio();
        else ViewOnlineAwards();
    }

    /// <summary>
    /// The callback runs when the card has no width, so neither the change of page nor the jump in
    /// height is seen.
    /// </summary>
    void TurnOver(Action other)
    {
        sheet.ScaleTo(new Vector2(0, 1), .12f, Ease.InQuad).Then(() =>
        {
            other();
            sheet.ScaleTo(Vector2.One, .16f, Ease.OutBack);
        });
    }

    /// <summary>The awards also use the button's space.</summary>
    void ShowMainScreenItems(bool show)
    {
        bioPage.SetActive(show);
        // Null if the page has no button or a friend request has just been sent, and then nothing
        // must reappear.
        currentButton?.Owner.SetActive(show);
        if (show && currentButton is not null) TweenHelper.PulseObject(currentButton.Owner, 1.02f);
        // The bio side ends at 446 + 226 = 672, above the button at 684. The awards side ends at
        // 750 and covers the button's place, so the button has to be hidden. The height must match
        // that of the award screen's page.
        sheet.Bounds = show ? bill : bill with { Height = 304 };
    }

    static void FoldAway(Button button)
    {
        // Ends tweens already on the button, so they don't work against the fold. The button is
        // switched off only after the fold, or it would vanish at once.
        button.Owner.CancelTweens();
        button.Owner.ScaleTo(new Vector2(1, 0), .2f, Ease.InBack).Then(() => button.Owner.SetActive(false));
    }

    static void Unfold(Button button)
    {
        button.Owner.SetActive(true);
        // A fold may still be running if the request fails quickly, and both would change the same
        // scale.
        button.Owner.CancelTweens();
        button.Owner.ScaleTo(1, .2f, Ease.OutBack);
    }

    #endregion
}
