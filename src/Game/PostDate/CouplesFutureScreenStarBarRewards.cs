/*
 * Plays the reward card as a timed sequence. OnAwake lays out header, picture and count once; Show
 * then fills the texts twice, first with the amount won and then, while they are hidden, with what
 * the player owns. Show only reads these numbers and grants nothing, so the total is right only if
 * the reward was added beforehand. A reward other than Pearls is shown as spin tokens.
 */
using System.Numerics;

namespace Zelva.Game;

/// <summary>Reward card of a full star bar: the amount won, then the player's total.</summary>
public sealed class CouplesFutureScreenStarBarRewards : Component
{
    Label headerText = null!, countText = null!;
    Picture icon = null!;

    protected override void OnAwake()
    {
        Owner.Add(new Marquee { IsPrize = true });
        var (header, others) = Owner.Area.Inset(26, 26).SplitTop(40);
        headerText = Owner.Place(header, new Label("", TextStyles.Title.Centred() with { Fit = .6f, MaxLines = 2, Leading = 1 }));
        var (picture, count) = others.SplitLeft(104);
        icon = Owner.Place(picture.Middle(88, 88), new Picture());
        countText = Owner.Place(count, new Label("", (TextStyles.Display(52) with { Color = Palette.RoseDeep }).Centred().Label()));
    }

    public IEnumerator<Wait?> Show(StarBarReward reward)
    {
        var player = GameState.Current!.player;
        bool pearls = reward == StarBarReward.Pearls;
        Owner.SetActive(true);
        icon.Name = SpriteCache.IconPath(pearls ? "pearl" : "spin_token");
        headerText.Text = GameText.GetString(pearls ? "#rewardPearlsEarnt" : "#spinTokensEarnt");
        countText.Text = $"+{(pearls ? RewardHelper.starBarPearls : RewardHelper.starBarSpinTokens)}";
        Stage.Audio.Play("level_up_appear");
        Owner.Scale = new(1, 0);
        yield return Owner.ScaleTo(Vector2.One, .4f, Ease.OutBack);
        yield return Wait.GameSeconds(1);

        // Not awaited, so the count fades while the header shrinks; both take .3 and are out of
        // sight before their texts change.
        countText.Owner.FadeTo(0, .3f);
        yield return headerText.Owner.ScaleTo(0, .3f, Ease.InBack);
        Stage.Audio.Play("level_up_pulse");
        yield return Wait.GameSeconds(.1f);
        headerText.Text = GameText.GetString(pearls ? "#yourPearls" : "#yourSpinTokens");
        // The balance is read at this moment, not when the card opens.
        countText.Text = $"{(pearls ? player.pearls : player.spinTokens)}";
        countText.Owner.FadeTo(1, .3f);
        yield return headerText.Owner.ScaleTo(1, .3f, Ease.OutBack);
        yield return Wait.GameSeconds(.7f);
    }
}
