namespace OrrinEngine;

/// <summary>
/// The assets of one version, shipped with the program or downloaded. To update, call <see cref="AskLatestVersion"/> and <see cref="FetchUpdate"/>,
/// download what is missing, call <see cref="SwitchTo"/>, unload all assets, and call <see cref="ClearCache"/>.
/// </summary>
/// <remarks>A server offers "version.txt", a list "VERSION.json" and the files by their hash; <see cref="PackageWriter"/> makes such a folder.</remarks>
public sealed class AssetPackage
{
    /// <summary>The tag of the files that the program can't run without. A version can be used only when all of them are on the device.</summary>
    public const string MainTag = "mainAsset";

    const string Simulated = "Simulate";

    readonly PackageServer server;
    readonly ContentList shipped;
    readonly PackageCache cache;
    readonly Func<string, bool>? isShipped;
    readonly IEnumerable<string> neededKeys;
    ContentList active;

    /// <param name="addressOf">The address of a file on the server. Only https, or this very machine, is trusted.</param>
    /// <param name="folder">The folder with the shipped files. Null takes the program's own.</param>
    /// <param name="isShipped">Tells whether a file on the shipped list was really shipped. An update downloads the files that were not.</param>
    /// <param name="neededKeys">An update is refused if it lacks one of these keys and the shipped version has it.</param>
    [NotForScripts]
    public AssetPackage(
        string name, PackageMode mode = PackageMode.Offline, Func<string, string>? addressOf = null, string? folder = null, Func<string, bool>? isShipped = null,
        IEnumerable<string>? neededKeys = null)
    {
        (this.isShipped, this.neededKeys) = (isShipped, neededKeys ?? []);
        Name = name;
        Mode = mode;
        server = new PackageServer(addressOf);
        cache = new PackageCache(LocalFiles.PathOf($"packages/{name}"));
        shipped = active = folder == null ? ContentFolder.PackageFiles : PackageWriter.Read(folder);
        foreach (var (first, second) in shipped.Clashes)
            Log.Error($"{second} has the same key as {first}: it can't be loaded.");

        // a new program may bring newer files than the last update did
        if (mode != PackageMode.Online || cache.ReadActiveList() is not { } saved || PackageVersion.ToTime(saved.Version) < PackageVersion.ToTime(shipped.Version))
            return;

        if (FindFlaw(Locate(saved), isDownloaded: true) is { } flaw)
            Log.Warning($"{flaw} The shipped version is used until the next update.");
        else
            active = saved;
    }

    public string Name { get; }

    public PackageMode Mode { get; }

    public string Version => Mode == PackageMode.Simulated ? Simulated : active.Version;

    public IReadOnlyCollection<AssetFile> Files => active.Files;

    internal ContentList Active => active;

    public IEnumerable<AssetFile> WithTag(string tag) => active.Files.Where(file => file.Tags.Contains(tag));

    /// <summary>Asks the server for its latest version. Fails with a <see cref="PackageException"/>.</summary>
    public Task<string> AskLatestVersion(int seconds = 60) => server.AskVersion(seconds);

    /// <summary>Compares this package with a version on the server. The version in use is compared without asking the server.</summary>
    public async Task<PackageUpdate> FetchUpdate(string version, int seconds = 60)
    {
        if (version == Version) return new PackageUpdate(this, active);
        if (!PackageVersion.IsSafe(version)) throw new PackageException($"\"{version}\" is no version.");

        var list = Locate(await server.FetchList(version, seconds));
        if (FindFlaw(list, isDownloaded: false) is { } flaw) throw new PackageException(flaw);
        cache.SaveList(list);
        return new PackageUpdate(this, list);
    }

    /// <summary>Creates a downloader for the files that the version in use still lacks.</summary>
    /// <param name="tag">Only files with this tag are downloaded.</param>
    public PackageDownloader CreateDownloader(string tag, int parallel = 10, int retries = 3) =>
        new PackageUpdate(this, active).CreateDownloader([tag], parallel, retries);

    /// <summary>Uses another version from now on, and after a restart. Its update has to be downloaded already.</summary>
    public void SwitchTo(string version)
    {
        if (version == Version) return;
        var list = Locate(cache.ReadList(version) ?? throw new PackageException($"Version {version} was not fetched."));
        if (FindFlaw(list, isDownloaded: true) is { } flaw) throw new PackageException(flaw);
        cache.SaveActiveVersion(version);
        active = list;
    }

    /// <summary>Makes the next start use the shipped version, because this one doesn't work. Downloaded files are kept.</summary>
    public void StartFromShippedNextTime() => cache.ForgetActiveVersion();

    /// <summary>Deletes downloaded files that the version in use does not list.</summary>
    public Task ClearCache() => Task.Run(() => cache.Clear(active));

    internal PackageDownloader CreateDownloader(IEnumerable<AssetFile> files, int parallel, int retries, int seconds) =>
        new(server, cache, files, parallel, retries, seconds);

    /// <summary>Returns why the program could not run with a version, or null if it can.</summary>
    string? FindFlaw(ContentList list, bool isDownloaded)
    {
        if (!list.Files.Any(IsMain)) return $"Version {list.Version} has no file tagged \"{MainTag}\".";
        var missing = list.Files.Where(file => !file.IsHere);
        if (missing.FirstOrDefault(file => file.Tags.Count == 0) is { } untagged) return $"Version {list.Version} has no tag on {untagged}, so nothing would download it.";
        if (neededKeys.FirstOrDefault(IsLost) is { } lost) return $"Version {list.Version} has no file for \"{lost}\".";
        return isDownloaded && missing.FirstOrDefault(IsMain) is { } needed ? $"Version {list.Version} lacks {needed}." : null;

        bool IsLost(string key) => shipped.Find(key) != null && !(list.Find(key) is { } file && (file.IsHere || IsMain(file)));

        static bool IsMain(AssetFile file) => file.Tags.Contains(MainTag);
    }

    /// <summary>Finds the files that are on the device already, shipped or downloaded.</summary>
    ContentList Locate(ContentList list)
    {
        foreach (var file in list.Files)
        {
            var old = shipped.Find(file.Key);
            if (old != null && isShipped?.Invoke(old.Path) != false && old.Size == file.Size && old.Hash == file.Hash)
                file.Location = old.Location;
            else if (cache.Has(file))
                file.Location = cache.LocationOf(file);
        }

        return list;
    }
}
