using System.Security.Cryptography;

/// <summary>Digests of whole files in upper case; an empty text for a missing file.</summary>
public static class FileHashUtils
{
    public static string MD5File(string fileName) => HashFile(fileName, MD5.HashData);

    public static string SHA1File(string fileName) => HashFile(fileName, SHA1.HashData);

    static string HashFile(string fileName, Func<Stream, byte[]> hash)
    {
        if (!File.Exists(fileName)) return "";
        using var file = File.OpenRead(fileName);
        return Convert.ToHexString(hash(file));
    }
}
