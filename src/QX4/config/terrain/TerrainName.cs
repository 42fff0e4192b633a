/*
 * Names the maps; terrain rows use these names as keys, and an unset value is HD.
 */
namespace Zarn;

/// <summary>The battle maps.</summary>
public enum TerrainName : byte
{
    HD = 0,
    HM = 1,
    HL = 2,
    XS = 3,
    HG = 4,
    HY = 5,
    Dubai = 6,
    Dubai1 = 7,
    Dubai2 = 8,
}
