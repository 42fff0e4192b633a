namespace Zarn;

/// <summary>The package versions that need a restart of the client.</summary>
public sealed class RestartVersionData : DataAsset
{
    [Stored] public List<string> Versions = [];

    public bool NeedRestart(string oldVersion, string newVersion)
    {
        var (from, to) = (ResourcePackageUtils.ConvertPackageVersionToDate(oldVersion), ResourcePackageUtils.ConvertPackageVersionToDate(newVersion));
        return Versions.Select(ResourcePackageUtils.ConvertPackageVersionToDate).Any(date => from < date || date == to);
    }
}
