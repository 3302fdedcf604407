using System.Diagnostics;
using Zelva.Core;
using Zelva.Engine;
using Zelva.Game;
using Zelva.Rules;

namespace Zelva.Tools;

/// <summary>
/// A school: many games behind one address that are opened within seconds. They use the game's own client, so this shows how long
/// pupils wait, how many requests are refused, and how often a pupil has to try again.
/// </summary>
sealed class SchoolTest : IDisposable
{
    readonly Stage stage = new(ContentFolder.Find());
    int answered, refused, unanswered, failures;

    SchoolTest() => GameContext.Current = new() { Stage = stage };

    public static void Measure(string address, int pupils, int seconds)
    {
        using var school = new SchoolTest();
        Pupil[] all = [.. Enumerable.Range(0, pupils).Select(Enrol)];
        school.Play("new pupils", all, pupil => pupil.SignUp());
        school.Play("return", all, pupil => pupil.Return());

        Pupil Enrol(int i) => new GameObject("pupil", school.stage.Persistent).Add(new Pupil(school, address, (float)i / pupils * seconds));
    }

    void Play(string name, Pupil[] pupils, Func<Pupil, IEnumerator<Wait?>> day)
    {
        answered = refused = unanswered = failures = 0;
        var days = Array.ConvertAll(pupils, pupil => pupil.Run(day(pupil)));
        var clock = Stopwatch.StartNew();
        for (double now = 0; days.Any(it => it.IsRunning); now = clock.Elapsed.TotalSeconds)
        {
            Thread.Sleep(5);
            stage.Advance((float)(clock.Elapsed.TotalSeconds - now));
        }
        foreach (var pupil in pupils) pupil.Close();
        double[] waits = [.. pupils.Select(pupil => pupil.Waited).Order()];
        double median = waits[waits.Length / 2], refusedShare = 100.0 * refused / (answered + refused);
        Console.WriteLine($"{name}: {clock.Elapsed.TotalSeconds:0} s until all were in; a pupil waited {median:0.0} s, the last {waits[^1]:0.0} s");
        Console.WriteLine($"    {answered} requests answered, {refused} refused ({refusedShare:0.0} %), {unanswered} without an answer; "
            + $"{failures} times a pupil had to try again");
    }

    public void Dispose() => stage.Dispose();

    /// <summary>Counts the answers of a pupil's transport.</summary>
    sealed class CountingTransport(SchoolTest school, IBackendTransport transport) : IBackendTransport
    {
        public bool IsLocal => transport.IsLocal;
        public string? Server => transport.Server;
        public bool TakesBundles => transport.TakesBundles;
        public void Reconnect() => transport.Reconnect();
        public void Dispose() => transport.Dispose();

        public async Task<string?[]> Ask(string? token, string[] requests, DateTime now)
        {
            string?[] answers = new string?[requests.Length];
            try { return answers = await transport.Ask(token, requests, now); }
            finally
            {
                foreach (string? answer in answers) Interlocked.Increment(ref school.CountOf(BackendAnswer.Parse(answer)));
            }
        }
    }

    ref int CountOf(BackendAnswer? answer)
    {
        if (answer is null) return ref unanswered;
        return ref answer.IsBusy ? ref refused : ref answered;
    }

    /// <param name="late">Seconds until this pupil opens the game.</param>
    sealed class Pupil(SchoolTest school, string address, float late) : Component
    {
        const float secondsToTryAgain = 3;

        readonly MemoryStorage storage = new();
        BackendSession session = null!;
        CountingTransport transport = null!;
        BackendClient client = null!;
        int open;

        /// <summary>Seconds of the last day between opening the game and the last answer.</summary>
        public double Waited { get; private set; }

        public IEnumerator<Wait?> SignUp() => Open(
            [("authenticateDevice", new() { ["deviceId"] = $"{Guid.NewGuid():N}", ["displayName"] = "Pupil" })],
            [("GLOBAL_SCORE", new() { ["SCORE"] = 50_000 })],
            [("CHECK_ANNOUNCEMENTS", new() { ["playerLevel"] = 1, ["language"] = "en" }), ("CHECK_SHOP_SALE", new())]);

        public IEnumerator<Wait?> Return() => Open(
            [("DOWNLOAD_CLOUD_SAVE", new())],
            [
                ("CHECK_ANNOUNCEMENTS", new() { ["playerLevel"] = 14, ["checkBoards"] = "yes", ["language"] = "en" }),
                ("CHECK_SHOP_SALE", new()), ("GET_PLAYER_FRIENDS", new()), ("inbox", new()),
                ("GET_CURRENT_FESTIVAL", new()), ("GET_BASIC_YON_INFO", new()),
            ],
            [("boardTop", new() { ["board"] = "LOVE_RANK", ["count"] = 30 })]);

        /// <summary>Opens the game and sends these groups of requests, each when the one before is answered.</summary>
        IEnumerator<Wait?> Open(params (string Kind, DataTree Attributes)[][] groups)
        {
            yield return Wait.RealSeconds(late);
            double begun = Stage.Time.RealNow;
            transport = new(school, new HttpsTransport(address));
            session = new(storage, address);
            client = Owner.Add(new BackendClient(transport, session));
            foreach (var group in groups)
            {
                open = group.Length;
                foreach (var (kind, attributes) in group) Ask(kind, attributes);
                yield return Wait.Until(() => open == 0);
            }
            Waited = Stage.Time.RealNow - begun;
        }

        public void Close()
        {
            client.Destroy();
            transport.Dispose();
        }

        void Ask(string kind, DataTree attributes) => client.Send(kind, attributes, answer =>
        {
            if (answer.Error("ERROR") is "unavailable" or "silence" or "unreadable") Run(TryAgain(kind, attributes));
            else
            {
                if (answer.Data["token"]?.AsString is { } token) session.SignIn(answer.Data["userId"]!.Text, token);
                open--;
            }
        });

        IEnumerator<Wait?> TryAgain(string kind, DataTree attributes)
        {
            school.failures++;
            yield return Wait.RealSeconds(secondsToTryAgain);
            client.ProbeNow(() => Ask(kind, attributes));
        }
    }
}
