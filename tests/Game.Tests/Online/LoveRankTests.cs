namespace Zelva.Game.Tests;

public sealed class LoveRankTests : OnlineGame
{
    [Fact]
    public void Without_news_the_menu_asks_for_the_players_rank_until_it_is_known()
    {
        SignIn();
        State.progression.unlockedSystems = ProgressionSystem.ClientOfTheDay;
        transport.Refuse("GET_PLAYER_AWARDS", """{"code":"1"}""");
        Go("MainMenu");
        Assert.Contains("GET_PLAYER_AWARDS", transport.Kinds);
        Assert.Equal(-1, Online.LoveRank);
        Assert.True(stage.Shows(Text("#questionMarks")));

        transport["GET_PLAYER_AWARDS"] = """{"score":77}""";
        Menu.ReturnToMainMenu();
        WaitForAnswer();
        Assert.True(stage.Shows("77"));

        transport.Asked.Clear();
        Menu.ReturnToMainMenu();
        Assert.DoesNotContain("GET_PLAYER_AWARDS", transport.Kinds);
    }
}
