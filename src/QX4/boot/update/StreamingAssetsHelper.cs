namespace Zarn;

/// <summary>The package files that came with the program.</summary>
public static class StreamingAssetsHelper
{
    public const string RootFolderName = "content";

    static readonly Dictionary<string, bool> _nativeCachedData = [];

    public static bool FileExists(string packageName, string fileName) => NativeFileExists($"{RootFolderName}/{packageName}/{fileName}");

    /// <summary>Looks once for each path. The default package is the only one that is shipped.</summary>
    public static bool NativeFileExists(string filePath)
    {
        if (_nativeCachedData.TryGetValue(filePath, out var exists)) return exists;
        return _nativeCachedData[filePath] = filePath.Split('/', 3) is [RootFolderName, ResourcePackageUtils.PackageName, var file]
            && File.Exists(LocalFiles.PathBelow(ContentFolder.Package, file));
    }

    [ResetState]
    static void Reset() => _nativeCachedData.Clear();
}
