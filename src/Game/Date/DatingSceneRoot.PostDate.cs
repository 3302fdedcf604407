namespace Zelva.Game;

// What follows the date. Until its screens stand, the date is written down in short and the player goes home.
partial class DatingSceneRoot
{
    void PopulatePostDate(RondivoResults results)
    {
        var state = GameState.Current!;
        if (!state.progression.IsThirdTutorialDateDone()) state.progression.tutorialDatesDone++;
        state.stats.UpdateStat(StatStrings.datesComplete);
        state.player.AddCoins(results.coins);
        state.UpdateXP(results.xp);
    }

    void BeginPostDate() => Top.Instance.ChangeScene(Stage.Scenes.Knows("MainMenu") ? "MainMenu" : "Title", true);
}
