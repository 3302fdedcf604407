/*
 * Checks the heartscope with the player, Ada, and characters the player has invented. Open adds
 * invented characters and shows the screen, Press opens the list of a window, and Choose also
 * picks a name from it. The tests cover who is listed, what editing and inventing change, and the
 * way to a reading and back. The last ones check HeartscopeReading itself, without the screen.
 */
namespace Zelva.Game.Tests;

public sealed class HeartscopeTests : OpenGame
{
    MainMenuHeartscopeScreen Screen => Menu.Screen<MainMenuHeartscopeScreen>();

    static Character Invented(string name, int seed)
    {
        // The seed fixes the character, so a failing pair can be made again from its number.
        GameContext.Current.Random.Seed(seed);
        var character = Character.Create();
        character.NewRandomCharacter();
        (character.firstName, character.characterType) = (name, CharacterType.Created);
        return character;
    }

    void Open(params string[] invented)
    {
        int seed = 1;
        // Characters are added before the menu opens, each with its own seed: the first gets 1,
        // the second 2.
        foreach (string name in invented) State.createdCharacters.Add(Invented(name, seed++));
        Go("MainMenu");
        Menu.ViewHeartscope();
        stage.Run(.5f);
    }

    void Press(string name)
    {
        stage.Click(Screen.Owner.Find(name)!);
        stage.Run(.6f);
    }

    /// <summary>
    /// Only active items count, because others may remain in the screen without being shown.
    /// </summary>
    string[] Listed => [.. Screen.Owner.GetAllInChildren<MainMenuHeartscopeCharacterItem>().Where(item => item.Owner.IsActive).Select(item => item.ShownText)];

    void Choose(string window, string name)
    {
        Press(window);
        stage.Click(name);
        stage.Run(.6f);
    }

    [Fact]
    public void Nobody_stands_behind_both_windows()
    {
        Open("Zoë", "Álvaro");
        Press("Left");
        // The player comes first and the entry for a new character last. Between them accents do
        // not matter: by plain character codes, Álvaro would come after Zoë.
        Assert.Equal(["Ada", "Álvaro", "Zoë", Text("#createCharacter")], Listed);
        stage.Click("Zoë");
        stage.Run(.6f);
        Press("Right");
        // Zoë stands behind the left window and is missing here.
        Assert.Equal(["Ada", "Álvaro", Text("#createCharacter")], Listed);
        stage.Click("Álvaro");
        stage.Run(.6f);
        Press("Left");
        // The list leaves out whoever is behind the other window, but keeps the window's own
        // choice: Zoë is still offered on the left.
        Assert.Equal(["Ada", "Zoë", Text("#createCharacter")], Listed);
    }

    [Fact]
    public void Two_people_are_read_and_the_way_leads_back()
    {
        Open("Zoë");
        Choose("Left", "Ada");
        Choose("Right", "Zoë");
        Click("#takeReading");
        Assert.True(stage.RunUntil(() => stage.Shows(Text("#continue")), 8));
        Assert.Contains(stage.Texts(), text => text.EndsWith('%'));
        Click("#continue");
        stage.Run(.5f);
        Assert.True(stage.Shows(Text("#takeReading")));

        // A character from another version, without the data needed.
        State.createdCharacters[0].personality = null;
        Click("#takeReading");
        // The broken character must end in a message with a way back, not in a reading that never
        // finishes.
        Assert.True(stage.RunUntil(() => stage.Shows(Text("#compareCharacterBrokenError")), 8));
        stage.Run(2);
        Click("#continue");
        Assert.True(stage.Shows(Text("#takeReading")));
    }

