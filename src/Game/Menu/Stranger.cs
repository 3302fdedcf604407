namespace Zelva.Game;

/// <summary>Whose shadow it is while the client of the day is not there: so plain that it promises nobody.</summary>
static class Stranger
{
    /// <summary>Short, for women and men: longer hair hides the neck, and a shadow without one is a bell.</summary>
    const int hairstyle = 24;

    public static Character Make()
    {
        using var loan = GameContext.Current.Random.BeginScope();
        var stranger = CreateCharacters.CreateDefaultCharacter((int)Gender.Female, (int)Sexuality.Straight);
        stranger.Appearance.hairstyle = hairstyle;
        return stranger;
    }

    /// <summary>Anybody: an entry to the show that is still missing may be.</summary>
    public static Character MakeAny()
    {
        var stranger = Character.Create();
        stranger.NewRandomCharacter(createSimpleCharacter: true);
        stranger.Appearance.hairstyle = hairstyle;
        return stranger;
    }
}
