namespace Zelva.Game.Tests;

/// <summary>Clicks through the character creation.</summary>
public sealed class CreationTests : OpenGame
{
    CustomiseCharacterFlow Flow => Menu.customiseCharacterFlow;
    Character Avatar => State.player.avatar!;
    Character Edited => Flow.playerAvatar!;
    CustomiseCharacterScreenBase Page => Flow.screensArray.Single(page => page.Owner.ActiveSelf);

    T Open<T>() where T : CustomiseCharacterScreenBase
    {
        if (Scene != "MainMenu") Go("MainMenu");
        if (!Flow.Owner.ActiveSelf)
        {
            Flow.Owner.SetActive(true);
            Flow.StartFromBeginning(true, null);
        }
        var page = Flow.screensArray.OfType<T>().Single();
        Flow.JumpToScreen(page);
        stage.Run(.5f);
        return page;
    }

    void Press(string name)
    {
        stage.Click(Flow.Owner.GetAllInChildren<GameButton>().First(button => button.Owner.IsActive && button.Owner.Name == name).Owner);
        stage.Run(.4f);
    }

    /// <summary>Chooses the first card found by a word. The drawer may have opened by itself.</summary>
    void Choose(string thought, string typed)
    {
        stage.Run(.6f);
        if (!Page.Owner.Find("Search")!.IsActive) Press(thought);
        stage.Type(typed);
        stage.Run(.1f);
        stage.Click(Flow.Owner.GetAllInChildren<CustomiseCharacterSearchOptionItem>().First(card => card.Owner.IsActive).Owner);
        stage.Run(.4f);
    }

    /// <summary>Answers the current page. Pages with one answer continue by themselves.</summary>
    void Answer()
    {
        var page = Page;
        switch (page)
        {
            case CustomiseCharacterAppearanceStart:
                Press("Look 1");
                break;
            case CustomiseCharacterInterests:
                Choose("Thought 1", "ant farms");
                stage.Run(1);
                if (Page == page) Choose("Thought 2", "electric guitar");
                break;
            case CustomiseCharacterSearchScreenBase:
                Choose("Thought 1", "");
                break;
            case CustomiseCharacterPersonality:
                for (int trait = 0; trait < 5; trait++)
                {
                    Press(trait % 2 == 0 ? "A" : "B");
                    stage.Run(1);
                }
                break;
            default:
                Click("#next");
                break;
        }
        stage.RunUntil(() => Page != page, 2);
        stage.Run(.5f);
    }

    void DismissHost()
    {
        stage.Run(2.6f);
        while (Top.Zelva.IsOpen)
        {
            stage.ClickAt(216, 300);
            stage.Run(1);
        }
    }

    void Restart()
    {
        PlayAgain();
        DismissHost();
    }

    [Fact]
    public void At_level_5_a_person_is_made_and_the_coins_come_once()
    {
        State.player.levelAndProgress = 5;
        Avatar.Personality.hobbies[0] = "";
        Top.SaveGame();
        Go("MainMenu");
        DismissHost();
        Assert.Equal(500u, State.player.coins);

        // The window is closed while the coins are still falling.
        Restart();
        Assert.Equal((500u, true), (State.player.coins, Flow.Owner.ActiveSelf));

        Assert.False(stage.Shows(Text("#back")));
        while (Page != Flow.editScreen) Answer();
        Click("#back");
        stage.Run(.5f);
        Assert.IsType<CustomiseCharacterPersonality>(Page);
        while (Page != Flow.editScreen)
        {
            Click("#next");
            stage.Run(.5f);
        }
        Assert.Equal("", State.player.avatar!.Personality.hobbies[0]);
        Click("#thatsMe");
        stage.RunUntil(() => Flow.nextButton.Owner.IsActive || stage.Root.Find("Pick 1") is { IsActive: true, Parent.Alpha: 1 }, 15);
        if (!Flow.nextButton.Owner.IsActive) Press("Pick 2");
        Click("#next");
        stage.Run(1);
        Assert.False(Flow.Owner.ActiveSelf);
        var avatar = State.player.avatar!;
        var personality = avatar.Personality;
        bool[] traits = [personality.pActive, personality.pControl, personality.pIntro, personality.pOld, personality.pRom];
        Assert.Equal([true, false, true, false, true], traits);
        string[] answers =
        [
            personality.hobbies[0], personality.guiltyPleasures[0], personality.goodHabit, personality.badHabit,
            avatar.Occupation.occupationKey,
        ];
        Assert.DoesNotContain("", answers);
    }

