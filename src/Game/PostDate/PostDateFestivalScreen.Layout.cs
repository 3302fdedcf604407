using System.Numerics;

namespace Zelva.Game;

// Layout: a lantern that shows the player's total.
partial class PostDateFestivalScreen
{
    static readonly Rect lanternPlace = new(66, 208, 300, 320), numberPlace = new(10, 96, 280, 110);

    static readonly SKColor dark = new(0xff5a3a58);

    GameObject headerCanvasGroup = null!, challengeCanvasGroup = null!, amountAddedCanvasGroup = null!, totalCanvasGroup = null!;
    GameObject boardUpdateRT = null!, lantern = null!, glow = null!, flame = null!;
    Label headerText = null!, boardNewPositionText = null!;
    ScalingText totalValueText = null!, amountAddedText = null!;
    Picture paper = null!, festivalIconImage = null!;
    UIFestivalChallengeTitle challengeTitle = null!;
    Ribbon boardFirstEntryNewText = null!;
    Marquee board = null!;
    RankGainBadge climb = null!;
    Garland garland = null!;
    Particles confetti = null!;
    TapToContinue fullscreenButton = null!;
    SKColor bannerColor;

    /// <summary>Centre of the total on the page.</summary>
    Vector2 TotalPlace => lantern.Position - lantern.Size / 2 + numberPlace.Centre;

    protected override void OnAwake()
    {
        Owner.BlocksPointer = true;
        Scenery.Place(Owner, "Backdrops/results");
        Owner.Place(new(216 - 130, -60, 260, 640), new Picture("Backdrops/beam") { KeepShape = false });
        garland = Owner.Place(new(0, 50, Owner.Size.X, 90), new Garland());
        confetti = Owner.Place(Rect.Around(new(216, 330), 300, 60), new Particles(DateEffects.Confetti));
        BuildLantern();

        headerCanvasGroup = Owner.Group(new(16, 110, 400, 50), "Header");
        headerText = headerCanvasGroup.Write(headerCanvasGroup.Area, "", TextStyles.Display(29));
        BuildBoard();
        amountAddedCanvasGroup = Owner.Group(new(296, 230, 116, 116), "Added");
        amountAddedCanvasGroup.Paint((pen, size) => pen.Shape(Star(size.Width / 2, 56, 46), Palette.Rose));
        amountAddedCanvasGroup.Rotation = 9;
        var added = new ScalingText(Tone.Rose.Write(TextStyles.Display(38), 7).Centred().Label(.5f));
        amountAddedText = amountAddedCanvasGroup.Place(amountAddedCanvasGroup.Area, added);

        Scenery.Place(Owner, "Events/audience", -484, 640);
        Owner.Place(Owner.Area with { Height = 50 }, new Pelmet());
        fullscreenButton = TapToContinue.Create(Owner, ContinueButtonClicked);
    }

    static string Star(float middle, float far, float near)
    {
        const int points = 24;
        string path = "";
        for (int i = 0; i < points; i++)
        {
            float turn = i * MathF.Tau / points, r = i % 2 == 0 ? far : near;
            path += Pen.Path($"{(i == 0 ? 'M' : 'L')}{middle + r * MathF.Sin(turn)} {middle - r * MathF.Cos(turn)}");
        }
        return path + "Z";
    }

    void BuildLantern()
    {
        lantern = Owner.Group(lanternPlace, "Lantern");
        glow = lantern.Paint(Rect.Around(new(150, 148), 500, 500), (pen, size) =>
            pen.Glow(size.Width / 2, size.Height / 2, size.Width / 2, new(0xb0ffc860)), "Glow");
        paper = lantern.Place(lantern.Area, new Picture("Events/lantern"));
        flame = lantern.Paint(new(14, 34, 272, 228), (pen, size) =>
        {
            pen.Canvas.Scale(1, size.Height / size.Width);
            float radius = size.Width / 2;
            SKColor[] colours = [new(0xfffff0b0), new(0xd0ffc860), new(0x00ff9040)];
            using var light = new SKPaint
            {
                IsAntialias = true,
                Shader = SKShader.CreateRadialGradient(new(radius, radius), radius, colours, [0, .45f, 1], SKShaderTileMode.Clamp),
            };
            pen.Canvas.DrawCircle(radius, radius, radius, light);
        }, "Flame");
        festivalIconImage = lantern.Place(new(-34, 214, 90, 90), new Picture());
        festivalIconImage.Owner.Rotation = -8;
        challengeCanvasGroup = lantern.Group(lantern.Area, "Challenge");
        challengeCanvasGroup.Paint(Rect.Around(new(150, 62), 76, 76), (pen, size) =>
            pen.Disc(size.Width / 2, size.Width / 2, size.Width / 2 - 2, Palette.Paper));
        var title = new UIFestivalChallengeTitle(Tone.Rose.Write(TextStyles.Display(22)) with { OutlineColor = Palette.Ink });
        challengeTitle = challengeCanvasGroup.Place(new(40, 34, 220, 200), title);
        challengeTitle.iconImage.Owner.Bounds = Rect.Around(new(110, 28), 56, 56);
        challengeTitle.titleText.Owner.Bounds = new(0, 172, 220, 32);
        totalCanvasGroup = lantern.Group(numberPlace, "Total");
        totalValueText = totalCanvasGroup.Place(totalCanvasGroup.Area, new ScalingText((TextStyles.Score with { Size = 74 }).Centred().Label(.4f)));
    }

