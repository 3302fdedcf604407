namespace Zelva.Backend;

/// <summary>What whoever runs a server does by hand, while it runs: each on a <see cref="Store"/> of its own.</summary>
/// <param name="letters">Where letters lie that could not be posted.</param>
public sealed class StoreAdmin(Store store, MailFolder? letters = null)
{
    /// <summary>Columns with a player's id: what stands in such a row belongs to them. Boards are another matter.</summary>
    static readonly (string Table, string Column)[] belongings =
    [
        ("sessions", "player"), ("devices", "player"), ("codes", "player"), ("answers", "player"), ("awards", "player"), ("parcels", "player"), ("known_ranks", "player"),
        ("friends", "player"), ("friends", "friend"), ("requests", "sender"), ("requests", "receiver"), ("avatars", "player"), ("couples", "owner"),
        ("letters", "player"), ("entries", "player"), ("ballots", "voter"), ("saves", "player"), ("players", "id"),
    ];

    sealed class Account
    {
        public string Id { get; init; } = "";
        public string Name { get; init; } = "";
        public string? Email { get; init; }
    }

    /// <summary>An account goes, with everything that belongs to its player.</summary>
    /// <param name="who">The user name, or the id of somebody without one.</param>
    /// <returns>The name that it had; nothing when there is no such account.</returns>
    public string? Delete(string who)
    {
        var account = store.Transact(db =>
        {
            var found = db.One<Account>("SELECT id, name, email FROM players WHERE user_key = @key OR id = @who", new { key = who.Trim().ToLowerInvariant(), who });
            if (found is null) return null;
            LoveRanks.Lock(db, found.Id);
            Boards.Forget(db, found.Id);
            foreach (var (table, column) in belongings) db.Run($"DELETE FROM {table} WHERE {column} = @Id", found);
            db.Run("INSERT INTO deleted (player) VALUES (@Id)", found);
            return found;
        });
        if (account?.Email is { } email) letters?.DeleteFor(address => Secrets.Hash(Accounts.InSmallLetters(address)) == email);
        return account?.Name;
    }

    public sealed record Guest(string Id, long Level, DateTime LastSeen);

    /// <summary>Those who have never chosen a user name, and go by one that others may have as well.</summary>
    public IReadOnlyList<Guest> FindGuests(string name) => store.Transact(db => db.All<(string Id, long Level, long Seen)>("""
        SELECT id, level, COALESCE((SELECT MAX(used) FROM sessions WHERE player = id), born) FROM players WHERE LOWER(name) = LOWER(@name) AND user_key IS NULL ORDER BY 3 DESC
        """, new { name })).ConvertAll(guest => new Guest(guest.Id, guest.Level, Calendar.FromEpoch(guest.Seen)));

    /// <summary>Writes everything into one file, which takes its name once it is whole.</summary>
    public void BackUp(string path)
    {
        string unfinished = path + ".new";
        File.Delete(unfinished);
        try
        {
            using (var copy = Store.InFile(unfinished, mayBeginAnew: false)) store.ReadSnapshot(db => copy.Transact(other => other.CopyFrom(db)));
            File.Move(unfinished, path, overwrite: true);
        }
        finally { File.Delete(unfinished); }
    }

    /// <summary>Puts everything back as a backup has it, in place of what is here. Any SQLite file of a server will do.</summary>
    public void Restore(string path)
    {
        if (!File.Exists(path)) throw new FileNotFoundException($"There is no file {path}.");
        using var copy = Store.InFile(path, mayBeginAnew: false);
        copy.ReadSnapshot(db => store.Transact(other => other.CopyFrom(db)));
    }
}
