namespace Zelva.Game.Tests;

public sealed class FestivalBannerTests : OnlineGame
{
    static GameObject Banner => Menu.buttonStateController.festivalBanner.Owner;

    void Open(int index, string runs = "true")
    {
        State.player.levelAndProgress = 14;
        State.progression.unlockedSystems = (ProgressionSystem)511;
        State.tutorial.SetAllTutorialsAsSeen();
        State.tutorial.ForgetMessage("#tutFestivals01");
        SignIn();
        var week = DataTree.ParseJson(GameContext.Current.Content.ReadText("Data/Week/festivals.json"))!;
        var festival = week["festivals"]!.Items[index]!;
        foreach (var (name, days) in new[] { ("start", -1), ("challengeStart", -1), ("end", 4), ("challengeEnd", 2) })
            festival[name] = DateHelper.GetEpochTimestampFromDateTime(now.AddDays(days));
        transport["GET_CURRENT_FESTIVAL"] = $$"""{"version":"1.2","festival":{{festival.ToJson()}} }""";
        transport["CHECK_ANNOUNCEMENTS"] = $$"""{"festival":{{runs}}}""";
        Go("MainMenu");
    }

    [Fact]
    public void A_festival_hangs_its_strip_over_the_ways_to_play_and_is_introduced()
    {
        Open(2);
        Assert.False(Banner.IsActive);
        Assert.True(stage.RunUntil(() => Top.IsZelvaMessageOpen(), 4));
        Assert.True(Banner.IsActive, "the host points at nothing");
        stage.Run(1);
        Assert.Contains(FestivalHelper.GetFestivalNameFromIndex(2), string.Join(" ", stage.Texts()));
        Assert.Equal("#tutFestivals01", Top.Zelva.CurrentTutorialKey);
        stage.ClickAt(Banner.StageCentre.X, Banner.StageCentre.Y);
        stage.Run(4);
        Assert.False(Top.IsZelvaMessageOpen());
        Assert.True(Menu.Screen<MainMenuFestivalScreen>().Owner.IsActive);
    }

    [Fact]
    public void The_next_challenge_is_known_on_its_first_day()
    {
        Open(2);
        stage.Run(4);
        now = now.AddDays(2);
        Go("MainMenu");
        stage.Run(4);
        Assert.Equal(2, transport.Asked.Count(asked => asked.Kind == "GET_CURRENT_FESTIVAL"));
    }

    [Theory, InlineData("false"), InlineData("null")]
    public void Without_one_there_is_none(string runs)
    {
        Open(2, runs);
        stage.Run(4);
        Assert.False(Banner.IsActive);
        Assert.DoesNotContain("GET_CURRENT_FESTIVAL", transport.Kinds);
    }
}
