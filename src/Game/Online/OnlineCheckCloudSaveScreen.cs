namespace Zelva.Game;

/// <summary>After signing in, or once a lost line is back: looks for a cloud save with more progress, and offers to load it.</summary>
public sealed class OnlineCheckCloudSaveScreen : Component
{
    Label infoText = null!;
    SaveData? cloudSaveData;
    string cloudFilename = "";

    static Top Top => Top.Instance;

    protected override void OnAwake()
    {
        Owner.Add(new Dimmer());
        var note = Owner.Place(new(56, 196, 320, 108), new Panel()).Owner;
        infoText = note.Place(note.Area.Inset(24, 16), new Label("", (TextStyles.Body with { Fit = .8f }).Centred()));
    }

    /// <summary>Whether the title had no line to look, and the player has begun with what was there.</summary>
    public bool IsDue { get; set; }

    /// <summary>Whether the player sees the menu's body and does nothing there.</summary>
    static bool IsPlayerFree => Top.sceneRoot is MainMenuSceneRoot { mainMenu: { mainMenuRT.IsActive: true } menu } && menu.CanReloadScene()
        && !Top.IsZelvaMessageOpen();

    /// <summary>
    /// Looks without a word, if it is due. A player who is busy by the time of the answer is asked in the next menu. A failure is final: it
    /// counts as a lost line, and on a slow one the game would be offline nearly all the time.
    /// </summary>
    public void LookIfDue()
    {
        if (!IsDue || !Top.onlineManager.IsOnline || !IsPlayerFree) return;
        IsDue = false;
        Top.onlineManager.DownloadCloudSave((success, cloud) =>
        {
            if (!success) return;
            if (IsPlayerFree) Owner.SetActive(IsOffered(cloud!));
            else IsDue = true;
        });
    }

    public void Show()
    {
        Owner.SetActive(true);
        infoText.Text = GameText.GetString("#cloudSaveChecking");
        (cloudSaveData, cloudFilename) = (null, "");
        Top.onlineManager.DownloadCloudSave((success, cloud) =>
        {
            if (!success || !IsOffered(cloud!)) Owner.SetActive(false);
        });
    }

    /// <summary>Only offers a later state of the same game: same file, same account.</summary>
    bool IsOffered(DataTree cloud)
    {
        string local = Top.LoadedFilename;
        SaveHelper.LoadGame(local, out var localSave);
        if (!SaveHelper.CompareCloudSaveToSaveData(cloud, localSave, out cloudSaveData, out string? name)) return false;
        infoText.Text = GameText.GetString("#cloudSaveLoaded");
        cloudFilename = name!;
        if (cloudFilename != local || cloudSaveData!.gameState.online.id != GameState.Current!.online.id)
        {
            Log.Info("Cloud save has a different filename to the local file. Cannot load cloud game");
            return false;
        }
        const string key = "#zelvaCloudSaveMoreRecent01";
        Top.Zelva.ShowMessage(key, GameText.GetString(key),
            new() { position = ZelvaMessageScreenPosition.MiddleCenter, tapToContinue = false });
        Top.Zelva.ShowButtons(GameText.GetString("#loadCloud"), LoadCloudSave, GameText.GetString("#cancel"), Close);
        return true;
    }

    /// <summary>Ends the search, too: the menu may also have looked while the player signed in.</summary>
    void Close()
    {
        IsDue = false;
        Owner.SetActive(false);
    }

    public void LoadCloudSave()
    {
        Close();
        SaveHelper.KeepReplaced(cloudFilename);
        Top.LoadSaveData(cloudSaveData, cloudFilename);
        Top.Save(cloudFilename, uploadToCloud: false);
        Top.ChangeScene("MainMenu", false);
    }
}
