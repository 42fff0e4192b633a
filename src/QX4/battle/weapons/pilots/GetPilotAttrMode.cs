namespace Zarn;

/// <summary>Which bonuses of a pilot count.</summary>
public enum GetPilotAttrMode
{
    Default = 0,
    IgnoreCoat = 1,
}
