namespace Zelva.Backend;

/// <summary>Seasonal sales and the daily bonus.</summary>
sealed class Shop(ServiceSettings settings)
{
    const int coinsADay = 50, mostDays = 7;

    sealed record Sale(string Key, int Discount, string From, string To);

    readonly Lazy<List<Sale>> sales = new(() =>
    {
        var sales = new List<Sale>();
        settings.ReadWeek("sales", sale =>
        {
            string Text(string name) => sale[name]!.GetValue<string>();
            sales.Add(new(Text("shopKey"), sale["discount"]!.GetValue<int>(), Text("from"), Text("to")));
        });
        return sales;
    });

    public JsonObject Sales(Call call)
    {
        string today = $"{call.Now:MM-dd}";
        bool IsOpen(Sale sale) => string.CompareOrdinal(sale.From, today) <= 0 && string.CompareOrdinal(today, sale.To) <= 0;
        JsonArray items = [.. sales.Value.Where(IsOpen)
            .Select(sale => new JsonObject { ["shopKey"] = sale.Key, ["discount"] = sale.Discount })];
        return items.Count == 0 ? [] : new() { ["items"] = items };
    }

    /// <summary>Empty if already given today. A day in the future means that the clock was set back, and counts as yesterday.</summary>
    public static JsonObject DailyBonus(Call call)
    {
        long today = Calendar.ToEpoch(call.Now.Date), yesterday = Calendar.ToEpoch(call.Now.Date.AddDays(-1));
        // At midnight the clock of another server may be a little ahead.
        if (call.Player.BonusDay >= today && call.Player.BonusDay <= Calendar.ToEpoch(call.Now + Calendar.ClockDifference)) return [];
        long days = call.Player.BonusDay >= yesterday ? call.Player.BonusDays + 1 : 1;
        call.Db.Run("UPDATE players SET bonus_day = @today, bonus_days = @days WHERE id = @Id", new { call.Player.Id, today, days });
        return new() { ["bonus"] = new JsonObject { ["days"] = days, ["coins"] = coinsADay * Math.Min(days, mostDays) } };
    }
}
