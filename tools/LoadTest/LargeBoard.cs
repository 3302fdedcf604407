using System.Diagnostics;
using Zelva.Backend;

namespace Zelva.Tools;

/// <summary>Fills this week's board, and measures requests for all its ranks.</summary>
static class LargeBoard
{
    const int requests = 2000, mostPoints = 900_000;

    public static void Measure(int rows)
    {
        string path = Path.Combine(Path.GetTempPath(), $"board-{Guid.NewGuid():N}.db");
        var now = DateTime.UtcNow;
        try
        {
            using var store = Environment.GetEnvironmentVariable("ZELVA_POSTGRES") is { } address ? Store.OnPostgres(address) : Store.InFile(path);
            var board = Board.Week(now);
            store.Transact(db => Fill(db, board, rows));
            var service = new Service(store, new PlainCharacterRules(), new());
            var signIn = new Request("authenticateDevice", new() { ["deviceId"] = Guid.NewGuid().ToString(), ["displayName"] = "Anna" });
            string token = (string)service.Handle(null, signIn, now).Data["token"]!;

            var times = new Latencies();
            for (int i = 0; i < requests; i++)
            {
                Ask("GLOBAL_SCORE", new() { ["SCORE"] = (long)i * mostPoints / requests });
                Ask("boardAroundPlayer", new() { ["board"] = board.Code, ["count"] = 30 });
                Ask("boardTop", new() { ["board"] = board.Code, ["count"] = 30, ["includePlayer"] = "yes" });
                if (i == requests / 100) times = new();          // warm-up
            }
            times.Print();

            void Ask(string kind, JsonObject attributes)
            {
                long begun = Stopwatch.GetTimestamp();
                var answer = service.Handle(token, new(kind, attributes, Guid.NewGuid().ToString("N")), now);
                times.Add(kind, Stopwatch.GetElapsedTime(begun));
                if (answer.HasErrors) throw new InvalidOperationException($"{kind}: {answer}");
            }
        }
        finally { foreach (string file in Directory.GetFiles(Path.GetTempPath(), Path.GetFileName(path) + "*")) File.Delete(file); }
    }

    /// <summary>Inserts rows directly, as posting them is slow. Blocks are three quarters full, which is the average.</summary>
    public static void Fill(Db db, Board board, int rows)
    {
        const string numbers = """
            WITH RECURSIVE numbers (i) AS (SELECT CAST(1 AS BIGINT) UNION ALL SELECT i + 1 FROM numbers WHERE i < @rows)
            """;
        var values = new { rows, board.Code, mostPoints, closes = Calendar.ToEpoch(board.Closes) };
        db.Run($"""
            INSERT INTO players (id, name, made_by, born, news_until, dates_until, boards_checked)
            {numbers} SELECT 'crowd' || i, 'Crowd' || i, '', 0, 0, 0, 0 FROM numbers
            """, values);
        db.Run($"""
            INSERT INTO scores (board, player, place, score, compatibility, closes)
            {numbers} SELECT @Code, 'crowd' || i, i * 7919 % @mostPoints * 549755813888 + 549755813887 - i - 1000000000,
                i * 7919 % @mostPoints, 0, @closes
            FROM numbers
            """, values);
        db.Run("""
            INSERT INTO blocks (board, low, entries) SELECT @Code, CASE WHEN block = 0 THEN 0 ELSE MIN(place) END, COUNT(*)
            FROM (SELECT place, (ROW_NUMBER() OVER (ORDER BY place) - 1) / 750 AS block FROM scores WHERE board = @Code) AS places GROUP BY block
            """, values);
        db.Run("ANALYZE scores");
    }
}
