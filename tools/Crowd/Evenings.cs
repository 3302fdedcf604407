using System.Diagnostics;
using System.Net.Http.Headers;
using System.Text;
using Zelva.Backend;

namespace Zelva.Tools;

/// <summary>
/// Many players who spend an evening each: a look round the menu, dates, today's client, a round of votes, somebody's portrait.
/// Their time runs twenty times as fast, so that a minute shows what a server bears.
/// </summary>
sealed class Evenings(string address, int players, TimeSpan length)
{
    const int Haste = 20;
    const string Face = """
        {"firstName":"Birgit","lastName":"Honeybourne","genderNumber":1,"characterType":"Online","appearances":{"currentAppearanceName":"main","appearanceDict":{"main":{"colour_skin":3,"colour_hair":6,"colour_eyes":4,"eyes":16,"face":9,"body":2,"nose":1,"mouth":4,"hairstyle":27,"eyebrows":1,"facial_hair":0,"make_up":1,"clothing_inner":12,"clothing_outer":1,"accessories_body":1,"accessories_clothing":1,"glasses":6,"accessories_hair":12,"earring":1,"colour_clothes_inner":10,"colour_clothes_outer":1,"colour_body_accessory":1,"colour_clothes_accessory":1,"colour_hair_accessory":2,"colour_glasses":21,"colour_earring":1}}}}
        """;

    // Everybody has a connection of their own, as they would.
    readonly HttpClient http = new(new SocketsHttpHandler { SslOptions = { RemoteCertificateValidationCallback = (_, _, _, _) => true } }) { Timeout = TimeSpan.FromSeconds(10) };
    readonly Times times = new();
    readonly CancellationTokenSource bedtime = new();
    long failures;
    bool isMeasuring;

    public static async Task Measure(string address, int players, int seconds) => await new Evenings(address, players, TimeSpan.FromSeconds(seconds)).Run();

    async Task Run()
    {
        var visitors = Enumerable.Range(0, players).Select(i => new Visitor(this, i)).ToArray();
        await Parallel.ForEachAsync(visitors, new ParallelOptions { MaxDegreeOfParallelism = 16 }, async (visitor, _) => await visitor.Arrive());
        Console.WriteLine($"{players} players have arrived");
        isMeasuring = true;
        bedtime.CancelAfter(length);
        var clock = Stopwatch.StartNew();
        await Task.WhenAll(visitors.Select(visitor => visitor.Play(bedtime.Token)));
        Console.WriteLine($"{times.Count / clock.Elapsed.TotalSeconds:0} requests a second, {failures} failed");
        times.Print();
    }

    async Task<JsonObject?> Ask(string? token, string kind, JsonObject attributes)
    {
        using var message = new HttpRequestMessage(HttpMethod.Post, $"{address}/requests") { Content = new StringContent(new Request(kind, attributes, Guid.NewGuid().ToString("N")).ToString(), Encoding.UTF8, "application/json") };
        if (token is not null) message.Headers.Authorization = new AuthenticationHeaderValue("Bearer", token);
        long begun = Stopwatch.GetTimestamp();
        try
        {
            using var response = await http.SendAsync(message);
            var answer = response.IsSuccessStatusCode ? Answer.Parse(await response.Content.ReadAsStringAsync()) : null;
            if (isMeasuring) times.Add(kind, Stopwatch.GetElapsedTime(begun));
            if (answer is null) Interlocked.Increment(ref failures);
            return answer is { HasErrors: false } ? answer.Data : null;
        }
        catch (Exception error) when (error is HttpRequestException or TaskCanceledException)
        {
            Interlocked.Increment(ref failures);
            return null;
        }
    }

    sealed class Visitor(Evenings evenings, int number)
    {
        readonly Random chance = new(number);
        string? token, id;

        public async Task Arrive()
        {
            var data = await evenings.Ask(null, "authenticateDevice", new() { ["deviceId"] = $"{Guid.NewGuid():N}", ["displayName"] = $"Player{number}" });
            (token, id) = ((string?)data?["token"], (string?)data?["userId"]);
            await Ask("UPLOAD_AVATAR", ("character", Face), ("personality", "{}"));
            await Ask("UPLOAD_CHARACTER_FOR_NEXT_YON", ("character", Face), ("expression", "happy player"));
        }

        Task<JsonObject?> Ask(string kind, params (string Name, JsonNode Value)[] attributes) => evenings.Ask(token, kind, new(attributes.Select(attribute => KeyValuePair.Create(attribute.Name, (JsonNode?)attribute.Value))));

        async Task Wait(double seconds, CancellationToken bedtime) => await Task.Delay(TimeSpan.FromSeconds(seconds * (.5 + chance.NextDouble()) / Haste), bedtime);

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
                        await Ask("boardAroundPlayer", ("board", Board.Week(DateTime.UtcNow).Code), ("count", 30));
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
            await Ask("CHECK_ANNOUNCEMENTS", ("playerLevel", 14), ("checkBoards", "yes"), ("language", "en"));
            foreach (string kind in new[] { "GET_PLAYER_FRIENDS", "inbox", "GET_CURRENT_FESTIVAL", "GET_BASIC_YON_INFO" }) await Ask(kind);
            await Wait(10, bedtime);
            await Ask("boardTop", ("board", "LOVE_RANK"), ("count", 30), ("includePlayer", "yes"));
        }

        async Task DateTheClientOfTheDay(CancellationToken bedtime)
        {
            long today = Calendar.ToEpoch(DateTime.UtcNow.Date);
            await Ask("GET_COTD", ("date", today));
            await Wait(120, bedtime);
            await Ask("COTD_SCORE", ("SCORE", chance.Next(200_000)), ("COMPATIBILITY", chance.Next(100)), ("DAY", today));
            await Ask("boardAroundPlayer", ("board", Board.ClientOfTheDay(DateTime.UtcNow).Code), ("count", 30));
        }

        async Task Vote(CancellationToken bedtime)
        {
            if (await Ask("GET_CHARACTERS_TO_JUDGE_FOR_YON") is not { } round) return;
            await Wait(30, bedtime);
            await Ask("SEND_YON_JUDGING_RESULTS", ("results", new JsonArray([.. round["characterList"]!.AsArray().Select(entry => new JsonObject { ["id"] = (string)entry!["id"]!, ["votedYay"] = chance.Next(2) == 0 })])));
        }
    }
}
