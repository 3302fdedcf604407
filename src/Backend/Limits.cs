namespace Zelva.Backend;

/// <summary>
/// Rate limits and size limits for one sender, so that nobody can block the others. Honest players stay far below. Each is also a
/// setting of the server (ZELVA_SIGNINSPERMINUTE).
///
/// An address is the player's own, also behind proxies. Of an IPv6 address the first 56 bits count, which a household shares. Each
/// server counts addresses in memory, as they must not be stored.
/// </summary>
public sealed record Limits
{
    // One request, in bytes
    public int LargestSave { get; init; } = 1 << 20;                    // with a cloud save; after a year of play one has 64,000
    public int LargestRequest { get; init; } = 64 << 10;                // all others, also together

    // One address, maybe a whole school's
    public int ConnectionsPerAddress { get; init; } = 500;
    public int SecondsOfSilence { get; init; } = 10;                    // until a connection without a request is closed
    public int SavesAtOncePerAddress { get; init; } = 4; 
    public int RequestsPerSecond { get; init; } = 200;                  // on average: 6,000 may come at once, such as those of a school
    public int SignInsPerMinute { get; init; } = 60;                    // on average: 600 may come at once
    public int LettersPerHour { get; init; } = 10;                      // mails to reset a password; as many again from known devices
    public int FriendRequestsPerDay { get; init; } = 25;                // to one player, once 25 others wait there
    public int MegabytesPerHour { get; init; } = 300;                   // written to the database; a tenth of it in six minutes
    public int WrongPasswords { get; init; } = 10;                      // for one account, in 15 minutes

    // One account
    public int MegabytesPerHourOfAccount { get; init; } = 20;
    public int LettersPerHourToAccount { get; init; } = 3;              // likewise
    public int WrongPasswordsOfStrangers { get; init; } = 200;          // from all addresses; then only known devices may sign in

    // The whole server
    public int Connections { get; init; } = 10_000;                     // a tenth is reserved for addresses without any
    public int WaitingRequests { get; init; } = 2000;                   // likewise
    public int LettersAtOnce { get; init; } = 20;
    public int MegabytesFree { get; init; } = 1000;                     // below it new accounts and cloud saves are refused
}
