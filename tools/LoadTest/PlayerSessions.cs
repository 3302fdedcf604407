using System.Diagnostics;
using Zelva.Backend;

namespace Zelva.Tools;

/// <summary>
/// Simulated players who each spend an evening: menu, dates, today's client, a round of votes, a profile. Time runs twenty times as
/// fast, so that a minute shows the server's capacity.
/// </summary>
/// <param name="addresses">Of servers that share one database.</param>
sealed class PlayerSessions(string[] addresses, int players, Func<DateTime>? clock = null)
{
    public const int TimeScale = 20;

    static readonly string face = """
        {"firstName":"Birgit","lastName":"Honeybourne","genderNumber":1,"characterType":"Online",
        "appearances":{"currentAppearanceName":"main","appearanceDict":{"main":{
        "colour_skin":3,"colour_hair":6,"colour_eyes":4,"eyes":16,"face":9,"body":2,"nose":1,"mouth":4,"hairstyle":27,
        "eyebrows":1,"facial_hair":0,"make_up":1,"clothing_inner":12,"clothing_outer":1,"accessories_body":1,
        "accessories_clothing":1,"glasses":6,"accessories_hair":12,"earring":1,"colour_clothes_inner":10,
        "colour_clothes_outer":1,"colour_body_accessory":1,"colour_clothes_accessory":1,"colour_hair_accessory":2,
        "colour_glasses":21,"colour_earring":1}}}}
        """.ReplaceLineEndings("");

    readonly Visitor[] visitors = [.. Enumerable.Range(0, players).Select(i => new Visitor(new(addresses[i % addresses.Length], i), i))];

    /// <summary>Response times since the last MeasureAnew().</summary>
    Latencies times = new();

    public static async Task Measure(string address, int players, int seconds)
    {
        var evenings = new PlayerSessions([address], players);
        await evenings.Arrive();
        var clock = Stopwatch.StartNew();
        var (times, play) = (evenings.MeasureAnew(), evenings.Play(TimeSpan.FromSeconds(seconds)));
        await play;
        Console.WriteLine($"{times.Count / clock.Elapsed.TotalSeconds:0} requests a second, {times.Failures} failed");
        times.Print();
    }

    public async Task Arrive()
    {
        foreach (var visitor in visitors) visitor.PlayerSessions = this;
        await Parallel.ForEachAsync(visitors, new ParallelOptions { MaxDegreeOfParallelism = 16 }, async (visitor, _) => await visitor.Arrive());
        Console.WriteLine($"{players} players have arrived");
    }

    DateTime Now => clock?.Invoke() ?? DateTime.UtcNow;

    public Latencies MeasureAnew() => times = new();

    public async Task Play(TimeSpan length, CancellationToken callHome = default)
    {
        using var bedtime = CancellationTokenSource.CreateLinkedTokenSource(callHome);
        bedtime.CancelAfter(length);
        await Task.WhenAll(visitors.Select(visitor => visitor.Play(bedtime.Token)));
    }

    sealed class Visitor(LoadClient home, int number)
    {
        readonly Random chance = new(number);
        string? token, id;

        public PlayerSessions PlayerSessions { get; set; } = null!;

        public async Task Arrive()
        {
            var data = await Ask("authenticateDevice", ("deviceId", $"{Guid.NewGuid():N}"), ("displayName", $"Player{number}"));
            (token, id) = ((string?)data?["token"], (string?)data?["userId"]);
            await Ask("UPLOAD_AVATAR", ("character", face), ("personality", "{}"));
            await Ask("UPLOAD_CHARACTER_FOR_NEXT_YON", ("character", face), ("expression", "happy player"));
        }

        async Task<JsonObject?> Ask(string kind, params (string Name, JsonNode Value)[] attributes)
        {
            string request = LoadClient.Write(kind, new(attributes.Select(attribute => KeyValuePair.Create(attribute.Name, (JsonNode?)attribute.Value))));
            var (times, begun) = (PlayerSessions.times, Stopwatch.GetTimestamp());
            var answer = await home.Ask(token, request);
            times.Add(kind, Stopwatch.GetElapsedTime(begun), isAnswered: answer is not null);
            return answer is { HasErrors: false } ? answer.Data : null;
        }

        /// <summary>The menu's requests travel together.</summary>
        async Task OpenMenu()
        {
            (string Kind, JsonObject Attributes)[] requests =
            [
                ("GET_PLAYER_FRIENDS", []), ("inbox", []), ("GET_CURRENT_FESTIVAL", []), ("GET_BASIC_YON_INFO", []),
                ("CHECK_ANNOUNCEMENTS", new() { ["playerLevel"] = 14, ["checkBoards"] = "yes", ["language"] = "en" }),
            ];
            var (times, begun) = (PlayerSessions.times, Stopwatch.GetTimestamp());
            var answers = await home.AskTogether(token, [.. requests.Select(request => LoadClient.Write(request.Kind, request.Attributes))]);
            foreach (var answer in answers) times.Add("menu", Stopwatch.GetElapsedTime(begun), isAnswered: answer is not null);
        }

        async Task Wait(double seconds, CancellationToken bedtime)
        {
            double varied = seconds * (.5 + chance.NextDouble());
            await Task.Delay(TimeSpan.FromSeconds(varied / TimeScale), bedtime);
        }

        public async Task Play(CancellationToken bedtime)
        {
            try
            {
                await Wait(200, bedtime);
                while (true)
                {
                    await LookRound(bedtime);
                    for (int date = 0; date < 3; date++)
                    {
                        await Wait(120, bedtime);
                        await Ask("GLOBAL_SCORE", ("SCORE", chance.Next(200_000)));
                        await Ask("boardAroundPlayer", ("board", Board.Week(PlayerSessions.Now).Code), ("count", 30));
                    }
                    await DateTheClientOfTheDay(bedtime);
                    await Vote(bedtime);
                    await Ask("GET_PLAYER_INFO", ("player_id", id!));
                    await Ask("GET_CHARACTER", ("player_id", id!), ("responseDataBitMask", 3));
                }
            }
            catch (OperationCanceledException) { }
        }

        async Task LookRound(CancellationToken bedtime)
        {
            await Ask("connect");
            await OpenMenu();
            await Wait(10, bedtime);
            await Ask("boardTop", ("board", "LOVE_RANK"), ("count", 30), ("includePlayer", "yes"));
        }

        async Task DateTheClientOfTheDay(CancellationToken bedtime)
        {
            long today = Calendar.ToEpoch(PlayerSessions.Now.Date);
            await Ask("GET_COTD", ("date", today));
            await Wait(120, bedtime);
            await Ask("COTD_SCORE", ("SCORE", chance.Next(200_000)), ("COMPATIBILITY", chance.Next(100)), ("DAY", today));
            await Ask("boardAroundPlayer", ("board", Board.ClientOfTheDay(PlayerSessions.Now).Code), ("count", 30));
        }

        async Task Vote(CancellationToken bedtime)
        {
            if (await Ask("GET_CHARACTERS_TO_JUDGE_FOR_YON") is not { } round) return;
            await Wait(30, bedtime);
            var votes = round["characterList"]!.AsArray().Select(entry => VoteFor((string)entry!["id"]!));
            await Ask("SEND_YON_JUDGING_RESULTS", ("results", new JsonArray([.. votes])));

            JsonNode VoteFor(string id) => new JsonObject { ["id"] = id, ["votedYay"] = chance.Next(2) == 0 };
        }
    }
}
