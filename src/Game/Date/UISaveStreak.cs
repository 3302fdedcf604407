using System.Globalization;
using System.Numerics;

namespace Zelva.Game;

/// <summary>Offers a broken streak back for pearls.</summary>
public sealed class UISaveStreak : Component
{
    DateController dateController => Owner.GetInParents<DateController>()!;

    GameObject panel = null!;
    Ribbon headerText = null!;
    TicketButton button = null!;
    int pearlsCost;
    bool didMakePurchase;

    protected override void OnAwake()
    {
        panel = new("Offer", Owner) { Bounds = Owner.Area };
        button = new(GameText.GetString("#saveStreakBuy"), ButtonClicked) { PriceIcon = "pearl", TextSize = 13.5f };
        panel.Place(panel.Area.SplitBottom(43).Bottom, button);
        headerText = panel.Place(panel.Area.SplitTop(22).Top, new Ribbon(GameText.GetString("#saveStreak")) { Tail = 8 });
        panel.SetActive(false);
    }

    public void Populate(int cost)
    {
        pearlsCost = cost;
        button.Price = cost.ToString(CultureInfo.InvariantCulture);
        didMakePurchase = false;
        panel.CancelTweens();
        headerText.Owner.CancelTweens();
        panel.Scale = headerText.Owner.Scale = Vector2.Zero;
        button.Interactable = true;
    }

    public void AnimateIn()
    {
        Owner.SetActive(true);
        panel.SetActive(true);
        button.Interactable = true;
        panel.ScaleTo(1, .35f, Ease.OutBack);
        StopRoutines();
        Run(Beckon());
    }

    IEnumerator<Wait?> Beckon()
    {
        var header = headerText.Owner;
        yield return header.ScaleTo(1, .35f, Ease.OutBack).After(.175f);
        while (true)
        {
            yield return Wait.GameSeconds(.4f);
            yield return TweenHelper.Swell(header, 1.1f, .15f);
        }
    }

    public void Hide()
    {
        if (!panel.IsActive || !button.Interactable) return;
        button.Interactable = false;
        StopRoutines();
        panel.ScaleTo(0, .3f, Ease.InBack).Then(() => panel.SetActive(false));
    }

    public void ButtonClicked()
    {
        StopRoutines();
        panel.SetActive(false);
        string article = "Save Streak " + pearlsCost.ToString(CultureInfo.InvariantCulture);
        if (!Top.Instance.TryToMakePearlsPurchase(article, (uint)pearlsCost, true, ResumeFromPause, OnShopShownForPearlsPurchase))
        {
            dateController.pause.Pause();
            return;
        }
        Stage.Audio.Play("restore_streak");
        panel.CancelTweens();
        headerText.Owner.CancelTweens();
        dateController.RestorePreviousStreak();
        didMakePurchase = true;
    }

    /// <summary>Resumes the date when the shop closes, not after the host's message.</summary>
    public void OnShopShownForPearlsPurchase() => Top.Instance.menuHeader.onShopClosed = OnShopClosed;

    void OnShopClosed()
    {
        Top.Instance.menuHeader.onShopClosed = null;
        ResumeFromPause();
    }

    public void ResumeFromPause()
    {
        dateController.pause.Resume();
        dateController.dateHeader.UpdatePearlsText(GameState.Current!.player.pearls);
        if (!didMakePurchase) AnimateIn();
    }
}
