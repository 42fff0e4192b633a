namespace Zarn;

/// <summary>The price list for a plane's technology.</summary>
public enum TechnologPriceSys
{
    T1 = 0,
    T2 = 1,
}
