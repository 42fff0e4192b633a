namespace Zarn;

/// <summary>Where the package's files are on the server.</summary>
public sealed class RemoteServices
{
    public string GetRemoteMainURL(string fileName) => CombineUriToString(ResourcePackageUtils.AssetCDN, fileName);

    public string GetRemoteFallbackURL(string fileName) => GetRemoteMainURL(fileName);

    /// <summary>A base without '/' at its end loses its last part. The name must stay below the base.</summary>
    public static string CombineUriToString(string baseUri, string relativeOrAbsoluteUri)
    {
        var path = Uri.UnescapeDataString(relativeOrAbsoluteUri).Split('?')[0];
        if (path.StartsWith('/') || path.AsSpan().ContainsAny('\\', ':') || path.Split('/').Contains(".."))
            throw new ArgumentException($"\"{relativeOrAbsoluteUri}\" is no file of the package.");

        return new Uri(new Uri(baseUri), relativeOrAbsoluteUri).AbsoluteUri;
    }
}
