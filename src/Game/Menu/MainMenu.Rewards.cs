namespace Zelva.Game;

partial class MainMenu
{
    UIRewardsScreen? rewards;

    /// <summary>For everything that is won while the menu is open.</summary>
    public UIRewardsScreen rewardsScreen => rewards ??= MakeRewardsScreen();

    MainMenuAds? ads;

    /// <summary>What is offered for a film before the menu comes in.</summary>
    public MainMenuAds adsScreen => ads ??= new GameObject("Adverts", Owner) { Bounds = Owner.Area, Depth = 5 }.Add<MainMenuAds>();

    bool IsAtAdverts => ads is { IsOpen: true };
    bool IsRewarding => rewards is { Owner.ActiveSelf: true };

    UIRewardsScreen MakeRewardsScreen()
    {
        var it = new GameObject("Rewards", Owner) { Bounds = Owner.Area, Depth = 10 };
        it.SetActive(false);
        return it.Add<UIRewardsScreen>();
    }
}
