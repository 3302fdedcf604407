namespace Zelva.Game;

// While the wheel turns, the house holds its breath.
partial class MainMenuPrizeWheelScreen
{
    /// <summary>Degrees a second at which the last few prizes can be counted.</summary>
    const float close = 75;

    bool isWatching;
    Voice? drum;

    /// <summary>The music steps back, and the host follows the wheel with her eyes.</summary>
    void Watch()
    {
        isWatching = true;
        host.Expression = HostExpression.Pleased;
        GameContext.Current.Get<MusicDucking>().Ask(this, .35f, .6);
        Run(LetClicksHurry());
    }

    /// <summary>Not the second half of a double click on the button: it would take the suspense away.</summary>
    IEnumerator<Wait?> LetClicksHurry()
    {
        yield return Wait.GameSeconds(.5f);
        afterPush.SetActive(true);
    }

    protected override void Update()
    {
        if (!isWatching) return;
        host.LooksAt = wheelOfFortune.Marker;
        if (wheelOfFortune.SpinVelocity >= close || drum is not null) return;
        host.Expression = HostExpression.Amazed;
        drum = Stage.Audio.Play("wheel_suspense");
        drum?.Fade(0, 0);
        drum?.Fade(1, 2);
    }

    void StopWatching(WheelOfFortuneSegmentType won)
    {
        BreatheAgain();
        host.Expression = won == WheelOfFortuneSegmentType.Good ? HostExpression.Knowing : HostExpression.Delighted;
        host.Hop();
    }

    void BreatheAgain()
    {
        if (!isWatching) return;
        isWatching = false;
        host.LooksAt = null;
        drum?.Stop(.08);
        drum = null;
        GameContext.Current.Get<MusicDucking>().Leave(this, 1);
    }

    protected override void OnDisabled() => BreatheAgain();
}
