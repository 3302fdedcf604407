namespace Zelva.Game;

/// <summary>Four banners of a choice. They are only ever put away.</summary>
public sealed class UIDateMatchBanners : Component
{
    public void HideAll() { }
}
