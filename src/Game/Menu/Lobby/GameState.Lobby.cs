namespace Zelva.Game;

/// <summary>The clients who wait in the lobby. One comes every half hour until three are there, also while nobody plays.</summary>
public sealed partial class GameState
{
    public const double minutesUntilNewLobbyClient = 30;
    public const int LobbySize = 3;
    const int Remembered = 5;

    /// <summary>Lets in whoever has arrived since the last look.</summary>
    public void CheckForNewQueueClients()
    {
        // After the clock was set back, nobody needs longer than anybody else.
        var latest = GameContext.Current.UtcNow().AddMinutes(minutesUntilNewLobbyClient);
        if (nextMainLobbyClientDateTime > latest) nextMainLobbyClientDateTime = latest;
        while (mainLobbyQueue.size < LobbySize && GameContext.Current.UtcNow() > nextMainLobbyClientDateTime)
        {
            mainLobbyQueue.Add(CreateCharacters.CreateLobbyCharacter());
            nextMainLobbyClientDateTime = nextMainLobbyClientDateTime.AddMinutes(minutesUntilNewLobbyClient);
        }
    }

    /// <summary>One more at once, or null in a full lobby. The wait for the next begins anew.</summary>
    public Character? AddMainQueueClient()
    {
        if (mainLobbyQueue.size >= LobbySize) return null;
        var client = CreateCharacters.CreateLobbyCharacter();
        mainLobbyQueue.Add(client);
        if (mainLobbyQueue.size < LobbySize) nextMainLobbyClientDateTime = GameContext.Current.UtcNow().AddMinutes(minutesUntilNewLobbyClient);
        return client;
    }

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
