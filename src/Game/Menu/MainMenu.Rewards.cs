namespace Zelva.Game;

// Rewards shown over the menu, and the advert offered before it opens.
partial class MainMenu
{
    UIRewardsScreen? rewards;
    MainMenuAds? ads;

    public UIRewardsScreen rewardsScreen => rewards ??= Overlay<UIRewardsScreen>("Rewards", 10);
    public MainMenuAds adsScreen => ads ??= new GameObject("Adverts", Owner) { Bounds = Owner.Area, Depth = 5 }.Add<MainMenuAds>();

    bool IsRewarding => rewards is { Owner.ActiveSelf: true };
    bool IsAtAdverts => ads is { IsOpen: true };
}
