using System.Data.Common;
using System.Net.Sockets;
using System.Security.Cryptography;
using MailKit.Net.Smtp;
using MailKit.Security;
using Microsoft.Data.Sqlite;
using Npgsql;

namespace Zelva.Server;

/// <summary>Error messages for the server's operator.</summary>
static class ErrorText
{
    /// <summary>
    /// Whether the machine, database or settings caused the error, not a bug. Such messages are safe to log: they quote no player
    /// input.
    /// </summary>
    public static bool IsExternal(Exception error) => error
        is DbException or IOException or UnauthorizedAccessException or SocketException
        or CryptographicException or AuthenticationException or SslHandshakeException;

    public static bool IsDiskFull(Exception error) =>
        error is SqliteException { SqliteErrorCode: SQLitePCL.raw.SQLITE_FULL } or PostgresException { SqlState: PostgresErrorCodes.DiskFull };

    static bool IsDamage(Exception error) =>
        error is SqliteException { SqliteErrorCode: SQLitePCL.raw.SQLITE_CORRUPT or SQLitePCL.raw.SQLITE_NOTADB };

    public static string Describe(Exception error) =>
        IsDamage(error) ? $"The database is damaged. Stop the server, and restore a backup. ({error.Message})"
        : error is SmtpCommandException refusal ? $"{refusal.ErrorCode} {(int)refusal.StatusCode}"           // its message contains the mail address
        : error is DbException { InnerException: { } reason } && (reason is TimeoutException || IsExternal(reason)) ? $"{error.Message} ({reason.Message})"
        : IsExternal(error) ? error.Message
        : $"{error.GetType().Name} {error.StackTrace}";
}
