using System.Security.Cryptography;
using System.Text;

namespace Servers.Sdk;

/// <summary>Makes tokens, and the hashes that are stored in place of tokens and passwords.</summary>
static class Secrets
{
    const int Iterations = 10_000; // low for a real server; tests hash many passwords

    public static string NewToken() => RandomNumberGenerator.GetHexString(32, lowercase: true);

    public static string HashToken(string token) => Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(token)));

    public static string HashPassword(string password) => HashPassword(password, NewToken());

    public static bool IsPassword(string password, string? hash) => hash != null && Same(hash, HashPassword(password, hash.Split(':')[0]));

    public static bool Same(string a, string b) => CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(a), Encoding.UTF8.GetBytes(b));

    static string HashPassword(string password, string salt) =>
        $"{salt}:{Convert.ToHexString(Rfc2898DeriveBytes.Pbkdf2(password, Convert.FromHexString(salt), Iterations, HashAlgorithmName.SHA256, 32))}";
}
