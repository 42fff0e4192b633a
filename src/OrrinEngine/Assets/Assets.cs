namespace OrrinEngine;

/// <summary>Everything the program loads by key, inside the call. Keys are file paths: see content/README.md.</summary>
public static class Assets
{
    static readonly Dictionary<(AssetFile, AssetReader), AssetEntry> entries = [];
    static readonly Dictionary<(AssetFile, Type), AssetEntry> wanted = []; // the same entries by what was asked for
    static readonly HashSet<string> reported = new(StringComparer.OrdinalIgnoreCase);
    static AssetPackage? package;

    [KeptState("The built-in files never change.")]
    static ContentList? resources;

    /// <summary>Where assets come from: the files shipped with the program until another package takes their place.</summary>
    public static AssetPackage Package
    {
        get => package ??= new AssetPackage("DefaultPackage");
        set => package = value;
    }

    /// <summary>Without the settings, which can hold keys: scripts load assets too.</summary>
    internal static ContentList Resources => resources ??= ContentList.OfFolder(ContentFolder.Resources, except: Settings.FileName);

    /// <summary>True when there is such a file on the device.</summary>
    public static bool Has(string key) => FindFile(key) is { IsHere: true };

    /// <summary>The keys of all files on the device that start with a prefix, in ordinal order.</summary>
    public static IEnumerable<string> KeysStartingWith(string prefix) => Package.Active.Files
        .Where(file => file.IsHere && file.Key.StartsWith(prefix, StringComparison.OrdinalIgnoreCase))
        .Select(file => file.Key)
        .Order(StringComparer.Ordinal);

    /// <summary>While a handle is open the same key gives the same object. A missing key gives nothing and logs once.</summary>
    public static AssetHandle<T> Load<T>(string key) where T : EngineObject
    {
        var entry = Find(FindFile(key), key, typeof(T));
        return new AssetHandle<T>(key, entry, entry?.Asset as T);
    }

    /// <summary>The same for a class known only at run time.</summary>
    public static AssetHandle<EngineObject> Load(string key, Type type)
    {
        var entry = Find(FindFile(key), key, type);
        return new AssetHandle<EngineObject>(key, entry, entry?.Asset);
    }

    /// <summary>A file that is built into the program, by its path without ending: "Logo/loading_logo_EN".</summary>
    public static T? BuiltIn<T>(string name) where T : EngineObject => Find(Resources.Find(AssetKeys.OfName(name)), name, typeof(T))?.Asset as T;

    public static bool HasBuiltIn(string name) => Resources.Find(AssetKeys.OfName(name)) != null;

    /// <summary>Frees what no open handle holds and nobody uses. Takes some hundredths of a second; each change of scene does it.</summary>
    public static void UnloadUnused()
    {
        GC.Collect(); // finds the handles that nobody has closed
        GC.WaitForPendingFinalizers();
        foreach (var entry in entries.Values)
            if (!entry.IsInUse)
                entry.LetGo();

        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
    }

    /// <summary>Forgets everything loaded, open handles or not: the next load reads its file again.</summary>
    public static void UnloadAll()
    {
        entries.Clear();
        wanted.Clear();
        reported.Clear();
    }

    /// <summary>For what could not be loaded: its file is to blame and has been logged, so that those who name it needn't be.</summary>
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

    /// <summary>Built-in files answer to keys too, so that the first scene and what it shows need no package.</summary>
    static AssetFile? FindFile(string key) => Package.Active.Find(key) ?? Resources.Find(key);

    static AssetEntry? Find(AssetFile? file, string key, Type type)
    {
        if (file == null)
        {
            ReportOnce(key, $"There is no asset \"{key}\".");
            return null;
        }

        if (!file.IsHere)
        {
            ReportOnce(key, $"{file} is not downloaded yet.");
            return null;
        }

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

    static void ReportOnce(string subject, string message)
    {
        if (reported.Add(subject)) Log.Error(message);
    }
}
