namespace Zarn;

/// <summary>Selects which bonuses of a pilot are included.</summary>
public enum GetPilotAttrMode
{
    Default = 0,
    IgnoreCoat = 1,
}
