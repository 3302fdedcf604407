using System.Text;

namespace Zelva.Game;

/// <summary>Checks before the Play button appears. Each request has a timeout.</summary>
public sealed partial class TitleSceneRoot
{
    const float longestAnswer = 10;

    int answersAwaited;
    bool gameIsUpToDate = true, saveGameOnPlay, saveIsPrevious, isLookingForCloudSave, playIsWanted;
    SaveData? saveData;
    string loadedFilename = "";

    public override bool IsLoaded() => answersAwaited == 0;

    void ChooseLanguage()
    {
        var (storage, texts) = (GameContext.Current.Storage, SpreadsheetDatabase.Instance);
        if (storage.HasKey("GameLanguage"))
        {
            texts.SetLanguage((GameLanguage)storage.GetInt("GameLanguage"));
            Log.Info($"Stored Language: {texts.CurrentLanguage}");
            return;
        }
        var language = Language.Of(GameContext.Current.DeviceLanguage).Id;
        texts.SetLanguage(language);
        storage.SetInt("GameLanguage", (int)language);
        Log.Info($"Device Language: {language}");
    }

    /// <summary>Request with a timeout: after ten seconds it counts as failed, and a later answer is dropped.</summary>
    void Ask<T>(Action<Action<T?>> question, Action<T?> then)
    {
        bool answered = false;
        answersAwaited++;
        question(Answer);
        if (!answered) Run(GiveUp());

        void Answer(T? answer)
        {
            if (answered || !IsAlive) return;
            answered = true;
            try { then(answer); }       // may send the next request before the count drops
            finally { answersAwaited--; }
        }

        IEnumerator<Wait?> GiveUp()
        {
            yield return Wait.RealSeconds(longestAnswer);
            Answer(default);
        }
    }

    void CheckVersion() => Ask<string>(answer =>
    {
        if (URL.Current.configFile is { Length: > 0 } address)
            Owner.Add<WebInterface>().Get(address, WebInterface.Authentication.RondivoConfig, page => answer(page.IsError ? null : page.Text));
        else if (GameContext.Current.Find<IBackendTransport>()?.GetConfiguration() is { } configuration) Run(AskServer(configuration, answer));
        else answer(null);
    }, configuration =>
    {
        Apply(configuration);
        LoadLocalSave();
        LoadCloudSave(false, null);
        Ask<string>(Analytics.CheckDependencies, fault =>
        {
            if (fault is not null) Log.Error($"Could not resolve all analytics dependencies: {fault}");
        });
    });

    static IEnumerator<Wait?> AskServer(Task<string?> configuration, Action<string?> answer)
    {
        yield return Wait.Until(configuration);
        answer(configuration.Result);
    }

    /// <summary>Ignores an invalid configuration.</summary>
    void Apply(string? configuration)
    {
        var read = DataTree.ParseJson(configuration);
        if (read?["version"]?.AsString is not { } lowest || read["ads"]?.AsString is not { } network || !CurrentBundleVersion.IsVersion(lowest)) return;
        gameIsUpToDate = CurrentBundleVersion.CheckVersionNumberIsCompatible(lowest);
        if (gameIsUpToDate) AdManager.provider = network == "adexchange" ? AdProvider.AdExchange : AdProvider.VideoNetwork;
    }

    void LoadLocalSave()
    {
        string last = SaveHelper.GetLastSaveFile();
        if (SaveHelper.DoesFileExist(last) && SaveHelper.LoadGame(last, out saveData, out saveIsPrevious))
        {
            loadedFilename = last;
            Top.onlineManager.FindAccount(saveData!.gameState.online);
        }
    }

    /// <summary>Downloads a save from another machine in the background. Play waits for it only if clicked before it arrives.</summary>
    void LoadCloudSave(bool allowFilenameToBeChanged, Action<bool>? callback, int failures = 0)
    {
        isLookingForCloudSave = true;
        Top.onlineManager.DownloadCloudSave((success, cloud) =>
        {
            if (!IsAlive) return;
            bool isLost = !success && Top.onlineManager is { IsOnline: false, Session.HasFullAccount: true };
            if (isLost && failures == 0)
            {
                // On a slow line the service is only found later.
                this.RetryWhenOnline(() => LoadCloudSave(allowFilenameToBeChanged, callback, failures: 1));
                return;
            }
            isLookingForCloudSave = false;
            bool isDue = Top.checkCloudSaveScreen.IsDue = isLost && callback is null;
            if (isDue && failures == 1) Run(LookAgainOnceOnline());
            if (success && SaveHelper.CompareCloudSaveToSaveData(cloud!, saveData, out var cloudSave, out string? fileName))
            {
                if (allowFilenameToBeChanged || loadedFilename == "" || fileName == loadedFilename)
                {
                    (saveData, loadedFilename) = (cloudSave, fileName!);
                    SaveHelper.KeepReplaced(loadedFilename);
                }
                else Log.Info("Cloud save has a different filename to the local file. Using local file.");
            }
            callback?.Invoke(success);
            if (playIsWanted) PlayButtonPressed();
            else if (callback is null && playButton.ActiveSelf) UpdatePlayAndSignInButtons();
        });
    }

    /// <summary>
    /// Play no longer waits, but the player may take longer to click it than the service to be found. If that fails, too, the menu looks
    /// for the last time: on a slow line Play would wait again and again.
    /// </summary>
    IEnumerator<Wait?> LookAgainOnceOnline()
    {
        yield return Wait.Until(() => Top.onlineManager.IsOnline);
        LoadCloudSave(allowFilenameToBeChanged: false, callback: null, failures: 2);
    }

    /// <summary>Hash of a random name; never an existing file.</summary>
    static string NameOfNewSave()
    {
        var somebody = new Character();
        somebody.MakeName();
        uint hash = 2166136261;
        foreach (byte letter in Encoding.UTF8.GetBytes(somebody.firstName + somebody.lastName)) hash = (hash ^ letter) * 16777619;
        while (SaveHelper.DoesFileExist("save" + hash)) hash++;
        return "save" + hash;
    }
}
