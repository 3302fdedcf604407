using System.Globalization;
using Zelva.Backend;
using Zelva.Core;

namespace Zelva.Server;

/// <summary>Commands for backup, restore, and deletion of accounts and scores.</summary>
static class Commands
{
    /// <summary>UTC. No user name has a colon.</summary>
    const string timeFormat = "yyyy-MM-ddTHH:mm";

    /// <summary>Listed players with similar names.</summary>
    const int mostMatches = 20;

    const string help = """
        Zelva.Server                 starts the server
        Zelva.Server delete NAME     deletes an account and its data
        Zelva.Server delete TIME     the same for all accounts made in an hour: 2026-03-08T14:00 in UTC
        Zelva.Server unrank NAME     removes a player's scores from the boards
        Zelva.Server unrank TIME     the same for all accounts made in an hour
        Zelva.Server backup FILE     saves the database to a file
        Zelva.Server restore FILE    replaces the database with a backup
        """;

    public static int Run(string[] words, ServerSettings settings)
    {
        if (words is not [("delete" or "unrank" or "backup" or "restore") and var command, { Length: > 0 } what])
        {
            Console.Error.WriteLine(help);
            return 1;
        }
        if (command == "restore")
        {
            string? old = DatabaseRestore.Run(settings, what);
            Console.WriteLine(old is null ? "Done." : $"Done. The data before is in {old}.");
            return 0;
        }
        if (settings is { Database: "" } && !File.Exists(settings.OwnDatabase))
        {
            Console.Error.WriteLine($"There is no database in {settings.Folder}. Which folder does the server use?");
            return 1;
        }
        if (command != "backup") DiskSpace.FreeReserve(settings);
        using var store = settings.OpenStore();
        var admin = new StoreAdmin(store, new MailFolder(settings.Mails));
        const DateTimeStyles utc = DateTimeStyles.AdjustToUniversal | DateTimeStyles.AssumeUniversal;
        bool isHour = DateTime.TryParseExact(what, timeFormat, CultureInfo.InvariantCulture, utc, out var hour);
        string who = what.Trim();
        if (command is "delete" or "unrank" && !isHour && HasNamesakes(admin, who))
            return Ask(admin, who, $"Several players are called {who}.");
        switch (command)
        {
            case "delete" when isHour:
                Console.WriteLine($"{admin.Delete(hour)} accounts of this hour are deleted, with all data.");
                return 0;
            case "delete": return Report(admin, who, admin.Delete(who) is { } name ? $"{name} is deleted, with all data." : null);
            case "unrank" when isHour:
                Console.WriteLine($"{admin.Unrank(hour)} accounts of this hour are off the boards.");
                return 0;
            case "unrank":
                return Report(admin, who, admin.Unrank(who) is var (player, born)
                    ? $"{player} is off the boards. The account was made at {Write(born)}." : null);
            case "backup": admin.BackUp(what); break;
        }
        Console.WriteLine("Done.");
        return 0;
    }

    static string Write(DateTime time) => time.ToString(timeFormat, CultureInfo.InvariantCulture);

    /// <param name="done">Null if there is no such account.</param>
    static int Report(StoreAdmin admin, string who, string? done)
    {
        if (done is not null)
        {
            Console.WriteLine(done);
            return 0;
        }
        string reason = IsResident(who) ? $"{who} is a resident of the town, for whom the game plays." : $"Nobody has the user name {who}.";
        return Ask(admin, who, reason);
    }

    /// <summary>Whether others show the same name on the boards. Only user names are unique.</summary>
    static bool HasNamesakes(StoreAdmin admin, string who) =>
        admin.FindByName(who).Count(player => player.Name.Equals(who, StringComparison.OrdinalIgnoreCase)) > 1;

    /// <summary>Lists the players whom the operator may mean.</summary>
    static int Ask(StoreAdmin admin, string who, string reason)
    {
        Console.Error.WriteLine(reason);
        var matches = admin.FindByName(who);
        if (matches.Count == 0) return 1;
        Console.Error.WriteLine("These players' names begin so. Instead of the name, use the id in front of it:");
        foreach (var (id, name, hasUserName, level, born, lastSeen) in matches.Take(mostMatches))
        {
            string kind = hasUserName ? "with a user name" : "without a user name";
            Console.Error.WriteLine($"{id}  {name}, {kind}, level {level}, made at {Write(born)}, last seen at {Write(lastSeen)}");
        }
        int others = matches.Count - mostMatches;
        if (others > 0) Console.Error.WriteLine($"{others} more were last seen before. Give more of the name to find them.");
        return 1;
    }

    static bool IsResident(string name)
    {
        var residents = DataTree.ParseJson(ContentFolder.Find().ReadText("Data/Week/resident_people.json"));
        return residents?.AsObject?.Keys.Contains(name, StringComparer.OrdinalIgnoreCase) == true;
    }
}
