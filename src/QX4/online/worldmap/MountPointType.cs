namespace Zarn;

/// <summary>The purpose of a mount point.</summary>
public enum MountPointType
{
    None = 0,

    /// <summary>The sign for an attack from a neighbour.</summary>
    ATTACK_SIGN = 1,

    /// <summary>The city.</summary>
    REGION_MP = 2,

    /// <summary>The arrival point of planes.</summary>
    AIRBORNE = 4,

    CUSTOM = 8,
}
