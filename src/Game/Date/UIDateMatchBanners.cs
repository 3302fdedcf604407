namespace Zelva.Game;

/// <summary>Four banners of a choice. The hearts tell it better, so these are only ever put away.</summary>
public sealed class UIDateMatchBanners : Component
{
    public GameObject? goodBannerRT, badBannerRT, chooseMatchBannerRT, chooseDontMatchBannerRT;

    public void HideAll()
    {
        foreach (var banner in (GameObject?[])[goodBannerRT, badBannerRT, chooseMatchBannerRT, chooseDontMatchBannerRT]) banner?.SetActive(false);
    }
}
