/*
 * Plays rewards as an animation over the menu, while the player's real totals are already final.
 * The Show methods settle the old totals, then hand a routine to Begin, which drops any show still
 * running. Award goes through coins, pearls, spin tokens and XP in that order and moves the
 * remembered totals forward as it counts, so that a sequence can carry on from them. StartSequence
 * and EndSequence enclose such a row; outside it the totals are read afresh for each show. A
 * routine that runs to its end closes the screen and then reports to onFinished, directly or
 * through the level-up screen.
 */
using System.Numerics;

namespace Zelva.Game;

/// <summary>
/// Overlay on the main menu: rewards fly to their counters. <see cref="ShowRewards(int, int, int, int)"/> grants and saves them
/// before the animation; <see cref="ShowGranted"/> only animates rewards that the caller has granted. The counters start from the
/// old totals.
/// </summary>
public sealed partial class UIRewardsScreen : Component
{
    /// <summary>Called once at the end, after any level-up screen. The caller must clear it.</summary>
    public Action? onFinished;

    /// <summary>Whether several rewards, all granted before, are shown in a row, with continuous totals.</summary>
    public bool doingRewardSequence { get; private set; }

    // Totals on the screen, which lag behind the player's real ones.
    int coinAmount, pearlAmount, spinTokensAmount;

    static Top Top => Top.Instance;
    static UIMenuHeader Header => Top.menuHeader;
    static Player Player => GameState.Current!.player;

    /// <summary>
    /// The screen must sit below a MainMenu, whose profile, buttons and level-up animation the
    /// routines use.
    /// </summary>
    MainMenu Menu => Owner.GetInParents<MainMenu>()!;

    public void ShowRewards(int coinRewardAmount, int pearlRewardAmount, int xpRewardAmount) =>
        ShowRewards(coinRewardAmount, pearlRewardAmount, xpRewardAmount, 0);

    /// <summary>Grants, saves, then shows. In a sequence it only shows.</summary>
    public void ShowRewards(int coinRewardAmount, int pearlRewardAmount, int xpRewardAmount, int spinTokensAmount)
    {
        if (doingRewardSequence)
        {
            // Only the XP is left out. Coins, pearls and tokens still play, on top of the totals
            // that the previous show reached.
            if (xpRewardAmount > 0) Log.Warning("Rewards screen doesn't support XP being added as part of a sequence");
            Begin(Award(coinRewardAmount, pearlRewardAmount, spinTokensAmount, null));
            return;
        }
        // Totals and level are taken before the grant; afterwards the player has the new ones, and
        // the counters would have nothing left to count up.
        RememberTotals();
        var before = new Standing(Player);
        // Negative amounts grant nothing, and Award skips them too.
        Rewards.Grant(
            GameState.Current!,
            new(RewardKind.Coins, Math.Max(0, coinRewardAmount)),
            new(RewardKind.Pearls, Math.Max(0, pearlRewardAmount)),
            new(RewardKind.SpinTokens, Math.Max(0, spinTokensAmount)),
            new(RewardKind.Xp, Math.Max(0, xpRewardAmount)));
        // Saved before the show begins, so the rewards don't depend on the animation reaching its
        // end.
        Top.SaveGame();
        Standing? rise = xpRewardAmount > 0 ? before with { Added = xpRewardAmount } : null;
        Begin(Award(coinRewardAmount, pearlRewardAmount, spinTokensAmount, rise));
    }

    /// <summary>Shows rewards that the caller granted and saved.</summary>
    public void ShowGranted(int coins, int pearls, int spinTokens = 0)
    {
        if (!doingRewardSequence)
        {
            // The player already holds the rewards, so they are taken off again: with 120 coins of
            // which 20 are new, the counter starts at 100. In a sequence the totals lag behind
            // already.
            RememberTotals();
            (coinAmount, pearlAmount, spinTokensAmount) = (coinAmount - coins, pearlAmount - pearls, spinTokensAmount - spinTokens);
        }
        Begin(Award(coins, pearls, spinTokens, null));
    }

    /// <summary>Shows new clients flying to the lobby, after a refill.</summary>
    public void ShowClientRefillReward()
    {
        // No total changes here, but Begin writes the remembered ones to the header, so they must
        // be current.
        if (!doingRewardSequence) RememberTotals();
        Top.SaveGame();
        Begin(ShowClientRefill());
    }

