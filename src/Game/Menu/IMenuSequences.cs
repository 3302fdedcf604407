namespace Zelva.Game;

/// <summary>News and prizes that are told before the menu opens. Null as long as there is nobody to tell them.</summary>
public interface IAnnouncementsScreen
{
    bool HasAnnouncements { get; }
    void Populate(OnlineAnnouncement announcement);

    /// <summary>Whether there was anything to tell; then the callback comes at the end.</summary>
    bool Show(Action onComplete);
}

/// <summary>The offer of an advert before the menu opens. Each way out of it ends in <see cref="MainMenu.AfterAdFinished"/>.</summary>
public interface IAdOfferScreens
{
    bool IsOpen { get; }
    void ShowRewardOffer();
    void StartRewardOffer();
    void HideAll();
}
