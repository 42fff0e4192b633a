namespace OrrinEngine;

/// <summary>Loads any file as text or bytes.</summary>
sealed class TextAssetReader() : AssetReader<TextAsset>
{
    public static readonly TextAssetReader Instance = new();

    protected override TextAsset Read(AssetFile file) => new(file.ReadBytes());
}
