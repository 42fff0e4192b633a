using System.Diagnostics.CodeAnalysis;

namespace OrrinEngine;

/// <summary>Loads assets by key. Loading is synchronous. Keys are derived from file paths: see content/README.md.</summary>
public static class Assets
{
    static readonly Dictionary<(AssetFile, AssetReader), AssetEntry> entries = [];
    static readonly Dictionary<(AssetFile, Type), AssetEntry> wanted = []; // the same entries by what was asked for
    static readonly HashSet<string> reported = new(StringComparer.OrdinalIgnoreCase);
    static AssetPackage? package;

    [KeptState("The built-in files never change.")]
    static ContentList? resources;

    /// <summary>The package that assets are loaded from: the one shipped with the program, unless another one was set.</summary>
    public static AssetPackage Package
    {
        get => package ??= new AssetPackage("DefaultPackage");
        set => package = value;
    }

    /// <summary>The built-in files. Settings are left out, because they can hold keys and scripts can load assets.</summary>
    internal static ContentList Resources => resources ??= ContentList.OfFolder(ContentFolder.Resources, except: Settings.FileName);

    /// <summary>True if the device has a file with this key.</summary>
    public static bool Has(string key) => FindFile(key) is { IsHere: true };

    /// <summary>The keys of all files on the device that start with a prefix, in ordinal order.</summary>
    public static IEnumerable<string> KeysStartingWith(string prefix) => Package.Active.Files
        .Where(file => file.IsHere && file.Key.StartsWith(prefix, StringComparison.OrdinalIgnoreCase))
        .Select(file => file.Key)
        .Order(StringComparer.Ordinal);

    /// <summary>
    /// Loads an asset. The same key gives the same object while a handle is open. If the key doesn't exist, the handle is empty and that is logged
    /// once.
    /// </summary>
    public static AssetHandle<T> Load<T>(string key) where T : EngineObject
    {
        var entry = Find(FindFile(key), key, typeof(T));
        return new AssetHandle<T>(key, entry, entry?.Asset as T);
    }

    /// <summary>Loads an asset whose class is known only at run time.</summary>
    public static AssetHandle<EngineObject> Load(string key, Type type)
    {
        var entry = Find(FindFile(key), key, type);
        return new AssetHandle<EngineObject>(key, entry, entry?.Asset);
    }

    /// <summary>The same without a handle, for what is looked up again and again: unless somebody uses it, it goes at the next unloading.</summary>
    public static T? Get<T>(string key) where T : EngineObject => Find(FindFile(key), key, typeof(T))?.Asset as T;

    /// <summary>Loads a file that is built into the program, by its path without extension: "Logo/loading_logo_EN".</summary>
    public static T? BuiltIn<T>(string name) where T : EngineObject => Find(Resources.Find(AssetKeys.OfName(name)), name, typeof(T))?.Asset as T;

    public static bool HasBuiltIn(string name) => Resources.Find(AssetKeys.OfName(name)) != null;

    /// <summary>Frees assets that have no open handle and aren't used. This takes some hundredths of a second and happens at each change of scene.</summary>
    public static void UnloadUnused()
    {
        GC.Collect(); // finds the handles that nobody has closed
        GC.WaitForPendingFinalizers();
        foreach (var entry in entries.Values)
            if (!entry.IsInUse)
                entry.LetGo();

        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
    }

    /// <summary>Forgets all loaded assets, even those with open handles: the next load reads the file again.</summary>
    public static void UnloadAll()
    {
        entries.Clear();
        wanted.Clear();
        reported.Clear();
        ParsedModels.Forget();
    }

    /// <summary>Finds a file that another thread shall read. Null if the device doesn't have it, which is logged once.</summary>
    internal static AssetFile? Locate(string key) => FindFile(key) is var file && DemandHere(file, key) ? file : null;

    /// <summary>True if the file had mistakes. They are in the log already, so files that refer to it needn't report it again.</summary>
    internal static bool IsBroken(string key) => FindFile(key) is { Mistakes.Count: > 0 };

    /// <summary>Makes the root objects of a scene, anew each time. Throws when there is no such scene or its file is broken.</summary>
    internal static IReadOnlyList<WorldObject> ReadScene(string key)
    {
        var file = FindFile(key) ?? throw new KeyNotFoundException($"There is no scene \"{key}\".");
        file.Mistakes.Clear();
        try
        {
            var roots = TreeReader.ReadScene(file);
            file.LogMistakes();
            return roots;
        }
        catch (ContentException error)
        {
            throw new InvalidDataException(new ContentMistake(file.Path, error.Line, error.Message).ToString(), error);
        }
    }

    [ResetState]
    static void Reset()
    {
        UnloadAll();
        package = null;
    }

    /// <summary>Finds a file in the package, else among the built-in files. The first scene is built in, so it needs no package.</summary>
    static AssetFile? FindFile(string key) => Package.Active.Find(key) ?? Resources.Find(key);

    static AssetEntry? Find(AssetFile? file, string key, Type type)
    {
        if (!DemandHere(file, key)) return null;
        if (!wanted.TryGetValue((file, type), out var entry))
        {
            if (AssetReaders.Find(file.Ending, type) is not { } reader)
            {
                ReportOnce(key + type.Name, $"{file} can't be read as {type.Name}.");
                return null;
            }

            if (!entries.TryGetValue((file, reader), out entry)) entries[(file, reader)] = entry = new AssetEntry(file, reader);
            wanted[(file, type)] = entry;
        }

        if (entry.Read() && !type.IsInstanceOfType(entry.Asset))
            ReportOnce(key + type.Name, $"{file} is a {entry.Asset!.GetType().Name}, not a {type.Name}.");

        return entry;
    }

    static bool DemandHere([NotNullWhen(true)] AssetFile? file, string key)
    {
        if (file is { IsHere: true }) return true;
        ReportOnce(key, file == null ? $"There is no asset \"{key}\"." : $"{file} is not downloaded yet.");
        return false;
    }

    static void ReportOnce(string subject, string message)
    {
        if (reported.Add(subject)) Log.Error(message);
    }
}
