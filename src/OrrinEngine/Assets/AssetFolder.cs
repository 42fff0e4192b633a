namespace OrrinEngine;

/// <summary>The files of a folder by key. Case does not matter.</summary>
sealed class AssetFolder
{
    readonly Dictionary<string, AssetFile> files = new(StringComparer.OrdinalIgnoreCase);

    public AssetFolder(string folder, Func<string, string> keyOf)
    {
        Name = Path.GetFileName(folder);
        if (!Directory.Exists(folder)) return;
        foreach (var location in Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
        {
            var path = Path.GetRelativePath(folder, location).Replace('\\', '/');
            if (path[(path.LastIndexOf('/') + 1)..].StartsWith('.')) continue;
            var file = new AssetFile(path, keyOf(path), location);
            if (!files.TryAdd(file.Key, file)) Clashes.Add((files[file.Key], file));
        }
    }

    /// <summary>The folder's own name.</summary>
    public string Name { get; }

    public IReadOnlyCollection<AssetFile> Files => files.Values;

    /// <summary>Pairs of files with the same key: only the first of each can be asked for.</summary>
    public List<(AssetFile First, AssetFile Second)> Clashes { get; } = [];

    public AssetFile? Find(string key) => files.GetValueOrDefault(key);

    public AssetFile? FindByPackageKey(string key) => files.Values.FirstOrDefault(file => AssetKeys.OfPackage(file.Path).Equals(key, StringComparison.OrdinalIgnoreCase));
}
