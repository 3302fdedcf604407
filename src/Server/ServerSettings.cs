using System.Net;
using MimeKit;
using Zelva.Backend;
using Zelva.Rules;

namespace Zelva.Server;

/// <summary>
/// Settings from "server.ini" beside the program (Database = ...), the environment (ZELVA_DATABASE) or the command line (--Database
/// ...). All are optional.
/// </summary>
public sealed record ServerSettings
{
    static readonly string file = Path.Combine(AppContext.BaseDirectory, "server.ini");

    // Not the web builder's configuration: it also reads variables without our prefix, such as MAIL, a user's mailbox.
    public static ServerSettings Read(string[] options)
    {
        var all = new ConfigurationBuilder()
            .AddIniFile(file, optional: true)
            .AddEnvironmentVariables("ZELVA_")
            .AddCommandLine(options)
            .Build();
        // An empty one, as in "MailFrom =", keeps its default.
        var given = new ConfigurationBuilder().AddInMemoryCollection(all.AsEnumerable().Where(setting => setting.Value != "")).Build();
        return (given.Get<ServerSettings>() ?? new()) with { Limits = given.Get<Limits>() ?? new() };
    }

    /// <summary>Names in "server.ini" that are no settings: misspelt, or of another release.</summary>
    internal static IEnumerable<string> FindUnknown(string? path = null)
    {
        var known = typeof(ServerSettings).GetProperties().Concat(typeof(Limits).GetProperties()).Select(setting => setting.Name);
        var given = new ConfigurationBuilder().AddIniFile(path ?? file, optional: true).Build().AsEnumerable();
        return given.Select(setting => setting.Key).Except(known, StringComparer.OrdinalIgnoreCase);
    }

    /// <summary>Throws if a setting is mistyped. Some would show only when a player needs them, such as the mail server.</summary>
    internal void Check()
    {
        (bool IsGood, string Name, string Example)[] checks =
        [
            (Port is > 0 and <= IPEndPoint.MaxPort, nameof(Port), "443"),
            (IsUrl(Address, "https", "http"), nameof(Address), "https://play.example.org"),
            (IsUrl(Mail, "smtps", "smtp"), nameof(Mail), "smtps://name:password@mail.example.org:465, with %40 for an @ in the password"),
            (MailboxAddress.TryParse(MailFrom, out _), nameof(MailFrom), "zelva@example.org"),
            (AreAccounts(Staff), nameof(Staff), "anna:password;ben:password"),
            (CurrentBundleVersion.IsVersion(OldestGame), nameof(OldestGame), CurrentBundleVersion.version),
            (Limits.RequestsPerSecond > 0, nameof(Limits.RequestsPerSecond), $"{new Limits().RequestsPerSecond}"),
        ];
        foreach (var (isGood, name, example) in checks)
            if (!isGood) throw new FormatException($"The setting {name} should look like this: {example}");
    }

    static bool IsUrl(string text, params string[] schemes) =>
        text == "" || Uri.TryCreate(text, UriKind.Absolute, out var url) && schemes.Contains(url.Scheme) && url.Host != "";

    /// <summary>Each name once, with a password.</summary>
    static bool AreAccounts(string text)
    {
        string[] accounts = text.Split(';', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
        var names = accounts.Select(account => account.Split(':')[0].Trim()).Distinct(StringComparer.OrdinalIgnoreCase);
        return accounts.All(account => account.Contains(':')) && names.Count() == accounts.Length;
    }

    /// <summary>
    /// PostgreSQL, as "Host=...;Username=...;Password=...;Database=...". Any number of servers may share it. Without it the server
    /// uses SQLite.
    /// </summary>
    public string Database { get; init; } = "";

    /// <summary>Folder for the server's files: database, certificate, undeliverable mail.</summary>
    public string Folder { get; init; } = Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify),
        "ZelvaServer");

    internal string OwnDatabase => Path.Combine(Folder, "players.db");
    internal string Mails => Path.Combine(Folder, "mail");

    internal Store OpenStore()
    {
        if (Database == "") return Store.InFile(OwnDatabase, replaceDamaged: false);
        try { return Store.OnPostgres(Database); }
        catch (ArgumentException error) { throw new FormatException($"The setting Database cannot be used: {error.Message}"); }
    }

    public int Port { get; init; } = 8443;

    /// <summary>Public URL, as "https://play.example.org". If set, games load news pictures from this server.</summary>
    public string Address { get; init; } = "";

    /// <summary>
    /// PFX file with all certificates up to the root's. A renewed file is loaded at once. Without it the certificate is
    /// self-signed, which only games on the same machine accept.
    /// </summary>
    public string Certificate { get; init; } = "";
    public string CertificatePassword { get; init; } = "";

    /// <summary>
    /// SMTP server, as "smtps://name:password@host:465" or "smtp://name:password@host:587"; "smtp://localhost" for an unencrypted
    /// relay on this machine. Without it mail becomes files.
    /// </summary>
    public string Mail { get; init; } = "";
    public string MailFrom { get; init; } = "zelva@localhost";

    /// <summary>E-mail address for questions about stored data, shown in the privacy policy.</summary>
    public string Contact { get; init; } = "";

    /// <summary>Publishers of clients of the day, as "anna:password;ben:password".</summary>
    public string Staff { get; init; } = "";

    /// <summary>Number of proxies in front, which forward the players' addresses.</summary>
    public int Proxies { get; init; }

    /// <summary>
    /// IP addresses or networks of these proxies, as "192.0.2.7, 10.0.0.0/8"; this machine by default. The header X-Forwarded-For of
    /// any other sender is ignored, as it may be forged.
    /// </summary>
    public string ProxyAddresses { get; init; } = "127.0.0.0/8, ::1";

    internal IEnumerable<IPNetwork> ProxyNetworks => Proxies == 0 ? []
        : ProxyAddresses.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries).Select(ParseNetwork);

    /// <summary>Also parses a single address, as a network of its own.</summary>
    static IPNetwork ParseNetwork(string text)
    {
        int addressBits = text.Contains(':') ? 128 : 32;
        return IPNetwork.TryParse(text.Contains('/') ? text : $"{text}/{addressBits}", out var network) ? network
            : throw new FormatException($"ProxyAddresses: '{text}' is no IP address or network.");
    }

    /// <summary>Each limit is a setting of its own, by its name.</summary>
    public Limits Limits { get; init; } = new();

    /// <summary>Remote configuration: the oldest game version that may play, and the source of its ads.</summary>
    public string OldestGame { get; init; } = "1.2";
    public string Ads { get; init; } = "house";
}
