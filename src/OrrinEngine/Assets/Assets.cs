namespace OrrinEngine;

/// <summary>Everything the program loads by key, inside the call. Keys are file paths: see content/README.md.</summary>
public static class Assets
{
    static readonly Dictionary<(AssetFile, AssetReader), AssetEntry> entries = [];
    static readonly HashSet<string> reported = new(StringComparer.OrdinalIgnoreCase);
    static AssetFolder? package;
    static AssetFolder? resources;

    static AssetFolder Package => package ??= Open(ContentFolder.Package, AssetKeys.OfPackage);

    static AssetFolder Resources => resources ??= Open(ContentFolder.Resources, AssetKeys.OfResource);

    public static bool Has(string key) => Package.Find(key) != null;

    /// <summary>While a handle is open the same key gives the same object. A missing key gives nothing and logs once.</summary>
    public static AssetHandle<T> Load<T>(string key) where T : EngineObject
    {
        var entry = Find(Package, key, typeof(T));
        return new AssetHandle<T>(key, entry, entry?.Asset as T);
    }

    /// <summary>The same for a class known only at run time.</summary>
    public static AssetHandle<EngineObject> Load(string key, Type type)
    {
        var entry = Find(Package, key, type);
        return new AssetHandle<EngineObject>(key, entry, entry?.Asset);
    }

    /// <summary>A file that is built into the program, by its path without ending: "Logo/loading_logo_EN".</summary>
    public static T? BuiltIn<T>(string name) where T : EngineObject => Find(Resources, name, typeof(T))?.Asset as T;

    public static bool HasBuiltIn(string name) => Resources.Find(name) != null;

    /// <summary>Lets go of what no open handle holds. Who uses such an asset keeps it.</summary>
    public static void UnloadUnused()
    {
        foreach (var entry in entries.Values)
            if (entry.OpenHandles == 0)
                entry.LetGo();
    }

    /// <summary>Forgets everything loaded, open handles or not: the next load reads its file again.</summary>
    public static void UnloadAll()
    {
        entries.Clear();
        reported.Clear();
    }

    /// <summary>Takes the assets from another folder from now on.</summary>
    internal static void UseFolder(string folder)
    {
        UnloadAll();
        package = Open(folder, AssetKeys.OfPackage);
    }

    [ResetState]
    static void Reset()
    {
        UnloadAll();
        package = null;
    }

    static AssetFolder Open(string folder, Func<string, string> keyOf)
    {
        var opened = new AssetFolder(folder, keyOf);
        foreach (var (first, second) in opened.Clashes)
            Log.Error($"{second} has the same key as {first}: it can't be loaded.");

        return opened;
    }

    static AssetEntry? Find(AssetFolder folder, string key, Type type)
    {
        if (folder.Find(key) is not { } file)
        {
            if (reported.Add(key)) Log.Error($"There is no asset \"{key}\".");
            return null;
        }

        if (AssetReaders.Find(file.Ending, type) is not { } reader)
        {
            if (reported.Add($"{key} {type.Name}")) Log.Error($"{file} can't be read as {type.Name}.");
            return null;
        }

        if (!entries.TryGetValue((file, reader), out var entry)) entries[(file, reader)] = entry = new AssetEntry();
        if (!entry.Asset.Exists()) Read(file, reader, type, entry);
        return entry;
    }

    static void Read(AssetFile file, AssetReader reader, Type type, AssetEntry entry)
    {
        if (entry.HasFailed) return;
        entry.HasFailed = true; // until it is read: a file that needs itself finds nothing
        try
        {
            var asset = reader.ReadAny(file, type);
            asset.Name = file.Name;
            entry.Asset = asset;
            entry.HasFailed = false;
        }
        catch (Exception error)
        {
            Log.Error($"{file}: {error.Message}");
        }
    }
}
