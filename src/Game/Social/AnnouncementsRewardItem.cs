using System.Numerics;

namespace Zelva.Game;

/// <summary>A line of the letter: the amount of a reward, and the new total.</summary>
public sealed class AnnouncementsRewardItem(string icon) : Component
{
    public static readonly Vector2 Size = new(252, 58);
    const float animTime = .3f;

    static readonly Vector2 alone = new(160, 29), beside = new(218, 29);

    GameObject amountAddedCanvasGroup = null!, totalCanvasGroup = null!;
    Ribbon amountAddedText = null!;
    Label totalText = null!;
    int amountAdded, originalTotal;

    protected override void OnAwake()
    {
        Owner.Show(icon, 44, 29, 50);
        totalText = Owner.Write(new(80, 3, 106, 52), "", TextStyles.Display(29).Label(.5f));
        totalCanvasGroup = totalText.Owner;
        amountAddedText = Owner.Place(Rect.Around(alone, 84, 38), new Ribbon("") { TextSize = 25, Tail = 9 });
        amountAddedCanvasGroup = amountAddedText.Owner;
    }

    public void Populate(int amountAdded, int originalTotal)
    {
        (this.amountAdded, this.originalTotal) = (amountAdded, originalTotal);
        (amountAddedText.Text, totalText.Text) = (ToolBox.GetNumberInGroups(amountAdded), ToolBox.GetNumberInGroups(originalTotal));
        totalCanvasGroup.SetActive(false);
        amountAddedCanvasGroup.SetActive(true);
        (amountAddedCanvasGroup.Alpha, amountAddedCanvasGroup.Scale) = (0, Vector2.One);
    }

    public Tween AnimateAmountAdded() => SlideIn(amountAddedCanvasGroup, alone);

    /// <summary>Shows the total; the added amount moves aside.</summary>
    public Tween AnimateTotalEnter()
    {
        amountAddedCanvasGroup.ScaleTo(.74f, animTime);
        amountAddedCanvasGroup.MoveTo(beside, animTime);
        totalCanvasGroup.SetActive(true);
        return SlideIn(totalCanvasGroup, new(133, 29));
    }

    /// <summary>Adds the amount to the total.</summary>
    public IEnumerator<Wait?> AnimateTotalTally()
    {
        Stage.Audio.Play("reward_move_fast", pitch: 1.4f, delay: .1);
        yield return amountAddedCanvasGroup.MoveTo(totalCanvasGroup.Position, .35f, Ease.InBack);
        amountAddedCanvasGroup.SetActive(false);
        TweenHelper.Swell(totalCanvasGroup, 1.2f, .15f);
        var ticking = Stage.Audio.Play("announce_reward_tick_up");
        int newTotal = originalTotal + amountAdded;
        yield return Owner.Count("total", originalTotal, newTotal, animTime, now => totalText.Text = ToolBox.GetNumberInGroups(now), Ease.Linear);
        totalText.Text = ToolBox.GetNumberInGroups(newTotal);
        ticking?.Stop();
        Stage.Audio.Play("announce_reward_end");
    }

    Tween SlideIn(GameObject what, Vector2 place)
    {
        Stage.Audio.Play("reward_move_fast");
        TweenHelper.TweenAlpha(what, 0, 1, animTime);
        return TweenHelper.TweenAnchoredPosition(what, place + new Vector2(40, 0), place, animTime);
    }
}
