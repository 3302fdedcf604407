/*
 * Draws one prize ticket and slides its prizes through a single spot. Populate clears the ticket,
 * sets picture and caption and gives each known prize a pill; the pills lie on top of each other,
 * with only the first visible. ShowFirstReward and ShowRewardOfType pick another, and ShowReward
 * starts the slide unless that kind is already there. Populate may be called again for another
 * leaderboard, so nothing from the previous one may remain.
 */
using System.Numerics;

namespace Zelva.Game;

/// <summary>Ticket of one rank, with its prize in a dark pill. Several prizes alternate there.</summary>
public sealed class MainMenuOnlineLeaderboardInfoItem(int place) : Component
{
    const float away = 40, half = .2f;

    static readonly Dictionary<string, string> icons = new()
    {
        ["pearls"] = "pearl", ["coins"] = "coin",
        ["spinTokens"] = "spin_token", ["premiumTokens"] = "premium_token",
        ["loveRank"] = "crown",
    };

    readonly List<(string Type, GameObject Pill)> rewardList = [];
    (string Type, GameObject Pill) currentReward;
    GameObject icon = null!;
    Label positionText = null!;
    /// <summary>
    /// Where the visible pill stands. Kept apart because a pill's own position changes during the
    /// slide.
    /// </summary>
    Vector2 rest;

    bool HasCup => place < 3;

    protected override void OnAwake()
    {
        Owner.Paint((pen, size) =>
        {
            pen.Shape(Pen.TicketWithLip(0, 0, size.Width, size.Height - 5, 14, 8, 5), HasCup ? Palette.GoldDeep : Palette.PaperDeep);
            pen.Shape(Pen.Ticket(0, 0, size.Width, size.Height - 5, 14, 8), Palette.Paper);
            if (HasCup) pen.Rays(size.Width / 2, 30, 27, 12, Palette.GoldLight);
        });
        icon = Owner.Group(default, "Icon");
        positionText = Owner.Write(default, "", (TextStyles.Display(HasCup ? 19 : 17) with { Color = Palette.RoseDeep }).Centred().Label());
    }

    public void Populate(string position, string? picture, IEnumerable<OnlineRewardValue> values, float delay)
    {
        Reset();
        float width = Owner.Size.X;
        if (picture is not null) icon.Show(picture, HasCup ? width / 2 : 22, HasCup ? 30 : 21, HasCup ? 48 : 24);
        positionText.Text = position;
        // Cup tickets put the caption under the picture; the others keep one row, with the caption
        // from 40 beside a picture or from 10 without.
        positionText.Owner.Bounds = HasCup ? new(10, 54, width - 20, 24)
            : picture is null ? new(10, 9, width - 20, 24)
            : new(40, 9, width - 50, 24);
        // A null kind becomes a text, as the dictionary lookup in AddReward would throw on null.
        foreach (var value in values) AddReward(value.item ?? "", value.amount);
        Owner.Scale = new(.6f, .6f);
        Owner.ScaleTo(1, .3f, Ease.OutBack).After(delay);
    }

    void Reset()
    {
        // Routines end first, or a running slide would go on with destroyed pills. The loop below
        // walks a copy, so that Destroy can't disturb the enumeration.
        StopRoutines();
        foreach (var old in icon.Children.Concat(rewardList.Select(reward => reward.Pill)).ToArray()) old.Destroy();
        rewardList.Clear();
        currentReward = default;
    }

    /// <summary>Skips kinds unknown to this version.</summary>
    void AddReward(string type, int amount)
    {
        if (!icons.TryGetValue(type, out string? picture)) return;
        var prize = new Counter(picture) { Text = ToolBox.GetNumberInGroups(amount) };
        var pill = Owner.Place(new((Owner.Size.X - 80) / 2 + 4, Owner.Size.Y - 41, 80, 26), prize).Owner;
        rewardList.Add((type, pill));
        if (rewardList.Count == 1) (currentReward, rest) = (rewardList[0], pill.Position);
        else pill.Alpha = 0;
    }

    public void ShowFirstReward()
    {
        if (rewardList.Count > 0) ShowReward(rewardList[0]);
    }

    /// <summary>Shows a prize of this kind. False if nothing changes.</summary>
    public bool ShowRewardOfType(string itemType)
    {
        // Without a match Find returns the default tuple, whose pill is null.
        var reward = rewardList.Find(reward => reward.Type == itemType);
        return reward.Pill is not null && ShowReward(reward);
    }

    bool ShowReward((string Type, GameObject Pill) reward)
    {
        if (reward.Type == currentReward.Type) return false;
        Run(AnimateToNewRewardRoutine(currentReward.Pill, reward.Pill));
        // Set before the slide has finished, so a second call compares with the prize on its way
        // in.
        currentReward = reward;
        return true;
    }

    IEnumerator<Wait?> AnimateToNewRewardRoutine(GameObject old, GameObject next)
    {
        old.MoveTo(rest - new Vector2(away, 0), half);
        old.FadeTo(0, half);
        // The old pill fades out within .2 seconds; after .3 the next starts 40 to the right and
        // moves in, done at about .5. The routine that alternates the prizes waits at least 1
        // second, so its slides don't overlap.
        yield return Wait.Seconds(half + .1f);
        next.Position = rest + new Vector2(away, 0);
        next.MoveTo(rest, half);
        next.FadeTo(1, half);
    }
}
