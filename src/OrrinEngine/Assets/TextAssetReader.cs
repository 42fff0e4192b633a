namespace OrrinEngine;

/// <summary>Any file can be had as text or bytes.</summary>
sealed class TextAssetReader() : AssetReader<TextAsset>
{
    public static readonly TextAssetReader Instance = new();

    protected override TextAsset Read(AssetFile file) => new(file.ReadBytes());
}
