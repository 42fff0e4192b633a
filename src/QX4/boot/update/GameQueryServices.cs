namespace Zarn;

/// <summary>Tells an update which files came with the program and need no download.</summary>
public sealed class GameQueryServices
{
    public bool QueryStreamingAssets(string packageName, string fileName) => StreamingAssetsHelper.FileExists(packageName, fileName);
}
