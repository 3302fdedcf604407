namespace Zelva.Backend.Tests;

/// <summary>Simulates a year with an occasional player and a daily one.</summary>
public sealed class YearTests
{
    static readonly string[] challenges = ["stars", "catsAndCoins", "finalDecision", "bonusTime"];

    [Fact]
    public void Every_day_has_its_client_its_theme_and_in_season_a_challenge_that_pays_once()
    {
        var backend = TestBackend.InMemory(new(2027, 1, 1, 0, 0, 0, DateTimeKind.Utc));
        TestPlayer ann = backend.Arrive("AnnaBell"), ben = backend.Arrive("BenCole");
        var seeds = new HashSet<long>();
        var festivals = new Dictionary<(int Index, string Challenge), int>();
        var themes = new List<string>();
        int played = 0, paid = 0;
        string received = "", next = "";

        for (var (day, from) = (0, backend.Now); day < 365; day++)
        {
            backend.Now = from.AddDays(day);
            // A session ends within a year: signs in again.
            if (backend.Now.Day == 1) (ann, ben) = (backend.Arrive("AnnaBell"), backend.Arrive("BenCole"));
            long date = new DateTimeOffset(backend.Now).ToUnixTimeMilliseconds();
            long seed = (long)ann.Ask("GET_COTD", ("date", date), ("platform", "android"))["seed"]!;
            Assert.Equal(seed, (long)ben.Ask("GET_COTD", ("date", date), ("platform", "android"))["seed"]!);
            Assert.True(seed >= 1000 && seeds.Add(seed));

            var votes = ann.Ask("GET_BASIC_YON_INFO", ("platform", "android"), ("language", day % 2 == 0 ? "en" : "es"));
            Assert.InRange((long)votes["votingEndTimestamp"]! - date, 1, 4 * 86_400_000L);
            votes = ann.Ask("GET_BASIC_YON_INFO", ("platform", "android"), ("language", "en"));
            string theme = (string)votes["currentTheme"]!;
            if (themes.Count == 0 || themes[^1] != theme)
            {
                if (next != "") Assert.Equal(next, theme);
                themes.Add(theme);
            }
            next = (string)votes["nextTheme"]!;

            var festival = ann.Ask("GET_CURRENT_FESTIVAL", ("platform", "android"))["festival"];
            Assert.Equal(Festival.At(backend.Now) is not null, festival is not null);
            if (festival is not null)
            {
                var key = ((int)festival["festivalIndex"]!, (string)festival["challenge"]!);
                bool isNew = festivals.TryAdd(key, 0);
                festivals[key]++;
                Assert.Equal(isNew, (long)festival["challengeStart"]! == date);
                Assert.InRange(date, (long)festival["challengeStart"]!, (long)festival["challengeEnd"]! - 1);
                Assert.Equal(backend.Now.Month - 1, key.Item1);
                // The occasional player scores every second month, on a challenge's first day.
                if (isNew && backend.Now.Month % 2 == 0)
                {
                    played++;
                    ann.Ask("FESTIVAL_SCORE", ("SCORE", 900), ("DAY", (long)festival["challengeStart"]!));
                }
            }

            backend.Now = backend.Now.AddHours(20);
            if (day % 5 != 0) continue;
            var news = ann.Ask("CHECK_ANNOUNCEMENTS", ("playerLevel", 14), ("checkBoards", "yes"), ("language", "en"), ("received", received));
            received = (string)news["answerId"]!;
            paid += MonthTests.Rewards(news).Count(reward => (string)reward["type"]! == "festival");
        }

        Assert.Equal(Enumerable.Range(0, 12).SelectMany(index => challenges.Select(challenge => (index, challenge))), festivals.Keys);
        Assert.Equal((24, 24), (played, paid));
        Assert.InRange(themes.Count, 105, 112);
    }
}
