using Zelva.Backend;

namespace Zelva.Server;

/// <summary>Commands for backup, restore and account deletion.</summary>
static class Commands
{
    const string help = """
        Zelva.Server                 starts the server
        Zelva.Server delete NAME     deletes an account and its data
        Zelva.Server backup FILE     saves the database to a file
        Zelva.Server restore FILE    replaces the database with a backup
        """;

    public static int Run(string[] words, ServerSettings settings)
    {
        if (words is not [("delete" or "backup" or "restore") and var command, var what])
        {
            Console.Error.WriteLine(help);
            return 1;
        }
        if (command != "restore" && settings is { Database: "" } && !File.Exists(settings.OwnDatabase))
        {
            Console.Error.WriteLine($"There is no database in {settings.Folder}. Which folder does the server use?");
            return 1;
        }
        using var store = settings.OpenStore();
        var admin = new StoreAdmin(store, new MailFolder(settings.Letters));
        switch (command)
        {
            case "delete": return Delete(admin, what);
            case "backup": admin.BackUp(what); break;
            case "restore": admin.Restore(what); break;
        }
        Console.WriteLine("Done.");
        return 0;
    }

    static int Delete(StoreAdmin admin, string who)
    {
        if (admin.Delete(who) is { } name)
        {
            Console.WriteLine($"{name} is deleted, with all data.");
            return 0;
        }
        Console.Error.WriteLine($"Nobody has the user name {who}.");
        var guests = admin.FindGuests(who);
        if (guests.Count > 0) Console.Error.WriteLine("Some without a user name are called that. Delete one by the id in front:");
        foreach (var guest in guests) Console.Error.WriteLine($"{guest.Id}  level {guest.Level}, last seen {guest.LastSeen:yyyy-MM-dd}");
        return 1;
    }
}
