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

    /// <param name="tags">Fetches files that carry one of them; all files when there is none.</param>
    /// <param name="parallel">Files at a time.</param>
    /// <param name="retries">Tries for a file after the first.</param>
    /// <param name="seconds">A transfer that stands still for so long has failed.</param>
    public PackageDownloader CreateDownloader(IReadOnlyCollection<string>? tags = null, int parallel = 10, int retries = 3, int seconds = 60) =>
        package.CreateDownloader(list.Files.Where(file => tags is not { Count: > 0 } || file.Tags.Any(tags.Contains)), parallel, retries, seconds);
}
