namespace Zelva.Game;

/// <summary>The clients who wait in the lobby.</summary>
public sealed partial class GameState
{
    public const double minutesUntilNewLobbyClient = 30;
    const int LobbySize = 3, Remembered = 5;

    /// <summary>Takes a client out of the lobby. Out of a full one, the wait for the next begins now.</summary>
    public void RemoveMainQueueClient(Character client)
    {
        var now = GameContext.Current.UtcNow();
        if (mainLobbyQueue.size >= LobbySize && nextMainLobbyClientDateTime <= now)
            nextMainLobbyClientDateTime = now.AddMinutes(minutesUntilNewLobbyClient);
        mainLobbyQueue.Remove(client);
        recentMainQueueList.Add(new(client.genderNumber, client.sexualityNumber, client.outerTypeNumber));
        while (recentMainQueueList.size > Remembered) recentMainQueueList.RemoveAt(0);
    }
}
