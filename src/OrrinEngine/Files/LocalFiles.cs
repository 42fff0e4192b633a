using System.Text;

namespace OrrinEngine;

/// <summary>
/// Reads and writes files of the data folder by name, such as "orders/open.json". Names that lead out of the folder or to <see cref="KeyFiles"/> are
/// refused.
/// </summary>
public static class LocalFiles
{
    static readonly UTF8Encoding utf8 = new(encoderShouldEmitUTF8Identifier: false);

    /// <exception cref="ArgumentException">The name leads out of the data folder, or to a key.</exception>
    public static string PathOf(string name) => PathBelow(Host.DataFolder, name);

    /// <summary>The full path of a file. Throws if the name, which may come from outside, leads out of the folder.</summary>
    /// <exception cref="ArgumentException">The name leads out of the folder, or to a key.</exception>
    public static string PathBelow(string folder, string name)
    {
        var root = Path.TrimEndingDirectorySeparator(Path.GetFullPath(folder)) + Path.DirectorySeparatorChar;
        var path = Path.GetFullPath(name.Replace('\\', '/'), root);
        if (path.Length <= root.Length || !path.StartsWith(root, StringComparison.Ordinal))
            throw new ArgumentException($"\"{name}\" is no file name below its folder.");
        if (Path.GetFileName(path).Contains(KeyFiles.Ending, StringComparison.OrdinalIgnoreCase)) throw new ArgumentException($"\"{name}\" holds a key.");
        return path;
    }

    public static bool Exists(string name) => File.Exists(PathOf(name));

    /// <summary>The file's content; null if it doesn't exist.</summary>
    public static byte[]? Read(string name)
    {
        var path = PathOf(name);
        return File.Exists(path) ? File.ReadAllBytes(path) : null;
    }

    public static string? ReadText(string name) => Read(name) is { } bytes ? utf8.GetString(bytes) : null;

    /// <summary>Replaces the file atomically: if writing fails, the old content stays.</summary>
    public static void Write(string name, ReadOnlySpan<byte> content) => SafeFile.Write(PathOf(name), content);

    public static void WriteText(string name, string text) => Write(name, utf8.GetBytes(text));

    /// <summary>Renames a damaged file, because it may hold the player's only data, and returns the new name.</summary>
    public static string SetAside(string name)
    {
        var aside = $"{name}.damaged";
        for (var number = 2; Path.Exists(PathOf(aside)); number++) aside = $"{name}.damaged{number}";
        File.Move(PathOf(name), PathOf(aside));
        return aside;
    }

    public static void Delete(string name)
    {
        if (Exists(name)) File.Delete(PathOf(name));
    }
}
