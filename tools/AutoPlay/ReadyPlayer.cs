namespace Zelva.AutoPlay;

/// <summary>Whom films, recordings and measurements are about: past the rehearsals, and through with everything that the host explains.</summary>
public static class ReadyPlayer
{
    public static GameState Arrive(int xp)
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
