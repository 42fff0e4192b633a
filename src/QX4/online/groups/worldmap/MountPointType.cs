namespace Zarn;

/// <summary>What stands at a point of a territory.</summary>
public enum MountPointType
{
    None = 0,

    /// <summary>The sign of an attack from a neighbour.</summary>
    ATTACK_SIGN = 1,

    /// <summary>The city.</summary>
    REGION_MP = 2,

    /// <summary>Where planes arrive.</summary>
    AIRBORNE = 4,

    CUSTOM = 8,
}
