namespace Zelva.Game;

// What all pages share: the salon, the host and the two buttons.
partial class CustomiseCharacterFlow
{
    public TicketButton nextButton { get; private set; } = null!;
    public TicketButton backButton { get; private set; } = null!;
    public ZelvaMessage zelvaMessage { get; private set; } = null!;

    protected override void OnAwake()
    {
        Scenery.Place(Owner, "Backdrops/salon");
        zelvaMessage = ZelvaMessage.Create(Owner, new(216, 126));
        firstScreen = Owner.Place(Owner.Area, new CustomiseCharacterName());
        screensArray = appearanceOnlyScreensArray = [firstScreen];
        var (left, right) = (new Rect(14, 674, 130, 64), new Rect(156, 674, 262, 64));
        backButton = Owner.Place(left, new TicketButton(GameText.GetString("#back"), Back) { Tone = Tone.Paper, Sound = ButtonSounds.Back });
        nextButton = Owner.Place(right, new TicketButton(GameText.GetString("#next"), Continue) { TextSize = 26 });
        foreach (var screen in screensArray) screen.Owner.SetActive(false);
    }

    public void ShowBackButton(bool show)
    {
        backButton.Owner.SetActive(show);
        nextButton.Owner.Bounds = nextButton.Owner.Bounds with { X = show ? 156 : 85 };
    }

    public void ShowZelvaMessage(string key) => ShowZelvaMessageText(key, GameText.GetString(key), true);

    public void ShowZelvaMessageText(string key, string text, bool playVO)
    {
        zelvaMessage.Owner.SetActive(true);
        zelvaMessage.ResetText();
        zelvaMessage.ShowSpeechAndTitle(text, "", "positive");
        if (!playVO) return;
        var voices = Top.Instance.vocalTools;
        voices.StopZelvaSFX();
        voices.PlayZelvaVoice("positive", key);
    }
}
