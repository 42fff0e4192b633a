using System.Security.Cryptography;

/// <summary>Hashes of whole files in upper-case digits; an empty text for a missing file.</summary>
/// <remarks>Scripts call this, so it takes only files of the data folder, by name or by full path. Other paths throw.</remarks>
public static class FileHashUtils
{
    public enum HashMethod
    {
        SHA1 = 0,
        MD5 = 1,
    }

    public static string MD5File(string fileName) => HashFile(fileName, HashMethod.MD5);

    public static string SHA1File(string fileName) => HashFile(fileName, HashMethod.SHA1);

    static string HashFile(string fileName, HashMethod method)
    {
        if (string.IsNullOrEmpty(fileName) || !LocalFiles.Exists(fileName)) return "";
        using var file = File.OpenRead(LocalFiles.PathOf(fileName));
        return Convert.ToHexString(method == HashMethod.MD5 ? MD5.HashData(file) : SHA1.HashData(file));
    }
}
