/*
 * Checks how announcements from the service are stored, shown and clicked away. Receive puts a
 * letter into the fake transport and opens the menu, and the tests then read through it with
 * ReadAnnouncements, with hurried clicks or with ReadUntil. Some letters lead to a second request
 * for a couple, which may succeed, be declined or fail, and the menu has to appear in each case.
 */
namespace Zelva.Game.Tests;

public sealed class AnnouncementTests : OnlineGame
{
    /// <summary>
    /// Mixes good entries with odd ones: news without text, a reward of an unknown type, an unknown
    /// item, and a reward without a list. The good parts must still arrive.
    /// </summary>
    const string everything = """
        {"answerId":"me.1","loveRank":120,"festival":false,
        "new-rewards":[{"a":{"type":"global","rank":2,"percent":1,"entries":61,"rewards":[{"item":"pearls","amount":8},{"item":"loveRank","amount":8}]},
            "b":{"type":"a riddle","rewards":[{"item":"coins","amount":500},{"item":"soup","amount":1}]},"c":{"type":"freebie"}}],
        "news-list":[{"title":"No words","text":[]},
            {"title":"The pond","text":["@playerFirstName, somebody has pulled a man out of it.","He has asked her to dinner."]}],
        "board-changes":[{"table":"global","oldRank":4,"newRank":7},{"table":"cotd","oldRank":2,"newRank":3},{"table":"friend","extraString":"<size=300>Mia"}]}
        """;

    /// <summary>Opens a menu with letters.</summary>
    void Receive(string post)
    {
        // The answer is in place before the new session opens the menu, since that is when the
        // letters are fetched.
        SignIn();
        transport["CHECK_ANNOUNCEMENTS"] = post;
        Top.SetNewSession();
        Go("MainMenu");
    }

    [Fact]
    public void Presents_are_kept_before_they_are_shown_and_nothing_stops_the_reading()
    {
        uint pearls = State.player.pearls, coins = State.player.coins;
        Receive(everything);
        // Checked before the first page is read, so leaving in the middle of the reading cannot
        // lose a present. The 500 coins count although their type is unknown, and the soup beside
        // them is ignored.
        Assert.Equal((pearls + 8, coins + 500, "me.1"), (SavedGame().player.pearls, SavedGame().player.coins, SavedGame().online.lastAnswerId));
        string seen = string.Join(" | ", stage.ReadAnnouncements("post"));
        // The page shows the new total and not the 8 that were added. The bars on both sides make
        // sure that the number stands alone as a text.
        Assert.Contains($"| {pearls + 8} |", seen);
        Assert.Contains("| 120 |", seen);
        Assert.Contains("Ada, somebody has pulled", seen);
        Assert.Contains("| <size=300>Mia", seen);
        Assert.Contains("| 7th |", seen);
        Assert.True(Menu.mainMenuRT.IsActive);
    }

    [Fact]
    public void Who_clicks_all_the_time_has_soon_read_it_all()
    {
        Receive(everything);
        double begun = stage.Time.RealNow;
        while (Menu.HasUnreadAnnouncements)
        {
            stage.ClickAt(216, 400);
            stage.Run(.3f);
            // The limit is in real time, so hurrying the host by a faster game clock counts.
            // Afterwards the clock must be back at its normal speed.
            Assert.True(stage.Time.RealNow < begun + 18, "nothing hurries the host");
        }
        Assert.Equal(1, stage.Time.Scale);
    }

    const string ownDate = """{"answerId":"me.2","new-rewards":[{"a":{"type":"own","player":"<b>Mia","rewards":[{"item":"pearls","amount":3}]}}]}""";

    void ReadUntil(string text)
    {
        for (int page = 0; !stage.Texts().Contains(text); page++)
        {
            Assert.True(page < 200, string.Join(" | ", stage.Texts()));
            // Only pages that wait for a click are clicked. Questions are left to the caller, so
            // an unexpected one would use up the 200 rounds.
            if (stage.Shows(Text("#clickToContinue"))) stage.ClickAt(216, 300);
            stage.Run(.3f);
        }
    }

    [Theory, InlineData(true), InlineData(false)]
    public void The_couple_that_a_friend_has_made_can_be_looked_at(bool looks)
    {
        transport["GET_BEST_PARTNER"] = new DataTree
        {
            ["version"] = CurrentBundleVersion.version,
            ["client"] = CharacterData.Write(TestCharacters.Of(StereoType.Chic, Gender.Male)),
            ["character"] = CharacterData.Write(TestCharacters.Of(StereoType.Chic)),
        }.ToJson();
        Receive(ownDate);
        ReadUntil(Text("#no"));
        stage.Run(1);
        stage.Save("out/own1.png");
        Click(looks ? "#yes" : "#no");
        if (looks)
        {
            Assert.True(stage.RunUntil(() => stage.Shows(Text("#clickToContinue")), 20));
            stage.Save("out/own2.png");
        }
        ReadUntil(Text("#modeRegular"));
    }

    [Theory, InlineData(NetworkFailure.Lost), InlineData(NetworkFailure.Late), InlineData(NetworkFailure.Corrupted)]
    public void Without_an_answer_about_the_couple_the_menu_comes_all_the_same(NetworkFailure failure)
    {
        Receive(ownDate);
        // Set after Receive, so that the failure meets a request made during the reading and not
        // the one for the letters.
        Network.Next = failure;
        ReadUntil(Text("#modeRegular"));
    }
}
