using System.Security.Cryptography;
using System.Text;

/// <summary>Hashes of texts (as UTF-8) and bytes. Use them to compare data, not to protect it.</summary>
public static class EncryptUtils
{
    /// <summary>The MD5 hash as 32 lower-case hexadecimal digits.</summary>
    public static string Md5(string text) => Md5(Encoding.UTF8.GetBytes(text));

    /// <inheritdoc cref="Md5(string)"/>
    public static string Md5(byte[] bytes) => Convert.ToHexStringLower(MD5.HashData(bytes));

    /// <summary>The middle 16 digits of <see cref="Md5(string)"/>.</summary>
    public static string Md516L(string text) => Md5(text)[8..24];

    /// <inheritdoc cref="Md516L(string)"/>
    public static string Md516L(byte[] bytes) => Md5(bytes)[8..24];

    /// <summary>The SHA-1 hash as 40 upper-case hexadecimal digits.</summary>
    public static string Sha1(string text) => Sha1(Encoding.UTF8.GetBytes(text));

    /// <inheritdoc cref="Sha1(string)"/>
    public static string Sha1(byte[] bytes) => Convert.ToHexString(SHA1.HashData(bytes));
}
