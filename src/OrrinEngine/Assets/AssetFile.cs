using System.Security.Cryptography;

namespace OrrinEngine;

/// <summary>One file of a package: what its reader gets, and what updates compare.</summary>
public sealed class AssetFile
{
    string? hash;

    internal AssetFile(string path, string key, string? location, long size = 0, string? hash = null)
    {
        Path = path;
        Key = key;
        Location = location;
        Size = size;
        this.hash = hash;
    }

    /// <summary>The path below the package's folder, with '/'.</summary>
    public string Path { get; }

    public string Key { get; }

    /// <summary>The file's own name in its own case, without its ending.</summary>
    public string Name => System.IO.Path.GetFileNameWithoutExtension(Path);

    /// <summary>".png" and the like, in lower case.</summary>
    public string Ending => System.IO.Path.GetExtension(Path).ToLowerInvariant();

    public long Size { get; }

    /// <summary>What the game calls parts of the package by, such as "mainAsset".</summary>
    public IReadOnlyList<string> Tags { get; internal init; } = [];

    /// <summary>False while it has to be downloaded before it can be read.</summary>
    public bool IsHere => Location != null;

    internal string? Location { get; set; }

    /// <summary>SHA-256 of the content, in lower-case hexadecimal digits.</summary>
    internal string Hash => hash ??= HashOf(Location!);

    /// <summary>The mistakes that were found when the file was last read.</summary>
    public List<ContentMistake> Mistakes { get; } = [];

    public byte[] ReadBytes() => File.ReadAllBytes(Location!);

    public string ReadText() => File.ReadAllText(Location!);

    public Stream Open() => File.OpenRead(Location!);

    /// <summary>For its reader: notes a mistake that spoils a part of the asset only. Line 0 is the file as a whole.</summary>
    public void Report(int line, string mistake) => Mistakes.Add(new ContentMistake(Path, line, mistake));

    internal void Report(Exception error) => Report((error as ContentException)?.Line ?? 0, error.Message);

    /// <summary>One line, however many there are.</summary>
    internal void LogMistakes()
    {
        if (Mistakes.Count == 1)
            Log.Error($"{Mistakes[0]}");
        else if (Mistakes.Count > 1)
            Log.Error($"{Mistakes[0]} (and {Mistakes.Count - 1} more mistakes: --check-content names them)");
    }

    internal static string HashOf(string location)
    {
        using var content = File.OpenRead(location);
        return Convert.ToHexStringLower(SHA256.HashData(content));
    }

    public override string ToString() => Path;
}
