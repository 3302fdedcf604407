using System.Data.Common;
using System.Net.Sockets;
using System.Security.Cryptography;
using MailKit.Net.Smtp;
using MailKit.Security;

namespace Zelva.Server;

/// <summary>What has gone wrong, in words for whoever runs the server.</summary>
static class ErrorText
{
    /// <summary>The machine's, the database's or the settings' fault, and not the program's. These say what is wrong, and quote nothing that a player has sent.</summary>
    public static bool IsExternal(Exception error) =>
        error is DbException or IOException or UnauthorizedAccessException or SocketException or CryptographicException or AuthenticationException or SslHandshakeException;

    public static string Describe(Exception error) =>
        error is SmtpCommandException refusal ? $"{refusal.ErrorCode} {(int)refusal.StatusCode}"           // its message names whom the letter is for
        : error is DbException { InnerException: { } reason } && IsExternal(reason) ? $"{error.Message} ({reason.Message})"
        : IsExternal(error) ? error.Message
        : $"{error.GetType().Name} {error.StackTrace}";
}
