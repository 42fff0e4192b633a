namespace OrrinEngine;

/// <summary>The files of one version of a package, by key. Case does not matter.</summary>
sealed class ContentList
{
    readonly Dictionary<string, AssetFile> files = new(StringComparer.OrdinalIgnoreCase);

    public ContentList(string version, IEnumerable<AssetFile> files)
    {
        Version = version;
        foreach (var file in files)
            if (!this.files.TryAdd(file.Key, file))
                Clashes.Add((this.files[file.Key], file));
    }

    /// <summary>The version's name, "yyyy-MM-dd-N". N orders the versions of one day.</summary>
    public string Version { get; }

    public IReadOnlyCollection<AssetFile> Files => files.Values;

    /// <summary>Pairs of files with the same key. Only the first of each pair can be loaded.</summary>
    public List<(AssetFile First, AssetFile Second)> Clashes { get; } = [];

    public AssetFile? Find(string key) => files.GetValueOrDefault(key);

    /// <summary>Lists the files in a folder. The version is the time of the latest change, to the minute.</summary>
    public static ContentList OfFolder(string folder, string? except = null)
    {
        var root = new DirectoryInfo(folder);
        if (!root.Exists) return new ContentList("", []);
        var tags = new AssetTags(folder);
        var lastChange = DateTime.UnixEpoch;
        var files = new List<AssetFile>();
        foreach (var file in root.EnumerateFiles("*", SearchOption.AllDirectories).OrderBy(file => file.FullName, StringComparer.Ordinal))
        {
            if (file.Name.StartsWith('.')) continue;
            var path = Path.GetRelativePath(folder, file.FullName).Replace('\\', '/');
            if (path == except) continue;
            files.Add(new AssetFile(path, AssetKeys.Of(path), file.FullName, file.Length) { Tags = tags.Of(path) });
            if (file.LastWriteTimeUtc > lastChange) lastChange = file.LastWriteTimeUtc;
        }

        return new ContentList(PackageVersion.Of(lastChange), files);
    }
}
