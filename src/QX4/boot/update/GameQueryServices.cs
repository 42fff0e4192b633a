namespace Zarn;

/// <summary>Tells the update which files were shipped with the program and need no download.</summary>
public sealed class GameQueryServices
{
    public bool QueryStreamingAssets(string packageName, string fileName) => StreamingAssetsHelper.FileExists(packageName, fileName);
}
