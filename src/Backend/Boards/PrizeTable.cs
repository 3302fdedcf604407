namespace Zelva.Backend;

sealed record Prize(string Item, long Amount)
{
    public const string LoveRank = "loveRank";

    public JsonObject ToJson() => new() { ["item"] = Item, ["amount"] = Amount };
    public static JsonArray ToJson(IEnumerable<Prize> prizes) => [.. prizes.Select(prize => prize.ToJson())];
}

/// <summary>Prizes for places on a board, used for payouts and for the prize panel.</summary>
static class PrizeTable
{
    /// <summary>Tier for taking part without a prize.</summary>
    public const int Played = 6;

    static readonly Prize[] consolation = [new("coins", 100)];

    static readonly Dictionary<BoardKind, Prize[][]> prizes = new()
    {
        [BoardKind.Global] = Places("pearls", 10, 8, 6, 4, 2, 1),
        [BoardKind.ClientOfTheDay] = Places("pearls", 5, 4, 3, 2, 1, 1),
        [BoardKind.Festival] = Places("premiumTokens", 5, 4, 3, 2, 1, 1),
        [BoardKind.YayOrNay] = Places("pearls", 5, 4, 3, 2, 2, 1),
    };

    static Prize[][] Places(string item, params int[] amounts) =>
        [.. amounts.Select(amount => new Prize[] { new(item, amount), new(Prize.LoveRank, amount) })];

    public static IReadOnlyList<Prize[]> Of(BoardKind kind) => prizes.GetValueOrDefault(kind, []);

    /// <summary>Name of a board with prizes in awards, rewards and announcements.</summary>
    public static string ModeOf(BoardKind kind) => kind switch
    {
        BoardKind.Global => "global",
        BoardKind.ClientOfTheDay => "cotd",
        BoardKind.Festival => "festival",
        _ => "yon",
    };

    /// <summary>Percentile of a rank, rounded up: place 10 of 100 is in the top 10 percent.</summary>
    public static long Percent(long rank, long entries) => (100 * rank + entries - 1) / entries;

    /// <summary>Tiers after the first places, in percent of the board.</summary>
    static int[] Percentages(BoardKind kind) => kind == BoardKind.YayOrNay ? [20] : [10, 25, 50];

    /// <summary>Adds the percentages, by which games draw and name the tiers.</summary>
    public static JsonObject WithTiers(JsonObject answer, BoardKind kind)
    {
        if (prizes.ContainsKey(kind)) answer["tiers"] = new JsonArray([.. Percentages(kind).Select(percent => JsonValue.Create(percent))]);
        return answer;
    }

    /// <summary>From 0 for the best; <see cref="Played"/> for all who won nothing.</summary>
    public static int Tier(BoardKind kind, long rank, long entries)
    {
        int[] percentages = Percentages(kind);
        int places = Played - percentages.Length, tier = Array.FindIndex(percentages, most => Percent(rank, entries) <= most);
        return rank <= places ? (int)rank - 1 : tier < 0 ? Played : places + tier;
    }

    public static Prize[] For(BoardKind kind, int tier) => tier < Played ? prizes[kind][tier]
        : kind == BoardKind.Global ? consolation
        : [];
}
