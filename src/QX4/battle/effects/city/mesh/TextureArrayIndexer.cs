namespace Zarn;

/// <summary>The position of each of a map's textures in a texture array.</summary>
[PublicApi]
public class TextureArrayIndexer : DataAsset
{
    [Stored] public StringIntDictionary TextureArrayIndexDict = [];

    /// <summary>The textures' sizes in pixels.</summary>
    [Stored] public StringVector2IntDictionary TextureSizeDict = [];
}
