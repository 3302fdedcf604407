namespace Zelva.Rules;

/// <summary>Clients waiting in the lobby. One arrives every half hour until there are three, even when the game is off.</summary>
public sealed partial class GameState
{
    public const double minutesUntilNewLobbyClient = 30;
    public const int LobbySize = 3;
    const int remembered = 5;

    /// <summary>Adds the clients who have arrived by now.</summary>
    public void CheckForNewQueueClients()
    {
        // If the clock was set back, the wait is at most the usual one.
        var latest = GameContext.Current.UtcNow().AddMinutes(minutesUntilNewLobbyClient);
        if (nextMainLobbyClientDateTime > latest) nextMainLobbyClientDateTime = latest;
        while (mainLobbyQueue.size < LobbySize && GameContext.Current.UtcNow() > nextMainLobbyClientDateTime)
        {
            mainLobbyQueue.Add(CreateCharacters.CreateLobbyCharacter(this));
            nextMainLobbyClientDateTime = nextMainLobbyClientDateTime.AddMinutes(minutesUntilNewLobbyClient);
        }
    }

    /// <summary>Adds a client, and restarts the wait for the next. Null if the lobby is full.</summary>
    public Character? AddMainQueueClient()
    {
        if (mainLobbyQueue.size >= LobbySize) return null;
        var client = CreateCharacters.CreateLobbyCharacter(this);
        mainLobbyQueue.Add(client);
        if (mainLobbyQueue.size < LobbySize) nextMainLobbyClientDateTime = GameContext.Current.UtcNow().AddMinutes(minutesUntilNewLobbyClient);
        return client;
    }

    /// <summary>Removes a client. If the lobby was full, the wait for the next begins now.</summary>
    public void RemoveMainQueueClient(Character client)
    {
        var now = GameContext.Current.UtcNow();
        if (mainLobbyQueue.size >= LobbySize && nextMainLobbyClientDateTime <= now)
            nextMainLobbyClientDateTime = now.AddMinutes(minutesUntilNewLobbyClient);
        mainLobbyQueue.Remove(client);
        recentMainQueueList.Add(new(client.genderNumber, client.sexualityNumber, client.outerTypeNumber));
        while (recentMainQueueList.size > remembered) recentMainQueueList.RemoveAt(0);
    }
}
