namespace Zelva.Game;

// Music, drum roll and host while the wheel turns.
partial class MainMenuPrizeWheelScreen
{
    /// <summary>Speed in degrees a second below which the suspense starts.</summary>
    const float close = 75;

    bool isWatching;
    Voice? drum;

    /// <summary>Lowers the music and lets the host watch the wheel.</summary>
    void Watch()
    {
        isWatching = true;
        host.Expression = HostExpression.Pleased;
        GameContext.Current.Get<MusicDucking>().Ask(this, .35f, .6);
        Run(LetClicksHurry());
    }

    /// <summary>Enables fast-forward with a delay, so that a double click does not trigger it.</summary>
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
