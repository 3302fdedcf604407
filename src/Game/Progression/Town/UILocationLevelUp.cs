using System.Numerics;

namespace Zelva.Game;

/// <summary>
/// Panel for a venue's new level, which unlocks the effect, shortens its cool-down or gives spin tokens. Populate() grants it,
/// Show() animates it.
/// </summary>
public sealed class UILocationLevelUp : Component
{
    public Action? onComplete;

    static readonly Rect sheetPlace = new(24, 404, 384, 262);

    Picture house = null!;
    UIImage locationImage = null!;
    Ribbon ribbon = null!;
    Label effectHeaderText = null!;
    GameObject sheet = null!, effectCooldownRT = null!, cooldownRT = null!, effectRT = null!;
    GameObject spinTokensRT = null!, spinTokensAnimationRT = null!;
    TapToContinue fullscreenButton = null!;
    Label effectCooldownTitleText = null!, oldCooldownText = null!, effectText = null!, spinTokensHeaderText = null!;
    ScalingText newCooldownText = null!, spinTokensAmountText = null!;
    Clock oldClock = null!, newClock = null!;
    GameObject crossedOut = null!;
    Particles confetti = null!;
    uint displaySpinTokens;
    int spinTokensToAdd;
    TimeSpan oldCooldown, newCooldown;

    static string Text(string key) => GameText.GetString(key);

    protected override void OnAwake()
    {
        Owner.BlocksPointer = true;
        var light = Owner.Group(Rect.Around(Owner.Size / 2, Wings.Scenery.Width, Wings.Scenery.Height), "Light");
        light.Cover(light.Area, Palette.Night.WithAlpha(215));
        light.Burst(700, 366, 640, new(0xb0f0447a), 16);
        light.Paint(static (pen, _) => pen.Glow(700, 366, 250, new(0xffffb45a)));
        light.CacheAsImage = true;
        house = Owner.Place(new(216 - 182, 78, 364, 377), new Picture(), "House");
        var shower = DateEffects.Confetti with { Burst = 70, Most = 70, Size = (11, 22), Speed = (160, 560) };
        confetti = Owner.Place(new(116, 240, 200, 60), new Particles(shower));

        sheet = Owner.Group(sheetPlace, "Sheet");
        sheet.Place(sheet.Area, new Marquee { Radius = 30, IsPrize = true });
        effectCooldownRT = sheet.Group(sheet.Area, "Effect or cool-down");
        effectCooldownTitleText = effectCooldownRT.Write(new(30, 38, 324, 26), "", (TextStyles.Caption with { Size = 17 }).Centred().Label());

        cooldownRT = effectCooldownRT.Group(sheet.Area, "Cool-down");
        oldClock = cooldownRT.Place(Rect.Around(new(96, 134), 84, 84), new Clock(Tone.Off));
        newClock = cooldownRT.Place(Rect.Around(new(264, 134), 120, 120), new Clock(Tone.Rose));
        cooldownRT.Paint(static (pen, _) => pen.Shape("M154 122H174V110L196 134L174 158V146H154Z", Palette.Gold));
        oldCooldownText = cooldownRT.Write(new(36, 194, 120, 34), "", (TextStyles.Display(22) with { Color = Palette.InkSoft }).Centred());
        crossedOut = cooldownRT.Paint(new(52, 208, 88, 8), static (pen, size) => pen.Line($"M2 4H{size.Width - 2}", Palette.BadInk, 4)).PivotAt(0, .5f);
        var newTime = TextStyles.Display(38).Rimmed(Palette.Gold, 9).Centred().Label();
        newCooldownText = cooldownRT.Place(new(170, 186, 188, 56), new ScalingText(newTime));

        effectRT = effectCooldownRT.Group(sheet.Area, "Effect");
        effectText = effectRT.Write(new(44, 78, 296, 148), "", (TextStyles.Speech with { Size = 24, Fit = .6f }).Centred());

        spinTokensRT = sheet.Group(sheet.Area, "Spin tokens");
        spinTokensHeaderText = spinTokensRT.Write(new(30, 40, 324, 32), "", TextStyles.Title.Centred().Label());
        spinTokensAnimationRT = spinTokensRT.Group(new(72, 82, 240, 140));
        spinTokensAnimationRT.Show("Large/spin_token", 78, 70, 116);
        var tokenAmount = TextStyles.Display(54).Rimmed(Palette.Gold, 10).Centred().Label();
        spinTokensAmountText = spinTokensAnimationRT.Place(new(132, 34, 108, 76), new ScalingText(tokenAmount));

        ribbon = Owner.Place(new(56, 384, 320, 46), new Ribbon(""));
        effectHeaderText = ribbon.Owner.Write(new(50, 0, 258, 44), "", Tone.Rose.Write(TextStyles.Display(27)).Centred().Label());
        Owner.Paint(new(34, 374, 66, 70), static (pen, _) =>
        {
            pen.Disc(33, 37, 31, Palette.GoldDeep);
            pen.Disc(33, 33, 31, Palette.Gold);
            pen.Disc(33, 33, 25, Palette.Paper);
        });
        locationImage = Owner.Place(Rect.Around(new(67, 407), 38, 38), new UIImage(new("Icons")));

        fullscreenButton = TapToContinue.Create(Owner, Continue);
    }

