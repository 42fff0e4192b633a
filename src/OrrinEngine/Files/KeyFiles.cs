namespace OrrinEngine;

/// <summary>
/// Files of the data folder that hold keys. Their names contain ".key", which <see cref="LocalFiles"/> refuses, so scripts can't read or replace
/// them.
/// </summary>
[NotForScripts]
public static class KeyFiles
{
    internal const string Ending = ".key";

    /// <summary>The file's content; null if it doesn't exist.</summary>
    public static byte[]? Read(string name)
    {
        var path = PathOf(name);
        return File.Exists(path) ? File.ReadAllBytes(path) : null;
    }

    /// <inheritdoc cref="LocalFiles.Write"/>
    public static void Write(string name, ReadOnlySpan<byte> key) => SafeFile.Write(PathOf(name), key);

    static string PathOf(string name) => Path.Combine(Host.DataFolder, name + Ending);
}