    /// <summary>
    /// Call this before the rewards are granted. It fixes the starting totals, and each show adds
    /// its own amount to them; read after the grants, they would count the rewards twice.
    /// </summary>
    public void StartSequence()
    {
        doingRewardSequence = true;
        RememberTotals();
    }

    public void EndSequence() => doingRewardSequence = false;

    public void CallOnFinished() => onFinished?.Invoke();

    void RememberTotals() => (coinAmount, pearlAmount, spinTokensAmount) = ((int)Player.coins, (int)Player.pearls, (int)Player.spinTokens);

    /// <summary>
    /// The old routine is stopped before the clean-up, so that it can't switch anything on again.
    /// ShowTotals then puts the header back to the lagging totals, as it may already show the new
    /// ones.
    /// </summary>
    void Begin(IEnumerator<Wait?> show)
    {
        Owner.SetActive(true);
        StopRoutines();
        HideAll();
        ShowTotals();
        Run(show);
    }

    /// <summary>
    /// Spin tokens are absent because CountSpinTokens writes them on its own sign.
    /// </summary>
    void ShowTotals()
    {
        Header.SetCoinsAmount(coinAmount);
        Header.SetPearlsAmount(pearlAmount);
    }

    /// <summary>The player's level before XP was added.</summary>
    readonly record struct Standing(int Level, int DisplayLevel, int Prestige, int Xp, int Added)
    {
        public Standing(Player player) : this(player.GetLevel(), player.GetDisplayLevel(), player.prestigeCount, player.GetXPTotal(), 0) { }
    }

    IEnumerator<Wait?> Award(int coins, int pearls, int spinTokens, Standing? before)
    {
        // The total is passed by value as the starting point, so updating the field at each
        // landing doesn't shift the sums that Fly works out.
        if (coins > 0) yield return Wait.For(Fly("coin", coins, coinAmount, Header.coinsText, total => Header.SetCoinsAmount(coinAmount = total)));
        if (pearls > 0) yield return Wait.For(Fly("pearl", pearls, pearlAmount, Header.gemsText, total => Header.SetPearlsAmount(pearlAmount = total)));
        if (spinTokens > 0) yield return Wait.For(CountSpinTokens(spinTokens));
        if (before is { } standing)
        {
            yield return Wait.For(PourXp(standing));
            if (Player.GetLevel() > standing.Level)
            {
                Menu.PlayPlayerLevelUpAnimation(.3f);
                yield return Wait.GameSeconds(1.6f);
                // No yield may come between Close and Show, because closing stops this routine.
                // The level-up screen also takes over the call to CallOnFinished, which is why
                // this branch leaves without making it.
                Close();
                Top.levelUpScreen.onComplete = CallOnFinished;
                Top.levelUpScreen.Populate(standing.Level, Player.GetLevel(), UILevelUpScreen.Mode.Standalone, 0);
                Top.levelUpScreen.Show();
                yield break;
            }
            yield return Wait.GameSeconds(.5f);
        }
        yield return Owner.FadeTo(0, .2f);
        Close();
        CallOnFinished();
    }

    IEnumerator<Wait?> Fly(string kind, int amount, int before, Counter counter, Action<int> show)
    {
        yield return Wait.For(Present("Large/" + kind, amount));
        Stage.Audio.Play("reward_move");
        var target = counter.Owner;
        // FlyTo moves the icons into the header, so their goal must be in the header's
        // coordinates: 8 from the left edge of the counter, at half its height.
        var icon = Header.Owner.PointFromStage(target.PointToStage(new(8, target.Size.Y / 2)));
        yield return Wait.For(heap.FlyTo(Header.Owner, icon, (landed, all) =>
        {
            // The long product can't overflow, and the division gives exactly the full amount at
            // the last icon: 100 coins in 14 icons add 7 after the first, 50 after the seventh and
            // 100 at the end.
            show(before + (int)((long)amount * landed / all));
            Land(target, landed == all);
        }));
        yield return Wait.GameSeconds(.5f);
    }

