using System.Text;

namespace OrrinEngine;

/// <summary>Files of the data folder by name, such as "orders/open.json". No name leads out of it, or to one of the <see cref="KeyFiles"/>.</summary>
public static class LocalFiles
{
    static readonly UTF8Encoding utf8 = new(encoderShouldEmitUTF8Identifier: false);

    /// <exception cref="ArgumentException">The name leads out of the data folder, or to a key.</exception>
    public static string PathOf(string name) => PathBelow(Host.DataFolder, name);

    /// <summary>The full path of a name that may come from outside.</summary>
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

    /// <summary>Null when there is no such file.</summary>
    public static byte[]? Read(string name)
    {
        var path = PathOf(name);
        return File.Exists(path) ? File.ReadAllBytes(path) : null;
    }

    public static string? ReadText(string name) => Read(name) is { } bytes ? utf8.GetString(bytes) : null;

    /// <summary>Replaces the file whole; a failure leaves the old one as it was.</summary>
    public static void Write(string name, ReadOnlySpan<byte> content) => SafeFile.Write(PathOf(name), content);

    public static void WriteText(string name, string text) => Write(name, utf8.GetBytes(text));

    /// <summary>Renames a damaged file, which may hold the player's only data, to a name of its own.</summary>
    /// <returns>That name.</returns>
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
