namespace Zelva.Backend;

/// <summary>
/// How much one sender may ask for, so that nobody can stop it for the others; honest players stay far below. A server takes
/// each from its environment, too (ZELVA_SIGNINSPERMINUTE).
///
/// An address is the player's own, also behind proxies. With IPv6 it is a whole house: the first half of what its machines have.
/// Addresses are counted in memory, by each server for itself, since they are written down nowhere.
/// </summary>
public sealed record Limits
{
    // One request, in bytes
    public int LargestSave { get; init; } = 1 << 20;                    // with a copy of the game; after a year of play that has 64,000
    public int LargestRequest { get; init; } = 64 << 10;                // everything else

    // One address. A whole school may sit behind it
    public int ConnectionsPerAddress { get; init; } = 500;
    public int SecondsOfSilence { get; init; } = 10;                    // then a connection without a single request is dropped
    public int SavesAtOncePerAddress { get; init; } = 4; 
    public int RequestsPerSecond { get; init; } = 200;                  // on average; ten times as many may come at once
    public int SignInsPerMinute { get; init; } = 60;
    public int LettersPerHour { get; init; } = 10;                      // with codes for a new password
    public int MegabytesPerHour { get; init; } = 300;                   // that it may leave in the database; a tenth of it in six minutes
    public int WrongPasswords { get; init; } = 10;                      // for one account, in a quarter of an hour

    // One account
    public int MegabytesPerHourOfAccount { get; init; } = 20;
    public int LettersPerHourToAccount { get; init; } = 3;
    public int WrongPasswordsOfStrangers { get; init; } = 200;          // from all addresses together; after that only known devices may try

    // The whole server
    public int Connections { get; init; } = 10_000;
    public int LettersAtOnce { get; init; } = 20;
    public int MegabytesFree { get; init; } = 1000;                     // below that, /health calls the disk nearly full
}
