/*
 * Builds the results page with its parts hidden and supplies the moves that Animate and PayBonus
 * put in sequence. OnAwake fixes the resting place of each part; the slide-in animations read that
 * place, shift the part away and bring it back, so the layout is stated once. Populate has to run
 * before ShowStart, which reads resultsInfo and bonusesAwarded. In Pay a counter comes in with the
 * old number, the prize flies to it, and then the new number appears.
 */
using System.Numerics;

namespace Zelva.Game;

// Layout and animations: the gauge of votes, the prizes for filling it, and the XP.
partial class YayOrNayGameResults
{
    static readonly ParticleStyle cheering = DateEffects.Confetti with
    {
        Burst = 60, Most = 80, Life = (1.6f, 2.8f),
        Speed = (260, 640), Direction = -90, Spread = 150,
    };

    GameObject votesItemRT = null!, loveRankAddedRT = null!, loveRankAddedPrizesRT = null!, xpAddedItemRT = null!;
    GameObject spinTokenBonusRT = null!, loveRankBonusRT = null!, xpBonusRT = null!;
    Counter spinTokensTotal = null!, loveRankTotal = null!;
    Label totalVotesText = null!, loveRankBonusPrizeLevelText = null!, levelUpText = null!;
    Ribbon loveRankBonusLevelText = null!;
    ApplauseMeter loveRankBonusSlider = null!;
    UIPlayerLevelCircle playerLevelCircle = null!;
    Particles ovation = null!;
    FastForward fastForward = null!;

    protected override void OnAwake()
    {
        Scenery.Place(Owner, "Backdrops/results");
        Owner.Set(pen => Catwalk.Beam(pen, 216, 60, 440, 520));
        fastForward = FastForward.Create(Owner);
        votesItemRT = Owner.Group(new(16, 76, 400, 268), "Votes");
        loveRankBonusSlider = votesItemRT.Place(votesItemRT.Area, new ApplauseMeter());
        totalVotesText = votesItemRT.Write(new(90, 66, 220, 84), "", (TextStyles.Score with { Size = 62 }).Centred().Label(.4f));
        // Below the dial, where the needle can't cover it.
        var small = (TextStyles.Hint with { Size = 14, Color = Palette.Paper }).Centred().Label();
        votesItemRT.Write(new(60, 223, 280, 20), GameText.GetString("#yonVotesCast"), small);

        loveRankAddedRT = Owner.Group(new(34, 322, 364, 162), "Prizes");
        loveRankBonusLevelText = loveRankAddedRT.Place(new(62, 0, 240, 38), new Ribbon("") { Tone = Tone.Gold, TextSize = 22, Tail = 16 });
        loveRankAddedPrizesRT = loveRankAddedRT.Place(new(0, 52, 364, 104), new Panel { Keyline = true }).Owner;
        loveRankBonusPrizeLevelText = loveRankAddedPrizesRT.Write(new(20, 12, 324, 20), "", (TextStyles.Hint with { Size = 14 }).Centred().Label());
        // The 1 has to match the token that Populate grants and the step of one that PayBonus
        // counts.
        spinTokenBonusRT = Prize("spin_token", 64, 1);
        loveRankBonusRT = Prize("crown", 232, LOVE_RANK_BONUS_PER_METER_FILLED);

        xpAddedItemRT = Owner.Group(new(90, 500, 190, 84), "XP");
        xpBonusRT = xpAddedItemRT.Show("xp", 38, 42, 72).Owner;
        xpAddedItemRT.Write(new(78, 8, 110, 66), $"+{XP_TO_ADD}", Tone.Purple.Write(TextStyles.Display(42), 8).Label());
        playerLevelCircle = Owner.Place(new(282, 494, 96, 94), new UIPlayerLevelCircle { IsFramed = true }, "Level");
        // Both counters lie at the same place. Pay fades out and switches off the first before the
        // second comes in.
        spinTokensTotal = Owner.Place(new(150, 500, 150, 34), new Counter("spin_token"), "Spin tokens");
        loveRankTotal = Owner.Place(new(150, 500, 150, 34), new Counter("crown"), "Love rank");
        var cheer = Tone.Rose.Write(TextStyles.Display(42), 9).Centred().Label();
        levelUpText = Owner.Write(Rect.Around(new(216, 470), 380, 60), GameText.GetString("#levelUp"), cheer);
        ovation = Owner.Place(new(60, 300, 312, 40), new Particles(cheering));
        Owner.Place(new(0, 0, Owner.Size.X, 44), new Pelmet());
        GameObject[] later =
        [
            votesItemRT, loveRankAddedRT, xpAddedItemRT, playerLevelCircle.Owner,
            spinTokensTotal.Owner, loveRankTotal.Owner, levelUpText.Owner,
        ];
        foreach (var it in later) it.SetActive(false);

        // Writes the amount to the right of the icon and returns the icon alone, so the icon flies
        // to the total while the number stays on the panel.
        GameObject Prize(string icon, float x, int amount)
        {
            loveRankAddedPrizesRT.Write(new(x + 34, 40, 60, 48), $"+{amount}", TextStyles.Display(28).Label());
            return loveRankAddedPrizesRT.Show(icon, x, 64, 52).Owner;
        }
    }