    [Fact]
    public void The_birthdays_tablecloth_does_not_cover_the_last_page_at_once()
    {
        Open<CustomiseCharacterName>();
        Click("#next");
        Assert.True(Page.Owner.Find("Tablecloth")!.StageCentre.Y > Stage.Height);
    }

    [Fact]
    public void Before_the_type_is_known_a_wide_window_is_dark_from_the_first_frame()
    {
        Open<CustomiseCharacterAreYouSure>();
        stage.Photograph(1600, 900).Dispose();
        Click("#thatsMe");
        using var picture = stage.Photograph(1600, 900);
        using var pixels = SKBitmap.FromImage(picture);
        Assert.Equal(pixels.GetPixel(1599, 780).Red, pixels.GetPixel(0, 780).Red, 30d);
    }

    [Fact]
    public void On_whatever_page_the_window_is_closed_the_coins_stay_and_the_answers_count_from_the_last_one_on()
    {
        State.player.levelAndProgress = 5;
        Avatar.Personality.hobbies[0] = "";
        Top.SaveGame("GameA");
        Go("MainMenu");
        DismissHost();
        DismissHost();
        for (int page = 1; page < Flow.screensArray.Length; page += 4)
        {
            Edited.outerTypeNumber = -1;            // the last page finds it
            while (Page != Flow.screensArray[page])
                if (Page == Flow.editScreen) Click("#thatsMe");
                else Answer();
            if (page == Flow.screensArray.Length - 1) break;
            Reopen();
            Assert.Equal((500u, false, typeof(CustomiseCharacterName)), (State.player.coins, State.player.HasMadeAvatar(), Page.GetType()));
        }
        int type = Edited.outerTypeNumber;
        Reopen();
        Assert.Equal((500u, true, type, false), (State.player.coins, State.player.HasMadeAvatar(), Avatar.outerTypeNumber, Flow.Owner.ActiveSelf));

        void Reopen()
        {
            if (Page != Flow.postEditScreen) stage.HandleInput(new(InputKind.Quit), new(540, 960));         // otherwise a crash
            Restart();
        }
    }

    [Fact]
    public void Going_back_loses_no_confirmed_answer()
    {
        Open<CustomiseCharacterName>();
        while (true)
        {
            var page = Page;
            Answer();
            if (Page == Flow.editScreen) return;
            string confirmed = Answers();
            Click("#back");
            stage.Run(.5f);
            Assert.Equal(confirmed, Answers());
            Assert.Same(page, Page);
            Click("#next");
            stage.Run(.5f);
            Assert.Equal(confirmed, Answers());
        }

        string Answers() => Edited.ToTree().ToJson();
    }

    [Fact]
    public void A_double_click_skips_no_page()
    {
        Open<CustomiseCharacterName>();
        foreach (int _ in Enumerable.Range(0, 2)) stage.ClickAt(282, 712);
        stage.Run(.5f);
        Assert.IsType<CustomiseCharacterBirthdayAndBeliefs>(Page);
    }

    [Fact]
    public void Cards_are_found_whatever_the_letters_and_refused_where_they_contradict()
    {
        Open<CustomiseCharacterName>();
        Edited.Personality.hobbies[0] = "";
        var interests = Open<CustomiseCharacterInterests>();
        Choose("Thought 1", "ANT FARMS");
        stage.Run(1.5f);
        stage.Type("ant farms");
        stage.Run(.1f);
        stage.Click(Flow.Owner.GetAllInChildren<CustomiseCharacterSearchOptionItem>().First(card => card.Owner.IsActive).Owner);
        stage.Run(.5f);
        Assert.True(Top.Zelva.IsOpen);
        DismissHost();
        Press("Cancel");
        Assert.False(Flow.nextButton.Owner.ActiveSelf);
        Press("Random");
        interests.RandomInterest2();
        Edited.Personality.guiltyPleasures[0] = "#interest001";
        Choose("Thought 1", "electric guitar");
        Click("#next");
        Assert.Equal(("#interest001", ""), (Edited.Personality.hobbies[0], Edited.Personality.guiltyPleasures[0]));

        // Good habit 1, "remembering every birthday", contradicts forgetting names and coming late.
        Edited.Personality.goodHabit = "#goodHabit01";
        Open<CustomiseCharacterBadHabit>();
        Press("Thought 1");
        stage.Type("late for everything");
        stage.Run(.1f);
        Assert.True(stage.Shows(Text("#searchNothing")));
    }