    /// <summary>Grants the reward of the venue's level. Save the game before calling Show().</summary>
    public void Populate(LocationInfo info)
    {
        Owner.SetActive(true);          // built on first use
        Owner.SetActive(false);
        var venue = Venue.Of(info.key)!;
        house.Name = venue.House;
        _ = Stage.Sprites.Prepare([venue.House], Stage.Sprites.BaseScale * house.Owner.Size.X / 280);
        locationImage.ChangeSprite(venue.Icon);
        fullscreenButton.Owner.SetActive(false);

        var reward = Locations.GetUnlockForLevel(info, info.level);
        spinTokensToAdd = Locations.GetSpinTokens(reward);
        effectCooldownRT.SetActive(spinTokensToAdd == 0);
        spinTokensRT.SetActive(spinTokensToAdd > 0);
        if (spinTokensToAdd > 0) GiveSpinTokens(info);
        else ImproveEffect(info, reward == LocationLevelUpUnlock.Effect);
        info.hasLevelledUp = false;
    }

    void ImproveEffect(LocationInfo info, bool isNew)
    {
        oldCooldown = Locations.GetCooldown(info.key, info.cooldownLevel);
        info.cooldownLevel = Math.Min(info.cooldownLevel + 1, Locations.CooldownLevels);
        info.effectCooldownTime = GameContext.Current.UtcNow();
        newCooldown = Locations.GetCooldown(info.key, info.cooldownLevel);

        var location = LocationsHelper.GetLocationTypeForKey(info.key);
        string booster = PerkManager.GetKeyForPerkType(GameState.Current!.GetPerkTypeForLocation(location));
        effectHeaderText.Text = Text(booster);
        effectRT.SetActive(isNew);
        cooldownRT.SetActive(!isNew);
        effectCooldownTitleText.Text = Text(isNew ? "#locationEffectUnlocked" : "#cooldownReduced");
        effectText.Text = Text(booster + "a");
        oldCooldownText.Text = Locations.GetStringForTimespan(oldCooldown);
        newCooldownText.Text = Locations.GetStringForTimespan(newCooldown);
    }

    void GiveSpinTokens(LocationInfo info)
    {
        displaySpinTokens = GameState.Current!.player.spinTokens;
        Rewards.Grant(GameState.Current, new Reward(RewardKind.SpinTokens, spinTokensToAdd));

        effectHeaderText.Text = Text(info.key);
        spinTokensHeaderText.Text = spinTokensToAdd == 1
            ? Text("#spinTokenEarnt")
            : GameText.Fill("#resultsValueAdded", ("valueAdded", spinTokensToAdd));
        spinTokensAmountText.Text = $"{spinTokensToAdd}";
    }

    public void Show()
    {
        Owner.SetActive(true);
        Run(Reveal());
    }

