namespace Zelva.AutoPlay;

/// <summary>Test player for screenshots, recordings and measurements: rehearsals played, all tutorials seen.</summary>
public static class ReadyPlayer
{
    public static GameState Create(int xp)
    {
        var state = GameState.Current!;
        state.progression.tutorialDatesDone = 3;
        state.UpdateXP(xp);
        state.player.avatar = CreateCharacters.CreateDefaultCharacter(1, 0);
        state.player.avatar.characterType = CharacterType.Player;
        state.player.avatar.Personality.hobbies[0] = "#interest001";
        (state.player.customFirstName, state.player.customLastName) = ("Marta", "Quill");
        state.tutorial.SetAllTutorialsAsSeen();
        Top.Instance.SaveGame("GameA");
        return state;
    }
}
