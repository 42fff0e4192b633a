using System.Security.Cryptography;
using System.Text;

/// <summary>Digests of texts (as UTF-8) and bytes. They tell whether data is the same, and protect nothing.</summary>
public static class EncryptUtils
{
    /// <summary>32 digits in lower case.</summary>
    public static string Md5(string text) => Md5(Encoding.UTF8.GetBytes(text));

    /// <inheritdoc cref="Md5(string)"/>
    public static string Md5(byte[] bytes) => Convert.ToHexStringLower(MD5.HashData(bytes));

    /// <summary>The middle 16 digits of <see cref="Md5(string)"/>.</summary>
    public static string Md516L(string text) => Md5(text)[8..24];

    /// <inheritdoc cref="Md516L(string)"/>
    public static string Md516L(byte[] bytes) => Md5(bytes)[8..24];

    /// <summary>40 digits in upper case.</summary>
    public static string Sha1(string text) => Sha1(Encoding.UTF8.GetBytes(text));

    /// <inheritdoc cref="Sha1(string)"/>
    public static string Sha1(byte[] bytes) => Convert.ToHexString(SHA1.HashData(bytes));
}
