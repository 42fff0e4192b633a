namespace Zarn;

/// <summary>Where in a texture array each of a map's textures lies.</summary>
public class TextureArrayIndexer : DataAsset
{
    [Stored] public StringIntDictionary TextureArrayIndexDict = [];

    /// <summary>In pixels.</summary>
    [Stored] public StringVector2IntDictionary TextureSizeDict = [];
}
