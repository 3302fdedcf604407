namespace Zelva.Game;

/// <summary>Test tool: replaces a video, and pays as if it had been watched.</summary>
public sealed class AdDummyScreen : Component
{
    GameObject clickToContinueText = null!, fullscreenButton = null!;

    protected override void OnAwake()
    {
        Owner.Place(Owner.Area, new Dimmer { Strength = DimmerLook.Blackout });
        string hint = ZelvaUIHelper.ReplaceClickTapStrings(GameText.GetString("#clickToContinue"));
        var white = (TextStyles.Title with { Color = SKColors.White }).Centred().Label();
        clickToContinueText = Owner.Write(new(66, 370, 300, 30), hint, white).Owner;
        fullscreenButton = Owner.Place(Owner.Area, new Dimmer(ClickToContinueClicked) { Strength = 0 }).Owner;
    }

    public void Populate()
    {
        fullscreenButton.SetActive(false);
        clickToContinueText.SetActive(false);
        Run(LetContinue());

        IEnumerator<Wait?> LetContinue()
        {
            yield return Wait.GameSeconds(.75f);
            fullscreenButton.SetActive(true);
            clickToContinueText.SetActive(true);
            clickToContinueText.Alpha = .25f;
            clickToContinueText.FadeTo(1, 1).Swing();
        }
    }

    public void ClickToContinueClicked()
    {
        Owner.SetActive(false);
        Owner.GetInParents<MainMenuAds>()!.ShowRewards();
    }

    protected override void OnDisabled() => clickToContinueText.CancelTweens();
}
