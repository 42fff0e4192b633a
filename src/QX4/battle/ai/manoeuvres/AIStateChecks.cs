namespace Zarn;

/// <summary>The conditions that must hold during a manoeuvre. The limits are those for entering the state.</summary>
[Flags]
public enum AIStateChecks
{
    /// <summary>The state ends only after its duration.</summary>
    None = 0,

    /// <summary>There is a target. All other conditions include this one.</summary>
    Target = 1,

    Distance = 2 | Target,

    /// <summary>The sector in which the plane sees its target.</summary>
    TargetSector = 4 | Target,

    /// <summary>The sector in which the target sees the plane.</summary>
    OwnSector = 8 | Target,

    All = Distance | TargetSector | OwnSector,
}
