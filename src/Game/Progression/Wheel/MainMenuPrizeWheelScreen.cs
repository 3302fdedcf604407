using System.Numerics;

namespace Zelva.Game;

/// <summary>
/// Screen of the prize wheel, and of the grand wheel during a festival. Each spin costs a token. After the prize is shown, the next
/// round starts while tokens are left.
/// </summary>
public sealed partial class MainMenuPrizeWheelScreen : Component
{
    const string regularLine = "#zelvaPrizeWheel01", premiumLine = "#zelvaPremiumWheel01";

    MainMenu Menu => Owner.GetInParents<MainMenu>()!;

    public void Populate()
    {
        Owner.SetActive(true);
        ShowHostMessage(false);
        HideButtons();
        foreach (var it in new[] { spinTokenAmountRT, spinOverlay, transitionImage, unlockDetail.Owner }) it.SetActive(false);
        usePremiumWheel = Player.premiumTokens > 0 && Festival is not null;
    }

    /// <summary>Animates the wheel in from below.</summary>
    public void Show()
    {
        SetupNewWheel();
        ShowSet();
        Menu.Hide(true);
        var wheel = wheelOfFortune.Owner;
        wheel.Position = wheelPlace.Centre + new Vector2(0, 700);
        wheel.MoveTo(wheelPlace.Centre, .65f, Ease.OutBack).After(.15f).Then(StartNewRound);
        Run(Announce());

        IEnumerator<Wait?> Announce()
        {
            yield return Wait.GameSeconds(.15f);
            Stage.Audio.Play("wheel_appear");
        }
    }

    public void Close()
    {
        Top.Instance.vocalTools.AllowZelvaVOToBeReplayed(regularLine);
        Top.Instance.vocalTools.AllowZelvaVOToBeReplayed(premiumLine);
        unlockDetail.Hide();
        Owner.SetActive(false);
        Menu.ReturnFromPrizeWheel();
    }

    #region A round

    void StartNewRound()
    {
        host.Owner.SetActive(true);
        bool canSpin = Tokens > 0;
        var (expression, line, title) = (canSpin, usePremiumWheel) switch
        {
            (false, _) => (HostExpression.Sorry, Player.premiumTokens > 0 ? "#zelvaPremiumTokensKeep" : "#zelvaNoSpinTokens", ""),
            (true, false) => (HostExpression.Delighted, regularLine, GameText.GetString("#zelvaPrizeWheel02")),
            (true, true) => (HostExpression.Knowing, premiumLine, GameText.GetString("#zelvaPremiumWheel02")),
        };
        (host.Expression, host.LooksAt) = (expression, null);
        Say(GameText.GetVariantString(line), title, isFestive: canSpin);
        if (canSpin) Top.Instance.vocalTools.PlayZelvaVoice(line);

        UpdateSpinTokenAmount();
        BringInTokens();
        OfferOtherWheel();
        backButton.Owner.SetActive(true);
        if (!canSpin) return;
        spinButton.Icon = TokenIcon;
        Pop(spinPlate);
        wheelOfFortune.MakeSpinnable();
    }

    void OfferOtherWheel()
    {
        bool offered = usePremiumWheel ? Player.spinTokens > 0 : Player.premiumTokens > 0 && Festival is not null;
        if (offered) ShowOtherWheel();
        else switchWheelButton.SetActive(false);
    }

    void SpinButtonClicked()
    {
        if (selectedData is not { } prize || Tokens == 0) return;
        selectedData = null;        // one spin a wheel
        PayAndGrant(prize);
        unlockDetail.Populate(prize);       // preloads while the wheel turns
        Shrink(spinPlate);
        HideButtons(butSpin: true);
        TakeTokensAway();
        FoldMessage();
        StartSuspense();
        wheelOfFortune.onGameComplete = OnWheelGameComplete;
        wheelOfFortune.SpinWheel(wheelSpinSpeed);
    }

    void OnWheelGameComplete(WheelOfFortuneSegmentData data)
    {
        EndSuspense(data.segmentType);
        Run(Reveal(data));
    }

    /// <summary>Shows the prize, after a moment in which it is seen on the wheel.</summary>
    IEnumerator<Wait?> Reveal(WheelOfFortuneSegmentData data)
    {
        yield return Wait.GameSeconds(data.segmentType == WheelOfFortuneSegmentType.Jackpot ? 1.1f : .7f);
        host.Owner.SetActive(false);
        unlockDetail.onComplete = OnUnlockDetailComplete;
        unlockDetail.Show();
    }

    void OnUnlockDetailComplete() => fullscreenButton.Owner.SetActive(true);

    void ContinueButtonClicked()
    {
        if (starBarRewardSegmentData is { } reward)
        {
            starBarRewardSegmentData = null;
            unlockDetail.Populate(reward);
            unlockDetail.Show();
            return;
        }
        if (usePremiumWheel && Player.premiumTokens > 0) StartAnotherRoundCoroutine();
        else if (Player.spinTokens == 0) Close();
        else
        {
            usePremiumWheel = false;
            StartAnotherRoundCoroutine();
        }
    }

    void SwitchWheelButtonClicked()
    {
        ShowHostMessage(false);
        HideButtons();
        spinTokenAmountRT.SetActive(false);
        usePremiumWheel = !usePremiumWheel;
        StartAnotherRoundCoroutine();
    }

    void StartAnotherRoundCoroutine() => Run(StartAnotherRound());

    /// <summary>Sets up the next wheel behind a transition.</summary>
    IEnumerator<Wait?> StartAnotherRound()
    {
        transitionImage.SetActive(true);
        Stage.Audio.Play("menu_move");
        (transitionImage.Scale, transitionImage.Alpha) = (Vector2.Zero, 0);
        transitionImage.ScaleTo(1, .25f);
        yield return transitionImage.FadeTo(1, .25f);
        unlockDetail.Hide();
        spinOverlay.SetActive(false);
        SetupNewWheel();
        ShowSet();
        yield return transitionImage.FadeTo(0, .25f);
        transitionImage.SetActive(false);
        StartNewRound();
    }

    #endregion
}
