using System.Text.RegularExpressions;

namespace Zelva.Backend.Tests;

/// <summary>Backup, restore, delete, unrank.</summary>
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
            TestBackend.On(store).Register("AnnaBell");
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

    /// <summary>
    /// The steps of release 2.14 have run on its servers and never run there again, so a change in one would only reach new databases.
    /// Comments and layout may change.
    /// </summary>
    [Fact]
    public void Steps_that_have_run_stay_the_same()
    {
        string sql = Regex.Replace(string.Join('\n', Schema.Steps.Take(8)), @"--.*|\s", "");
        Assert.Equal("a1e8cdb9665b3c47bcae61b4a24264c06a5e269f1065b002174d2dd8b6e040f2", Secrets.Hash(sql));
    }

    /// <summary>After a bad night the last release goes back to work.</summary>
    [Theory, MemberData(nameof(PostgresFactAttribute.Databases), MemberType = typeof(PostgresFactAttribute))]
    public void The_next_releases_database_can_be_used_backed_up_and_restored(string database)
    {
        string backup = Path.Combine(folder, "backup.db"), old = Path.Combine(folder, "old.db");
        string address = database == "SQLite" ? Path.Combine(folder, "players.db") : PostgresFactAttribute.NewDatabase();
        Store Open() => database == "SQLite" ? Store.InFile(address, replaceDamaged: false) : Store.OnPostgres(address);
        void SignIn(Store store, string name) => TestBackend.On(store, settings: new()).Arrive(name);
        string Players(Store store) => store.Transact(db => string.Join(' ', db.All<string>("SELECT name || hats FROM players")));
        using (var store = Open())
        {
            SignIn(store, "Anna");
            new StoreAdmin(store).BackUp(old);
            NextRelease.Migrate(store);
            store.Transact(db => db.Run("UPDATE players SET hats = 3"));
        }

        using var back = Open();
        SignIn(back, "Ben");
        Assert.Equal("Anna3 Ben1", Players(back));
        var admin = new StoreAdmin(back);
        admin.BackUp(backup);
        admin.Restore(old);
        Assert.Equal("Anna1", Players(back));
        admin.Restore(backup);
        // PostgreSQL's backup has only tables that this release knows.
        Assert.Equal(database == "SQLite" ? "Anna3 Ben1" : "Anna1 Ben1", Players(back));
        SignIn(back, "Cem");

        back.Transact(db => db.Run("INSERT INTO gifts SELECT id, 'a hat' FROM players"));
        admin.Delete(back.Transact(db => db.One<string>("SELECT id FROM players WHERE name = 'Ben'"))!);
        Assert.Equal(2, back.Transact(db => db.One<long>("SELECT COUNT(*) FROM gifts")));
    }

    /// <summary>The second backup just fits, if it does without a write-ahead log. The third does not.</summary>
    [SmallDiskFact]
    public void A_backup_on_a_full_disk_says_so_and_leaves_the_last_one_whole()
    {
        foreach (object[] database in PostgresFactAttribute.Databases)
        {
            using var disk = new SmallDisk(3000);
            string backup = Path.Combine(disk.Folder, "backup.db"), copy = Path.Combine(folder, "copy.db");
            using var store = PostgresFactAttribute.Open((string)database[0]);
            var admin = new StoreAdmin(store);
            void BackUp(int kilobytes)
            {
                string text = new('a', kilobytes << 10);
                store.Transact(db => db.Run("DELETE FROM clients"));
                store.Transact(db => db.Run("INSERT INTO clients (day, seed, intro) VALUES (0, 0, @text)", new { text }));
                admin.BackUp(backup);
            }
            long Kilobytes()
            {
                File.Copy(backup, copy, overwrite: true);
                using var saved = Store.InFile(copy, replaceDamaged: false);
                return saved.Transact(db => db.One<long>("SELECT LENGTH(intro) FROM clients")) >> 10;
            }

            foreach (int kilobytes in new[] { 500, 1000 })
            {
                BackUp(kilobytes);
                Assert.Equal(kilobytes, Kilobytes());
            }
            Assert.Contains("disk is full", Assert.Throws<IOException>(() => BackUp(2500)).Message);
            Assert.Equal(1000, Kilobytes());
            Assert.Equal([backup], Directory.GetFiles(disk.Folder));
        }
    }

    /// <summary>An operator keeps notes in the same database.</summary>
    [PostgresFact]
    public void Other_programs_keep_their_tables()
    {
        string backup = Path.Combine(folder, "backup.db");
        using var store = PostgresFactAttribute.Open("PostgreSQL");
        store.Transact(db => db.Run("""CREATE TABLE "Chess Club" (player BIGINT); INSERT INTO "Chess Club" VALUES (7)"""));
        string anna = TestBackend.On(store, settings: new()).Arrive("Anna").Id;
        var admin = new StoreAdmin(store);
        admin.BackUp(backup);
        Assert.Equal("Anna", admin.Delete(anna));
        admin.Restore(backup);
        Assert.Equal(anna, Assert.Single(admin.FindByName("Anna")).Id);
        Assert.Equal(7, store.Transact(db => db.One<long>("""SELECT player FROM "Chess Club" """)));
    }

    [Theory, MemberData(nameof(PostgresFactAttribute.Databases), MemberType = typeof(PostgresFactAttribute))]
    public void Players_are_found_by_the_beginning_of_their_name(string database)
    {
        using var store = PostgresFactAttribute.Open(database);
        var backend = TestBackend.On(store, settings: new());
        backend.Register("Lolita");
        foreach (string name in new[] { "Lola", "LolaM111", "Lo_a", "Élodie57", "ЛолаК12", "Carlola" })
        {
            backend.Now = backend.Now.AddDays(1);
            backend.Arrive(name);
        }
        backend.Arrive("lolaB34");

        var admin = new StoreAdmin(store);
        string Found(string name) => string.Join(' ', admin.FindByName(name).Select(player => player.Name));
        Assert.Equal("Lola lolaB34 LolaM111", Found("lola"));
        Assert.Equal(["Lolita", "Lo_a", "Élodie57", "ЛолаК12", "", ""], new[] { "LOLI", "lo_", "élo", "лола", "%", "" }.Select(Found));
        foreach (string name in new[] { "Lolita", "LolaM111" }) Assert.Equal(name, admin.Delete(admin.FindByName(name).Single().Id));
    }

    [Theory, MemberData(nameof(PostgresFactAttribute.Databases), MemberType = typeof(PostgresFactAttribute))]
    public void Others_move_up_when_scores_are_removed(string database)
    {
        using var store = PostgresFactAttribute.Open(database);
        var backend = TestBackend.On(store, settings: new());
        var admin = new StoreAdmin(store);
        var ben = backend.Arrive("Ben");
        ben.Ask("GLOBAL_SCORE", ("SCORE", 1000));
        backend.Now = backend.Now.AddHours(1);
        var cheats = Enumerable.Range(0, 300).Select(i => backend.Arrive($"Mallory{i}")).ToList();         // enough to divide the board
        foreach (var cheat in cheats) cheat.Ask("GLOBAL_SCORE", ("SCORE", 2000));
        (long, long) Place()
        {
            var board = ben.Ask("boardAroundPlayer", ("board", Board.Week(backend.Now).Code), ("count", 1));
            return ((long)board["rows"]![0]!["rank"]!, (long)board["entries"]!);
        }

        Assert.Equal((301, 301), Place());
        Assert.Equal(("Mallory7", backend.Now), admin.Unrank(cheats[7].Id));
        Assert.Null(admin.Unrank("Mallory7"));                 // only a display name
        Assert.Equal((300, 300), Place());
        Assert.Equal(300, admin.Unrank(backend.Now));
        Assert.Equal((1, 1), Place());
        Assert.Equal(-1, (long)ben.Ask("GET_PLAYER_INFO", ("player_id", cheats[8].Id))["bestGlobalScore"]!);
        cheats[8].Ask("GLOBAL_SCORE", ("SCORE", 500));
        Assert.Equal((1, 2), Place());
        cheats[8].Ask("FRIEND_SCORE", ("SCORE", 1), ("COMPATIBILITY", 90), ("ID", cheats[8].Id));
        Assert.Equal(300, admin.Delete(backend.Now));
        Assert.Equal((1, 1), Place());
        Assert.Equal("deleted", ben.Refused("connect", ("userId", cheats[8].Id)));
        store.ReadSnapshot(db => Assert.Equal([ben.Id], db.All<string>("SELECT player FROM scores")));
    }

    /// <summary>A backup keeps SQLite's log from being emptied.</summary>
    [Fact]
    public async Task A_deleted_players_mail_does_not_wait_for_a_running_backup()
    {
        string path = Path.Combine(folder, "players.db");
        using Store store = Store.InFile(path), backup = Store.InFile(path);
        TestBackend.On(store, settings: new()).Register("AnnaBell");
        var mails = new MailFolder(Path.Combine(folder, "mail"));
        mails.Send("AnnaBell@example.org", "Zelva", "Your code is ...");
        var deletion = Task.CompletedTask;
        backup.ReadSnapshot(db =>
        {
            db.One<long>("SELECT COUNT(*) FROM players");
            deletion = Task.Run(() => new StoreAdmin(store, mails).Delete("AnnaBell"));
            Assert.True(SpinWait.SpinUntil(() => Directory.GetFiles(Path.Combine(folder, "mail")).Length == 0, TimeSpan.FromSeconds(20)));
        });
        await deletion;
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

        backend.Send(null, "authenticate", ("userName", "AnnaBell"), ("password", "a wrong one"));
        backend.Send(null, "authenticate", ("action", "requestPasswordRecovery"), ("email", "AnnaBell@example.org"));

        Assert.Null(admin.Delete("BenC37"));                   // only a display name
        Assert.Equal(ben.Id, Assert.Single(admin.FindByName("benc37")).Id);
        Assert.Equal("AnnaBell", admin.Unrank("annabell")?.Name);
        Assert.Equal(before, Players());                       // love ranks stay
        Assert.Equal("AnnaBell", admin.Delete("annabell"));
        Assert.Null(admin.Delete("AnnaBell"));
        Assert.Equal("deleted", ben.Refused("connect", ("userId", anna)));
        Assert.Equal("player-deleted", ben.Refused("ACCEPT_FRIEND_REQUEST", ("userId", anna), ("messageId", "read before")));

        Assert.Equal(before - 1, Players());
        Assert.Contains("annabella", File.ReadAllText(Assert.Single(Directory.GetFiles(Path.Combine(folder, "mail")))));
        store.ReadSnapshot(db => Assert.Empty(db.All<string>("SELECT who FROM tries")));
        // Votes still count for the voters.
        store.ReadSnapshot(db => Assert.Equal(["ballots", "deleted"], db.Tables.Where(table => HasAnna(db, table)).Order()));
        bool HasAnna(Db db, string table) => db.All<dynamic>($"SELECT * FROM {table}")
            .Any(row => ((IDictionary<string, object?>)row).Values.Any(value => value is string text && text.Contains(anna)));
        for (int day = 0; day < 8; day++, backend.Now = backend.Now.AddDays(1))
        {
            ben.Ask("CHECK_ANNOUNCEMENTS", ("playerLevel", 14), ("checkBoards", "yes"));
            ben.Ask("GET_YON_RESULTS");
            Assert.DoesNotContain("AnnaBell", ben.Send("GET_PLAYER_FRIENDS").ToString());
        }
    }

    /// <summary>A backup reads the database as it was at its beginning, and so keeps all that is written meanwhile in the write-ahead log.</summary>
    [Fact]
    public void The_log_shrinks_after_a_long_backup()
    {
        string path = Path.Combine(folder, "players.db");
        using Store store = Store.InFile(path), reader = Store.InFile(path);
        store.MaxWalPages = 100;
        long Size() => new FileInfo(path + "-wal").Length >> 20;
        void Write(int day, int bytes) => store.Transact(db => db.Run(
            "INSERT INTO clients (day, seed, intro) VALUES (@day, 0, zeroblob(@bytes))", new { day, bytes }));

        store.Checkpoint();
        reader.ReadSnapshot(db =>
        {
            db.All<string>("SELECT id FROM players");
            for (int day = 0; day < 10; day++) Write(day, 1 << 20);
            store.Checkpoint();
        });
        Assert.Equal(10, Size());
        store.Checkpoint();
        Write(10, 1);
        Assert.Equal(0, Size());
    }
}
