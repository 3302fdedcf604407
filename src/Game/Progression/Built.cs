namespace Zelva.Game;

/// <summary>
/// What of the game can be played as yet. Saves keep everything that a player has unlocked; what is missing here is
/// neither seen nor explained. This list goes when its last entry is built.
/// </summary>
public sealed class Built
{
    public static Built Current => GameContext.Current.Get<Built>();

    public ProgressionSystem systems = ProgressionSystem.Boosters | ProgressionSystem.Missions | ProgressionSystem.Locations | ProgressionSystem.Lobby | ProgressionSystem.TypeReveal | ProgressionSystem.Heartscope
        | ProgressionSystem.Online | ProgressionSystem.Festivals | ProgressionSystem.ClientOfTheDay;

    public static bool Has(ProgressionSystem system) => (Current.systems & system) != 0;

    /// <summary>Nobody is given advice on what they cannot find.</summary>
    public static bool HasSubject(string about) => about switch
    {
        "account" or "friends" => Has(ProgressionSystem.Online),
        "client of the day" => Has(ProgressionSystem.ClientOfTheDay),
        "missions" => Has(ProgressionSystem.Missions),
        "venues" => Has(ProgressionSystem.Locations),
        "boosters" => Has(ProgressionSystem.Boosters),
        "heartscope" => Has(ProgressionSystem.Heartscope),
        "festivals" => Has(ProgressionSystem.Festivals),
        _ => true,
    };
}
