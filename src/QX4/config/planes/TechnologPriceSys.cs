namespace Zarn;

/// <summary>Which price list a plane's technology follows.</summary>
public enum TechnologPriceSys
{
    T1 = 0,
    T2 = 1,
}