    [Theory]
    [InlineData(GameLanguage.English, "garden", "potatoes")]
    [InlineData(GameLanguage.English, "Gardener", "flowers")]
    [InlineData(GameLanguage.English, "book", "classic novels")]
    [InlineData(GameLanguage.Spanish, "Jardín", "hierbas silvestres")]
    public void A_word_also_finds_what_has_to_do_with_it(GameLanguage language, string typed, string found)
    {
        SpreadsheetDatabase.Instance.SetLanguage(language);
        Open<CustomiseCharacterInterests>();
        stage.Run(.6f);
        stage.Type(typed);
        stage.Run(.1f);
        Assert.True(stage.Shows(found));
    }

    [Fact]
    public void A_name_holds_only_letters_that_can_be_read()
    {
        Open<CustomiseCharacterName>();
        stage.Click(stage.Root.Find("#firstName")!);
        stage.Type("👩محمدjiřiña Юля");
        Assert.True(stage.Shows("Jiřiña Юля"));
    }

    [Theory]
    [InlineData(20, 3, Horoscope.Pisces), InlineData(21, 3, Horoscope.Aries)]
    public void The_sign_follows_the_birthday(int day, int month, Horoscope sign)
    {
        Open<CustomiseCharacterName>();
        (Edited.birthdayDay, Edited.birthdayMonth) = (day, month);
        Open<CustomiseCharacterBirthdayAndBeliefs>().OnContinue();
        Assert.Equal(sign, (Horoscope)Edited.horoscopeNumber);
    }

    [Fact]
    public void Days_months_and_preferences_go_round()
    {
        Open<CustomiseCharacterName>();
        (Edited.birthdayDay, Edited.birthdayMonth) = (1, 3);
        var birthday = Open<CustomiseCharacterBirthdayAndBeliefs>();
        birthday.ChangeDayDown();
        birthday.ChangeMonthDown();
        birthday.OnContinue();
        Assert.Equal((29, 2), (Edited.birthdayDay, Edited.birthdayMonth));

        Edited.Personality.eyeColourPreference = 1;
        var likes = Open<CustomiseCharacterLikes>();
        Assert.True(stage.Shows(Text("#likesWomenUI")));
        Press("Whom up");
        Assert.True(stage.Shows(Text("#likesMenUI")));
        Press("Eyes down");
        likes.OnContinue();
        Assert.Equal((1, SpreadsheetDatabase.Instance.GetTable("colour_eyes").Length - 1), (Edited.sexualityNumber, Edited.Personality.eyeColourPreference));
    }

    [Fact]
    public void What_only_a_newer_game_knows_is_shown_as_unknown()
    {
        State.player.levelAndProgress = 5;
        Avatar.Personality.hobbies[0] = "#interest900";
        (Avatar.Occupation.occupationKey, Avatar.Personality.badHabit) = ("#occupation900", "#badHabit900");
        Go("MainMenu");
        stage.Click(stage.Root.Find("Edit avatar")!);
        stage.Run(1);
        Press("Tab 2");
        AssertNoError();
        Open<CustomiseCharacterInterests>();
        AssertNoError();
        Open<CustomiseCharacterOccupation>();
        AssertNoError();

        void AssertNoError() => Assert.DoesNotContain(stage.Texts(), text => text.Contains("ERROR"));
    }

    [Fact]
    public void From_the_summary_each_page_is_visited_alone()
    {
        State.player.levelAndProgress = 5;
        Avatar.Personality.pActive = true;
        Go("MainMenu");
        stage.Click(stage.Root.Find("Edit avatar")!);
        stage.Run(1);
        Press("CustomiseCharacterBirthdayAndBeliefs");
        Press("Vegetarian");
        Click("#back");
        stage.Run(.5f);
        Assert.Equal((Flow.editScreen, Avatar.Personality.isVegetarian), (Page, Edited.Personality.isVegetarian));

        Press("Tab 2");
        Press("CustomiseCharacterPersonality");
        Press("B");
        stage.Run(1);
        for (int trait = 1; trait < 5; trait++)
        {
            Click("#next");
            stage.Run(.5f);
        }
        Assert.Equal((Flow.editScreen, false, true), (Page, Edited.Personality.pActive, Avatar.Personality.pActive));
        Click("#back");
        stage.Run(.5f);
        Assert.Equal((false, true), (Flow.Owner.ActiveSelf, Avatar.Personality.pActive));
    }
}
