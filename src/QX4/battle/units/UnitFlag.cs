namespace Zarn;

/// <summary>Additional information on a unit's type. For campaign wingmen it is their place in the formation instead.</summary>
public enum UnitFlag : byte
{
    Default = 0,
    Warship = 1,
}
