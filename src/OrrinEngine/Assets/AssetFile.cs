using System.Security.Cryptography;

namespace OrrinEngine;

/// <summary>A file of a package, with what its reader and the update need to know.</summary>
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

    /// <summary>The path relative to the package's folder, with '/' as separator.</summary>
    public string Path { get; }

    public string Key { get; }

    /// <summary>The file name without its extension, in its original case.</summary>
    public string Name => System.IO.Path.GetFileNameWithoutExtension(Path);

    /// <summary>The extension in lower case, such as ".png".</summary>
    public string Ending => System.IO.Path.GetExtension(Path).ToLowerInvariant();

    public long Size { get; }

    /// <summary>The tags by which the game refers to parts of the package, such as "mainAsset".</summary>
    public IReadOnlyList<string> Tags { get; internal init; } = [];

    /// <summary>True if the file is on the device; false if it has to be downloaded first.</summary>
    public bool IsHere => Location != null;

    internal string? Location { get; set; }

    /// <summary>SHA-256 of the content, in lower-case hexadecimal digits.</summary>
    internal string Hash => hash ??= HashOf(Location!);

    /// <summary>The mistakes that were found when the file was last read.</summary>
    public List<ContentMistake> Mistakes { get; } = [];

    public byte[] ReadBytes() => File.ReadAllBytes(Location!);

    public string ReadText() => File.ReadAllText(Location!);

    public Stream Open() => File.OpenRead(Location!);

    /// <summary>Called by the file's reader to note a mistake that spoils only a part of the asset. Line 0 means the whole file.</summary>
    public void Report(int line, string mistake) => Mistakes.Add(new ContentMistake(Path, line, mistake));

    internal void Report(Exception error) => Report((error as ContentException)?.Line ?? 0, error.Message);

    /// <summary>Logs all mistakes in the file as one line.</summary>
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
