namespace Zelva.Staff;

/// <summary>Test players.</summary>
static class TestPlayers
{
    /// <summary>New player with an avatar and a name.</summary>
    public static GameState NewPlayer()
    {
        int gender = GameContext.Current.Random.Range(0, 2);
        var avatar = CreateCharacters.CreateDefaultCharacter(gender, (int)Sexuality.Straight);
        (avatar.characterType, avatar.speechVoice) = (CharacterType.Player, 0);
        return new() { player = new() { avatar = avatar, customFirstName = gender == 0 ? "John" : "Jane", customLastName = "Doe" } };
    }

    /// <summary>Grants the XP for the next level, with all its rewards.</summary>
    public static void ReachNextLevel(this GameState state)
    {
        var player = state.player;
        state.UpdateXP(player.GetLevelXP(player.GetDisplayLevel() + 1) - player.GetXPTotal());
    }

    /// <summary>Stops at the highest level.</summary>
    public static void ReachLevel(this GameState state, int level)
    {
        for (int before = 0; state.player.GetLevel() < level && state.player.GetLevel() != before;)
        {
            before = state.player.GetLevel();
            state.ReachNextLevel();
        }
    }
}
