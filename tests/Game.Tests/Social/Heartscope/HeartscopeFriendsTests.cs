/*
 * Checks the heartscope with friends from the service, whose personalities are not in the friends
 * list. Befriend prepares two friends with one name and opens the screen, and the tests then
 * choose people for the left and right windows. A reading with a friend first asks for the missing
 * personality with GET_CHARACTER, so it can end in a percentage or in an error.
 */
namespace Zelva.Game.Tests;

public sealed class HeartscopeFriendsTests : OnlineGame
{
    MainMenuHeartscopeScreen Screen => Menu.Screen<MainMenuHeartscopeScreen>();
    /// <summary>
    /// The left window comes first, then the right. A window in which nobody has been chosen shows
    /// three question marks.
    /// </summary>
    string[] Windows => [.. Screen.Owner.GetAllInChildren<HeartscopeWindow>().Take(2).Select(window => window.ShownText)];

    /// <summary>Adds two friends of the same name, without their personalities.</summary>
    Character[] Befriend()
    {
        var friends = new DataTree();
        foreach (string id in new[] { "mia1", "mia2" })
        {
            var avatar = CharacterData.Write(TestCharacters.Of(StereoType.Chic, id == "mia1" ? Gender.Female : Gender.Male))!;
            // Without these two the screen knows what a friend looks like, but not enough for a
            // reading.
            avatar.Members.Remove("personality");
            avatar.Members.Remove("occupation");
            var player = new DataTree { ["firstName"] = "Mia", ["lastName"] = "Moss" };
            friends[id] = new DataTree { ["displayName"] = id, ["avatar"] = new DataTree { ["character"] = avatar, ["player"] = player } };
        }
        // The list must be in place before it is asked for, and the friends must have arrived
        // before the menu opens the heartscope.
        transport["GET_PLAYER_FRIENDS"] = new DataTree { ["friendsList"] = friends }.ToJson();
        SignIn();
        Online.GetFriendsList(null, false);
        WaitForAnswer();
        Go("MainMenu");
        Menu.ViewHeartscope();
        stage.Run(.5f);
        return [.. Online.onlineFriendList.Select(friend => friend.character!)];
    }

    [Fact]
    public void Friends_of_one_name_are_two_people()
    {
        var friends = Befriend();
        Screen.SelectCharacter(friends[0]);
        Assert.Equal(["Mia Moss", "???"], Windows);
        Screen.RightCharacterButtonClicked();
        stage.Run(.5f);
        // Exactly one Mia is offered: the friend behind the left window is left out, and the other
        // stays. A comparison by name would treat both alike.
        Assert.Single(Screen.Owner.GetAllInChildren<MainMenuHeartscopeCharacterItem>(), item => item.Owner.IsActive && item.ShownText == "Mia");
        stage.Click("Mia");
        stage.Run(.5f);
        Assert.Equal(["Mia Moss", "Mia Moss"], Windows);

        // Selecting the second friend moves them to the left, and empties the right window.
        Screen.SelectCharacter(friends[1]);
        Assert.Equal(["Mia Moss", "???"], Windows);
    }

    [Fact]
    public void Whoever_left_by_the_header_finds_the_apparatus_when_new_friends_have_come()
    {
        Befriend();
        Screen.LeftCharacterButtonClicked();
        stage.Run(.5f);
        stage.Click(Top.menuHeader.backButton.Owner);
        stage.Run(1);
        // The list grows while the screen is closed and one of its windows was left open for a
        // choice. Coming back must show the apparatus itself, with a working way out.
        for (int i = 0; i < 4; i++) Online.onlineFriendList.Add(new() { id = $"new{i}", character = CreateCharacters.CreateClient(0) });
        Menu.ViewHeartscope();
        stage.Run(1);
        Assert.True(stage.Shows(Text("#takeReading")));
        stage.Click(Top.menuHeader.backButton.Owner);
        stage.Run(1);
        Assert.True(stage.Shows(Text("#modeRegular")));
    }

    [Theory, InlineData(true), InlineData(false)]
    public void What_a_friend_is_like_is_asked_before_the_reading(bool answers)
    {
        var friends = Befriend();
        Screen.SelectCharacter(friends[0]);
        Screen.RightCharacterButtonClicked();
        stage.Run(.5f);
        // Ada is the player, whose personality is known, so only the friend's has to be fetched.
        stage.Click("Ada");
        stage.Run(.5f);
        if (answers)
        {
            var inside = CharacterData.Write(TestCharacters.Of(StereoType.Chic))!;
            var personality = inside["personality"]!;
            // The service sends the occupation inside the personality, while a written character
            // has it beside the personality.
            personality["occupation"] = inside["occupation"];
            transport["GET_CHARACTER"] = new DataTree { ["data"] = new DataTree { ["personality"] = personality } }.ToJson();
        }
        else transport.Refuse("GET_CHARACTER", """{"ERROR":"gone"}""");
        Click("#takeReading");
        Assert.True(stage.RunUntil(() => stage.Shows(Text("#continue")), 9));
        // The page can be left in both cases. With an answer it shows a percentage and no error,
        // and without one it is the other way round.
        Assert.Equal(answers, !stage.Shows(Text("#compareFriendDownloadError")));
        Assert.Equal(answers, stage.Texts().Any(text => text.EndsWith('%')));
    }
}
