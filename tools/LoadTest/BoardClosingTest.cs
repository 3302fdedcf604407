using System.Diagnostics;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting.Server;
using Microsoft.AspNetCore.Hosting.Server.Features;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Logging;
using Zelva.Backend;
using Zelva.Server;

namespace Zelva.Tools;

/// <summary>Measures response times while a huge weekly board is paid and, two months later, deleted.</summary>
static class BoardClosingTest
{
    static readonly TimeSpan usual = TimeSpan.FromSeconds(40);

    /// <summary>Real time with an offset.</summary>
    sealed class Clock : TimeProvider
    {
        TimeSpan ahead;
        public void SetTo(DateTime time) => ahead = time - DateTime.UtcNow;
        public override DateTimeOffset GetUtcNow() => DateTimeOffset.UtcNow + ahead;
    }

    /// <param name="servers">Several share one PostgreSQL.</param>
    public static async Task Measure(int rows, int players, int servers, int minutes)
    {
        var longest = TimeSpan.FromMinutes(minutes);
        string folder = Path.Combine(Path.GetTempPath(), $"closing-{Guid.NewGuid():N}");
        string database = Environment.GetEnvironmentVariable("ZELVA_POSTGRES") ?? "";
        var clock = new Clock();
        var board = Board.Week(DateTime.UtcNow);
        Directory.CreateDirectory(folder);
        var houses = new List<WebApplication>();
        try
        {
            using (var store = Open()) store.Transact(db => LargeBoard.Fill(db, board, rows));
            for (int i = 0; i < servers; i++)
            {
                var builder = WebApplication.CreateBuilder();
                builder.Logging.SetMinimumLevel(LogLevel.Error);
                var unlimited = new Limits { RequestsPerSecond = 1_000_000, SignInsPerMinute = 1_000_000 };
                var settings = new ServerSettings { Folder = folder, Database = database, Port = 0, Limits = unlimited };
                var house = ServerApp.Build(builder, settings, new PlainCharacterRules(), new(), clock);
                await house.StartAsync();
                houses.Add(house);
            }
            string[] addresses = [.. houses.Select(house => $"https://localhost:{PortOf(house)}")];
            var evenings = new PlayerSessions(addresses, players, () => clock.GetUtcNow().UtcDateTime);
            await evenings.Arrive();
            await evenings.Play(TimeSpan.FromSeconds(10));          // warm-up
            var times = evenings.MeasureAnew();
            await evenings.Play(usual);
            times.PrintAll("as usual");

            clock.SetTo(board.Closes.AddSeconds(1));
            await Await("paid", "SELECT COUNT(*) FROM scores WHERE board = @Code AND settled = 0");
            clock.SetTo(board.Closes.AddDays(61));
            await Await("deleted", "SELECT COUNT(*) FROM scores WHERE board = @Code");

            async Task Await(string what, string left)
            {
                using var store = Open();
                var begun = Stopwatch.StartNew();
                using var done = new CancellationTokenSource(longest);
                times = evenings.MeasureAnew();
                var playing = evenings.Play(longest, done.Token);
                long still = rows;
                while (still > 0 && !done.IsCancellationRequested)
                {
                    await Task.Delay(1000);
                    store.ReadSnapshot(db => still = db.One<long>(left, board));            // takes no lock
                }
                double seconds = begun.Elapsed.TotalSeconds;
                done.Cancel();
                await playing;
                Console.WriteLine($"{(rows - still) / seconds:0} rows a second are {what}; after {seconds:0} s, {still} are left");
                times.PrintAll("meanwhile");
            }
        }
        finally
        {
            foreach (var house in houses) await house.DisposeAsync();
            Directory.Delete(folder, recursive: true);
        }

        static int PortOf(WebApplication house)
        {
            var server = house.Services.GetRequiredService<IServer>();
            return new Uri(server.Features.Get<IServerAddressesFeature>()!.Addresses.First()).Port;
        }

        Store Open() => database == "" ? Store.InFile(Path.Combine(folder, "players.db"), replaceDamaged: false) : Store.OnPostgres(database);
    }
}
