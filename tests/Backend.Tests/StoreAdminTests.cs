namespace Zelva.Backend.Tests;

/// <summary>Backup, restore, delete.</summary>
public sealed class StoreAdminTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("zelva-").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    /// <summary>Players notice nothing of a move to another database in mid-month.</summary>
    [Theory, MemberData(nameof(PostgresFactAttribute.Databases), MemberType = typeof(PostgresFactAttribute))]
    public void What_was_backed_up_goes_on_elsewhere(string database)
    {
        var settings = TestBackend.Settings();
        string backup = Path.Combine(folder, "backup.db");
        var stores = new Stack<Store>([PostgresFactAttribute.Open(database)]);
        var service = new Service(stores.Peek(), new PlainCharacterRules(), settings);
        int requests = 0;
        void MoveTo(Store store)
        {
            new StoreAdmin(stores.Peek()).BackUp(backup);
            // Restoring replaces this account.
            new Service(store, new PlainCharacterRules(), TestBackend.Settings()).Handle(null, new("register", new() { ["userName"] = "AnnaBell", ["password"] = "12345678" }), MonthTests.start);
            new StoreAdmin(store).Restore(backup);
            stores.Push(store);
            service = new(store, new PlainCharacterRules(), settings);
        }

        var moved = MonthTests.Live(new((token, request, now) =>
        {
            if (++requests == 200) MoveTo(Store.InFile(Path.Combine(folder, "players.db")));
            if (requests == 400) MoveTo(PostgresFactAttribute.Open(database));
            return service.Handle(token, request, now);
        }, MonthTests.start));
        Assert.True(requests > 400);
        Assert.Equal(MonthTests.Live(new(MonthTests.Open(Store.InMemory()).Handle, MonthTests.start)).TestBackend.AnswerLog, moved.TestBackend.AnswerLog);
        Assert.Equal(["backup.db"], Directory.GetFiles(folder, "backup*").Select(Path.GetFileName));
        foreach (var store in stores) store.Dispose();
    }

    [Theory, MemberData(nameof(PostgresFactAttribute.Databases), MemberType = typeof(PostgresFactAttribute))]
    public void Nothing_is_left_of_a_deleted_account_and_the_others_play_on(string database)
    {
        using var store = PostgresFactAttribute.Open(database);
        var service = MonthTests.Open(store);
        var (backend, _) = MonthTests.Live(new(service.Handle, MonthTests.start));
        var letters = new MailFolder(Path.Combine(folder, "mail"));
        letters.Send("AnnaBell@example.org", "Zelva", "Your code is ...");
        letters.Send("annabella@example.org", "Zelva", "Your code is ...");
        var admin = new StoreAdmin(store, letters);
        var ben = backend.Arrive("BenC37");
        long Players() => (long)ben.Ask("boardTop", ("board", "LOVE_RANK"), ("count", 10))["entries"]!;
        long before = Players();
        string anna = store.Transact(db => db.One<string>("SELECT id FROM players WHERE name = 'AnnaBell'"))!;

        Assert.Null(admin.Delete("BenC37"));                   // only a display name
        Assert.Equal(ben.Id, Assert.Single(admin.FindGuests("benc37")).Id);
        Assert.Equal("AnnaBell", admin.Delete("annabell"));
        Assert.Null(admin.Delete("AnnaBell"));
        Assert.Equal("deleted", ben.Refused("connect", ("userId", anna)));

        Assert.Equal(before - 1, Players());
        Assert.Contains("annabella", File.ReadAllText(Assert.Single(Directory.GetFiles(Path.Combine(folder, "mail")))));
        store.ReadSnapshot(db => Assert.Equal(["ballots", "deleted"], db.Tables.Where(table => db.All<dynamic>($"SELECT * FROM {table}")
            .Any(row => ((IDictionary<string, object?>)row).Values.Any(value => value is string text && text.Contains(anna)))).Order()));       // votes still count for the voters
        for (int day = 0; day < 8; day++, backend.Now = backend.Now.AddDays(1))
        {
            ben.Ask("CHECK_ANNOUNCEMENTS", ("playerLevel", 14), ("checkBoards", "yes"));
            ben.Ask("GET_YON_RESULTS");
            Assert.DoesNotContain("AnnaBell", ben.Send("GET_PLAYER_FRIENDS").ToString());
        }
    }
}
