namespace Zarn;

/// <summary>The lightmap area of a renderer.</summary>
public struct LightmapInfo
{
    [Stored] public int LightmapIndex; // -1 for none
    [Stored] public Vector4 LightmapScaleOffset;
}
