using System.Numerics;

namespace Zelva.Game;

/// <summary>Popups of the loading screen before and after a date: a tip of the host, or an advert for our other games.</summary>
public sealed partial class LoadingScreen
{
    const int firstLevelWithPopups = 5, levelColumn = 4;

    GameObject zelvaPopup = null!, zelvaBacking = null!, loadingText = null!;
    ZelvaMessage zelvaMessage = null!;
    AdvertCard adPopup = null!;

    int screensUntilPopupShouldBeShown = 1;
    bool shownPellaquinAd, shownOstrevanAd;

    /// <summary>Minimum seconds of a popup; more once an advert was shown.</summary>
    float ShortestPopup => shownOstrevanAd || shownPellaquinAd ? 5.5f : 4;

    void BuildPopups()
    {
        zelvaPopup = new("Tip", Owner) { Bounds = Owner.Area };
        // Both ends are in view in a window of 16:9, and inside the curtains of wider ones.
        zelvaBacking = zelvaPopup.Place(new(-450, 264, 1332, 240), new Marquee { Sheet = false, Radius = 26 }, "Backing").Owner;
        zelvaMessage = ZelvaMessage.Create(zelvaPopup, new(216, 384));
        zelvaPopup.SetActive(false);

        adPopup = Owner.Place(Rect.Around(new(216, 340), AdvertCard.Width, AdvertCard.Height), new AdvertCard());
        adPopup.Owner.SetActive(false);

        var white = TextStyles.Title.Rimmed(SKColors.White, 4, Palette.VelvetDeep).Centred().Label();
        loadingText = Owner.Place(new(66, 672, 300, 34), new Label("", white)).Owner;
        loadingText.SetActive(false);
    }

    bool ShowPopupIfDue(string? from, string to)
    {
        if (GameState.Current!.player.GetLevel() < firstLevelWithPopups) return false;
        if (from == "Dating")
        {
            if (screensUntilPopupShouldBeShown-- > 0) return false;
            screensUntilPopupShouldBeShown = GameContext.Current.Flair.Range(1, 3);
            ShowPopup(forceTip: false);
            return true;
        }
        if (to != "Dating") return false;
        ShowPopup(forceTip: true);
        return true;
    }

    void ShowPopup(bool forceTip)
    {
        if (forceTip || GameToAdvertise() is not { } isOstrevan || URL.Current.StoreOf(isOstrevan) == "") ShowTip();
        else ShowAd(isOstrevan);
        loadingText.Get<Label>()!.Text = GameText.GetString("#loading");
        loadingText.SetActive(true);
        TweenHelper.TweenAlpha(loadingText, 0, 1, .25f);
    }

    /// <summary>
    /// True for Ostrevan, false for Pellaquin, null for a tip. After one advert tips are more likely; after both there are only
    /// tips.
    /// </summary>
    bool? GameToAdvertise()
    {
        var flair = GameContext.Current.Flair;
        if (shownOstrevanAd && shownPellaquinAd) return null;
        if ((shownOstrevanAd || shownPellaquinAd) && flair.Range(0, 4) > 0) return null;
        return shownPellaquinAd || flair.Range(0, 2) == 0;
    }

    void ShowAd(bool isOstrevan)
    {
        adPopup.Owner.SetActive(true);
        if (adPopup.Show(isOstrevan)) TweenHelper.TweenAlpha(adPopup.Owner, 0, 1, .25f);
        else adPopup.Owner.SetActive(false);
        if (isOstrevan) shownOstrevanAd = true;
        else shownPellaquinAd = true;
    }

    void ShowTip()
    {
        if (NextTip() is not { } tip) return;
        string text = ZelvaUIHelper.ReplaceClickTapStrings(GameText.GetString(tip.GetValueFromColumnIndex(0)));
        zelvaPopup.SetActive(true);
        zelvaPopup.Alpha = 1;
        zelvaMessage.Owner.SetActive(false);
        zelvaBacking.Scale = new(1, 0);
        zelvaBacking.ScaleTo(Vector2.One, .35f, static t => Ease.Overshoot(t, 2));
        Run(Speak());

        IEnumerator<Wait?> Speak()
        {
            yield return Wait.Seconds(.25f);
            zelvaMessage.Owner.SetActive(true);
            zelvaMessage.ResetText();
            zelvaMessage.ShowSpeechAndTitle(text, "");
        }
    }

    /// <summary>Random tip for the player's level, without repeats until all were shown.</summary>
    static SpreadsheetTableRow? NextTip()
    {
        var tips = SpreadsheetDatabase.Instance.GetTable("zelva_tips");
        int level = GameState.Current!.player.GetLevel();
        int[] suitable = [.. Enumerable.Range(0, tips.Length).Where(row => int.TryParse(tips.GetCell(row, levelColumn), out int from) && from <= level)];
        return suitable.Length == 0 ? null : tips.GetRowByKey(tips.GetCell(GameContext.Current.Get<HeardVariants>().Pick("zelva_tips", suitable), 0));
    }

    void HidePopup()
    {
        loadingText.SetActive(false);
        if (zelvaPopup.ActiveSelf)
            TweenHelper.TweenAlpha(zelvaPopup, 1, 0, .2f).Then(() =>
            {
                zelvaPopup.SetActive(false);
                zelvaMessage.HideZelva();
            });
        else if (adPopup.Owner.ActiveSelf) TweenHelper.TweenAlpha(adPopup.Owner, 1, 0, .2f).Then(() => adPopup.Owner.SetActive(false));
    }
}
