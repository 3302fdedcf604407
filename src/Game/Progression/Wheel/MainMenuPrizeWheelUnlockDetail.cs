using static Zelva.Rules.WheelOfFortuneSegmentData;

namespace Zelva.Game;

/// <summary>
/// Shows the prize of a spin: a total that counts up, boosters, a person in the new clothes, or the daily star bar. The prize has
/// been granted before.
/// </summary>
public sealed partial class MainMenuPrizeWheelUnlockDetail : Component
{
    /// <summary>Called when all is shown.</summary>
    public Action? onComplete;

    WheelOfFortuneSegmentData segmentData = null!;
    GameObject? contentRT;
    int startingValue, targetValue, startingStarBarCount;
    BetterList<string> addedBoosterKeysList = [];
    BetterList<WheelAppearanceUnlockItem> addedAppearanceItemsList = [];

    static Player Player => GameState.Current!.player;

    // Set by the code that grants the prize, as it cannot be derived later.
    public void SetStartingStarBarCount(int stars) => startingStarBarCount = stars;
    public void SetAddedBoosters(BetterList<string> keyList) => addedBoosterKeysList = keyList;
    public void SetAddedAppearanceItems(BetterList<WheelAppearanceUnlockItem> itemList) => addedAppearanceItemsList = itemList;

    public void Populate(WheelOfFortuneSegmentData segmentData)
    {
        this.segmentData = segmentData;
        contentRT?.SetActive(false);
        contentRT = null;
        switch (segmentData.contentKey)
        {
            case coins: ShowTotal("#yourCoins", Player.coins); break;
            case pearls: ShowTotal("#yourPearls", Player.pearls); break;
            case spinTokens: ShowTotal("#yourSpinTokens", Player.spinTokens); break;
            case stars:
                (contentRT, startingValue) = (starsRT, startingStarBarCount);
                UpdateStarBarStars(startingValue);
                starBarCountdownRT.SetActive(false);
                headerText.Text = GameText.GetString("#starsAdded");
                break;
            case booster or boosterPack:
                contentRT = boosterRT;
                headerText.Text = GameText.GetString(segmentData.contentKey == booster ? "#boosterAdded" : "#boostersAdded");
                break;
            case appearance or appearanceUnlock when addedAppearanceItemsList is [var prize, ..]:
                contentRT = appearanceItemRT;
                model.Prepare(doll = Dress(prize));
                string header = segmentData.contentKey == appearance ? "#appearanceAddedToCollection" : "#specialAppearanceUnlocked";
                string description = GetAppearanceDescriptionForItem(prize.unlockableAppearanceItem);
                headerText.Text = GameText.Fill(header, ("appearance", description));
                break;
        }
    }

    void ShowTotal(string header, uint total)
    {
        contentRT = totalRT;
        (targetValue, startingValue) = ((int)total, (int)total - segmentData.Amount);
        totalText.Text = ToolBox.GetNumberInGroups(startingValue);
        headerText.Text = GameText.GetString(header);
    }

    static string GetAppearanceDescriptionForItem(UnlockableAppearanceItem item) => item.category switch
    {
        AppearanceCategory.Hairstyle => WithinSentence("#appearanceHairstyle"),
        AppearanceCategory.InnerClothes or AppearanceCategory.OuterClothes => WithinSentence("#appearanceClothing"),
        AppearanceCategory.Earrings => WithinSentence("#appearanceEarrings"),
        AppearanceCategory.Glasses => WithinSentence("#appearanceGlasses"),
        AppearanceCategory.BodyAccessory or AppearanceCategory.HairAccessory => WithinSentence("#appearanceAccessory"),
        _ => "Appearance Item",
    };

    /// <summary>Lowercases titles for use in a sentence.</summary>
    static string WithinSentence(string key) => GameText.GetString(key) is [var first, .. var rest] ? char.ToLowerInvariant(first) + rest : "";

    public void Show()
    {
        bool isSecond = Owner.ActiveSelf;
        Owner.SetActive(true);
        if (!isSecond) TweenHelper.TweenAlpha(Owner, 0, 1, .2f);
        Run(ShowPrize());
    }

    public void Hide()
    {
        contentRT?.SetActive(false);
        Owner.SetActive(false);
    }

    IEnumerator<Wait?> ShowPrize()
    {
        yield return Wait.For(RaiseMarquee());
        if (contentRT == totalRT) yield return Wait.For(CountUp());
        else if (contentRT == starsRT) yield return Wait.For(FillStarBar());
        else if (contentRT == boosterRT) yield return Wait.For(BringBoosters());
        else if (contentRT == appearanceItemRT) yield return Wait.For(TryOn());
        onComplete?.Invoke();
    }

    IEnumerator<Wait?> CountUp()
    {
        string icon = WheelPrizeView.GetIcon(new(WheelOfFortuneSegmentType.Good, segmentData.contentKey))!;
        heap.Fill("Large/" + icon, segmentData.contentKey == coins ? RewardHeap.Most : segmentData.Amount);
        yield return heap.Grow();
        yield return Wait.GameSeconds(.35f);
        Stage.Audio.Play("add_coins");
        yield return totalText.Owner.Count("total", startingValue, targetValue, .5f, value => totalText.Text = ToolBox.GetNumberInGroups((int)value));
        totalText.Text = ToolBox.GetNumberInGroups(targetValue);
        yield return TweenHelper.Swell(totalText.Owner, 1.12f, .11f);
    }

    #region The star bar

    void UpdateStarBarStars(int stars)
    {
        for (int i = 0; i < starBar.Length; i++) starBar[i].Name = i < stars ? "Icons/star" : "Icons/star_empty";
        starBarStarsTotalText.Text = stars >= Player.MAX_STAR_BAR_STARS ? GameText.GetString("#maxUpper") : $"{stars}/{Player.MAX_STAR_BAR_STARS}";
    }

    IEnumerator<Wait?> FillStarBar()
    {
        yield return Wait.GameSeconds(.5f);
        int full = Math.Min(startingValue + segmentData.Amount, Player.MAX_STAR_BAR_STARS);
        for (int now = startingValue + 1; now <= full; now++)
        {
            UpdateStarBarStars(now);
            if (now == Player.MAX_STAR_BAR_STARS) Stage.Audio.Play("star_bar_max");
            else PlaySoundEffectForStarIndex(now - startingValue - 1);
            var star = starBar[now - 1].Owner;
            star.Scale = new(1.7f);
            star.ScaleTo(1, .3f, Ease.OutCubic);
            yield return Wait.GameSeconds(.35f);
        }
        if (full == Player.MAX_STAR_BAR_STARS) yield break;

        var utcNow = GameContext.Current.UtcNow();
        string remaining = DateHelper.GetTimeRemainingString(utcNow.Date.AddDays(1) - utcNow);
        starBarTimeRemainingText.Text = GameText.Fill("#starBarNext", ("timeRemaining", remaining));
        starBarCountdownRT.SetActive(true);
        starBarCountdownRT.Scale = System.Numerics.Vector2.Zero;
        Stage.Audio.Play("reward_move_complete");
        yield return starBarCountdownRT.ScaleTo(1, .35f, Ease.OutBack);
    }

    void PlaySoundEffectForStarIndex(int starIndex) => Stage.Audio.Play($"star_bar_{Math.Clamp(starIndex, 0, 2) + 1}");

    #endregion
}
