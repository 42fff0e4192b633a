namespace Zarn;

/// <summary>The package files that were shipped with the program.</summary>
public static class StreamingAssetsHelper
{
    public const string RootFolderName = "content";

    static readonly Dictionary<string, bool> nativeCachedData = [];

    public static bool FileExists(string packageName, string fileName) => NativeFileExists($"{RootFolderName}/{packageName}/{fileName}");

    /// <summary>True if a file was shipped with the program. The result is cached. Only the default package is shipped.</summary>
    public static bool NativeFileExists(string filePath)
    {
        if (nativeCachedData.TryGetValue(filePath, out var exists)) return exists;
        return nativeCachedData[filePath] = filePath.Split('/', 3) is [RootFolderName, ResourcePackageUtils.PackageName, var file]
            && File.Exists(LocalFiles.PathBelow(ContentFolder.Package, file));
    }

    [ResetState]
    static void Reset() => nativeCachedData.Clear();
}