    void BuildBoard()
    {
        boardUpdateRT = Owner.Group(new(66, 476, 300, 116), "Board");
        board = boardUpdateRT.Place(boardUpdateRT.Area, new Marquee { Radius = 24 });
        boardUpdateRT.Show("crown", 62, 57, 52);
        boardNewPositionText = boardUpdateRT.Write(new(92, 22, 104, 70), "", TextStyles.Display(43).Centred().Label(.5f));
        climb = boardUpdateRT.Place(new(202, 33, 76, 48), new RankGainBadge());
        boardFirstEntryNewText = boardUpdateRT.Place(new(82, 92, 136, 36), new Ribbon(GameText.GetString("#boardFirstEntry")) { TextSize = 18 });
    }

    void HideAll()
    {
        foreach (var it in new[] { headerCanvasGroup, garland.Owner, lantern, challengeCanvasGroup }) it.SetActive(false);
        foreach (var it in new[] { amountAddedCanvasGroup, totalCanvasGroup, boardUpdateRT }) it.SetActive(false);
    }

    void Dress(OnlineFestivalInfo festival)
    {
        bannerColor = (SKColor)ToolBox.HexToColor(festival.bannerColor);
        headerText.Style = MainMenuFestivalBanner.TitleStyle(festival, 30);
        headerText.Text = MainMenuFestivalBanner.GetFestivalNameForIndex(festival.festivalIndex);
        festivalIconImage.Name = SpriteCache.IconPath(FestivalHelper.GetSpriteNameFromFestivalIndex(festival.festivalIndex) + "_large");
        challengeTitle.Populate();
        garland.Owner.SetActive(true);
        garland.Show(festival.festivalIndex);
        SKColor shade = ToolBox.Blend(bannerColor, SKColors.Black, .3f), shine = ToolBox.Blend(bannerColor, SKColors.White, .4f);
        board.Tone = new(bannerColor, shade, shine, SKColors.White);
        lantern.SetActive(true);
        TweenHelper.TweenAlpha(lantern, 0, 1, .3f);
        glow.Alpha = flame.Alpha = 0;
        paper.Tint = ToolBox.Blend(bannerColor, dark, .45f);
    }

    void LightUp()
    {
        glow.FadeTo(1, .3f);
        flame.FadeTo(1, .3f).Then(() => flame.FadeTo(.8f, .9f, Ease.InOutSine).Swing());
        confetti.Play();
        lantern.Animate("light", .3f, null, t => paper.Tint = ToolBox.Blend(bannerColor, dark, .45f * (1 - t)));
    }

    void ShowTotal(int total) => totalValueText.Text = ToolBox.GetNumberInGroups(total);

    /// <summary>Shows the places gained, or a ribbon for a first entry.</summary>
    void FillBoard(OnlineFestivalScoreResultInfo now)
    {
        bool isNew = now.oldRank < 0;
        boardNewPositionText.Text = ToolBox.GetNumberAsOrdinal(now.newRank);
        boardNewPositionText.Owner.Bounds = isNew ? new(96, 16, 160, 70) : new(92, 22, 104, 70);
        climb.Owner.SetActive(!isNew);
        boardFirstEntryNewText.Owner.SetActive(isNew);
        if (isNew) TweenHelper.PulseObject(boardFirstEntryNewText.Owner, 1.1f);
        else climb.Show(now.oldRank - now.newRank);
    }
}
