/*
 * Puts a message of the host at the top centre of the screen, and takes it away in the first frame
 * in which the player drags the wheel.
 */
namespace Zelva.Game;

// Hint that the wheel can be turned by hand, shown until the player does.
partial class WheelOfFortune
{
    /// <summary>
    /// Lets HideHint, which Update calls each frame, call Hide just once for each message shown.
    /// </summary>
    bool isZelvaOnscreen;

    public void WheelSpinHintTutorialFinished() => ShowStartZelva();

    void ShowStartZelva()
    {
        const string key = "#zelvaWheelSpinHint01";
        var popup = Top.Instance.Zelva;
        var place = ZelvaMessageUI.MakeHUD();
        (place.position, place.about) = (ZelvaMessageScreenPosition.TopCenter, Owner);
        popup.ShowMessageAndTitle(key, GameText.GetString(key), GameText.GetString("#zelvaWheelSpinHint02"), place);
        popup.SetScale(.95f);
        isZelvaOnscreen = true;
    }

    void HideHint()
    {
        if (!isZelvaOnscreen || !wheel.IsDragging) return;
        isZelvaOnscreen = false;
        Top.Instance.Zelva.Hide(true);
    }
}
