using System.Text;

namespace Zelva.Backend.Tests;

/// <summary>What the privacy policy promises.</summary>
public sealed class PrivacyTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("zelva-").FullName;
    readonly Store store;
    readonly Service service;
    readonly TestBackend backend;
    readonly TestPlayer anna, ben;

    public PrivacyTests()
    {
        store = Store.InFile(Path.Combine(folder, "players.db"));
        service = new(store, new PlainCharacterRules(), TestBackend.Settings());
        backend = new(service.Handle, new(2026, 3, 2, 9, 0, 0, DateTimeKind.Utc));
        (anna, ben) = (backend.Register("AnnaBell"), backend.Register("BenCole"));
        anna.Ask("FRIEND_REQUEST", ("player_id", ben.Id), ("message", "Hello"));
        ben.Ask("ACCEPT_FRIEND_REQUEST", ("userId", anna.Id), ("messageId", ben.RequestFrom(anna)));
    }

    public void Dispose()
    {
        store.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    long Rows(string table) => store.Transact(db => db.One<long>($"SELECT COUNT(*) FROM {table}"));

    [Fact]
    public void No_file_has_the_name_of_a_deleted_player()
    {
        string game = string.Concat(Enumerable.Repeat("AnnaBell's game ", 4000));
        anna.Ask("UPLOAD_CLOUD_SAVE", ("fileData", game), ("filename", "save1"), ("xp", 10), ("prestige", 0), ("timestamp", 1));
        anna.Ask("FRIEND_SCORE", ("SCORE", 1000), ("COMPATIBILITY", 100), ("ID", ben.Id));
        backend.Now = backend.Now.AddDays(1);
        ben.Ask("CHECK_ANNOUNCEMENTS", ("playerLevel", 14), ("checkBoards", "no"));         // tells of Anna's date, and Ben never confirms it
        backend.Send(null, "authenticate", ("userName", "AnnaBell@example.org"), ("password", "open, AnnaBell!"));

        new StoreAdmin(store).Delete("AnnaBell");
        foreach (string ending in new[] { "", "-wal" })
        {
            string path = Path.Combine(folder, "players.db" + ending);
            using var file = new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete);
            using var text = new StreamReader(file, Encoding.Latin1);
            string all = text.ReadToEnd();
            foreach (string trace in new[] { "AnnaBell", Secrets.Hash("annabell@example.org") }) Assert.DoesNotContain(trace, all);
        }
    }

    [Fact]
    public void Only_friends_see_who_played_with_a_player()
    {
        anna.Ask("FRIEND_SCORE", ("SCORE", 1000), ("COMPATIBILITY", 80), ("ID", ben.Id));
        string board = Board.Friends(backend.Now, ben.Id).Code;
        foreach (var friend in new[] { anna, ben }) Assert.Contains("AnnaBell", friend.Ask("boardTop", ("board", board), ("count", 50)).ToJsonString());
        Assert.Equal("INVALID", backend.Register("Mallory").Refused("boardTop", ("board", board), ("count", 50)));

        // Whoever ends a friendship ends it for both, from the next day on.
        anna.Ask("REMOVE_FRIEND", ("userId", ben.Id));
        backend.Now = backend.Now.AddDays(1);
        Assert.Equal("INVALID", ben.Refused("boardTop", ("board", Board.Friends(backend.Now, anna.Id).Code), ("count", 50)));
    }

    [Fact]
    public void Sign_ins_are_kept_for_half_a_year()
    {
        for (int visit = 0; visit < 2; visit++)
        {
            backend.Now = backend.Now.AddDays(179);
            while (service.RunMaintenance(backend.Now)) { }
            anna.Ask("connect");                // begins it anew
        }
        backend.Now = backend.Now.AddDays(181);
        while (service.RunMaintenance(backend.Now)) { }
        Assert.Equal(0, Rows("sessions") + Rows("devices"));
    }

    [Fact]
    public void An_email_address_typed_as_a_name_is_not_readable()
    {
        backend.Send(null, "authenticate", ("userName", "AnnaBell@example.org"), ("password", "open, AnnaBell!"));
        Assert.DoesNotContain("example", store.Transact(db => db.One<string>("SELECT who FROM tries")));
    }
}
