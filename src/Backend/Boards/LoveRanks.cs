namespace Zelva.Backend;

/// <summary>Love ranks and awards, which only the server can give.</summary>
static class LoveRanks
{
    public const int FriendDate = 1, BestDate = 5, FortyVotes = 3;

    public static void Add(Db db, Boards boards, string player, long amount, DateTime now)
    {
        if (amount == 0) return;
        long total = db.One<long>("UPDATE players SET love_rank = love_rank + @amount WHERE id = @player RETURNING love_rank", new { player, amount });
        boards.Post(db, Board.LoveRank, player, now, _ => (total, 0));
    }

    /// <summary>The same for a batch.</summary>
    public static void Add(Db db, PayoutBatch batch, long amount)
    {
        db.Run($"""
            UPDATE players SET love_rank = love_rank + @amount
            WHERE id IN (SELECT player FROM {PayoutBatch.Rows})
            """, new { amount, batch.Code, batch.Best, batch.Last, batch.Marker });
        Boards.PostLoveRanks(db, batch);
    }

    const string addToEarlierAwards = """
        ON CONFLICT (player, mode, tier) DO UPDATE
            SET count = awards.count + excluded.count, score = awards.score + excluded.score
        """;

    /// <param name="tier">0 to 5 for prizes, 6 for taking part.</param>
    public static void Award(Db db, string player, string mode, int tier, long love, int count = 1) => db.Run($"""
        INSERT INTO awards (player, mode, tier, count, score)
        VALUES (@player, @mode, @tier, @count, @love)
        {addToEarlierAwards}
        """, new { player, mode, tier, love, count });

    public static void Award(Db db, PayoutBatch batch, string mode, int tier, long love) => db.Run($"""
        INSERT INTO awards (player, mode, tier, count, score)
        SELECT player, @mode, @tier, 1, @love FROM {PayoutBatch.Rows}
        {addToEarlierAwards}
        """, new { mode, tier, love, batch.Code, batch.Best, batch.Last, batch.Marker });

    /// <summary>Counts all wins among friends as one award.</summary>
    public static void AddFromFriends(Db db, Boards boards, string player, int dates, long love, DateTime now)
    {
        Award(db, player, "friends", PrizeTable.Played, love, dates);
        Add(db, boards, player, love, now);
    }
}
