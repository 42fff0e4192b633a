/*
 * Turns a content list into UTF-8 JSON and back, through plain classes that hold only what is
 * stored. Reading checks every entry before it builds the list, so one bad entry rejects the whole
 * list.
 */
using System.Text;

namespace OrrinEngine;

/// <summary>A content list as servers and the cache keep it.</summary>
sealed class ContentListFile
{
    public string Version = "";
    public List<Entry> Files = [];

    public sealed class Entry
    {
        public string Path = "";
        public long Size;
        public string Hash = "";
        public List<string> Tags = [];
    }

    public static byte[] Write(ContentList list) => Encoding.UTF8.GetBytes(Json.From(new ContentListFile
    {
        Version = list.Version,
        Files = [.. list.Files.Select(file => new Entry { Path = file.Path, Size = file.Size, Hash = file.Hash, Tags = [.. file.Tags] })],
    }));

    /// <summary>Parses a content list. Throws when it is broken, has another version than expected, or names a path that no package may have.</summary>
    public static ContentList Read(byte[] text, string? version = null)
    {
        var read = Json.To<ContentListFile>(Encoding.UTF8.GetString(text));
        version ??= read?.Version;
        // Without an expected version, the list's own is taken, so only a null result fails here.
        if (read == null || read.Version != version) throw new InvalidDataException($"The content list of version {version} is broken.");
        // The hash becomes a file name in PackageCache, hence exactly 64 lower-case hex digits.
        foreach (var entry in read.Files)
            if (entry is not { Size: >= 0, Hash.Length: 64, Tags: not null } || !entry.Hash.All(char.IsAsciiHexDigitLower) || !IsPath(entry.Path))
                throw new InvalidDataException($"The content list of version {version} names an impossible file: \"{entry?.Path}\".");

        // Keys are not stored but derived from the paths again; AssetPackage.Locate fills in
        // locations later.
        return new ContentList(version, read.Files.Select(entry =>
            new AssetFile(entry.Path, AssetKeys.Of(entry.Path), location: null, entry.Size, entry.Hash) { Tags = entry.Tags }));
    }

    /// <summary>
    /// Refusing empty parts also rules out "/a.png" and "ui//a.png".
    /// </summary>
    static bool IsPath(string path) => path.Split('/').All(part => part is not ("" or "." or "..")) && !path.AsSpan().ContainsAny('\\', ':', '\0');
}
