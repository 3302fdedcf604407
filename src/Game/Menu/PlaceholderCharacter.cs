namespace Zelva.Game;

/// <summary>Silhouette shown until a character has loaded: so plain that it raises no expectations.</summary>
static class PlaceholderCharacter
{
    /// <summary>Short hair for women and men: longer hair would hide the neck in a silhouette.</summary>
    const int hairstyle = 24;

    public static Character Make()
    {
        using var loan = GameContext.Current.Random.BeginScope();
        var stranger = CreateCharacters.CreateDefaultCharacter((int)Gender.Female, (int)Sexuality.Straight);
        stranger.Appearance.hairstyle = hairstyle;
        return stranger;
    }

    /// <summary>A random person, for a missing entry to the show.</summary>
    public static Character MakeRandom()
    {
        var stranger = Character.Create();
        stranger.NewRandomCharacter(createSimpleCharacter: true);
        stranger.Appearance.hairstyle = hairstyle;
        return stranger;
    }
}