    /// <summary>
    /// Shows the state before the round. With 95 earlier votes bonusesAwarded is 2, the gauge
    /// stands at 15 of 40, and the texts name level 3 and the prizes at level 4.
    /// </summary>
    void ShowStart()
    {
        ShowVotes(resultsInfo.previousVoteCount);
        loveRankBonusLevelText.Text = GameText.Fill("#votingLevel", ("votingLevel", bonusesAwarded + 1));
        loveRankBonusPrizeLevelText.Text = GameText.Fill("#prizesAtLevel", ("prizeLevel", bonusesAwarded + 2));
    }

    #region Animations

    IEnumerator<Wait?> AnimateItem(GameObject item)
    {
        item.SetActive(true);
        Stage.Audio.Play("result_slide_in");
        // The current position is taken as the target, so start this while the item is at rest in
        // its place. It then begins one visible width to the right.
        var home = item.Position;
        item.Position = home + new Vector2(Stage.Visible.Width, 0);
        yield return item.MoveTo(home, .45f, Ease.OutBack);
        yield return Wait.GameSeconds(.3f);
    }

    /// <summary>Moves a prize to the player's total.</summary>
    IEnumerator<Wait?> Pay(GameObject prize, Counter total, int before, int after)
    {
        total.Text = ToolBox.GetNumberInGroups(before);
        yield return Wait.For(BringInTotal(total.Owner, .35f));
        yield return Wait.For(MoveBonusToTotal(prize, total.Owner));
        total.Text = ToolBox.GetNumberInGroups(after);
        Stage.Audio.Play("result_total_up");
        yield return TweenHelper.Swell(total.Owner, 1.2f, .2f);
        yield return Wait.GameSeconds(.5f);
        yield return total.Owner.FadeTo(0, .3f);
        total.Owner.SetActive(false);
    }

    IEnumerator<Wait?> BringInTotal(GameObject total, float rest)
    {
        total.SetActive(true);
        total.Alpha = 0;
        // Fade and rise both last half a second, so awaiting the move covers both; rest is the
        // extra pause in seconds.
        total.FadeTo(1, .5f);
        Stage.Audio.Play("result_slide_in");
        var home = total.Position;
        total.Position = home + new Vector2(0, 50);
        yield return total.MoveTo(home, .5f, Ease.OutCubic);
        yield return Wait.GameSeconds(rest);
    }

    IEnumerator<Wait?> MoveBonusToTotal(GameObject bonus, GameObject total)
    {
        // total.Position is measured in Owner, while the prize still belongs to its own panel or
        // group. Changing the parent first puts both in the same coordinates, and keepPlace stops
        // the prize from jumping. It stays there afterwards, hidden.
        bonus.SetParent(Owner, keepPlace: true);
        // Shrinks during the second half of the flight.
        bonus.ScaleTo(.4f, .25f).After(.25f);
        yield return bonus.MoveTo(total.Position, .5f, Ease.InBack);
        Stage.Audio.Play("result_slide_in");
        bonus.SetActive(false);
    }

    #endregion
}
