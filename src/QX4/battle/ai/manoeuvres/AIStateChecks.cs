namespace Zarn;

/// <summary>What must keep holding while a manoeuvre runs. The limits are those of the state's own entry condition.</summary>
[Flags]
public enum AIStateChecks
{
    /// <summary>The state ends by its time-out only.</summary>
    None = 0,

    /// <summary>There is a target. All other checks include this one.</summary>
    Target = 1,

    Distance = 2 | Target,

    /// <summary>The sector in which the plane sees its target.</summary>
    TargetSector = 4 | Target,

    /// <summary>The sector in which the target sees the plane.</summary>
    OwnSector = 8 | Target,

    All = Distance | TargetSector | OwnSector,
}
