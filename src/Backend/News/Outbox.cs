namespace Zelva.Backend;

/// <summary>
/// Outbox of rewards and news for each player. An item is sent with every announcement until the game confirms it, so none is lost.
/// </summary>
static class Outbox
{
    public const string Reward = "reward", OwnDate = "own", News = "news";

    /// <summary>Placeholders for each player's own values.</summary>
    public const string Rank = "@rank", Percent = "@percent";

    /// <param name="rank">Rank of the first row.</param>
    public static void Add(Db db, PayoutBatch batch, long rank, long entries, DateTime at, JsonObject content) => db.Run($"""
        INSERT INTO parcels (player, what, kind, content, at)
        SELECT player, @Code, @Reward, REPLACE(REPLACE(@content,
            '"{Rank}"', CAST(rank AS TEXT)),
            '"{Percent}"', CAST((100 * rank + @entries - 1) / @entries AS TEXT)), @at
        FROM (
            SELECT player, settled, @rank - 1 + ROW_NUMBER() OVER (ORDER BY place DESC) AS rank
            FROM scores WHERE {PayoutBatch.IsBetween}) AS neighbours
        WHERE settled = @Marker
        ON CONFLICT (player, what) DO NOTHING
        """, new { rank, entries, content = Json.Write(content), at = Calendar.ToEpoch(at), Reward, batch.Code, batch.Best, batch.Last, batch.Marker });

    /// <param name="what">Unique key among the player's items.</param>
    public static void Add(Db db, string player, string what, string kind, DateTime at, JsonObject content) => db.Run("""
        INSERT INTO parcels (player, what, kind, content, at) VALUES (@player, @what, @kind, @content, @at)
        ON CONFLICT (player, what) DO NOTHING
        """, new { player, what, kind, content = Json.Write(content), at = Calendar.ToEpoch(at) });
}
