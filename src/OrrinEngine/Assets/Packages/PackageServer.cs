namespace OrrinEngine;

/// <summary>What a server offers of a package: its latest version, a content list for each version, and files by their hash.</summary>
/// <param name="addressOf">The address of a file.</param>
sealed class PackageServer(Func<string, string>? addressOf)
{
    public const string VersionFile = "version.txt";

    public async Task<string> AskVersion(int seconds)
    {
        using var request = Request($"{VersionFile}?{DateTime.UtcNow.Ticks}", seconds); // no cache on the way knows this address
        await Send(request);
        var version = request.Text.Trim();
        return PackageVersion.IsSafe(version) ? version : throw new PackageException("The server's answer is no version.");
    }

    public async Task<ContentList> FetchList(string version, int seconds)
    {
        using var request = Request($"{version}.json", seconds);
        await Send(request);
        try
        {
            return ContentListFile.Read(request.Data, version);
        }
        catch (Exception error)
        {
            throw new PackageException(error.Message);
        }
    }

    public HttpRequest FileRequest(AssetFile file) => Request($"files/{file.Hash}", seconds: 0);

    /// <summary>Creates a request. Only https is allowed, because packages contain scripts: whoever could change them on the way would run code here.</summary>
    HttpRequest Request(string file, int seconds)
    {
        if (addressOf == null) throw new PackageException("No server is configured for the package.");
        if (!Uri.TryCreate(addressOf(file), UriKind.Absolute, out var address)) throw new PackageException("The address of the package's server is broken.");
        if (address.Scheme != Uri.UriSchemeHttps && !address.IsLoopback) throw new PackageException("Packages are taken over https only.");
        return new HttpRequest(address.AbsoluteUri) { TimeoutSeconds = seconds };
    }

    static async Task Send(HttpRequest request)
    {
        await request.Send();
        if (request.Result != HttpResult.Success) throw new PackageException(request.Error);
    }
}
