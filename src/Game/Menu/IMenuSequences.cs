namespace Zelva.Game;

/// <summary>The offer of an advert before the menu opens. Each way out of it ends in <see cref="MainMenu.AfterAdFinished"/>.</summary>
public interface IAdOfferScreens
{
    bool IsOpen { get; }
    void ShowRewardOffer();
    void StartRewardOffer();
    void HideAll();
}
