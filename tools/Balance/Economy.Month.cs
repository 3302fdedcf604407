namespace Zelva.Tools;

// Simulates a month: six dates each evening, and an advert after every third.
partial class Economy
{
    const int days = 30;
    static readonly int[] shown = [1, 3, 7, 14, 21, 30];

    Action<GameResults>? dateOver;

    sealed record Row(int Level, long Coins, long Pearls, long Week, long ClientOfTheDay);

    /// <summary>Prints means of eight runs for each skill, which grows by `gain` in the month.</summary>
    public static void WriteMonths()
    {
        foreach (var (who, first, gain) in new[] { ("a beginner", .58f, .08f), ("a normal player", .66f, .19f), ("a good player", .8f, .12f) })
        {
            var lives = Enumerable.Range(1, 8).Select(seed => PlayMonth(seed, first, gain)).ToList();
            Console.WriteLine($"""

                {who}, right {first:P0} of the time, {first + gain:P0} in the end
                | day | level | purse | pearls | weekly rank | rank with the client of the day |
                |---|---|---|---|---|---|
                """);
            foreach (int day in shown)
            {
                string Mean(Func<Row, long> of, string format = "0") => lives.Average(life => of(life[day - 1])).ToString(format);
                string[] cells =
                [
                    $"{day}", Mean(row => row.Level), Mean(row => row.Coins, "N0"), Mean(row => row.Pearls),
                    Mean(row => row.Week), Mean(row => row.ClientOfTheDay),
                ];
                Console.WriteLine($"| {string.Join(" | ", cells)} |");
            }
        }
    }

    static Row[] PlayMonth(int seed, float first, float gain)
    {
        using var house = ZelvaGame.Open(new MemoryStorage(), seed: seed);
        house.Run(1);
        State.player.avatar = CreateCharacters.CreateClient(0);
        var economy = new Economy(first) { datesAnEvening = 6 };
        economy.Begin();
        using var leaderboards = new Leaderboards(economy.now);
        var rows = new Row[days];
        for (int day = 0; day < days; day++)
        {
            var evening = economy.now;
            economy.skill = first + gain * day / days;
            int dates = 0;
            economy.dateOver = results =>
            {
                var score = ("SCORE", results.rondivoResults.score);
                leaderboards.Ask("GLOBAL_SCORE", economy.now, score);
                // The last date is for the client of the day.
                if (++dates == economy.datesAnEvening)
                    leaderboards.Ask("COTD_SCORE", economy.now, score, ("COMPATIBILITY", 70), ("DAY", Epoch(evening.Date)));
                if (dates % 3 == 0) economy.Track("films", () => WatchFilm(results));
            };
            economy.PlayEvening();
            var night = evening.Date.AddHours(23);
            var week = evening.Date.AddDays(-(((int)evening.DayOfWeek + 6) % 7));
            long weekly = leaderboards.Place($"GLO.WEEK.{Epoch(week)}", night).Rank;
            long daily = leaderboards.Place($"COTD.DAY.{Epoch(evening.Date)}", night).Rank;
            rows[day] = new(Player.GetLevel(), Player.coins, Player.pearls, weekly, daily);
        }
        return rows;
    }

    static void WatchFilm(GameResults results)
    {
        var chosen = results.chosenBestMatch!;
        bool wasBest = results.HadChoice && BestMatchRules.IsBest(results.rondivoResults.bestMatchesList, chosen);
        AdManager.previousGameInfo = new();
        AdManager.previousGameInfo.SetupFromGameResults(PreviousGameType.Main, results, chosen, wasBest);
        AdManager.CheckForNextAd();
        if (AdManager.currentAdRewardInfo is not { } film) return;
        Rewards.Grant(State,
            new Reward(RewardKind.Coins, film.coins),
            new Reward(RewardKind.Pearls, film.pearls),
            new Reward(RewardKind.Xp, film.xp),
            new Reward(RewardKind.SpinTokens, film.spinTokens));
        AdManager.AdClaimed();
    }

    static long Epoch(DateTime time) => new DateTimeOffset(time).ToUnixTimeMilliseconds();
}
