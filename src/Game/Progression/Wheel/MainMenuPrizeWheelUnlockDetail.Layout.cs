using System.Numerics;

namespace Zelva.Game;

// Layout: a marquee with a content object for each kind of prize.
partial class MainMenuPrizeWheelUnlockDetail
{
    static readonly Rect marquee = new(42, 196, 348, 452), ribbon = new(38, 156, 356, 66);

    static readonly ParticleStyle confetti = new("Particles/confetti1", "Particles/confetti2", "Particles/confetti3")
    {
        Colors = [Palette.Gold, Palette.Rose, Palette.TealLight, Palette.Paper, Palette.PurpleLight],
        Rate = 16, Burst = 26, Most = 90, Life = (2.4f, 3.6f), Size = (10, 20), Growth = 1, Spin = 220,
        Speed = (20, 90), Direction = 90, Spread = 120, Gravity = new(0, 90), Drag = .5f,
    };

    static readonly TextStyle onStage = TextStyles.Display(48).Rimmed(SKColors.White, 8).Centred().Label();

    GameObject frame = null!, sheet = null!, totalRT = null!, starsRT = null!;
    GameObject starBarCountdownRT = null!, boosterRT = null!, appearanceItemRT = null!;
    Ribbon headerText = null!;
    HostFigure host = null!;
    Particles paper = null!;
    RewardHeap heap = null!;
    Label totalText = null!, starBarStarsTotalText = null!, starBarTimeRemainingText = null!;
    Picture[] starBar = [];
    UICharacterVisuals model = null!;

    protected override void OnAwake()
    {
        Owner.BlocksPointer = true;
        var light = Owner.Group(Rect.Around(Owner.Size / 2, Wings.Scenery.Width, Wings.Scenery.Height), "Light");
        light.Cover(light.Area, Palette.Night.WithAlpha(225));
        light.Burst(700, 496, 700, new(0xa0f0447a), 16);
        light.CacheAsImage = true;
        paper = Owner.Place(new Rect(-40, -60, 512, 40), new Particles(confetti));

        frame = Owner.Group(marquee, "Marquee");
        frame.Add(new Marquee { Radius = 34, IsPrize = true, Sheet = false });
        sheet = new("Sheet", frame) { Pivot = new(.5f, 0), Bounds = frame.Area.Inset(17), Clip = 20 };
        var sunrise = sheet.Group(sheet.Area, "Sunrise");
        sunrise.Paint(static (pen, size) => pen.Fall(SKRect.Create(size), Palette.Purple, Palette.Rose));
        sunrise.Burst(157, 190, 420, new(0x90ffe28a), 16);
        sunrise.CacheAsImage = true;
        totalRT = sheet.Group(sheet.Area, "Total");
        heap = totalRT.Place(new(57, 80, 200, 200), new RewardHeap());
        totalText = totalRT.Write(new(10, 312, 294, 64), "", onStage);
        starsRT = BuildStars();
        boosterRT = sheet.Group(sheet.Area, "Boosters");
        appearanceItemRT = sheet.Group(sheet.Area, "Wardrobe");
        model = appearanceItemRT.Place(worn, new UICharacterVisuals());
        foreach (var content in new[] { totalRT, starsRT, boosterRT, appearanceItemRT }) content.SetActive(false);

        headerText = Owner.Place(ribbon, new Ribbon("") { Tone = Tone.Gold, TextSize = 28 });
        host = Owner.Place(new(226, 560, 226, 0), new HostFigure { Expression = HostExpression.Delighted });
        Owner.Rail(Owner.Size.Y + 2);           // covers her edge in tall windows
    }

    GameObject BuildStars()
    {
        var content = sheet.Group(sheet.Area, "Star bar");
        starBar = [.. Enumerable.Range(0, Player.MAX_STAR_BAR_STARS).Select(i =>
            content.Show("star_empty", 41 + i % 5 * 58, 130 + i / 5 * 66, 54, i % 2 * 8 - 4))];
        starBarStarsTotalText = content.Write(new(10, 246, 294, 60), "", onStage with { Size = 40 });
        starBarCountdownRT = content.Group(new(24, 322, 190, 50), "Next bar");
        var caption = (TextStyles.Caption with { Size = 16, MaxLines = 2, Fit = .7f }).Rimmed(SKColors.White, 4).Centred();
        starBarTimeRemainingText = starBarCountdownRT.Write(starBarCountdownRT.Area, "", caption);
        return content;
    }

    /// <summary>Animates in ribbon and frame, then unrolls the sheet.</summary>
    IEnumerator<Wait?> RaiseMarquee()
    {
        Stage.Audio.Play("level_up_unlock");
        heap.Clear();
        if (segmentData.segmentType >= WheelOfFortuneSegmentType.Fabulous) paper.Play();
        sheet.Scale = new(1, 0);
        var below = new Vector2(0, 200);
        TweenHelper.TweenAnchoredPosition(host.Owner, new(339, 960), new(339, 560 + host.Owner.Size.Y / 2), .45f).Eased(Ease.OutBack).After(.15f);
        TweenHelper.TweenAnchoredPosition(headerText.Owner, ribbon.Centre + below, ribbon.Centre, .3f).Eased(Ease.OutCubic);
        yield return TweenHelper.TweenAnchoredPosition(frame, marquee.Centre + below, marquee.Centre, .3f).Eased(Ease.OutCubic);
        contentRT?.SetActive(true);
        yield return sheet.ScaleTo(Vector2.One, .25f, Ease.OutCubic);
    }

    #region Boosters

    /// <summary>Drops each booster on a stand.</summary>
    IEnumerator<Wait?> BringBoosters()
    {
        boosterRT.DestroyChildren();
        PerkType[] won = [.. addedBoosterKeysList.Select(PerkManager.GetPerkTypeForKey)];
        for (int i = 0; i < won.Length; i++)
        {
            bool isSingle = won.Length == 1;
            var (x, y, size) = isSingle ? (157f, 166f, 138f) : (84f + i % 2 * 146, 100f + i / 2 * 162, 84f);
            float name = isSingle ? 290 : 134, wide = size * 1.55f, unit = wide / 260, foot = y + size / 2;
            boosterRT.Paint(new(x - wide / 2, foot - 38 * unit, wide, 90 * unit), PerksInfoShop.DrawStand, "Stand");
            string icon = RewardIcons.Icon(new(RewardKind.Booster, 1, addedBoosterKeysList[i]));
            var prop = boosterRT.Show(RewardIcons.Large(Stage.Sprites, icon), x, y, size).Owner;
            boosterRT.Write(new(x - name / 2, foot + 46 * unit, name, isSingle ? 34 : 22), PerkManager.GetPerkName(won[i]),
                TextStyles.Display(isSingle ? 24 : 17).Rimmed(SKColors.White).Centred().Label());
            TweenHelper.TweenAnchoredPosition(prop, prop.Position - new Vector2(0, 330), prop.Position, .4f).Eased(Ease.OutBounce);
            Stage.Audio.Play("reward_move_complete", 1, 1 + i * .06f);
            yield return Wait.GameSeconds(.28f);
        }
        yield return Wait.GameSeconds(.3f);
    }

    #endregion
}
