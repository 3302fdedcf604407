namespace Zelva.Game;

/// <summary>Whose shadow it is before the lobby opens: so plain that it promises nobody, since whoever comes tonight is not known yet.</summary>
static class Stranger
{
    public static Character Make()
    {
        using var loan = GameContext.Current.Random.Borrow();
        return CreateCharacters.CreateDefaultCharacter((int)Gender.Female, (int)Sexuality.Straight);
    }
}
