using System.Diagnostics;
using System.Diagnostics.CodeAnalysis;
using System.Diagnostics.Metrics;
using Zelva.AutoPlay;
using Zelva.Core;
using Zelva.Engine;
using Zelva.Game;
using Zelva.Rules;

namespace Zelva.Tools;

/// <summary>
/// The game of a returning player on slow lines: seconds from Play until the menu opens and until it has all answers, then until each
/// page opens, with nothing else going on. It calls only what older releases have, too: to compare one, copy these files there.
/// </summary>
sealed class SlowLineTest : IDisposable
{
    static readonly Line[] lines = [Line.WithRoundTrip(.1f), Line.WithRoundTrip(.3f), new("random", 0, .2f, 3)];

    /// <summary>Longest pause between two requests of the menu, in seconds: it fetches the festival late.</summary>
    const float longestPause = 2.5f;

    const float patience = 60;

    readonly string name = $"Line{Guid.NewGuid():N}"[..12];
    readonly MemoryStorage storage = new();
    readonly MeterListener meter = new();
    readonly DelayingProxy proxy;
    HttpsTransport transport;
    Stage stage;
    string friend = "";
    TimeSpan skipped;
    long openRequests, lastChange, requests, warnings;

    SlowLineTest(string address)
    {
        meter.InstrumentPublished = (instrument, listener) =>
        {
            if (instrument.Name == "http.client.active_requests") listener.EnableMeasurementEvents(instrument);
        };
        meter.SetMeasurementEventCallback<long>((_, change, _, _) =>
        {
            if (change > 0) Interlocked.Increment(ref requests);
            Interlocked.Add(ref openRequests, change);
            lastChange = Stopwatch.GetTimestamp();
        });
        meter.Start();
        Log.WriteToFile = _ => Interlocked.Increment(ref warnings);         // one or two for each failed or lost request
        proxy = new(new Uri(address).Port);
        Open();
    }

    static Top Top => Top.Instance;
    static BackendManager Online => Top.onlineManager;
    static MainMenu Menu => ((MainMenuSceneRoot)Top.sceneRoot!).mainMenu;
    static string Text(string key) => GameText.GetString(key);

    public static void Measure(string address, int times, int seed)
    {
        using var test = new SlowLineTest(address);
        test.Register();
        test.Play();                // compiles the code
        Console.WriteLine("line        menu  filled friends  client festival  votes   board requests warnings");
        foreach (var line in lines)
        {
            double[][] visits = [.. Enumerable.Range(seed, times).Select(number => test.Visit(line, number))];
            var medians = visits[0].Select((_, column) => visits.Select(visit => visit[column]).Order().ElementAt(times / 2));
            Console.WriteLine($"{line.Name,-8}{string.Concat(medians.Select(median => $"{median,8:0.00}"))}");
        }
    }

    /// <summary>Starts the game in real time, with the frames of a window, and waits until it has found the server.</summary>
    [MemberNotNull(nameof(stage), nameof(transport))]
    void Open()
    {
        transport = new(proxy.Address);
        stage = ZelvaGame.Open(storage, seed: 1, transport: transport);
        stage.Strict = true;
        var frame = Stopwatch.StartNew();
        stage.PlayFrame = seconds =>
        {
            Thread.Sleep(TimeSpan.FromSeconds(Math.Max(0, seconds - frame.Elapsed.TotalSeconds)));
            float length = (float)frame.Elapsed.TotalSeconds;
            frame.Restart();
            stage.Advance(length);
        };
        var clock = GameContext.Current.UtcNow;
        GameContext.Current.UtcNow = () => clock() + skipped;
        Wait(() => stage.Shows(Text("#play")) && Online.IsOnline);
        WaitForRequests();
    }

    void Close()
    {
        stage.Dispose();
        transport.Dispose();
    }

    /// <summary>Makes a player with an account, a score, a friend and all game modes, who has read the news.</summary>
    void Register()
    {
        ReadyPlayer.Create(GameState.Current!.player.GetLevelXP(25));
        Online.CreateFullAccount(name, $"{name}@example.org", "longenough", (_, _) => Online.UploadAvatar(true, true));
        WaitForRequests();
        Online.SendGlobalHighscore(52_000, null);
        Online.GetFriendRequests((_, received) =>
        {
            var resident = received![0];            // one writes to every new player
            friend = resident.name;
            Online.AcceptOrRejectFriendRequest(resident.playerId, resident.messageId, true, null);
        }, useCached: false);
        WaitForRequests();
        Online.CheckForAnnouncements(25, true, (_, news) => MainMenuSceneRoot.Credit(news!));
        WaitForRequests();
        Top.SaveGame("GameA");
    }

    /// <returns>A row of the table. The requests are those of the menu.</returns>
    double[] Visit(Line line, int seed)
    {
        Close();
        proxy.Become(line, seed);
        Open();
        proxy.Become(line, seed);           // the same delays, however often the title has asked
        (requests, warnings) = (0, 0);
        var (menu, filled) = Play();
        long asked = requests;
        return [menu, filled, .. OpenPages(), asked, warnings];
    }

    (double Menu, double Filled) Play()
    {
        long begun = Stopwatch.GetTimestamp();
        stage.Click(Text("#play"));
        Wait(() => Top is { sceneRoot: MainMenuSceneRoot, loadingScreen.Owner.IsActive: false });
        double menu = Stopwatch.GetElapsedTime(begun).TotalSeconds;
        WaitForRequests(longestPause);
        return (menu, Stopwatch.GetElapsedTime(begun, lastChange).TotalSeconds);
    }

    IEnumerable<double> OpenPages()
    {
        bool isFestival = Online.FestivalStatus == OnlineFestivalStatus.InProgress;
        foreach (var (open, shown) in new (Action, string)[]
        {
            (Menu.ViewFriends, friend),
            (Menu.ViewClientOfTheDay, Text("#play")),
            (Menu.ViewFestival, Text(isFestival ? "#notEntered" : "#festivalLoadError")),
            (Menu.ViewYayOrNay, Text("#yonNoCandidateEntry")),
            (Menu.ViewRondivo, name),
        })
        {
            skipped += TimeSpan.FromMinutes(6);         // expires cached answers
            long begun = Stopwatch.GetTimestamp();
            open();
            Wait(() => stage.Shows(shown) && !IsLoading);
            yield return Stopwatch.GetElapsedTime(begun).TotalSeconds;
            WaitForRequests();
        }
    }

    bool IsLoading => stage.Root.GetAllInChildren<LoadingIndicator>().Any(lamps => lamps.Owner.IsActive);

    /// <summary>Waits until all requests are answered, and none has followed for some time.</summary>
    void WaitForRequests(float pause = .5f)
    {
        stage.Run(.05f);            // requests leave at the end of a frame
        Wait(() => openRequests == 0 && Stopwatch.GetElapsedTime(lastChange).TotalSeconds > pause);
    }

    void Wait(Func<bool> holds)
    {
        if (!stage.RunUntil(holds, patience)) Log.Warning($"nothing for {patience} s but {string.Join(" | ", stage.Texts())}");
    }

    public void Dispose()
    {
        Close();
        meter.Dispose();
        proxy.Dispose();
    }
}
