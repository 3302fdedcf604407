namespace Zelva.Backend;

/// <summary>Neighbouring rows of a closed board, paid together. The batch marks its rows, as others in between may be paid already.</summary>
sealed record PayoutBatch(Board Board, long Best, long Last, long Marker)
{
    /// <summary>SQL condition for all rows from the best place to the last, paid before or not.</summary>
    public const string IsBetween = "board = @Code AND place BETWEEN @Last AND @Best";

    /// <summary>Must end the query, as it ends with a condition.</summary>
    public const string Rows = $"scores WHERE {IsBetween} AND settled = @Marker";

    public string Code => Board.Code;
    public int Count { get; init; }

    /// <param name="below">Place of the next resident, who counts for ranks but is not stored.</param>
    public static PayoutBatch Mark(Db db, Board board, long best, int most, long below)
    {
        long last = most == 1 ? best : db.One<long>("""
            SELECT MIN(place) FROM (
                SELECT place FROM scores WHERE board = @Code AND place <= @best AND place > @below
                ORDER BY place DESC LIMIT @most) AS neighbours
            """, new { board.Code, best, below, most });
        var batch = new PayoutBatch(board, best, last, 1 + db.NextNumber());          // 1 marks rows that are never paid
        return batch with { Count = db.Run($"UPDATE scores SET settled = @Marker WHERE {IsBetween} AND settled = 0", batch) };
    }

    public List<string> Players(Db db) => db.All<string>($"SELECT player FROM {Rows}", this);
}
