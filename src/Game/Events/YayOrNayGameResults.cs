/*
 * Turns the vote counts of a sent round into a reward and its show. Populate stores the counts,
 * grants and saves; Animate then replays this from the old numbers to the new, so it must come
 * second. Because the player's state already holds the XP and the token, the animations work
 * backwards from it to find their starting values. bonusesAwarded keeps its value from before the
 * round, as the gauge and its texts are based on it.
 */
using System.Numerics;

namespace Zelva.Game;

/// <summary>
/// Reward of a voting round: XP, and prizes for every forty votes, which a gauge counts. Everything is granted and saved before the
/// animation starts.
/// </summary>
public sealed partial class YayOrNayGameResults : Component
{
    public const int XP_TO_ADD = 30, LOVE_RANK_BONUS_PER_METER_FILLED = 3, CANDIDATES_FOR_BONUS = 40;

    OnlineYayOrNayVoteResultsInfo resultsInfo = null!;

    /// <summary>Prizes before this round.</summary>
    int bonusesAwarded;

    static GameState State => GameState.Current!;

    /// <summary>
    /// Compares with the top of the current gauge: 75 earlier votes give bonusesAwarded 1, so the
    /// top is 2 * 40 = 80.
    /// </summary>
    bool IsFull => resultsInfo.newVoteCount == (bonusesAwarded + 1) * CANDIDATES_FOR_BONUS;

    /// <summary>Grants the reward and clears the unsent votes, in one save.</summary>
    public void Populate(OnlineYayOrNayVoteResultsInfo resultsInfo)
    {
        this.resultsInfo = resultsInfo;
        // Whole division drops the started gauge: 79 / 40 is 1. It has to come before the grant,
        // as IsFull uses it.
        bonusesAwarded = resultsInfo.previousVoteCount / CANDIDATES_FOR_BONUS;
        Rewards.Grant(State, new Reward(RewardKind.SpinTokens, IsFull ? 1 : 0), new Reward(RewardKind.Xp, XP_TO_ADD));
        State.progression.doneDateAfterOnlineUnlocked = true;
        StatHelper.UpdateMissionStat(State, "yayOrNayRounds");
        State.missions.CheckForCompletedMissions(State);
        State.online.unsentVotes = null;
        Top.Instance.SaveGame();
    }

    public IEnumerator<Wait?> Animate()
    {
        ShowStart();
        yield return Wait.For(AnimateItem(votesItemRT));
        yield return Wait.For(AnimateItem(loveRankAddedRT));
        yield return Wait.For(CountVotes());
        if (IsFull) yield return Wait.For(PayBonus());
        yield return Wait.GameSeconds(.15f);
        yield return Wait.For(AnimateItem(xpAddedItemRT));
        yield return Wait.For(PourXP());
        fastForward.Owner.SetActive(false);
    }

    IEnumerator<Wait?> CountVotes()
    {
        var sound = Stage.Audio.Play("results_votes_up");
        yield return totalVotesText.Owner.Count("votes", resultsInfo.previousVoteCount, resultsInfo.newVoteCount, .5f, ShowVotes, Ease.Linear);
        sound?.Stop(.3);
    }

    /// <summary>
    /// Gets in-between values while counting, so the text cuts off the fraction and the gauge moves
    /// smoothly. With bonusesAwarded 1, 50 votes give (50 - 40) / 40 = 0.25, and 80 give 1.
    /// </summary>
    void ShowVotes(float votes)
    {
        totalVotesText.Text = ToolBox.GetNumberInGroups((int)votes);
        loveRankBonusSlider.Value = (votes - bonusesAwarded * CANDIDATES_FOR_BONUS) / CANDIDATES_FOR_BONUS;
    }

    /// <summary>Pays the prizes of a full gauge, one by one.</summary>
    IEnumerator<Wait?> PayBonus()
    {
        Stage.Audio.Play("choose_yay");
        ovation.Play();
        yield return Wait.GameSeconds(.1f);
        yield return TweenHelper.Swell(votesItemRT, 1.08f, .25f);
        yield return Wait.GameSeconds(.25f);

        // The token is already granted, so its count starts one below. Love rank is worked out
        // from the filled gauges: with 2 before, it goes from 6 to 9.
        int tokens = (int)State.player.spinTokens, loveRank = bonusesAwarded * LOVE_RANK_BONUS_PER_METER_FILLED;
        yield return Wait.For(Pay(spinTokenBonusRT, spinTokensTotal, tokens - 1, tokens));
        yield return Wait.For(Pay(loveRankBonusRT, loveRankTotal, loveRank, loveRank + LOVE_RANK_BONUS_PER_METER_FILLED));
        yield return loveRankAddedPrizesRT.ScaleTo(new Vector2(0, 1), .25f, Ease.InCubic);
    }

    IEnumerator<Wait?> PourXP()
    {
        // The total already holds the reward: 250 pours from 220, while 10 pours from 0 and adds
        // just 10.
        var player = State.player;
        // A prestige sets the XP back to 0.
        int total = player.GetXPTotal(), before = Math.Max(total - XP_TO_ADD, 0);
        playerLevelCircle.Populate(player);
        playerLevelCircle.SetXP(before);
        yield return Wait.For(BringInTotal(playerLevelCircle.Owner, 1));
        yield return Wait.For(MoveBonusToTotal(xpBonusRT, playerLevelCircle.Owner));
        yield return Wait.For(playerLevelCircle.AnimateXP(before, total - before, levelUpText, "results_xp_up"));
    }
}
