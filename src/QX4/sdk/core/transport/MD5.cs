using System.Text;
using Digest = System.Security.Cryptography.MD5;

namespace Zarn.Varnel;

/// <summary>MD5 hashes as 32 upper-case hexadecimal digits, the format in which the SDK server expects signatures.</summary>
public static class MD5
{
    public static string GetMD5Hash(string str) => GetMD5Hash(Encoding.UTF8.GetBytes(str));

    /// <summary>Hashes a stream from its current position to its end.</summary>
    [PublicApi]
    public static string GetMD5Hash(Stream stream) => Convert.ToHexString(Digest.HashData(stream));

    public static string GetMD5Hash(byte[] buffer) => Convert.ToHexString(Digest.HashData(buffer));

    [PublicApi]
    public static string GetMD5Hash(byte[] buffer, int offset, int length) => Convert.ToHexString(Digest.HashData(buffer.AsSpan(offset, length)));

    /// <summary>Compares the hash of a text with upper-case digits. A lower-case hash never matches.</summary>
    [PublicApi]
    public static bool VerifyMD5Hash(string str, string? hash) => GetMD5Hash(str) == hash;
}
