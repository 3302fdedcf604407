/*
 * Plays the score, coins and XP stages as coroutines that StartCurrentStage runs. Each one opens
 * the shared panel with a base amount, adds any bonus to its tally, and turns on the tap control
 * last. The tap runs FinishCurrentStage, which then calls PayCoins or AddXP to play the tally out.
 * The rewards are already in the player's state by then, so the animations work back to the
 * earlier values and count up from there.
 */
namespace Zelva.Game;

// The results stages for score, coins and XP.
partial class PostDateResultsScreen
{
    IEnumerator<Wait?> ShowFinalScore()
    {
        var mode = Top.Instance.LastGameMode;
        // Without a match, leaderboards are not shown.
        bool isRanked = newLeaderboardPosition >= 0 && !FoundNobody, isRecord = isRanked && mode is (GameMode.Regular or GameMode.ClientOfTheDay);
        Cheer(0);
        var layout = FoundNobody ? PostDateSubscreenLayout.Nothing
            : isRecord ? PostDateSubscreenLayout.Record : PostDateSubscreenLayout.Score;
        int score = gameResults.rondivoResults.score;
        string title = GameText.GetString(isRecord ? "#resultHighScore" : "#resultFinalScore");
        yield return Wait.For(mainUI.Show(layout, title, score, separators: true));
        // The score already contains the multiplier, so it is divided out for display: 3000 with a
        // multiplier of 2 reads as 1500 times 2. A multiplier of 1 shows no line.
        if (gameResults.scoreMultiplier is > 1 and int times)
        {
            string product = GameText.Fill("#resultsScoreTimes", ("score", ToolBox.GetNumberInGroups(score / times)), ("times", times));
            yield return Wait.For(mainUI.ShowSmallItem(product, GameText.GetString("#resultsForChoice")));
        }
        // An unchanged rank shows no board, and neither does a rank of -1, which means that no
        // result came from the server.
        if (isRanked && newLeaderboardPosition != oldLeaderboardPosition)
        {
            string board = mode switch
            {
                GameMode.ClientOfTheDay => GameText.GetString("#boardNameCOTD"),
                GameMode.Friend => GameText.Fill("#boardTitleFriendDates", ("playerName", Top.Instance.CurrentOnlineClient?.name)),
                _ => GameText.GetString("#boardNameMain"),
            };
            yield return Wait.For(mainUI.ShowBoard(board, newLeaderboardPosition, oldLeaderboardPosition));
            yield return Wait.GameSeconds(.5f);
        }
        Comment();
        // Turned on only after the last animation, because a tap ends the stage and would start
        // closing the panel while it still fills.
        tap.Owner.SetActive(true);
    }

    /// <summary>Shows the host's comment. She consoles if the letter earned no stars, even after the best choice.</summary>
    void Comment()
    {
        var best = gameResults.rondivoResults.bestMatchesList;
        // The order of the tests decides: no match comes first, then a letter with no stars, and
        // only then the choice. Without a letter the star test fails and the choice alone counts.
        string key = best.size == 0 ? "#zelvaResultNone"
            : settlement.Letter is { stars: 0 } ? "#zelvaResultPoor"
            : gameResults.chosenBestMatch is { } chosen && BestMatchRules.IsBest(best, chosen) ? "#zelvaResultBest" : "#zelvaResultGood";
        // On the dark stage she is hidden.
        var message = FoundNobody ? offstageMessage : zelvaMessage;
        message.Owner.SetActive(true);
        message.ResetText();
        message.ShowSpeechAndTitle(GameText.GetVariantString(key), null);
        Top.Instance.vocalTools.PlayZelvaVoice(null);
    }

    IEnumerator<Wait?> ShowCoins()
    {
        Cheer(1);
        var layout = FoundNobody ? PostDateSubscreenLayout.Nothing
            : gameResults.TotalCoins == 0 ? PostDateSubscreenLayout.NoCoins : PostDateSubscreenLayout.Coins;
        // Starts the tally at the coins without the compatibility bonus, which AddBonus adds
        // below.
        yield return Wait.For(mainUI.Show(layout, GameText.GetString("#coinsUpper"), gameResults.rondivoResults.coins, separators: false));
        if (gameResults.chosenMatchCoinsBonus is > 0 and int bonus)
            yield return Wait.For(AddBonus(bonus, GameText.GetString("#resultsCompatibiityBonus")));
        tap.Owner.SetActive(true);
    }

    IEnumerator<Wait?> ShowXP()
    {
        Cheer(2);
        playerLevel.Owner.SetActive(true);
        var player = GameState.Current!.player;
        // A display level below this one means that the count has restarted. The circle then gets
        // the earlier level and a fixed .95, since the XP total can't be used to work back.
        int before = settlement.LevelBefore % Player.MAX_LEVEL;
        if (player.GetDisplayLevel() < before) playerLevel.Show(before, .95f);      // after level 100 it restarts at 1
        else playerLevel.SetXP(Math.Max(player.GetXPTotal() - gameResults.rondivoResults.xp, 0));
        yield return Wait.For(mainUI.Show(PostDateSubscreenLayout.XP, GameText.GetString("#xpUpper"), RondivoResults.baseXP, separators: false));
        // The cast drops any fraction, so less than one whole point gives no bonus line.
        if ((int)gameResults.rondivoResults.timeAdded is > 0 and int bonus)
            yield return Wait.For(AddBonus(bonus, GameText.Fill("#resultsBonusTime", ("bonusTime", gameResults.rondivoResults.timesAdded))));
        tap.Owner.SetActive(true);
    }

