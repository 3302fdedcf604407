using System.Security.Cryptography;
using System.Text;

namespace Zelva.Backend;

/// <summary>Tokens, codes and passwords. The store sees only what can't be turned back.</summary>
static class Secrets
{
    const int Rounds = 210_000, SaltBytes = 16, HashBytes = 32;
    const string CodeLetters = "ABCDEFGHJKLMNPQRSTUVWXYZ23456789";

    static readonly string nobodysPassword = HashPassword(NewToken());

    public static string NewId() => Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(12));
    public static string NewToken() => Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(32));

    /// <summary>Sixty bits, to be typed in: nobody guesses that in half an hour.</summary>
    public static string NewCode() => string.Join('-', Enumerable.Range(0, 3).Select(_ => RandomNumberGenerator.GetString(CodeLetters, 4)));

    /// <summary>As typed: small letters, no hyphens, blanks from the clipboard.</summary>
    public static string HashCode(string typed) => Hash(string.Concat(typed.ToUpperInvariant().Where(char.IsAsciiLetterOrDigit)));

    /// <summary>For what is too random to be guessed.</summary>
    public static string Hash(string secret) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(secret)));

    /// <summary>For what people think up. Takes a tenth of a second, on purpose: keep it out of transactions.</summary>
    public static string HashPassword(string password)
    {
        byte[] salt = RandomNumberGenerator.GetBytes(SaltBytes);
        return $"{Rounds}.{Convert.ToHexStringLower(salt)}.{Convert.ToHexStringLower(Derive(password, salt, Rounds))}";
    }

    /// <param name="hash">Nothing when there is no such account; it takes just as long then.</param>
    public static bool IsPassword(string password, string? hash)
    {
        string[] parts = (hash ?? nobodysPassword).Split('.');
        bool same = CryptographicOperations.FixedTimeEquals(Derive(password, Convert.FromHexString(parts[1]), int.Parse(parts[0])), Convert.FromHexString(parts[2]));
        return same && hash is not null;
    }

    public static bool AreSame(string one, string other) =>
        CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(Hash(one)), Encoding.UTF8.GetBytes(Hash(other)));

    static byte[] Derive(string password, byte[] salt, int rounds) => Rfc2898DeriveBytes.Pbkdf2(password, salt, rounds, HashAlgorithmName.SHA512, HashBytes);
}
