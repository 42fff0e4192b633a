namespace Zarn;

/// <summary>Files that a store delivers separately. This game has none.</summary>
[PublicApi]
public sealed class DefaultDeliveryQueryServices
{
    public bool QueryDeliveryFiles(string packageName, string fileName) => false;

    public AssetFile GetDeliveryFileInfo(string packageName, string fileName) => throw new NotImplementedException("No file is delivered by a store.");
}