    IEnumerator<Wait?> Reveal()
    {
        const float open = .4f;
        Stage.Audio.Play("level_up_appear");
        confetti.Play();
        house.Owner.Scale = new(.6f);
        house.Owner.ScaleTo(1, open, Ease.OutBack);
        ribbon.Unroll(open / 2);
        sheet.Scale = new(1, 0);
        sheet.ScaleTo(Vector2.One, open, Ease.OutBack);
        if (cooldownRT.IsActive) Run(TurnClock(open));
        yield return Wait.GameSeconds(open + 1);

        if (spinTokensToAdd > 0)
        {
            spinTokensHeaderText.Text = Text("#yourSpinTokens");
            spinTokensAmountText.Text = $"{displaySpinTokens}";
            while (spinTokensToAdd > 0)
            {
                spinTokensToAdd--;
                displaySpinTokens++;
                spinTokensAnimationRT.ScaleTo(1.15f, .15f, Ease.InCubic).Then(() => spinTokensAnimationRT.ScaleTo(1, .15f, Ease.InCubic));
                yield return Wait.GameSeconds(.4f);
                spinTokensAmountText.Text = $"{displaySpinTokens}";
                Stage.Audio.Play("reward_bulge");
                yield return Wait.GameSeconds(.45f);
            }
            yield return Wait.GameSeconds(.5f);
        }
        fullscreenButton.Owner.SetActive(true);
    }

    /// <summary>Animates the shorter cool-down: the clock turns back, and the old time is struck out.</summary>
    IEnumerator<Wait?> TurnClock(float after)
    {
        float oldHours = (float)oldCooldown.TotalHours, newHours = (float)newCooldown.TotalHours;
        oldClock.Hours = newClock.Hours = oldHours;
        (crossedOut.Scale, newCooldownText.Owner.Scale) = (new(0, 1), Vector2.Zero);
        yield return Wait.GameSeconds(after);
        yield return newClock.Owner.Count("hours", oldHours, newHours, .5f, to => newClock.Hours = to, Ease.InOutCubic);
        // The line is as long as the old time's text.
        float wide = oldCooldownText.TextSize.X + 12;
        crossedOut.Position = crossedOut.Position with { X = oldCooldownText.Owner.Position.X - wide / 2 };
        crossedOut.ScaleTo(new Vector2(wide / crossedOut.Size.X, 1), .15f);
        newCooldownText.Owner.Scale = new(1.6f);
        yield return newCooldownText.Owner.ScaleTo(1, .25f, Ease.OutBack);
    }

    void Continue()
    {
        Owner.SetActive(false);
        onComplete?.Invoke();
    }

    /// <summary>Clock face with the cool-down as a sector.</summary>
    sealed class Clock(Tone tone) : Component
    {
        readonly DrawingCache<int> drawingCache = new((pen, size, minutes) => Draw(pen, size.Width / 2, minutes / 60f, tone));

        public float Hours { get; set; }

        protected override void Draw(DrawContext context) => drawingCache.Draw(context.Canvas, Owner.Area, (int)(Hours * 60));

        static void Draw(Pen pen, float r, float hours, Tone tone)
        {
            pen.Disc(r, r + 5, r, tone.Lip);
            pen.Disc(r, r, r, tone.Face);
            pen.Disc(r, r, r - 7, Palette.Paper, 2);
            float far = r - 10, turn = Math.Min(hours, 11.9f) * MathF.Tau / 12, sin = MathF.Sin(turn), cos = MathF.Cos(turn);
            int isLargeArc = turn > MathF.PI ? 1 : 0;
            pen.Shape($"M{r} {r}V{r - far}A{far} {far} 0 {isLargeArc} 1 {r + far * sin} {r - far * cos}Z", tone.Glint, 2);
            for (int i = 0; i < 12; i++)
            {
                float angle = i * MathF.Tau / 12;
                pen.Disc(r + (r - 13) * MathF.Sin(angle), r - (r - 13) * MathF.Cos(angle), i % 3 == 0 ? 2.6f : 1.5f, Palette.Ink, 0);
            }
            pen.Line($"M{r} {r - far + 8}V{r}L{r + (far - 14) * sin} {r - (far - 14) * cos}", Palette.Ink, 4.5f);
        }
    }
}
