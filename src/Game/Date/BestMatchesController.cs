namespace Zelva.Game;

/// <summary>Counts matches as hearts and, from the eighth on, insights.</summary>
public sealed class BestMatchesController : Component
{
    const float insightsModeDuration = 3.25f;
    const int images = 8;

    static readonly SKColor matchesMatchOnColor = Palette.Rose, matchesMatchOffColor = new(0xff8a3f78);

    public Action? onEnterInsightsModeComplete;

    readonly DrawingCache<bool> well = new(static (pen, size, _) => pen.Box(0, 0, size.Width, size.Height, size.Height / 2, Palette.Night));
    Picture[] matchesImageArray = [];
    Picture insightBackingImage = null!, insightIconImage = null!;
    Label insightCountText = null!;
    UIEffectRing insightEffectRing = null!;
    int previousMatchesCount, previousInsightCount;

    public bool inMasterDateMode { get; private set; }

    protected override void OnAwake()
    {
        float middle = Owner.Size.Y / 2;
        matchesImageArray = [.. Enumerable.Range(0, images).Select(AddHeart)];
        var badge = new GameObject("Insights", Owner) { Bounds = Rect.Around(new(Owner.Size.X - 15, middle), 44, 44) };
        insightBackingImage = badge.Place(badge.Area, new Picture("Particles/glow") { Tint = matchesMatchOffColor.WithAlpha(0) });
        insightIconImage = badge.Place(badge.Area.Inset(4), new Picture("Icons/insight") { Tint = SKColors.White.WithAlpha(128) });
        insightEffectRing = badge.Place(badge.Area.Inset(-14), new UIEffectRing { Tint = Palette.GoldLight });
        insightEffectRing.Hide();
        var count = TextStyles.Display(19).Rimmed(SKColors.White).Centred() with { MaxLines = 1 };
        insightCountText = badge.Place(new Rect(-4, 22, 52, 24), new Label("", count));
        insightCountText.Owner.SetActive(false);

        Picture AddHeart(int i)
        {
            var place = Rect.Around(new(16 + i * 12.8f, middle), 15, 15);
            return Owner.Place(place, new Picture("Particles/heart") { Tint = matchesMatchOffColor });
        }
    }

    public void ShowMatchesUI(bool show) => Owner.SetActive(show);

    public void UpdateUI(Rondivo rondivo)
    {
        int found = Math.Min(rondivo.numberOfCorrectCandidates, images);
        for (int i = 0; i < found; i++) matchesImageArray[i].Tint = matchesMatchOnColor;
        if (found > previousMatchesCount)
        {
            previousMatchesCount = found;
            var newest = matchesImageArray[found - 1].Owner;
            newest.Depth = 1;
            TweenHelper.Swell(newest, 1.25f, .25f);
        }
        if (!inMasterDateMode || rondivo.NumberOfInsights() <= previousInsightCount) return;

        previousInsightCount = rondivo.NumberOfInsights();
        insightCountText.Owner.SetActive(true);
        bool isFull = previousInsightCount >= Rondivo.maxNumberOfInsights;
        insightCountText.Text = isFull ? GameText.GetString("#maxUpper") : previousInsightCount.ToString();
        PulseInsightsCounter();
    }

    public void PulseInsightsCounter()
    {
        TweenHelper.Swell(insightCountText.Owner, 1.25f, .25f);
        if (Owner.IsActive) insightEffectRing.Play();
    }

    public void EnterInsightsMode(UIDatePopupMessages popupMessages)
    {
        Stage.Audio.Play("insight_mode_activate");
        string mode = GameText.GetString("#gameMasterDateMode"), activated = GameText.GetString("#activated");
        popupMessages.ShowDramaticMessage(mode, activated, "", "insight", insightsModeDuration, false);
        Run(FlashIntoInsightsMode());
    }

    IEnumerator<Wait?> FlashIntoInsightsMode()
    {
        RunningRoutine chase = Run(ChaseMatches()), flash = Run(FlashBadge());
        yield return Wait.GameSeconds(insightsModeDuration);
        chase.Stop();
        flash.Stop();
        inMasterDateMode = true;
        PulseInsightsCounter();
        ShowBadge(true);
        onEnterInsightsModeComplete?.Invoke();
    }

    public float GetInsightsModeAnimationDuration() => insightsModeDuration;

    IEnumerator<Wait?> ChaseMatches()
    {
        for (int lit = 0; ; lit = (lit + 1) % images)
        {
            for (int i = 0; i < images; i++) matchesImageArray[i].Tint = i == lit ? matchesMatchOnColor : matchesMatchOffColor;
            yield return Wait.GameSeconds(.05f);
        }
    }

    IEnumerator<Wait?> FlashBadge()
    {
        for (bool lit = true; ; lit = !lit)
        {
            ShowBadge(lit);
            yield return Wait.GameSeconds(.15f);
        }
    }

    void ShowBadge(bool lit)
    {
        insightBackingImage.Tint = lit ? Palette.GoldLight : matchesMatchOffColor;
        insightIconImage.Tint = SKColors.White.WithAlpha((byte)(lit ? 255 : 128));
    }

    protected override void Draw(DrawContext context) => well.Draw(context.Canvas, Owner.Area, true);
}
