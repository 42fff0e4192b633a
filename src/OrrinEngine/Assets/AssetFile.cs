namespace OrrinEngine;

/// <summary>One file of a package, as its reader gets it.</summary>
public sealed class AssetFile
{
    readonly string location;

    internal AssetFile(string path, string key, string location)
    {
        Path = path;
        Key = key;
        this.location = location;
    }

    /// <summary>The path below the package's folder, with '/'.</summary>
    public string Path { get; }

    public string Key { get; }

    /// <summary>The file's own name in its own case, without its ending.</summary>
    public string Name => System.IO.Path.GetFileNameWithoutExtension(Path);

    /// <summary>".png" and the like, in lower case.</summary>
    public string Ending => System.IO.Path.GetExtension(Path).ToLowerInvariant();

    /// <summary>What was found wrong in it when it was last read.</summary>
    internal List<ContentMistake> Mistakes { get; } = [];

    public byte[] ReadBytes() => File.ReadAllBytes(location);

    public string ReadText() => File.ReadAllText(location);

    public Stream Open() => File.OpenRead(location);

    /// <summary>For its reader: notes a mistake that spoils a part of the asset only. Line 0 is the file as a whole.</summary>
    public void Report(int line, string mistake) => Mistakes.Add(new ContentMistake(Path, line, mistake));

    internal void Report(Exception error) => Report((error as ContentException)?.Line ?? 0, error.Message);

    public override string ToString() => Path;
}
