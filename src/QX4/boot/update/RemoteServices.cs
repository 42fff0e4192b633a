namespace Zarn;

/// <summary>The URLs of the package's files.</summary>
public sealed class RemoteServices
{
    public string GetRemoteMainURL(string fileName) => CombineUriToString(ResourcePackageUtils.AssetCDN, fileName);

    [PublicApi]
    public string GetRemoteFallbackURL(string fileName) => GetRemoteMainURL(fileName);

    /// <summary>Combines a base URL with a relative path, which must stay below the base. A base without '/' at its end loses its last part.</summary>
    public static string CombineUriToString(string baseUri, string relativeOrAbsoluteUri)
    {
        var path = Uri.UnescapeDataString(relativeOrAbsoluteUri).Split('?')[0];
        if (path.StartsWith('/') || path.AsSpan().ContainsAny('\\', ':') || path.Split('/').Contains(".."))
            throw new ArgumentException($"\"{relativeOrAbsoluteUri}\" is no file of the package.");

        return new Uri(new Uri(baseUri), relativeOrAbsoluteUri).AbsoluteUri;
    }
}
