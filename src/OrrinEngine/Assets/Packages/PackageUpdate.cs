namespace OrrinEngine;

/// <summary>
/// The difference between the present package and a version on the server. After a failed download it creates a new downloader for what is still
/// missing.
/// </summary>
public sealed class PackageUpdate
{
    readonly AssetPackage package;
    readonly ContentList list;

    internal PackageUpdate(AssetPackage package, ContentList list) => (this.package, this.list) = (package, list);

    public string Version => list.Version;

    /// <param name="tags">Only files with one of these tags are downloaded. Without tags, all files are.</param>
    /// <param name="parallel">The number of files that are downloaded at the same time.</param>
    /// <param name="retries">How often a failed download is repeated.</param>
    /// <param name="seconds">A download fails after so many seconds without data.</param>
    public PackageDownloader CreateDownloader(IReadOnlyCollection<string>? tags = null, int parallel = 10, int retries = 3, int seconds = 60) =>
        package.CreateDownloader(list.Files.Where(file => tags is not { Count: > 0 } || file.Tags.Any(tags.Contains)), parallel, retries, seconds);
}
