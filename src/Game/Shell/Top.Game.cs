namespace Zelva.Game;

public sealed partial class Top
{
    /// <summary>Name of the save in use; empty until one is loaded or made.</summary>
    public string LoadedFilename { get; set; } = "";

    /// <summary>
    /// When the player last did something. Of two computers' saves with equal progress the later one counts, so a game that only stands
    /// open must not become later.
    /// </summary>
    DateTime lastSaved;

    /// <summary>Client being matched: a generated one or a friend's, never both.</summary>
    public Character? CurrentClient { get; private set; }
    public OnlineFriend? CurrentOnlineClient { get; private set; }

    public void SetCurrentClient(Character? client)
    {
        CurrentClient = client;
        if (client is not null) CurrentOnlineClient = null;
    }

    public void SetCurrentOnlineClient(OnlineFriend? client)
    {
        CurrentOnlineClient = client;
        if (client is not null) CurrentClient = null;
    }

    Character? clientAtDesk;
    Character ClientAtDesk => clientAtDesk ??= CreateCharacters.CreateClient(-1, new(GameState.Current!));

    /// <summary>Visible waiting clients. Before the lobby is unlocked, one stands at the host's desk.</summary>
    public Character[] ClientsInSight =>
        GameState.Current!.progression.IsSystemUnlocked(ProgressionSystem.Lobby) ? [.. GameState.Current.mainLobbyQueue] : [ClientAtDesk];

    /// <summary>Client for a date without a choice: the one at the desk.</summary>
    public Character TakeClientAtDesk()
    {
        var client = ClientAtDesk;
        clientAtDesk = null;
        return client;
    }

    /// <summary>Replaces the running game with a new one. The save file stays unchanged until the next save.</summary>
    public void StartNewGame()
    {
        var state = new GameState { player = new Player() };
        state.online.server = onlineManager.Server;
        GameState.Set(state);
        if (GameDebug.skipStartTutorial) MakeReadyPlayer(state.player);
        state.progression.UpdateUnlocks(state, 0, 1);
        state.locations.AddLocation(Venue.FirstKey);
        GameDebug.Apply();              // applies developers' switches
    }

    static void MakeReadyPlayer(Player player)
    {
        int gender = GameContext.Current.Random.Range(0, 2);
        var avatar = CreateCharacters.CreateDefaultCharacter(gender, 0);
        (avatar.characterType, avatar.speechVoice) = (CharacterType.Player, 0);
        player.avatar = avatar;
        (player.customFirstName, player.customLastName) = (gender != 0 ? "Jane" : "John", "Doe");
    }

    public void LoadSaveData(SaveData? saveData, string fileName)
    {
        onlineManager.Reset();
        clientAtDesk = null;
        SetLastGameMode(GameMode.Unknown);
        if (saveData is null)
        {
            StartNewGame();
            return;
        }
        GameState.Set(saveData.gameState);
        lastSaved = saveData.lastSaved;
        onlineManager.FindAccount(saveData.gameState.online);
        onlineManager.UploadMissedAvatar();
        LoadedFilename = fileName;
    }

    /// <summary>Saves under the loaded name, or under "Temp" while there is none.</summary>
    /// <param name="isPlayed">False if the player has done nothing since the last save.</param>
    /// <param name="state">Default: the running game.</param>
    public void SaveGame(bool uploadToCloud = true, bool isPlayed = true, GameState? state = null)
    {
        var now = GameContext.Current.UtcNow();
        // It always grows, even if another computer's clock was ahead of this one.
        if (isPlayed) lastSaved = lastSaved > now && lastSaved < now.AddDays(1) ? lastSaved.AddSeconds(1) : now;
        Save(LoadedFilename == "" ? "Temp" : LoadedFilename, uploadToCloud && LoadedFilename != "", state);
    }

    public void SaveGame(string fileName)
    {
        LoadedFilename = fileName;
        SaveGame();
    }

    /// <summary>On a full disk the game goes on, and the previous save is intact.</summary>
    public void Save(string fileName, bool uploadToCloud, GameState? state = null)
    {
        try
        {
            var save = SaveHelper.MakeSaveData(state);
            save.lastSaved = lastSaved;
            SaveHelper.SaveGame(fileName, save, uploadToCloud);
            GameContext.Current.Find<HeardVariants>()?.Keep();
            LastSaveFailed = false;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            LastSaveFailed = true;
            Log.Error($"the game could not be saved: {error}");
        }
    }
}
