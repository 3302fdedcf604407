namespace Zelva.Game;

/// <summary>Four banners for a choice. Never shown: the hearts have replaced them.</summary>
public sealed class UIDateMatchBanners : Component
{
    public GameObject? goodBannerRT, badBannerRT, chooseMatchBannerRT, chooseDontMatchBannerRT;

    public void HideAll()
    {
        GameObject?[] banners = [goodBannerRT, badBannerRT, chooseMatchBannerRT, chooseDontMatchBannerRT];
        foreach (var banner in banners) banner?.SetActive(false);
    }
}
