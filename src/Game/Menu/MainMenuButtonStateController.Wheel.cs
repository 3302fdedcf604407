namespace Zelva.Game;

// The button of the prize wheel, with the number of unused tokens. During a festival it shows those of the grand wheel.
partial class MainMenuButtonStateController
{
    GameObject spinButton = null!, spinButtonPremiumRaysRT = null!;
    Badge spinButtonTokensAlert = null!;

    void BuildSpinButton(MainMenu menu)
    {
        spinButtonPremiumRaysRT = bottomButtonsRT.Group(Rect.Around(new(216, BottomRow.Height / 2), 180, 180), "Rays");
        for (int i = 0; i < 4; i++)
        {
            var rays = spinButtonPremiumRaysRT.Burst(90, 90, 90, Palette.GoldLight.WithAlpha(190), 4, SKBlendMode.SrcOver);
            (rays.Rotation, rays.CacheAsImage) = (i * 22.5f, true);
        }
        spinButton = AddBelow(216, "spin_token", "#prizeWheel", menu.ViewPrizeWheelScreen);
        spinButtonTokensAlert = spinButton.Place(new(60, 4, 6, 6), new Badge());
    }

    void UpdateSpinButton()
    {
        bool isPremium = State.player.premiumTokens > 0 && Top.onlineManager.festivalInfo is not null;
        uint tokens = isPremium ? State.player.premiumTokens : State.player.spinTokens;
        spinButton.Get<RoundButton>()!.Icon = isPremium ? "premium_token" : "spin_token";
        spinButtonTokensAlert.Sign = tokens > 9 ? "9+" : tokens > 0 ? tokens.ToString() : "";
        spinButtonPremiumRaysRT.SetActive(isPremium);
        if (isPremium) Flicker();
        if (tokens > 0) MainMenuPrizeWheelScreen.Prepare(Stage.Sprites, isPremium);
    }

    /// <summary>Rays light up in turn.</summary>
    void Flicker()
    {
        for (int i = 0; i < spinButtonPremiumRaysRT.Children.Count; i++)
        {
            var ray = spinButtonPremiumRaysRT.Children[i];
            ray.Alpha = 1;
            ray.FadeTo(.25f, .75f, Ease.InCubic).Swing().After(i * .375f);
        }
    }
}