    IEnumerator<Wait?> AddBonus(int amount, string reason)
    {
        yield return Wait.For(mainUI.ShowSmallItem(GameText.Fill("#resultsValueAdded", ("valueAdded", amount)), reason));
        // The tally must include the bonus, because PayCoins and AddXP later read it as the whole
        // amount earned.
        yield return Wait.For(mainUI.UpdateTally(amount));
    }

    /// <summary>Counts down while the coin counter goes up.</summary>
    IEnumerator<Wait?> PayCoins()
    {
        if (mainUI.Tally > 0)
        {
            // Kept before the payout, since the panel's tally counts down while the coin counter
            // still needs the full amount.
            int earned = mainUI.Tally;
            var top = Top.Instance;
            yield return Wait.For(mainUI.HideSmallItem());
            top.ShowFloatingCoinsUI(true, true);
            // The coins are already granted, so the counter is first set back to the old balance.
            // With 500 before and 120 earned it starts at 500 and then runs to 620.
            top.UpdateFloatingCoinsUI((int)settlement.CoinsBefore);
            yield return Wait.GameSeconds(.55f);
            Stage.Audio.Play("add_coins");
            // Coins from a new level are added on its own screen.
            top.UpdateFloatingCoinsUI((int)settlement.CoinsBefore, (int)settlement.CoinsBefore + earned, .6f);
            yield return Wait.For(mainUI.PayOutCoins());
            yield return Wait.GameSeconds(.9f);
            top.ShowFloatingCoinsUI(false, true);
        }
        yield return Wait.For(mainUI.Hide());
    }

    /// <summary>Fills the level heart, unless the level-up screen does (from level 3 on).</summary>
    IEnumerator<Wait?> AddXP(bool rises)
    {
        yield return Wait.For(mainUI.HideSmallItem());
        var player = GameState.Current!.player;
        int earned = mainUI.Tally;
        if (rises)
        {
            var levelUp = Top.Instance.levelUpScreen;
            // Continuing from the level-up screen ends the LevelUpRewards stage and leads to the
            // missions.
            levelUp.onComplete = ContinueButtonClicked;
            var mode = settlement.LevelBefore == 1 ? UILevelUpScreen.Mode.CurrentLevel : UILevelUpScreen.Mode.AfterDateLevelUp;
            // Only fills the screen; StartCurrentStage shows it in the next stage, so this must
            // come first.
            levelUp.Populate(settlement.LevelBefore, player.GetLevel(), mode, earned);
            // The menu follows a rehearsal: the new level stays in view until the curtain is closed.
            if (settlement.WasRehearsal) levelUp.DontHideOnContinue();
            // From level 2 to 3 the couple leaves and the method ends here. From level 1 to 2 it
            // goes on below and fills the heart before the level-up screen opens.
            if (settlement.LevelBefore > 1)
            {
                set.Leave(set.clientVisuals, .35f);
                set.Leave(set.candidateVisuals, .35f);
                set.Heart.PutOut();
                yield return Wait.For(mainUI.Hide());
                yield return Wait.GameSeconds(.5f);
                yield break;
            }
        }

        // Not waited for, so that the tally falls while the heart fills.
        Run(mainUI.UpdateTally(-earned));
        // The total already includes this XP: with 1200 now and 150 earned, the heart starts at
        // 1050. The limit keeps the start from going below 0.
        yield return Wait.For(playerLevel.AnimateXP(Math.Max(player.GetXPTotal() - earned, 0), earned, levelUpText));
        yield return Wait.GameSeconds(2);
        yield return Wait.For(mainUI.Hide());
    }

    bool FoundNobody => gameResults.rondivoResults.correctCandidatesList.size == 0;

    /// <summary>Plays the couple's cheers for a results stage.</summary>
    void Cheer(int index)
    {
        // Without a candidate on the stage there is no couple to cheer.
        if (set.candidateVisuals.character is null) return;
        var (client, candidate) = index switch
        {
            0 => ("happyPlayer02", "happyPlayer01"),
            1 => ("wink_player", "happyPlayer01"),
            _ => ("happyPlayer03", "happyPlayer02"),
        };
        Play(set.clientVisuals, client);
        CoroutineUtils.AfterGameSecondsCoroutine(.1f, () => Play(set.candidateVisuals, candidate));

        static void Play(CharacterVisuals visuals, string name)
        {
            // Checked at the moment of playing, because the candidate's cheer comes .1 seconds
            // later and the figure may have stopped by then.
            if (visuals.IsRunning) visuals.Owner.Get<ClipAnimation>()!.Play(CharacterClips.Prefix + name);
        }
    }
}
