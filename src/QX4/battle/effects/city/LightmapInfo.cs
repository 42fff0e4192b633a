namespace Zarn;

/// <summary>Where a renderer's baked light lies.</summary>
public struct LightmapInfo
{
    [Stored] public int LightmapIndex; // -1 for none
    [Stored] public Vector4 LightmapScaleOffset;
}
