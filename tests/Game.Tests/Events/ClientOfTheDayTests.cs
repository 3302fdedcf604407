namespace Zelva.Game.Tests;

/// <summary>The client of the day, with the real service.</summary>
public sealed class ClientOfTheDayTests : TownGame
{
    /// <summary>Creates an account, and opens the screen.</summary>
    void Open()
    {
        State.player.levelAndProgress = 9;
        // Without the choice of a venue and boosters.
        State.progression.unlockedSystems = (ProgressionSystem)511 & ~(ProgressionSystem.Locations | ProgressionSystem.Boosters);
        State.tutorial.SetAllTutorialsAsSeen();
        Online.CreateFullAccount("AdaHill", "a@example.org", "longenough", null);
        stage.Run(.5f);
        Top.SaveGame("save1862");
        Go("MainMenu");
        stage.Run(1);
        stage.Save("out/cotd0.png");
        Menu.ViewClientOfTheDay();
        stage.Run(2);
    }

    [Fact]
    public void One_client_for_the_world_is_met_ranked_and_met_again_for_three_pearls()
    {
        Open();
        stage.Save("out/cotd1.png");
        var client = Online.clientOfTheDay!.character!;
        Assert.True(stage.Shows(client.GetDisplayName()));
        stage.Click(stage.Root.Find("Scores")!);
        stage.Run(1);
        stage.Save("out/cotd2.png");
        stage.Click(stage.Root.Find("Close scores")!);
        stage.Run(1);
        Click("#play");
        stage.Run(1);
        Assert.Equal((client, GameMode.ClientOfTheDay), (Top.CurrentClient, Top.LastGameMode));

        // After the date the screen returns, with the player's rank.
        var guest = new AutoPlayer(stage, name => stage.Save($"out/cotd_{name}.png"));
        guest.PlayUntil(() => stage.Shows(Text("#boardNameCOTD")), "the board");
        stage.Run(1);
        guest.Photograph("board");
        guest.PlayUntil(() => stage.Shows(Text("#COTDAgain")), "the client's page");
        stage.Run(1.5f);
        stage.Save("out/cotd3.png");
        Assert.True(stage.Shows(ToolBox.GetNumberAsOrdinal(Online.clientOfTheDay!.playerRank)));
        Assert.Equal(client.GetDisplayName(), Online.clientOfTheDay.GetClient().GetDisplayName());

        State.player.pearls = 2;
        Click("#COTDAgain");
        stage.Run(1.5f);
        Assert.True(stage.Says("#zelvaNotEnoughPearls01"));
        Top.Zelva.Hide();
        State.player.pearls = 5;
        Click("#COTDAgain");
        stage.Run(1);
        Assert.Equal((client.firstName, 2u, 2u), (Top.CurrentClient!.firstName, State.player.pearls, SavedGame().player.pearls));
    }
}
