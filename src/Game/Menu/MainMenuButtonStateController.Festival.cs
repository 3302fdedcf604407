using System.Numerics;

namespace Zelva.Game;

// The festival's banner above the game modes.
partial class MainMenuButtonStateController
{
    const string tutorial = "#tutFestivals01";
    const float secondsBeforeFetch = 2;

    /// <summary>Moves the game modes down to make room for the banner.</summary>
    static readonly Vector2 roomForFestival = new(0, 12);

    Vector2 placeWithoutFestival;

    GameObject gameModeButtonsRT = null!, festivalLoadingRT = null!;
    RunningRoutine? festivalFetch;
    bool isFetching;

    public MainMenuFestivalBanner festivalBanner { get; private set; } = null!;

    static BackendManager Online => Top.onlineManager;

    void BuildFestival()
    {
        placeWithoutFestival = gameModeButtonsRT.Position;
        festivalBanner = Owner.Place(MainMenuFestivalBanner.PlaceOnMenu, new MainMenuFestivalBanner());
        festivalLoadingRT = Owner.Paint(MainMenuFestivalBanner.PlaceOnMenu.Inset(0, 0, 0, 5), (pen, size) =>
            pen.Box(0, 0, size.Width, size.Height, 16, Palette.PaperDeep.WithAlpha(150), 0), "Festival is loading");
        festivalBanner.Owner.SetActive(false);
        festivalLoadingRT.SetActive(false);
    }

    /// <summary>Called when the menu is filled, and again when an announcement starts or ends a festival.</summary>
    public void LoadFestivalUI()
    {
        if (!IsUnlocked(ProgressionSystem.Festivals) || Online.FestivalStatus == OnlineFestivalStatus.NoFestival) UpdateFestivalUIForNoFestival();
        else if (Online.FestivalStatus == OnlineFestivalStatus.InProgress)
        {
            MakeRoomForFestival();
            if (Online.festivalInfo is { } festival && GameContext.Current.UtcNow() < festival.challengeEndDate)
            {
                ShowBanner();
                ShowFestivalTutorial(false);
                return;
            }
            festivalBanner.Owner.SetActive(false);
            festivalLoadingRT.SetActive(true);
            festivalLoadingRT.Alpha = 1;
            festivalLoadingRT.FadeTo(.5f, .4f).Swing();
            if (!isFetching) festivalFetch = Owner.GetInParents<MainMenu>()!.Run(FetchFestival());
            isFetching = true;
        }
    }

    void MakeRoomForFestival()
    {
        var place = placeWithoutFestival + roomForFestival;
        if (Owner.IsActive && !Top.loadingScreen.Owner.IsActive) gameModeButtonsRT.MoveTo(place, .4f, Ease.OutCubic);
        else gameModeButtonsRT.Position = place;
    }

    IEnumerator<Wait?> FetchFestival()
    {
        yield return Wait.RealSeconds(secondsBeforeFetch);
        festivalFetch = null;
        GetFestivalInfoFromServer();
    }

    public void GetFestivalInfoFromServer() => Online.GetFestivalInfo(result =>
    {
        if (!IsAlive) return;
        isFetching = false;
        bool isFound = result != OnlineCharacterResult.UnknownError;
        if (Owner.IsActive)
        {
            festivalLoadingRT.CancelTweens();
            festivalLoadingRT.FadeTo(0, .35f).Then(() =>
            {
                festivalLoadingRT.SetActive(false);
                if (isFound) ShowBanner();
                else gameModeButtonsRT.MoveTo(placeWithoutFestival, .4f, Ease.OutCubic);
                if (isFound && State.player.premiumTokens > 0) TurnSpinButtonPremium();
                if (result == OnlineCharacterResult.Success) ShowFestivalTutorial(true);        // the host points at the banner
            });
        }
        else
        {
            festivalLoadingRT.SetActive(false);
            if (isFound) ShowBanner();
            else gameModeButtonsRT.Position = placeWithoutFestival;
            UpdateSpinButton();
            if (result == OnlineCharacterResult.Success) ShowFestivalTutorial(false);
        }
    });

    void ShowBanner()
    {
        festivalLoadingRT.SetActive(false);
        festivalBanner.Owner.SetActive(true);
        festivalBanner.Populate();
    }

    public void UpdateFestivalUIForNoFestival()
    {
        if (festivalFetch is not null) isFetching = false;
        festivalFetch?.Stop();
        festivalFetch = null;
        festivalLoadingRT.CancelTweens();
        festivalLoadingRT.SetActive(false);
        festivalBanner.Owner.SetActive(false);
        gameModeButtonsRT.Position = placeWithoutFestival;
    }

    #region Tutorial

    public void ShowFestivalTutorial(bool tryToShowImmediately)
    {
        if (HasSeen(tutorial)) return;
        // The service may answer late, while the player is in the shop or gets a reward.
        bool isFree = Owner.IsActive && !Top.IsZelvaMessageOpen() && Owner.GetInParents<MainMenu>()!.CanReloadScene();
        if (!tryToShowImmediately || !isFree)
        {
            SetMainMenuPendingTutorialKey(tutorial, ReplaceFestivalString);
            return;
        }
        Top.Zelva.ProcessString = ReplaceFestivalString;
        Top.ShowTutorial(tutorial, ClearTopZelvaProcessString, true);
    }

    /// <summary>Postpones the festival's tutorial while its data is missing.</summary>
    public static bool CanShowTutorial(string key) => key != tutorial || Online.festivalInfo is not null;

    static string ReplaceFestivalString(string text) =>
        text.Replace("@festival", FestivalHelper.GetFestivalNameFromIndex(Online.festivalInfo?.festivalIndex ?? -1));

    static void ClearTopZelvaProcessString() => Top.Zelva.ProcessString = null;

    #endregion

    /// <summary>The festival's data has arrived, so tokens of the grand wheel are usable.</summary>
    void TurnSpinButtonPremium() => spinButton.ScaleTo(0, .3f, Ease.InBack).Then(() =>
    {
        UpdateSpinButton();
        spinButton.ScaleTo(1, .3f, Ease.OutBack);
    });
}