    [Fact]
    public void Whoever_is_invented_stays()
    {
        Open();
        Press("Right");
        Click("#createCharacter");
        stage.Run(.5f);
        // Leaving the editor without finishing must not leave a character behind.
        Click("#back");
        stage.Run(.5f);
        Assert.Equal((0, true), (State.createdCharactersCount, stage.Shows(Text("#takeReading"))));

        Press("Right");
        Click("#createCharacter");
        stage.Run(.5f);
        var flow = Menu.customiseCharacterFlow;
        flow.playerFirstName = "Nobody";
        flow.EndEdit();
        flow.Finish();
        stage.Run(.5f);
        Assert.Equal((1, "Nobody"), (State.createdCharactersCount, State.createdCharacters[0].firstName));
        // The new character is in the saved game too, without any further step by the player.
        Assert.Equal("Nobody", Assert.Single(SavedGame().createdCharacters).firstName);
        Assert.Contains(stage.Texts(), text => text.StartsWith("Nobody "));
        Press("Left");
        // The new character was placed behind the right window at once, so the left one no longer
        // offers them.
        Assert.DoesNotContain("Nobody", Listed);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void A_change_counts_when_it_is_confirmed(bool isConfirmed)
    {
        Open("Zoë");
        Choose("Left", "Zoë");
        var zoe = State.createdCharacters[0];
        bool was = zoe.Personality.pActive;
        Screen.LeftEditButtonClicked();
        stage.Run(.5f);
        // Changes the editor's avatar. The character in the list must not follow until Finish is
        // called, and Back has to leave it as it was.
        Menu.customiseCharacterFlow.playerAvatar!.Personality.pActive = !was;
        if (isConfirmed) Menu.customiseCharacterFlow.Finish();
        else Click("#back");
        stage.Run(.5f);
        Assert.Equal((isConfirmed, true), (zoe.Personality.pActive != was, stage.Shows(Text("#takeReading"))));
    }

    [Fact]
    public void A_new_name_is_seen_behind_either_window_and_has_its_place_on_the_list()
    {
        Open("Bea", "Zoë");
        Choose("Left", "Bea");
        Choose("Right", "Ada");
        Screen.LeftEditButtonClicked();
        stage.Run(.5f);
        Menu.customiseCharacterFlow.playerFirstName = "Zoraida";
        Menu.customiseCharacterFlow.EndEdit();
        Menu.customiseCharacterFlow.Finish();
        stage.Run(.5f);
        Assert.Contains(stage.Texts(), text => text.StartsWith("Zoraida "));
        Press("Left");
        // The list is sorted again after the change: Zoë comes before Zoraida because e comes
        // before r. Ada is missing because she is behind the right window.
        Assert.Equal(["Zoë", "Zoraida", Text("#createCharacter")], Listed);

        State.player.customFirstName = "Eva";
        // The player's name was changed outside the screen, so it must be read again when the
        // screen opens.
        Screen.Back();
        Menu.ViewHeartscope();
        stage.Run(.5f);
        Assert.Contains(stage.Texts(), text => text.StartsWith("Eva "));
    }

    [Fact]
    public void The_own_entry_moves_from_the_right_window_to_the_left()
    {
        Open("Zoë");
        Choose("Right", "Ada");
        // Ada is already behind the right window. Choosing her from outside puts her on the left
        // and empties the right, since nobody may be behind both, so the list for the right window
        // leaves her out.
        Screen.SelectCharacter(State.player.avatar!);
        stage.Run(.5f);
        Press("Right");
        Assert.Equal(["Zoë", Text("#createCharacter")], Listed);
    }

    /// <summary>
    /// The sign decides near the middle: 0 still gets the fifth verdict, and -1 the sixth.
    /// </summary>
    [Theory]
    [InlineData(100, "#compareGeneral01")]
    [InlineData(59, "#compareGeneral03")]
    [InlineData(0, "#compareGeneral05")]
    [InlineData(-1, "#compareGeneral06")]
    [InlineData(-100, "#compareGeneral08")]
    public void The_verdict_is_the_first_that_the_couple_is_above(float total, string key) => Assert.Equal(key, HeartscopeReading.GeneralVerdict(total));

    [Fact]
    public void A_reading_tells_at_most_what_there_is_to_tell()
    {
        // The partners' seeds are 100 higher, so the 59 pairs never share a seed: 1 with 101, up
        // to 59 with 159.
        for (int seed = 1; seed < 60; seed++)
        {
            var reading = new HeartscopeReading(Invented("A", seed), Invented("B", seed + 100));
            // Each topic is drawn with a picture and a text, so one without them would leave a gap
            // on the page.
            Assert.All(reading.GoodTopics, topic => Assert.True(topic.score > 0 && topic.GetSprite() is not null && topic.GetDisplayText() != ""));
            Assert.All(reading.BadTopics, topic => Assert.True(topic.score < 0));
            // A stamp may only appear on a reading that is not good.
            Assert.True(reading.StampKey is null || !reading.IsGood);
            Assert.Equal(MathF.Round(reading.totalScore), reading.totalScore);         // else -0.9 would get a kind verdict, but a broken heart
            // The ecstatic face begins at exactly 30 and must not appear below it.
            Assert.Equal(reading.totalScore >= 30, reading.Faces.Left == "ecstatic player");
        }
    }
}
