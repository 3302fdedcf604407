using Zelva.Backend;

namespace Zelva.Server;

/// <summary>Each can stand in the file "server.ini" beside the program (Database = ...), in the environment (ZELVA_DATABASE) or on the command line (--Database ...). None is needed.</summary>
public sealed record ServerSettings
{
    // Not from all that the web's own builder reads: on many machines MAIL, without our name, is somebody's letterbox.
    public static ServerSettings Read(string[] options)
    {
        var given = new ConfigurationBuilder()
            .AddIniFile(Path.Combine(AppContext.BaseDirectory, "server.ini"), optional: true).AddEnvironmentVariables("ZELVA_").AddCommandLine(options).Build();
        return (given.Get<ServerSettings>() ?? new()) with { Limits = given.Get<Limits>() ?? new() };
    }

    /// <summary>A PostgreSQL, as "Host=...;Username=...;Password=...;Database=...". Any number of servers may share it. Without it everything lies in a file.</summary>
    public string Database { get; init; } = "";

    /// <summary>For the server's own files: database, certificate, letters that could not be posted.</summary>
    public string Folder { get; init; } = Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "ZelvaServer");

    internal string OwnDatabase => Path.Combine(Folder, "players.db");
    internal string Letters => Path.Combine(Folder, "mail");

    internal Store OpenStore() => Database == "" ? Store.InFile(OwnDatabase, mayBeginAnew: false) : Store.OnPostgres(Database);

    public int Port { get; init; } = 8443;

    /// <summary>How players reach the server, as "https://play.example.org". With it the news bring their pictures from here, and games need not have them.</summary>
    public string Address { get; init; } = "";

    /// <summary>A PFX file, with all certificates up to the root's. A new one is taken as soon as it lies there. Without it the server signs for itself, which only games on the same machine accept.</summary>
    public string Certificate { get; init; } = "";
    public string CertificatePassword { get; init; } = "";

    /// <summary>As "smtps://name:password@host:465" or "smtp://name:password@host:587"; "smtp://localhost" for a relay on this machine, which needs no encryption. Without it letters become files.</summary>
    public string Mail { get; init; } = "";
    public string MailFrom { get; init; } = "zelva@localhost";

    /// <summary>The e-mail address for questions about what is kept: the privacy policy names it.</summary>
    public string Contact { get; init; } = "";

    /// <summary>Who may publish clients of the day, as "name:password;name:password".</summary>
    public string Staff { get; init; } = "";

    /// <summary>Proxies in front of this server whose word counts for where a request came from.</summary>
    public int Proxies { get; init; }

    /// <summary>Given like everything else here, each by its own name.</summary>
    public Limits Limits { get; init; } = new();

    /// <summary>The oldest game that may still play, and where its films come from: the remote configuration.</summary>
    public string OldestGame { get; init; } = "1.2";
    public string Ads { get; init; } = "house";
}