    IEnumerator<Wait?> PourXp(Standing before)
    {
        // A copy of the menu's heart, which is dimmed and updated afterwards.
        var home = Menu.profile.playerLevel.Owner;
        heart.Owner.Bounds = Rect.Around(Owner.PointFromStage(home.StageCentre), home.Size.X, home.Size.Y);
        heart.Populate(Player);
        // When the grant has raised the prestige count, the old XP total can't simply be counted
        // up, so the heart shows the old display level and the XP animation is skipped.
        bool isNewRun = Player.prestigeCount > before.Prestige;
        if (isNewRun) heart.Show(before.DisplayLevel, 1);
        else heart.SetXP(before.Xp);
        heart.Owner.SetActive(true);
        TweenHelper.TweenAlpha(heart.Owner, 0, 1, .2f);
        yield return Wait.For(Present("Large/xp", before.Added));
        Stage.Audio.Play("reward_move");
        yield return Wait.For(heap.FlyTo(Owner, heart.Owner.Position, (landed, all) => Land(heart.Owner, landed == all)));
        if (!isNewRun) yield return heart.UpdateXPAnimation(before.Xp, before.Added, null, heart.ResumeAnimation);
        // The menu's own profile takes the new values only now that the copy has finished.
        Menu.profile.Populate();
    }

    /// <summary>
    /// The scale is set outright, so landings in quick succession each bump to the same size
    /// instead of adding up.
    /// </summary>
    void Land(GameObject target, bool isLast)
    {
        Stage.Audio.Play(isLast ? "reward_move_complete" : "reward_land");
        target.Scale = new(1.12f);
        target.ScaleTo(1, .12f);
    }

    /// <summary>
    /// One step takes .35 s and its bump .3 s, so each bump ends before the next. From 5 tokens and
    /// an amount of 3 the sign reads 5, 6, 7, 8, and the field keeps 8 for the rest of a sequence.
    /// </summary>
    IEnumerator<Wait?> CountSpinTokens(int amount)
    {
        var sign = spinTokensCanvasGroup;
        spinTokensAmountText.Text = spinTokensAmount.ToString();
        sign.SetActive(true);
        sign.Scale = Vector2.One;
        TweenHelper.TweenAlpha(sign, 0, 1, .25f);
        yield return Wait.GameSeconds(.5f);
        for (; amount > 0; amount--)
        {
            sign.ScaleTo(1.15f, .15f, Ease.InCubic).Then(() => sign.ScaleTo(1, .15f, Ease.OutCubic));
            yield return Wait.GameSeconds(.15f);
            spinTokensAmountText.Text = (++spinTokensAmount).ToString();
            Stage.Audio.Play("reward_move_complete");
            yield return Wait.GameSeconds(.2f);
        }
        yield return Wait.GameSeconds(.25f);
        yield return sign.FadeTo(0, .25f);
        sign.SetActive(false);
    }

    IEnumerator<Wait?> ShowClientRefill()
    {
        Menu.mainMenuRT.SetActive(true);
        var label = Menu.buttonStateController.rondivoLobbySizeText;
        lobby.Owner.Bounds = Rect.Around(Owner.PointFromStage(label.Owner.StageCentre), label.Owner.Size.X, label.Owner.Size.Y);
        // Copies the text the menu shows now; the new count replaces it when the last portrait
        // lands.
        lobby.Text = label.Text;
        lobby.Owner.SetActive(true);
        var clients = GameState.Current!.mainLobbyQueue;
        // One portrait for each client, as this Fill doesn't cap the number.
        heap.Fill(clients.Count, (number, unit) => MakePortrait(clients[number], unit));
        yield return Wait.For(Pop());
        Stage.Audio.Play("reward_move");
        yield return Wait.For(heap.FlyTo(Owner, lobby.Owner.Position - new Vector2(lobby.Owner.Size.X / 2 - 8, 0), (landed, all) =>
        {
            if (landed == all) lobby.Text = $"{clients.Count}/{GameState.LobbySize}";
            Land(lobby.Owner, landed == all);
        }));
        Menu.buttonStateController.UpdateButtons();
        yield return Wait.GameSeconds(.5f);
        yield return Owner.FadeTo(0, .2f);
        Close();
        CallOnFinished();
    }
}
