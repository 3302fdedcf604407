namespace Zelva.Backend;

/// <summary>
/// Cloud saves of full accounts. The three with the most progress are kept, each once, and the first is the account's game, so that an
/// outdated machine cannot overwrite it. Of equal progress the one played last wins, so neither can one that only stood open.
/// </summary>
sealed class CloudSaves(ServiceSettings settings)
{
    const int kept = 3, longestName = 64;

    const string furthestFirst = "ORDER BY prestige DESC, xp DESC, saved DESC, number DESC";

    sealed class Save
    {
        public string FileData { get; init; } = "";
        public string FileName { get; init; } = "";
        public long Xp { get; init; }
        public long Prestige { get; init; }
        public long Saved { get; init; }
    }

    public Func<Call, JsonObject> Upload(Attributes attributes)
    {
        string name = attributes.Text("filename", longestName), data = attributes.Text("fileData", int.MaxValue);
        if (data.Length > settings.Limits.LargestSave) throw new RequestException("too-large");
        if (name == "" || !name.All(letter => char.IsAsciiLetterOrDigit(letter) || letter is '-' or '_'))
            throw new RequestException("bad-filename");
        long xp = attributes.Number("xp", 0, long.MaxValue), prestige = attributes.Number("prestige", 0, int.MaxValue);
        long saved = attributes.Number("timestamp", 0, long.MaxValue);
        settings.CheckSpace();
        return call =>
        {
            if (!call.Player.HasFullAccount) throw new RequestException("no-full-account");
            if (saved > Calendar.ToEpoch(call.Now.AddDays(1))) saved = call.Time;       // from a wrong clock
            long number = 1 + call.Db.One<long>("SELECT COALESCE(MAX(number), 0) FROM saves WHERE player = @Id", call.Player);
            call.Db.Run("""
                INSERT INTO saves (player, number, file_name, file_data, xp, prestige, saved)
                VALUES (@Id, @number, @name, @data, @xp, @prestige, @saved)
                """, new { call.Player.Id, number, name, data, xp, prestige, saved });
            call.Db.Run($"""
                DELETE FROM saves WHERE player = @Id AND number NOT IN (
                    SELECT MAX(number) AS number FROM saves WHERE player = @Id
                    GROUP BY prestige, xp, saved {furthestFirst} LIMIT @kept)
                """, new { call.Player.Id, kept });
            return [];
        };
    }

    public static JsonObject Download(Call call)
    {
        if (!call.Player.HasFullAccount) throw new RequestException("no-full-account");
        var save = call.Db.One<Save>($"""
            SELECT file_data, file_name, xp, prestige, saved FROM saves WHERE player = @Id
            {furthestFirst} LIMIT 1
            """, call.Player) ?? throw new RequestException("no-save");
        return new()
        {
            ["fileData"] = save.FileData, ["filename"] = save.FileName,
            ["xp"] = save.Xp, ["prestige"] = save.Prestige, ["timestamp"] = save.Saved,
        };
    }
}
