namespace Zelva.Game;

// Music, drum roll and host while the wheel turns.
partial class MainMenuPrizeWheelScreen
{
    /// <summary>Speed in degrees a second below which the suspense starts.</summary>
    const float close = 75;

    bool isSuspense;
    Voice? drum;

    /// <summary>Lowers the music and lets the host watch the wheel.</summary>
    void StartSuspense()
    {
        isSuspense = true;
        host.Expression = HostExpression.Pleased;
        GameContext.Current.Get<MusicDucking>().Ask(this, .35f, .6);
        Run(EnableFastForward());
    }

    /// <summary>Enables fast-forward with a delay, so that a double click does not trigger it.</summary>
    IEnumerator<Wait?> EnableFastForward()
    {
        yield return Wait.GameSeconds(.5f);
        spinOverlay.SetActive(true);
    }

    protected override void Update()
    {
        if (!isSuspense) return;
        host.LooksAt = wheelOfFortune.Marker;
        if (wheelOfFortune.SpinVelocity >= close || drum is not null) return;
        host.Expression = HostExpression.Amazed;
        drum = Stage.Audio.Play("wheel_suspense");
        drum?.Fade(0, 0);
        drum?.Fade(1, 2);
    }

    void EndSuspense(WheelOfFortuneSegmentType won)
    {
        ResetSuspense();
        host.Expression = won == WheelOfFortuneSegmentType.Good ? HostExpression.Knowing : HostExpression.Delighted;
        host.Hop();
    }

    void ResetSuspense()
    {
        if (!isSuspense) return;
        isSuspense = false;
        host.LooksAt = null;
        drum?.Stop(.08);
        drum = null;
        GameContext.Current.Get<MusicDucking>().Leave(this, 1);
    }

    protected override void OnDisabled() => ResetSuspense();
}
