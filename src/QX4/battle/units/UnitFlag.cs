namespace Zarn;

/// <summary>What a unit is beside its type. Campaign wingmen have their place in the formation instead.</summary>
public enum UnitFlag : byte
{
    Default = 0,
    Warship = 1,
}
