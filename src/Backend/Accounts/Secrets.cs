using System.Security.Cryptography;
using System.Text;

namespace Zelva.Backend;

/// <summary>Tokens, codes and passwords. The store gets only their hashes.</summary>
static class Secrets
{
    const int idBytes = 12, hashRounds = 210_000, saltBytes = 16, hashBytes = 32;
    const string codeLetters = "ABCDEFGHJKLMNPQRSTUVWXYZ23456789";

    static readonly string dummyHash = HashPassword(NewToken());

    public static string NewId() => Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(idBytes));
    public static bool IsId(string text) => text.Length == 2 * idBytes && text.All(char.IsAsciiHexDigit);
    public static string NewToken() => Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(32));

    /// <summary>60 random bits to type in, too many to guess in 30 minutes.</summary>
    public static string NewCode() => string.Join('-', Enumerable.Range(0, 3).Select(_ => RandomNumberGenerator.GetString(codeLetters, 4)));

    /// <summary>Ignores case, hyphens and spaces.</summary>
    public static string HashCode(string typed) => Hash(string.Concat(typed.ToUpperInvariant().Where(char.IsAsciiLetterOrDigit)));

    /// <summary>For random secrets, not passwords.</summary>
    public static string Hash(string secret) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(secret)));

    /// <summary>For passwords. Takes a tenth of a second, on purpose: keep it out of transactions.</summary>
    public static string HashPassword(string password)
    {
        byte[] salt = RandomNumberGenerator.GetBytes(saltBytes);
        return $"{hashRounds}.{Convert.ToHexStringLower(salt)}.{Convert.ToHexStringLower(Derive(password, salt, hashRounds))}";
    }

    /// <param name="hash">Null if there is no such account, which takes just as long.</param>
    public static bool IsPassword(string password, string? hash)
    {
        string[] parts = (hash ?? dummyHash).Split('.');
        byte[] salt = Convert.FromHexString(parts[1]), expected = Convert.FromHexString(parts[2]);
        bool isSame = CryptographicOperations.FixedTimeEquals(Derive(password, salt, int.Parse(parts[0])), expected);
        return isSame && hash is not null;
    }

    public static bool AreSame(string one, string other) =>
        CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(Hash(one)), Encoding.UTF8.GetBytes(Hash(other)));

    static byte[] Derive(string password, byte[] salt, int rounds) => Rfc2898DeriveBytes.Pbkdf2(password, salt, rounds, HashAlgorithmName.SHA512, hashBytes);
}
