using System.Numerics;

namespace Zelva.Game;

/// <summary>Title screen: sets the language, checks whether this version may still run, loads the player's game, and offers to play it.</summary>
public sealed partial class TitleSceneRoot : SceneRoot
{
    const int levelWithOtherGames = 3;

    GameObject uiCanvas = null!, playButton = null!, logIntoExistingAccount = null!, updateText = null!, otherGames = null!;

    static Top Top => Top.Instance;

    protected override void OnAwake()
    {
        ChooseLanguage();
        Owner.Place(Owner.Area, new TitlePicture());

        uiCanvas = new("Interface", Owner) { Bounds = Owner.Area };
        playButton = new("Play", uiCanvas) { Bounds = new(56, 666, 320, 66) };
        playButton.Place(playButton.Area, new TicketButton(GameText.GetString("#play"), PlayButtonPressed) { TextSize = 32 });
        var logIn = new TextLink(GameText.GetString("#logIntoExistingAccount"), LogInToExistingAccountButtonClicked);
        logIntoExistingAccount = uiCanvas.Place(new(76, 736, 280, 26), logIn).Owner;
        var white = (TextStyles.Headline with { Color = SKColors.White }).Centred().Label(.6f);
        updateText = Owner.Place(new(76, 676, 280, 50), new Label(GameText.GetString("#updateGame"), white)).Owner;
        var more = uiCanvas.Place(new(0, 200, 432, 170), new MoreZelvaDrovelUI());
        more.Build(Owner);
        more.onShowAd = OnShowOtherGameAd;
        otherGames = more.Owner;
    }

    public override void SceneLoaded(int flow)
    {
        foreach (var part in new[] { playButton, logIntoExistingAccount, updateText, otherGames }) part.SetActive(false);
        CheckVersion();
    }

    public override void SceneBegin()
    {
        GameContext.Current.Get<MenuMusic>().Play();
        uiCanvas.SetActive(false);
        if (!gameIsUpToDate)
        {
            AskForUpdate();
            return;
        }
        if (Top.AskToCloseOtherProgram(() => Top.ChangeScene("Title", false))) return;
        uiCanvas.SetActive(true);
        if (saveIsPrevious) Top.ShowWarning("#zelvaSaveRestored");
        else if (saveData is null && SaveHelper.DoesFileExist(SaveHelper.GetLastSaveFile())) Top.ShowWarning("#zelvaSaveLost");
        else Top.WarnIfNotSaving();
        OfferToPlay();
        if (saveData?.gameState.player.GetLevel() >= levelWithOtherGames && MoreZelvaDrovelUI.HasAnything) HangUpOtherGames();
    }

    void AskForUpdate()
    {
        updateText.SetActive(true);
        string key = URL.Current.store != "" ? "#zelvaUpdateGame" : "#zelvaUpdateGameElsewhere";
        Top.Zelva.ShowMessage(key, GameText.GetString(key), new() { position = ZelvaMessageScreenPosition.MiddleCenter, staysOpen = true });
        if (URL.Current.store != "") Top.Zelva.ShowYesButton(GameText.GetString("#viewStore"), OpenGameInStore);
    }

    void OfferToPlay()
    {
        UpdatePlayAndSignInButtons();
        Stage.Pointer.Select(playButton.GetInChildren<TicketButton>());      // Enter plays
        playButton.Scale = Vector2.Zero;
        playButton.ScaleTo(1, .3f, Ease.OutBack).Then(() => playButton.ScaleTo(1.04f, .8f, Ease.InOutSine).Swing());
    }

    void HangUpOtherGames()
    {
        otherGames.SetActive(true);
        var place = otherGames.Position;
        otherGames.Position -= new Vector2(0, 150);
        otherGames.Alpha = 0;
        otherGames.FadeTo(1, .2f).After(.25f);
        otherGames.MoveTo(place, .5f, Ease.OutCubic).After(.25f);
    }

    void SayInTheMiddle(string key, Action? finished = null) =>
        Top.Zelva.ShowMessage(key, GameText.GetString(key),
            new() { position = ZelvaMessageScreenPosition.MiddleCenter, tapToContinue = finished is not null }, finished);

    void UpdatePlayAndSignInButtons()
    {
        logIntoExistingAccount.SetActive(saveData is not { gameState.online.hasFullAccount: true });
        playButton.SetActive(true);
        ShowPlayLoading(false);
    }

    void ShowPlayLoading(bool isLoading)
    {
        var button = playButton.GetInChildren<TicketButton>()!;
        (button.Text, button.Interactable) = (GameText.GetString(isLoading ? "#loading" : "#play"), !isLoading);
    }

    void OpenGameInStore() => Stage.OpenUrl(URL.Current.store);

    void OnShowOtherGameAd(bool adShown) => uiCanvas.SetActive(!adShown);

    void PlayButtonPressed()
    {
        if (isLookingForCloudSave)
        {
            playIsWanted = true;
            ShowPlayLoading(true);
            return;
        }
        if (saveData is not null)
        {
            Top.LoadSaveData(saveData, loadedFilename);
            Top.gameModeNotifications.UpdateAll(saveData.lastSaved);
            if (saveGameOnPlay) Top.Save(loadedFilename, uploadToCloud: false);
        }
        else Top.SaveGame(NameOfNewSave());
        Top.SetNewSession();
        Top.ChangeScene("MainMenu", false);
    }

    void LogInToExistingAccountButtonClicked()
    {
        Top.onlineAccountScreen.Populate(AfterAccountScreenShown, showSignIn: true);
        Top.menuHeader.ShowTotals(false);
    }

    void AfterAccountScreenShown(OnlineAccountUIResult result)
    {
        Top.menuHeader.Owner.SetActive(false);
        Top.menuHeader.ShowTotals(true);
        if (result != OnlineAccountUIResult.SignIn) return;

        ShowPlayLoading(true);
        logIntoExistingAccount.SetActive(false);
        LoadGameOfAccount(saveData, loadedFilename);
    }

    void LoadGameOfAccount(SaveData? localSave, string localName) => LoadCloudSave(true, success =>
    {
        if (success)
        {
            saveGameOnPlay = loadedFilename != "";
            bool isLocal = saveData is not null && saveData == localSave;
            if (isLocal && saveData!.gameState.online.id != Top.onlineManager.UserId) AskWhichGameStays(saveData, localName);
            else UpdatePlayAndSignInButtons();
            return;
        }
        (saveData, loadedFilename) = (localSave, localName);
        uiCanvas.SetActive(false);
        Top.onlineManager.LeaveAccount();
        SayInTheMiddle("#zelvaCloudSaveError01", () =>
        {
            SayInTheMiddle("#zelvaCloudSaveError01a", ShowButtonsAgain);
            Top.Zelva.SetCompleteCallbackToFireWhenHidden();
        });
    });

    void ShowButtonsAgain()
    {
        uiCanvas.SetActive(true);
        UpdatePlayAndSignInButtons();
    }

    /// <summary>Asks which save to keep if the local one is further than the account's.</summary>
    void AskWhichGameStays(SaveData localSave, string localName)
    {
        uiCanvas.SetActive(false);
        SayInTheMiddle("#zelvaKeepLocalGame01");
        Top.Zelva.ShowButtons(GameText.GetString("#keepAccountGame"), () =>
        {
            (saveData, loadedFilename) = (null, "");
            uiCanvas.SetActive(true);
            LoadGameOfAccount(localSave, localName);
        }, GameText.GetString("#keepLocalGame"), () =>
        {
            Top.onlineManager.LinkAccount(localSave.gameState.online);
            ShowButtonsAgain();
        });
    }
}
