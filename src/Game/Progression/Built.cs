namespace Zelva.Game;

/// <summary>
/// What of the game can be played as yet. Saves keep everything that a player has unlocked; what is missing here is
/// neither seen nor explained. This list goes when its last entry is built.
/// </summary>
public sealed class Built
{
    public static Built Current => GameContext.Current.Get<Built>();

    public ProgressionSystem systems = ProgressionSystem.Lobby | ProgressionSystem.TypeReveal;

    // No level opens these; they are there once they are made.
    public bool avatarCreation, prizeWheels;

    public static bool Has(ProgressionSystem system) => (Current.systems & system) != 0;
}
